/*
 * Plays the story of Gutterglade from a fresh start, with a pause, a lost battle and a game that
 * ends too early. The fixture sets up a server with changed rules, and Begin starts a game on the
 * same folder as often as a test needs it. Progress lives in two places: the shared info, which
 * lasts as long as the running game, and the save data, which must be saved to outlast Begin.
 * Tests move the player with GoTo, wait for a text with Hears, turn its pages with Listen and
 * leave battles to Fight.
 */
#include <gmock/gmock.h>

#include "app/DimensionFTUEInfos.h"
#include "app/MPSharedStateInfo.h"
#include "content/MPGutterGladeFTUEDefs.h"
#include "content/multiplayer/MPPlayerData.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/MPWorldUI.h"
#include "multiplayer/world/nodes/MPNodeMoveModule.h"
#include "multiplayer/world/nodes/MPUserNode.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "tests/online/OnlineGame.h"
#include "tests/support/Events.h"

using Texts = MPGutterGladeFTUEDefs;

// Gutterglade's story, on a server that lets newcomers in. Nobody can win the first of its battles there, and nobody can
// lose the second.
class GutterGlade : public OnlineGame {
protected:
    GutterGlade() {
        server.emplace(GLIMORA_SERVER_PROGRAM, "build/content/server", Data());
        ShareServer(*server, {folder / "game"});
        Begin();
    }
    // The server's data, with settings of its own.
    std::filesystem::path Data() const {
        SetEvents(folder / "server");
        // Takes a settings file of the real server, edits it and writes it into the folder of the
        // test. An ofstream makes no folders, so server/config has to exist there by now.
        const auto change = [&](const std::string& file, auto edit) {
            auto config = Json::Value::parse(std::ifstream("server/config/" + file));
            edit(config);
            std::ofstream(folder / "server/config" / file) << config;
        };
        change("worlds.json", [](auto& config) {
            // A new player has level 1 and would otherwise be turned away by worlds that ask for
            // more.
            for (auto& world : config["worlds"]) world["player_level"]["min"] = 1;
        });
        change("rules.json", [](auto& config) {
            auto& battles = config["battles"]["custom"];
            // The levels decide the battles beforehand: 60 for the first opponent of battle 0, -60
            // for all of battle 1. Both are found by index, so the order in rules.json matters.
            battles[0]["kibbos"][0]["level"] = 60;
            for (auto& kibbo : battles[1]["kibbos"]) kibbo["level"] = -60;
        });
        return folder / "server";
    }

    // Starts the game, or starts it anew.
    void Begin() {
        // The old game has to be gone before another one opens the same folder.
        game.reset();
        // This is static and would outlast the game, so the next one would go on with progress
        // that was never saved.
        MPSharedStateInfo::MPGutterGladeFtueInfo.reset();
        game.emplace(folder / "game");
        game->Do("sample");
        // Set before signing in, so that the player arrives in Gutterglade, which is world 6.
        App::saveData->multiplayer.lastWorldId = "6";
        game->Do("online Ulf");
        EnterWorld();
    }
    void EnterWorld() {
        game->Do("open MPWorldState");
        ASSERT_TRUE(Reach("MPWorldState"));
    }
    // Must not be called between the reset in Begin and the moment the game has filled the info
    // again, as it is empty then.
    static MPGutterGladeFTUEInfo& progress() { return *MPSharedStateInfo::MPGutterGladeFtueInfo; }
    // Looked up at each call, because Begin replaces the whole game and a kept reference would
    // dangle.
    static MPUserNode& player() { return *App::states->Get<MPWorldState>()->worldController()->player(); }

    bool Shows(const std::string& part) { return game->Do("tree").find(part) != std::string::npos; }
    bool WaitFor(const std::string& part, double seconds = 20) {
        for (double time = 0; time < seconds; time += .25) {
            // Asked before the tap below, so the page that is waited for isn't turned away by
            // accident.
            if (Shows(part)) return true;
            if (Shows("Dialogue/BlockingImage")) game->Do("tap 960 900");  // somebody else has something to say
            Step(.25);
        }
        ADD_FAILURE() << "nowhere stands " << part << " on " << TestGame::Current();
        return false;
    }
    // Compares just the first 12 bytes, so texts that begin alike can't be told apart.
    bool Hears(const LocalizedTextOrId& text) { return WaitFor(text().substr(0, 12)); }
    // Turns all pages, and meets what comes then.
    void Listen() {
        // Ends as soon as no dialogue is open, even if one is about to come. That is why the tests
        // mostly wait with Hears first.
        while (Shows("Dialogue/BlockingImage")) {
            game->Do("tap 960 900");
            Step(.3);
        }
    }
    void GoTo(Coord place) {
        Step(1);
        // The seconds around it let the world settle before the walk and let the place take effect
        // after it.
        player().StartForceMove(place);
        Step(1);
    }
    void Fight() {
        ASSERT_TRUE(Reach("MPBattleState"));
        // Has a limit, so that a battle that gets stuck ends in a failed check instead of an
        // endless loop.
        for (int i = 0; i < 400 && TestGame::Current() != "MPWorldState"; ++i) {
            const std::string tree = game->Do("tree");
            bool isPressed = false;
            // The order is a ranking: if several of these buttons show, the first one in the list
            // is pressed, and only one in each round.
            for (const char* button : {"SwitchMenu/Continue", "AttackMenu/Attack1", "MainMenu/Fight", "MainMenu/Switch",
                                       "MainMenuBattleForceSwitch/Switch", "MainMenu/Continue"}) {
                // The two spaces mark the end of the name in the tree, so that a longer name with
                // the same beginning doesn't match.
                if (isPressed || tree.find(std::string(button) + "  ") == std::string::npos) continue;
                game->Do(std::string("tap ") + button);
                isPressed = true;
            }
            // Without a button there is probably a text to be read on, which a key press does.
            if (!isPressed) game->Do("key Space .5");
            Step(.5);
        }
        EXPECT_TRUE(Reach("MPWorldState"));
    }
};

TEST_F(GutterGlade, APausedPartBeginsAnewAndNobodyIsLockedIn) {
    ASSERT_TRUE(Hears(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART1));
    EXPECT_TRUE(player().moveModule->isMovementLocked);
    // Hiding the world has to give the movement back, although the dialogue hasn't been heard to
    // its end.
    App::states->Get<MPWorldState>()->ShowWorld(false);  // as below the pause menu
    EXPECT_FALSE(player().moveModule->isMovementLocked);
    App::states->Get<MPWorldState>()->ShowWorld(true);
    // Breaking off doesn't count as done; only listening to all pages below does.
    EXPECT_FALSE(progress().hasCompletedGutterGladeFTUEPart1);
    Listen();
    Step(1);
    EXPECT_TRUE(progress().hasCompletedGutterGladeFTUEPart1);
    EXPECT_FALSE(player().moveModule->isMovementLocked);
}

TEST_F(GutterGlade, APatientWhoIsntCuredWaitsUntilTheBattleIsWon) {
    Listen();
    // Set only in the shared info and not saved. Entering the world again is enough for it to
    // count, but the Begin further down forgets it.
    progress().hasCompletedGutterGladeFTUEPart1 = true;
    EnterWorld();
    GoTo({81, 42});
    ASSERT_TRUE(Hears(Texts::GUTTERGLADE_DIMENSION_FTUE_PLAYER_DIALOGUE_PART4));
    Listen();
    Fight();  // and lose
    Listen();
    // The battle was lost against level 60, so the part stays open and the same place starts it
    // again.
    EXPECT_FALSE(progress().hasCompletedGutterGladeFTUEPart3);
    GoTo({81, 42});
    ASSERT_TRUE(Hears(Texts::GUTTERGLADE_DIMENSION_FTUE_PLAYER_DIALOGUE_PART4)) << "once more";

    Begin();  // in the middle of it: nothing of this was remembered
    ASSERT_TRUE(Hears(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART1));
    // This time it goes into the save data and is saved, so the next Begin continues after part 3.
    App::saveData->multiplayer.hasCompletedGutterGladeFTUEPart3 = true;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
    Begin();
    GoTo({79, 33});
    ASSERT_TRUE(Hears(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART6));
    Listen();
    // The opponents have level -60 here, and the text after it comes only if the battle is won.
    Fight();
    ASSERT_TRUE(Hears(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART7));
}

TEST_F(GutterGlade, TheRewardsAreGivenOnce) {
    // Parts 3, 6 and 9 count as done, which leaves only the end of the story to be played.
    App::saveData->multiplayer.hasCompletedGutterGladeFTUEPart3 =
        App::saveData->multiplayer.hasCompletedGutterGladeFTUEPart6 =
            App::saveData->multiplayer.hasCompletedGutterGladeFTUEPart9 = true;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
    Begin();
    // Read after Begin, when the player is signed in, and before the rewards are given.
    const int coins = App::net->player->data->coins;
    GoTo({89, 22});
    ASSERT_TRUE(Hears(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART13));
    EXPECT_FALSE(App::states->Get<MPWorldState>()->GetWorldUI()->IsQuestCompassShown());
    Listen();
    ASSERT_TRUE(Hears(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART10));
    Listen();
    ASSERT_TRUE(Reach("MPRewardState"));  // and the game ends before anybody has seen them
    Begin();
    Step(3);
    // Exactly one reward of 1000: it was booked although its screen was never finished, and
    // starting again doesn't give it a second time.
    EXPECT_EQ(App::net->player->data->coins, coins + 1000);
    EXPECT_FALSE(Shows("WorldController/Container/MPDimension6/Story")) << "it is over";
    EXPECT_FALSE(player().moveModule->isMovementLocked);
}
