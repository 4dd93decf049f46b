/*
 * Plays the hunt for a roaming Kibbo from the purchase of the pass to the catch, and also to an
 * event that ends too early. The fixture first writes the settings of a server in a temporary
 * folder and then starts the game there. The helpers build on each other: BuyPass needs the
 * freshly opened world, Follow brings the player to the Kibbo's present world, and Fight and
 * ReturnToWorld see a battle through to its end. Hours of waiting are skipped by moving the clock.
 */
#include "app/MPSharedStateInfo.h"
#include "app/ServerTimeController.h"
#include "content/multiplayer/MPBattleOpponent.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "tests/profile/TemporaryFolder.h"
#include "tests/support/TestGame.h"

// The chase after the roaming Kibbo as its hunter sees it, with the player's own server. The worlds are open to
// everybody there, and the Kibbo is no match for the player's.
class RoamingChase : public testing::Test {
protected:
    RoamingChase() {
        // Inside the folder the game is started with, and filled before that start.
        const std::filesystem::path server = folder / "server";
        SetEvents(server, {{"roaming", 1}});
        Change(server, "events", [](Json::Value& events) { events["roaming"]["easy"]["levels_above_best"] = -50; });
        Change(server, "accounts", [](Json::Value& accounts) { accounts["gifts"]["level"] = 60; });
        Change(server, "worlds", [](Json::Value& worlds) {
            for (Json::Value& world : worlds["worlds"]) world["player_level"]["min"] = 1;
        });
        game.emplace(folder.path());
        game->Do("online Ulf");
        game->Do("open MPWorldState");
    }
    // Starts from the server's own copy of the settings if there is one, otherwise from the common
    // file in server/config, and writes the result to the own copy. Several changes to one file
    // thus add up, and the common file stays as it is. The target directory must exist, as the
    // stream creates none.
    static void Change(const std::filesystem::path& server, const std::string& name, auto change) {
        const std::filesystem::path own = server / "config" / (name + ".json");
        std::ifstream from(std::filesystem::exists(own) ? own : "server/config" / own.filename());
        Json::Value settings = Json::Value::parse(from);
        change(settings);
        std::ofstream(own) << settings;
    }

    std::string Tree() { return game->Do("tree"); }
    bool Shows(const std::string& part) { return Tree().find(part) != std::string::npos; }
    // Turns pages until something else shows.
    void ListenUntil(const std::string& part) {
        // Looks before each key press, so a page that already shows the text isn't turned away.
        for (int page = 0; page < 30 && !Shows(part); ++page) {
            game->Do("key Space");
            game->Step(1.5);
        }
        ASSERT_TRUE(Shows(part)) << part;
    }
    // Goes to the cell below and turns to whoever stands there.
    void Address(Coord cell) {
        // For the cell 41, 34 this walks to 41, 33 and expects that very cell in the answer; the
        // short press of Up then only turns the player.
        EXPECT_EQ(game->Do("walk " + std::to_string(cell.x) + " " + std::to_string(cell.z - 1)),
                  "ok " + (cell - Coord{0, 1}).ToString());
        game->Do("key Up .1");
        game->Step(.5);
        game->Do("key Space");
        game->Step(1);
    }
    // Goes the whole way of a first visit: away with the tutorial, to the keeper, through the
    // explanation and a look at the chances, and then to the purchase. The order is fixed, since
    // each step needs the screen the one before has opened.
    void BuyPass() {
        ASSERT_TRUE(game->Reach("MPTutorialPopupState"));
        game->Do("key Escape");
        ASSERT_TRUE(game->Reach("MPWorldState"));
        Address({41, 34});
        ListenUntil("MPMovingKibbosPopup/Box/Easy");
        ListenUntil("Arrow_Tip");
        game->Do("tap MPMovingKibbosPopup/Box/EasyChance");
        ASSERT_TRUE(game->Reach("MPMovingKibbosDropRatePopupState"));
        game->Step(1);
        game->Do("key Escape");
        ASSERT_TRUE(game->Reach("MPMovingKibbosPopupState"));
        game->Step(2);
        for (int page = 0; page < 2; ++page) {
            game->Do("key Space");
            game->Step(2);
        }
        EXPECT_TRUE(Shows("MPMovingKibbosPopup/Box/Close/KeyFrame")) << "keys don't begin at what was explained";
        game->Do("tap MPMovingKibbosPopup/Box/Easy");
        game->Step(2);
        ListenUntil("PurchaseBtn");
        game->Do("tap PurchaseEvent/PurchaseBtn");
        // The talk after the purchase has no fixed length here, so pages are turned until the
        // world is back, ten at most.
        for (int page = 0; page < 10 && TestGame::Current() != "MPWorldState"; ++page) {
            game->Do("key Space");
            game->Step(2);
        }
        ASSERT_TRUE(game->Reach("MPWorldState"));
    }
    // Where the Kibbo is now.
    void Follow() {
        // The world to return to is overwritten with the Kibbo's, and logging in again then opens
        // that one. This spares the way through the portals.
        SaveDataController::Get().multiplayer.lastWorldId = std::to_string(chase().CurrentEventKibboDimension);
        game->Do("online");
        game->Do("open MPWorldState");
        ASSERT_TRUE(game->Reach("MPWorldState"));
        game->Step(1);
    }
    void Later(double seconds) { game->Do("later " + std::to_string(seconds)); }
    // Picks the first attack whenever "Run" is on screen, the sign that a choice is awaited. The
    // battle info is checked first, as it may not be there yet when the state opens. Ends with the
    // battle state, or after 200 seconds.
    void Fight() {
        for (double time = 0; time < 200 && TestGame::Current() == "MPBattleState"; time += .5) {
            game->Step(.5);
            if (!MPSharedStateInfo::battleInfo || !Shows("\"Run\"")) continue;
            const MPOpponentKibboData& kibbo = *MPSharedStateInfo::battleInfo->player->currentKibboData;
            App::net->battle->SelectMove(eMPBattleMoveType::ATTACK, kibbo.netId, kibbo.attacks.begin()->second.id);
        }
    }
    // Through rewards, levels and lessons.
    void ReturnToWorld() {
        const auto isBack = [&] {
            if (TestGame::Current() != "MPWorldState") return false;
            game->Step(1);  // a popup may open at once
            return TestGame::Current() == "MPWorldState";
        };
        for (int i = 0; i < 60 && !isBack(); ++i) {
            // The cast to void is needed because both branches of the conditional must have the
            // same type, and Do returns a string.
            Shows("\"Continue\"") ? game->TapText("Continue") : void(game->Do("key Space"));
            game->Step(1);
        }
        ASSERT_TRUE(game->Reach("MPWorldState"));
    }
    static NetworkMovingKibbosAPI& chase() { return *App::net->movingKibbos; }

    // Declared before the game, so the files outlive the game that uses them.
    TemporaryFolder folder;
    std::optional<TestGame> game;
};

TEST_F(RoamingChase, LeadsThroughWorldsToAKibboOfOnesOwn) {
    BuyPass();
    ASSERT_TRUE(chase().IsHunting());
    for (int move = 0; move < 2; ++move) {
        Follow();
        EXPECT_TRUE(Shows("MPMovingKibbo/Sprite"));
        EXPECT_TRUE(Shows("MovingKibbosTimer/Hand"));
        const int world = chase().CurrentEventKibboDimension;
        // To one second after the move: with 60 seconds left, 61 are skipped.
        Later(chase().NextTeleportTimestamp - App::serverTime->now() + 1);
        EXPECT_FALSE(Shows("MPMovingKibbo/Sprite")) << "nothing but smoke";
        Later(6);
        // The Kibbo is elsewhere by now while the player still stands in the old world, so the
        // timer shows a question mark until the next Follow.
        EXPECT_NE(chase().CurrentEventKibboDimension, world);
        EXPECT_FALSE(Shows("MPMovingKibbo/"));
        EXPECT_TRUE(Shows("MovingKibbosTimer/QuestionMark"));
    }
    // The second move has taken the Kibbo away again, so it must be followed once more before it
    // can be addressed.
    Follow();
    // Counted just before the battle, so that the catch alone makes the difference.
    const std::size_t kibboies = App::net->player->data->kibboies.size();
    Address(chase().CurrentEventKibboCoord);
    ASSERT_TRUE(game->Reach("MPBattleState"));
    Fight();
    ReturnToWorld();
    EXPECT_EQ(App::net->player->data->kibboies.size(), kibboies + 1);
    EXPECT_TRUE(chase().HasClaimedReward);
    EXPECT_TRUE(Shows("Sheet/Found")) << "the keeper is relieved";
    EXPECT_FALSE(Shows("MPMovingKibbo/"));
}

// In a battle, the event ends in the middle of it; the world then says that it is over.
TEST_F(RoamingChase, EndsWhereverOneIs) {
    BuyPass();
    Follow();
    // Leaves 20 seconds of the event. The Kibbo may have moved during the time skipped, hence the
    // second Follow.
    Later(chase().activeEvent()->endTime.seconds - App::serverTime->now() - 20);  // less than the time for a move
    Follow();
    game->Do("fight roaming");
    ASSERT_TRUE(game->Reach("MPBattleState"));
    game->Step(5);
    // More than the 20 seconds that were left, so the event's end falls into the battle.
    Later(21);
    ReturnToWorld();
    // The message may take a moment after the return; it gets up to ten seconds.
    for (int i = 0; i < 20 && !Shows("Everybody is back in their cages"); ++i) game->Step(.5);
    EXPECT_TRUE(Shows("Everybody is back in their cages"));
    EXPECT_FALSE(chase().IsHunting());
    EXPECT_FALSE(Shows("MovingKibbosTimer/"));
}
