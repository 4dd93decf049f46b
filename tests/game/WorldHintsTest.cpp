#include <gtest/gtest.h>

#include "multiplayer/world/MPWorldState.h"
#include "tests/support/TestGame.h"

static bool CanWalk() {
    const auto* world = App::states->Get<MPWorldState>();
    return TestGame::Current() == "MPWorldState" && world->IsActiveAndNotTransitioning() &&
           world->GetWorldUI()->isTweenedIn && !world->GetWorldUI()->IsDialogueActive();
}

// On a day on which everything is on, a newcomer reads one hint and walks; the next one comes on the way.
TEST(WorldHints, ComeOneByOneToWhoeverWalks) {
    TestGame game({}, {{"arena", 60}, {"raid", 90}, {"sale", 190}, {"roaming", 60}});
    game.Do("online Newbie");
    game.Do("open MPWorldState");
    ASSERT_TRUE(game.Reach("MPTutorialPopupState"));
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("MPWorldState"));
    game.Step(3);
    ASSERT_TRUE(CanWalk());
    game.Do("walk 36 16");
    EXPECT_TRUE(game.Reach("MPTutorialPopupState"));
}
