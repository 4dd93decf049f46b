/*
 * Checks when a player is told something in a world, and when not: popups online, and speech and
 * button hints in the campaign. The online tests start a game with chosen events, or with a folder
 * of changed server settings that has to be complete before the game is made. The campaign tests
 * set flags in the save data before they enter a place. After that the player walks and presses
 * keys, and the tests search the printed object tree for words or ask for the current state.
 */
#include <gtest/gtest.h>

#include "app/NotificationDefs.h"
#include "engine/input/Input.h"
#include "multiplayer/world/MPWorldState.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"

// True only when nothing stands between the player and the next step: the world is the current
// state, no transition runs, its UI has come in and nobody speaks. The name is compared first, so
// the world is not asked anything while another state is on top.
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
    // Long enough for a second popup to come by itself. CanWalk then shows that none did, and that
    // it takes the walk to bring the next.
    game.Step(3);
    ASSERT_TRUE(CanWalk());
    game.Do("walk 36 16");
    EXPECT_TRUE(game.Reach("MPTutorialPopupState"));
}

// "Follow the arrow" would send those astray whom a story leads by it.
TEST(WorldHints, TheArenaWaitsForAWorldsStory) {
    const TemporaryFolder folder;
    // An ofstream creates no directories, so the server's config folder must be there before
    // worlds.json is written into it. Keep this call ahead of that.
    SetEvents(folder.path() / "server", {{"arena", 60}});
    std::ifstream standard("server/config/worlds.json");
    Json::Value worlds = Json::Value::parse(standard);
    // With a minimum level of 1, a newcomer is not kept out of the later worlds by level.
    for (Json::Value& world : worlds["worlds"]) world["player_level"]["min"] = 1;
    // The stream is a temporary and closes at the end of this statement, so the file is complete
    // before the game is made.
    std::ofstream(folder.path() / "server/config/worlds.json") << worlds;

    TestGame game(folder.path());
    for (const char* world : {"5", "6", "7"}) {
        game.Do(std::string("online Newbie ") + world);
        game.Do("open MPWorldState");
        EXPECT_FALSE(game.Reach("MPTutorialPopupState", 3)) << "in world " << world;
    }
    // The counterpart: same server, same event, and the popup does come in world 2. The silence
    // before was therefore due to the worlds and not to an arena that was off.
    game.Do("online Newbie 2");
    game.Do("open MPWorldState");
    EXPECT_TRUE(game.Reach("MPTutorialPopupState"));
}

// Whoever drinks one for the first time reads five pages about it, and never again.
TEST(WorldHints, ExplainTheFirstGlossPotion) {
    const TemporaryFolder folder;
    const std::filesystem::path config = folder.path() / "server/config/accounts.json";
    SetEvents(folder.path() / "server");
    std::ifstream standard("server/config/accounts.json");
    Json::Value accounts = Json::Value::parse(standard);
    // The standard gifts stay and one potion is added, so that the new account has one to drink.
    accounts["gifts"]["items"].push_back({{"item_id", "ItemShinyPotion"}, {"quantity", 1}});
    std::ofstream(config) << accounts;

    TestGame game(folder.path());
    game.Do("online Newbie");
    // Drunk before the world is open; the pages are expected once the player gets there.
    App::net->player->UseShinyPotion({});
    game.Do("step 1");
    game.Do("open MPWorldState");
    // One fragment for each of the five pages, in reading order. Space turns exactly one page per
    // round, so a page more or less shifts all that follow.
    for (const char* page : {"floor polish and luck", "more glossy Kibbos.\nYou won't shine", "half an hour",
                             "while you are away", "One at a time"}) {
        game.Do("step 2");
        EXPECT_NE(game.Do("tree MainCanvas").find(page), std::string::npos) << page;
        game.Do("key Space");
    }
    game.Do("step 1");
    EXPECT_TRUE(CanWalk());
    // Opening the world anew would bring the pages again if they were not remembered as read.
    game.Do("open MPWorldState");
    game.Do("step 2");
    EXPECT_TRUE(CanWalk());
}

// The pad of a new player comes only while the A button is held. Whoever taps it has to hear that.
TEST(WorldHints, TeachToRun) {
    TestGame game;
    game.Do("sample");
    PlayerSaveData& player = App::saveData->player;
    // Both values have to be in place before the campaign command, which enters the place that
    // reacts to them.
    player.hasPlayerCompletedFastShoesFtue = false;
    player.notificationAlertID = NotificationDefs::kAlertZenholdFirstTimeID;
    game.Do("campaign Zenhold:ZenholdCouncilChambers");
    // True once the words have been shown and are gone again. The exchange stores what is seen now
    // and hands back what was seen in the round before: if they appear in round 7 and Space closes
    // them, round 8 finds true before and false now, and returns. While they are not shown, the
    // player walks down; after 100 rounds it gives up.
    const auto reads = [&](const char* words) {  // on the way
        bool isShown = false;
        for (int i = 0; i < 100; ++i, game.Step(.1)) {
            const bool wasShown =
                std::exchange(isShown, game.Do("tree World/Dialogue").find(words) != std::string::npos);
            if (wasShown && !isShown) return true;
            game.Do(isShown ? "key Space" : "key Down .4");
        }
        return false;
    };
    ASSERT_TRUE(reads("My Kibbos look crumpled"));
    ASSERT_TRUE(reads("My feet are faster"));
    ASSERT_TRUE(reads("I run!"));
    game.Step(1);
    game.Do("key Space");
    EXPECT_TRUE(reads("These shoes can run"));
    game.Step(1);
    EXPECT_FALSE(player.hasPlayerCompletedFastShoesFtue);
    // Held by hand instead of by a key command, because it must stay down while the next command
    // walks left. Reading about the shoes has not set the flag; running does.
    Input::KeyDown("Return");  // the A button, as ever
    game.Step(1.5);
    game.Do("key Left .5");
    Input::KeyUp("Return");
    EXPECT_TRUE(player.hasPlayerCompletedFastShoesFtue);
}

TEST(WorldHints, LookAfterTiredKibbos) {
    TestGame game;
    game.Do("sample");
    PlayerSaveData& player = App::saveData->player;
    player.hasPlayerCompletedFastShoesFtue = true;
    // One tired member of the party is enough for the warning.
    PlayerDefs::CurrentParty().front()->SetHP(1);
    const auto shows = [&](const char* what) { return game.Do("tree World").find(what) != std::string::npos; };
    // Enters a place and turns up to 10 pages of what is said on arrival, so that a speech box
    // found afterwards belongs to what the test does next.
    const auto arrive = [&](const char* entrance) {
        game.Do(std::string("campaign Zenhold:") + entrance);
        game.Step(4);
        for (int pages = 0; pages < 10 && shows("Dialogue/SpeechBox"); ++pages, game.Step(1)) game.Do("key Space");
    };
    arrive("ZenholdPostwickPortal");
    // Stops at the first speech box, so the number of steps to the portal need not be known; 20 is
    // only the limit.
    for (int steps = 0; steps < 20 && !shows("Dialogue/SpeechBox"); ++steps) game.Do("key Up .6");
    game.Step(3);
    EXPECT_TRUE(shows("Your Kibbos look tired")) << "before they leave by the portal that Postwick brought them to";

    player.notificationAlertID = NotificationDefs::kAlertZenholdFirstTimeID;
    arrive("ZenholdHealingCenter");
    // Checked three times: no arrow at the entrance, one in front of the door, and none once the
    // talk has begun.
    EXPECT_FALSE(shows("A_Arrow_Tip"));
    game.Do("key Up 1.5");
    game.Step(1);
    EXPECT_TRUE(shows("A_Arrow_Tip")) << "the first door shows which button opens it";
    game.Do("key Space");
    game.Step(1);
    EXPECT_TRUE(shows("Dialogue/SpeechBox"));
    EXPECT_FALSE(shows("A_Arrow_Tip"));
}
