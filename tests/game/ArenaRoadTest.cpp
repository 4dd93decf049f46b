/*
 * Follows an arena season past its end by moving the clock on: 40 minutes pass in a battle and 5
 * more in the world, then the rewards are claimed. The fixture signs the player in and opens the
 * world while the season still runs; Later moves the clock and gives the screens time to respond.
 */
#include "app/MPSharedStateInfo.h"
#include "net/NetworkArenaAPI.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"

// A season that ends in half an hour, and a player who knows the arena.
class ArenaRoad : public testing::Test {
protected:
    ArenaRoad() {
        game.Do("online Anna");
        auto& saved = App::saveData->multiplayer;
        // Set before the world opens, so that no introduction to the arena holds up the test.
        for (bool* known : {&saved.hasCompletedArenaBuildingNavigationFtue, &saved.hasCompletedKibboPadFtue,
                            &saved.hasCompletedAFirstEnterArenaFtue, &saved.hasCompletedArenaEditTeamFtue,
                            &saved.hasCompletedArenaStartBattleFtue, &saved.hasCompletedNotFullTeamBattleFtue,
                            &saved.hasCompletedTutorialBattleFtue, &saved.hasCompletedAfterBattleFtue})
            *known = true;
        game.Do("open MPWorldState");
    }
    void Later(int minutes) {
        // The command takes seconds, so 10 minutes become 600.
        game.Do("later " + std::to_string(minutes * 60));
        game.Step(3);
    }

    TestGame game{{}, {{"arena", 8625 - 30}}};
};

TEST_F(ArenaRoad, TheEndOfASeasonFindsThePlayerInBattleAndInTheWorld) {
    ASSERT_TRUE(game.Reach("MPWorldState"));
    ASSERT_EQ(App::net->arena->activeArenas.size(), 1u);
    App::net->battleInvite->SendInviteArenaBot(App::net->arena->activeArenas[0]->id, true, 1, {}, false);
    ASSERT_TRUE(game.Reach("MPBattleState"));
    game.Step(10);
    Later(30);
    Later(10);
    // Space passes whatever the battle still has to tell; the limit of 20 keeps a battle that
    // doesn't end from hanging the test.
    for (int i = 0; i < 20 && !game.Reach("MPArenaModeInfoState", 1); ++i) game.Do("key Space");
    ASSERT_TRUE(game.Reach("MPArenaModeInfoState")) << "the battle ends with the season, in " << TestGame::Current();
    game.Step(3);
    game.Do("open MPWorldState");
    ASSERT_TRUE(game.Reach("MPWorldState")) << TestGame::Current();
    Later(5);
    EXPECT_TRUE(game.Reach("MPArenaModeInfoState")) << "the rewards are there";
    // Has to hold before the first reward is used below.
    ASSERT_EQ(App::net->arena->pendingRewards.size(), 1u);
    const int coins = App::net->player->data->coins;
    App::net->arena->RequestClaimRewards(App::net->arena->pendingRewards[0].eventData);
    ASSERT_TRUE(game.Reach("MPRewardState"));
    EXPECT_GT(App::net->player->data->coins, coins);
}
