/*
 * Builds single cells of the online menus, fills them with invented data and reads back which
 * parts are switched on and what the labels say. The fixture opens a screen to hang the cells on
 * and writes a player, a friend, two Kibbos and two trades straight into the network objects.
 * These refer to each other by id, and a cell given an offer finds the rest through them, so the
 * ids must agree. Several tests set up the same cell again and again, which shows that nothing of
 * the earlier content stays behind.
 */
#include <gtest/gtest.h>

#include "app/AssetBundleController.h"
#include "app/ServerTimeController.h"
#include "app/UIBase.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "multiplayer/events/sale/MPZoraSaleRewards.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "tests/support/TestGame.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/multiplayer/MPKibboCell.h"
#include "ui/multiplayer/MPRaidBossLeaderboardCell.h"
#include "ui/multiplayer/MPTradeCell.h"
#include "ui/multiplayer/MPZoraSaleIAPCell.h"

// Cells with the real templates and tables, for a player who is signed in.
class OnlineCellsTest : public testing::Test {
protected:
    OnlineCellsTest() {
        game.Do("open GalleryState");
        game.Step(3);
        App::net->player->data = std::make_shared<MPPlayerData>();
        App::net->player->data->netId = "me";
        known.friends = {Friend("mo")};
        known.tradeKibbos = {Kibbo("mine", "KibboDefault", 12), Kibbo("theirs", "KibboBaby", 30)};
        // The player gives "mine" in trade 1 and takes anything. In trade 2 the friend gives
        // "theirs" and wants a KibboDefault, which is just what "mine" is.
        known.ownTrades = {{"1", "me", "mine", "any"}};
        known.friendTrades = {{"2", "mo", "theirs", "KibboDefault"}};
    }
    static MPFriendData Friend(const std::string& name) {
        MPFriendData data;
        data.netId = data.username = name;
        return data;
    }
    static MPTradeKibboData Kibbo(const std::string& netId, const std::string& species, int level) {
        MPTradeKibboData data;
        data.net_id = netId;
        data.kibbo_id = species;
        data.level = level;
        return data;
    }
    template <class Cell>
    static Cell& Make(const std::string& name) {
        // The new cell hangs below the object of the states, so a screen must be open before.
        // Callers get a reference and own nothing.
        return *UI::Instantiate("UI/Multiplayer/Menu/Cells/" + name, &App::states->object())->Get<Cell>();
    }
    static bool Shows(const Component& cell, const std::string& part) {
        // Asks for the part's own switch, whatever its parents' are. The part has to exist in the
        // template.
        return cell.object().FindDeep(part)->isActiveSelf();
    }
    static std::string Text(const Component& cell, const std::string& path) {
        return cell.object().Find(path)->Get<Label>()->text();
    }

    TestGame game;
    NetworkFriendAPI& known = *App::net->friends;
};

TEST_F(OnlineCellsTest, TheFreeTradeComesBackByItself) {
    // No free trade is left, and the next one is due in two seconds.
    known.tradeCooldownData = {0, Wire::Moment(App::serverTime->now() + 2)};
    auto& cell = Make<MPTradeCell>("MPTradeCell");
    cell.SetUp(known.ownTrades[0], known.tradeKibbos[0], 3, true);
    EXPECT_TRUE(Shows(cell, "FreeTradeText"));
    EXPECT_EQ(Text(cell, "FreeTradeHolder/Label"), "0/1");
    EXPECT_TRUE(Shows(cell, "Pip"));
    EXPECT_FALSE(Shows(cell, "OnlineBar"));
    // Moves the end of the wait to now instead of waiting for it. The cell isn't set up again, so
    // it has to notice by itself within the next tenth of a second.
    known.tradeCooldownData->expiry.seconds -= 2;
    game.Step(.1);
    EXPECT_FALSE(Shows(cell, "FreeTradeText"));
    EXPECT_EQ(Text(cell, "FreeTradeHolder/Label"), "1/1");
}

TEST_F(OnlineCellsTest, ATradeTellsWhoGivesWhat) {
    const auto level = [](const Component& cell, const char* side) {
        return Text(cell, "TradeBar/" + std::string(side) + "/LevelBar/LevelHolder/Label");
    };
    // One cell serves all cases. The level that the first case hides has to come back in the
    // second, and the second one's tick has to go in the third.
    auto& cell = Make<MPTradeCell>("MPTradeCell");
    const struct {
        const char* name;
        std::function<void()> setUp;
        const char *seekingLevel, *offeringLevel;  // null: none
        bool hasTick;
        const char* title;  // above the first Kibbo
    } cases[] = {
        {"a friend's trade",
         [&] { cell.SetUp(known.friends[0], known.friendTrades[0], known.tradeKibbos[1], {}, 0, false); }, nullptr,
         "30", false, "Wants"},
        {"the player's offer for it",
         [&] {
             // Offer 3: "me" gives "mine" for trade 2. So the first side shows level 12, which the
             // player gives, and the other level 30.
             const MPTradeOfferData offer{"3", "me", "mine", "2"};
             cell.SetUp(known.friends[0], known.friendTrades[0], known.tradeKibbos[1], offer, 0, false);
         },
         "12", "30", true, "You give"},
        {"a friend's offer for the player's",
         [&] {
             // Only the offer is handed over. The cell finds trade 1 by its id, and through both
             // of them "mine" with level 12 and "theirs" with level 30.
             cell.SetUp(MPTradeOfferData{"4", "mo", "theirs", "1"});
         },
         "12", "30", false, "You give"},
    };
    for (const auto& c : cases) {
        c.setUp();
        EXPECT_EQ(cell.object().Find("TradeBar/Seeking/LevelBar")->isActiveSelf(), c.seekingLevel != nullptr) << c.name;
        // A string must not be compared with a null pointer, so a case without a level stops at
        // the check above.
        if (c.seekingLevel) EXPECT_EQ(level(cell, "Seeking"), c.seekingLevel) << c.name;
        EXPECT_EQ(level(cell, "Offering"), c.offeringLevel) << c.name;
        EXPECT_EQ(Shows(cell, "Tick"), c.hasTick) << c.name;
        EXPECT_EQ(Text(cell, "TradeBar/Seeking/Title"), c.title) << c.name;
    }
    // An offer whose trade is gone.
    cell.SetUp(MPTradeOfferData{"5", "mo", "theirs", "gone"});
    // No trade has this id. The cell must empty itself rather than go on showing the offer before.
    EXPECT_TRUE(cell.Empty());
    EXPECT_FALSE(Shows(cell, "TradeBar"));
}

TEST_F(OnlineCellsTest, ThePlayersPlaceInARaidIsRememberedAndNothingElseIsLost) {
    auto& save = App::saveData->multiplayer;
    save.leaderboardEventPositions["raid"] = 8;
    save.raidBattleCount = 4;
    save.raidBattleDamage = 900;
    auto& cell = Make<MPRaidBossLeaderboardCell>("MPRaidBossLeaderboardCell");
    MPRaidBossLeaderboardEntry entry{{7, "me", "", 10, true}, "raid"};
    // Starting from the saved 8: 7 is a rise, the second 7 no change, 5 a rise again and 9 a fall.
    for (const int rank : {7, 7, 5, 9}) {
        entry.ranking = rank;
        // Has to be read before SetUp, which puts the new place over the old one.
        const int before =
            save.leaderboardEventPositions.contains("raid") ? save.leaderboardEventPositions["raid"] : rank + 1;
        cell.SetUp(entry);
        EXPECT_EQ(Shows(cell, "PositionChange"), before != rank) << rank;
        // The arrow is turned round for a rise, as from 8 to 7, and left as it is for a fall or no
        // change.
        EXPECT_EQ(cell.object().Find("PositionChange")->transform().localEuler().z, before > rank ? 180 : 0) << rank;
        EXPECT_EQ(save.leaderboardEventPositions["raid"], rank);
    }
    // These lie in the same part of the save as the places, so writing a place must leave them
    // alone.
    EXPECT_EQ(save.raidBattleCount, 4);
    EXPECT_EQ(save.raidBattleDamage, 900);
}

TEST_F(OnlineCellsTest, ASalePackSaysHowMuchOfEverythingIsInIt) {
    auto& cell = Make<MPZoraSaleIAPCell>("MPZoraSalePackPart");
    // What isn't named keeps its default, so each pack holds just one kind of thing.
    cell.SetUp({.numCoins = 500});
    EXPECT_EQ(Text(cell, "QuantityPanel/Label"), "x500");
    cell.SetUp({.numCoupons = 3});
    EXPECT_EQ(Text(cell, "QuantityPanel/Label"), "x3");
    cell.SetUp({.kibboId = "KibboBaby"});
    // A Kibbo comes without a number. The panel that the coupons have just used must be switched
    // off again.
    EXPECT_FALSE(Shows(cell, "QuantityPanel"));
}

TEST_F(OnlineCellsTest, AKibboCellReportsThePressOnItsSimpleLook) {
    struct Listener : Component {
        // Keeps a copy of the id, which the test can still read after the event is over.
        void Selected(CellBase& cell) { id = cell.id(); }
        std::string id;
    };
    auto& cell = Make<MPKibboCell>("MPKibboCell");
    auto& listener = cell.object().Add<Listener>();
    cell.SelectedEvent.Add(&listener, &Listener::Selected);
    cell.SetupSimpleKibboCell("KibboBaby", KibboVariant::Shiny, "17");
    EXPECT_FALSE(Shows(cell, "InfoBar"));
    cell.object().Get<Button>()->Press();
    // The id given at the set-up has come back through the button, the cell and its event.
    EXPECT_EQ(listener.id, "17");
}

TEST_F(OnlineCellsTest, TheSaleCanShowAKibboAsAPrize) {
    // No template here: the panel is put together by hand, and its picture and label are in place
    // before the component that fills them is added.
    SceneObject& panel = SceneObject::New("Prize", &App::states->object());
    SceneObject& kibbo = SceneObject::New("Kibbo", &panel);
    kibbo.Add<Image>();
    kibbo.Add<KibboIconMaterialHandler>();
    SceneObject::New("Name", &panel).Add<Label>();
    const auto picture = App::assetBundle->LoadSprite("KibboBaby", eSpriteAssetType::FRONT);
    auto& prize = panel.Add<MPZoraSaleRewards>();
    prize.SetRewardDetails(picture, "Pebbop", KibboVariant::Shiny);
    // The very picture that was handed over, not merely one that looks the same.
    EXPECT_EQ(kibbo.Get<Image>()->sprite, picture);
    EXPECT_EQ(kibbo.Get<KibboIconMaterialHandler>()->Variant(), KibboVariant::Shiny);
    EXPECT_EQ(Text(prize, "Name"), "Pebbop");
}
