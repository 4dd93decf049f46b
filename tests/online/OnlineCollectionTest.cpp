/*
 * Drives one game inside the test's own process, against a server of its own, through the screens
 * for decks, trades, the party, the machine and the lab. Taps and keys go in through game->Do,
 * while results are read straight from App, its states and the player's data, which some tests
 * also alter to set a scene. What the server has to confirm takes time, so Reach waits for a
 * screen and Comes for a value before a test goes on.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "app/MPSharedStateInfo.h"
#include "content/Json.h"
#include "multiplayer/trading/MPTradeKibboSelectState.h"
#include "multiplayer/trading/MPTradeOfferCreateState.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "tests/online/OnlineGame.h"
#include "ui/Child.h"
#include "ui/lists/ScrollMenu.h"

// An online player at a server that gives newcomers many Kibbos of one kind.
class OnlineCollection : public OnlineGame {
protected:
    OnlineCollection() {
        // The server gets a copy of the content, so that the gifts can be changed for these tests
        // alone. Accounts and events have to be written before the server starts, and the server
        // has to run before the game is told of it and goes online.
        std::filesystem::copy("build/content/server", folder / "content", std::filesystem::copy_options::recursive);
        const auto config = folder / "content/config/accounts.json";
        Json::Value accounts = Json::Value::parse(std::ifstream(config));
        accounts["gifts"]["kibboies"] = std::vector<std::string>(12, "KibboBaby");
        accounts["gifts"]["level"] = 12;
        // The stream is a temporary that closes at the end of this statement, so the whole file is
        // there before the server starts.
        std::ofstream(config) << accounts.dump();
        SetEvents(folder / "server");
        server.emplace(GLIMORA_SERVER_PROGRAM, folder / "content", folder / "server");
        ShareServer(*server, {folder / "game"});
        game.emplace(folder / "game");
        game->Do("online Ulf");
        game->Do("open MPWorldState");
        Step(1);
    }
    void Tap(const std::string& where, double seconds = .7) {
        game->Do("tap " + where);
        Step(seconds);
    }
    bool Comes(const std::function<bool()>& wanted) {
        // Waits up to 200 * .1 = 20 seconds. The condition is asked once more after the last step,
        // so what arrives just then still counts. It is asked many times and must not change
        // anything.
        for (int i = 0; i < 200 && !wanted(); ++i) Step(.1);
        return wanted();
    }
    void EditDeck(const std::string& letter) {
        game->Do("over MPStorageState");
        Tap("MainMenu/Decks");
        // A failed ASSERT leaves this method alone: the test that called it is marked as failed
        // but runs on.
        ASSERT_TRUE(Reach("MPStorageDecksState"));
        game->TapText(letter);
        Tap("MainMenu/Edit");
        ASSERT_TRUE(Reach("MPStorageEditDeckState"));
    }
    static const MPPlayerData& Player() { return *App::net->player->data; }
};

TEST_F(OnlineCollection, DecksReachTheServerOnTheWayOut) {
    game->Do("over MPStorageState");
    Tap("MainMenu/Decks");
    ASSERT_TRUE(Reach("MPStorageDecksState"));
    game->TapText("B");
    Tap("MainMenu/Withdraw");
    EXPECT_EQ(Player().activeDeckIndex, 0) << "nobody lives there";
    Tap("MainMenu/Edit");
    ASSERT_TRUE(Reach("MPStorageEditDeckState"));
    Tap("Jumps/Bottom");
    Tap("500 900");
    // Add changes what the screen shows. The deck in the player's data follows on the way back,
    // hence 0 here and 1 after Back.
    Tap("MainMenu/Add");
    EXPECT_EQ(Player().GetDeckCount(1), 0) << "the player may still think about it";
    Tap("MainMenu/Back");
    ASSERT_TRUE(Reach("MPStorageDecksState"));
    EXPECT_EQ(Player().GetDeckCount(1), 1);
    Tap("MainMenu/Withdraw");
    EXPECT_TRUE(Comes([] { return Player().activeDeckIndex == 1; }));

    // The only one of the party stays; others may go.
    const std::size_t owned = Player().kibboies.size();
    Tap("MainMenu/Edit");
    ASSERT_TRUE(Reach("MPStorageEditDeckState"));
    Tap("Jumps/Bottom");
    Tap("500 900");
    // Here Remove asks first, and then the player owns one Kibbo less. Deck B keeps its single
    // member, so the count of 1 shows that the right one went.
    Tap("MainMenu/Remove");
    ASSERT_TRUE(Reach("GenericPopupState"));
    Tap("Buttons/Button");
    ASSERT_TRUE(Reach("MPStorageEditDeckState"));
    EXPECT_EQ(Player().kibboies.size(), owned - 1);
    EXPECT_EQ(Player().GetDeckCount(1), 1);
}

// They fill the whole list, which makes only the rows in view.
TEST_F(OnlineCollection, KeysPassTheFreePlacesOfADeck) {
    EditDeck("A");
    // Leaves one member: a deck of six takes five rounds. The same spot serves for all of them, as
    // the next one moves up to the top. The size in the condition holds still, since the player's
    // data changes only when the screen is left.
    for (std::size_t place = 1; place < Player().decks.front().size(); ++place) {
        Tap("500 440");
        Tap("MainMenu/Remove");
    }
    std::vector<std::string> chosen;
    for (const char* key : {"Down", "Down", "Up"}) {  // the first one only shows where one is
        game->Do(std::string("key ") + key);
        Step(.5);
        const SceneObject* frame = App::states->currentState()->ui()->object().FindDeep("KeyFrame");
        // The frame hangs on whatever the keys have reached, so the row is looked for among its
        // parents. There is none if the frame is on a button, and "" is noted.
        const CellBase* row = frame ? frame->GetInParents<CellBase>() : nullptr;
        chosen.push_back(row ? row->id() : "");
    }
    EXPECT_NE(chosen[1], "");
    EXPECT_NE(chosen[1], chosen[0]);
    EXPECT_EQ(chosen[2], chosen[0]);
}

TEST_F(OnlineCollection, KeysReachTheStoredKibbosBelowAnEmptyDeck) {
    EditDeck("B");
    // Deck B has no members, so Down must get past its free places to a row further down.
    for (const char* key : {"Up", "Down"}) {  // the first one only shows where one is
        game->Do(std::string("key ") + key);
        Step(.5);
    }
    const SceneObject* frame = App::states->currentState()->ui()->object().FindDeep("KeyFrame");
    EXPECT_TRUE(frame && frame->GetInParents<CellBase>());
}

TEST_F(OnlineCollection, KeysLeadFromAKibboToWhatCanBeDoneWithIt) {
    const auto wayOf = [this](const std::vector<const char*>& keys) {
        std::string way;
        for (const char* key : keys) {  // the first one only shows where one is
            game->Do(std::string("key ") + key);
            Step(.5);
            const SceneObject* frame = App::states->currentState()->ui()->object().FindDeep("KeyFrame");
            // Adds the name of what the frame is on, then a space. Of the five keys below, the
            // last three count: Right gives "Remove", Left "Stats" and Up "Remove" again. The
            // space in front of the expected text makes sure that the first of these is the whole
            // name.
            way += (frame ? frame->parent()->name() : "") + " ";
        }
        return way;
    };
    EditDeck("A");
    EXPECT_THAT(wayOf({"Down", "Space", "Right", "Left", "Up"}), testing::EndsWith(" Remove Stats Remove "));
    game->Do("experienced");
    game->Do("over MPTradeRequestCreateState");
    Step(1);
    EXPECT_EQ(wayOf({"Space"}), "Select ") << "what one gives is what comes first";
}

// The server then tells all Kibbos anew.
TEST_F(OnlineCollection, AFriendsTradeDisturbsNoScreen) {
    const auto trade = [this] {
        // Asking for these details brings the renewal about without any friend. The tests below do
        // it while a screen still holds a choice or a Kibbo from before.
        App::net->player->GetDetails(ePlayerDataParams::DONATED_KIBBO);
        Step(1);
    };
    // A copy, as the player's own deck changes on the way back and is then compared with this one
    // less its first member.
    std::vector<std::string> deck = Player().decks.front();
    EditDeck("A");
    Tap("500 440");
    trade();
    Tap("MainMenu/Remove");  // the one who was chosen before
    trade();
    Tap("MainMenu/Back");
    ASSERT_TRUE(Reach("MPStorageDecksState"));
    deck.erase(deck.begin());
    EXPECT_EQ(Player().decks.front(), deck);

    const auto kibbo = Player().GetActiveDeck().front();
    ASSERT_TRUE(kibbo);
    // The stats screen takes its Kibbo from this shared place, so it is filled before the screen
    // opens.
    auto& stats = MPSharedStateInfo::kibboStatsInfo = std::make_shared<MPKibboStatsInfo>(eStateOrigin::EDIT_DECK);
    stats->kibboData = kibbo;
    stats->allowLock = true;
    game->Do("over MPKibboStatsState");
    trade();
    Tap("MainMenu/Lock");
    // The Kibbo that was held since before the renewal and the one found anew by its netId must
    // both be locked, whether or not they are the same object.
    EXPECT_TRUE(Comes([&] { return kibbo->isLocked; }));
    EXPECT_TRUE(Player().GetKibboData(kibbo->netId)->isLocked);

    game->Do("experienced");
    NetworkFriendAPI& friends = *App::net->friends;
    // The trade is put together by hand: "mine" is the net_id that leads from the entry in
    // ownTrades to its Kibbo in tradeKibbos.
    friends.tradeKibbos.emplace_back().net_id = "mine";
    friends.tradeKibbos.back().kibbo_id = "KibboBaby";
    friends.ownTrades = {{"1", Player().netId, "mine", "any"}};
    game->Do("over MPTradeManageState");
    Tap("500 468");
    friends.OnTradeDataUpdated();
    Step(.5);
    const auto& trades = *FindChild<ScrollMenu>(*App::states->currentState()->ui(), "Goods/List");
    EXPECT_TRUE(trades.GetSelectedCell(0)) << game->Do("tree");
}

TEST_F(OnlineCollection, NobodyChoosesAnOfferForATradeThatAFriendHasTakenBack) {
    NetworkFriendAPI& friends = *App::net->friends;
    friends.friendTrades = {{"1", "Wolf", "theirs", "any"}};
    App::states->Get<MPTradeOfferCreateState>()->SetTrade(friends.friendTrades.front());
    game->Do("over MPTradeOfferCreateState");
    // News that still contains the trade must leave the screen alone; the same call after the list
    // is cleared must lead back to browsing.
    friends.OnTradesUpdated();
    Step(1);
    ASSERT_EQ(App::states->currentState()->name(), "MPTradeOfferCreateState");
    friends.friendTrades.clear();
    friends.OnTradesUpdated();
    EXPECT_TRUE(Reach("MPTradeBrowseState"));
}

// Newcomers to the swap shop can press only what the arrow points at, until there is something else to see.
TEST_F(OnlineCollection, TheSwapShopsArrowLeadsWhereOneCanGo) {
    const auto isPointing = [this] { return game->Do("tree MenuBar").find("Arrow_Tip") != std::string::npos; };
    game->Do("experienced");
    auto& known = App::saveData->multiplayer;
    // A reference to the saved data itself, so setting both flags back makes the player a newcomer
    // to the swap shop again.
    known.hasPlayerCompletedTradeScreenPart2 = known.hasPlayerCompletedEnterBrowseFTUE = false;
    game->Do("over MPTradeManageState");
    Step(1);
    EXPECT_TRUE(isPointing());
    App::net->friends->OnTradeDataUpdated();
    Tap("500 256");
    // While the arrow points elsewhere, a tap on a row must choose nothing, even after the list
    // has had news.
    EXPECT_FALSE(FindChild<ScrollMenu>(*App::states->currentState()->ui(), "Goods/List")->GetSelectedCell(0));
    Tap("MainMenu/Back");

    ASSERT_TRUE(Reach("MPTradingState"));
    Step(1);
    EXPECT_TRUE(isPointing());
    Tap("MainMenu/Back");
    Tap("MainMenu/Trades");
    ASSERT_TRUE(Reach("MPTradingState"));
    // A friend's offer on an own trade is something else to see: the arrow goes, and Trades leads
    // on.
    App::net->friends->friendOffersOnOwnTrades = {{"1", "Wolf", "theirs", "2"}};
    App::net->friends->OnTradeDataUpdated();
    Step(.5);
    EXPECT_FALSE(isPointing());
    Tap("MainMenu/Trades");
    EXPECT_TRUE(Reach("MPTradeManageState"));
}

// At first the species are the ordinary ones alone.
TEST_F(OnlineCollection, AWishForASpeciesHidesNoneOfThePlayersOwn) {
    // With all of them Shiny, a list that still showed ordinary ones alone would be empty at the
    // second visit, and no NameLabel would be found.
    for (const auto& kibbo : Player().kibboies) kibbo->storedVariant = KibboVariant::Shiny;
    auto& picker = *App::states->Get<MPTradeKibboSelectState>();
    picker.Open(false, MPTextDefs::MP_TRADE_SHOP_MESSAGE);
    ASSERT_TRUE(Reach("MPTradeKibboSelectState"));
    Tap("500 256");
    Tap("MainMenu/Select");
    ASSERT_TRUE(Reach("MPWorldState"));
    picker.Open(true, MPTextDefs::MP_TRADE_SHOP_MESSAGE);
    ASSERT_TRUE(Reach("MPTradeKibboSelectState"));
    EXPECT_NE(game->Do("tree KibboMenu").find("NameLabel"), std::string::npos);
}

TEST_F(OnlineCollection, WhoeverIsChosenStaysSoWhileTheTeamChangesPlaces) {
    game->Do("over MPPartyState");
    const std::vector<std::string> before = Player().decks.front();
    Tap("MainMenu/Switch");
    Tap("500 400", 2);
    const std::vector<std::string>& after = Player().decks.front();
    EXPECT_EQ(after.at(0), before.at(1));
    EXPECT_EQ(after.at(1), before.at(0));
    // The choice must follow the Kibbo and not the place: the one that was first is now second,
    // and it is still the selected one.
    const CellBase* chosen = FindChild<ScrollMenu>(*App::states->currentState()->ui(), "KibboMenu")->GetSelectedCell(0);
    ASSERT_TRUE(chosen);
    EXPECT_EQ(chosen->id(), before.at(0));
    EXPECT_EQ(chosen->state(), eScrollMenuCellState::SELECTED);
}

TEST_F(OnlineCollection, TheMachineMakesOneGrowByTheOthers) {
    const std::size_t owned = Player().kibboies.size();
    game->Do("over MPStorageState");
    Tap("MainMenu/Combine");
    ASSERT_TRUE(Reach("MPStorageCombineState"));
    Tap("500 300");
    Tap("EvolveMenu/GoOn", 2.5);
    for (const char* row : {"1500 120", "1500 310", "1500 500"}) Tap(row, .3);
    Tap("AbsorbMenu/GoOn");
    // Takes back the question, not the choice: nobody is used up, and the next GoOn works with the
    // same three rows.
    game->Do("key Escape");  // thinks better of it
    Step(2);
    ASSERT_EQ(Player().kibboies.size(), owned);
    Tap("AbsorbMenu/GoOn");
    Tap("Buttons/Button");
    ASSERT_TRUE(Comes([&] { return Player().kibboies.size() == owned - 3; }));
    Step(12);
    Tap("EvolveMenu/GoOn", 2.5);
    // Two of these three are used. With the three from before that makes 5, hence owned - 5 below;
    // the one that grows is counted all along.
    for (const char* row : {"1500 120", "1500 310", "1500 500"}) Tap(row, .3);  // one more than it takes
    Tap("AbsorbMenu/GoOn");
    Tap("Buttons/Button");
    ASSERT_TRUE(Comes([] { return !Player().GetAllKibboDatasOfId("KibboGritarr").empty(); }));
    EXPECT_EQ(Player().kibboies.size(), owned - 5);
    Step(16);
    Tap("EvolveMenu/Back");
    EXPECT_TRUE(Reach("MPStorageState"));
}

// An answer that comes when the player has long left changes the Kibbo, not the screen.
TEST_F(OnlineCollection, TheLabTeachesInItsOwnTime) {
    game->Do("over MPKibboLabState");
    Tap("MainMenu/Select");
    ASSERT_TRUE(Reach("MPKibboLabPartyState"));
    Tap("500 300");
    ASSERT_TRUE(Reach("MPKibboLabAttacksState"));
    const auto kibbo = MPSharedStateInfo::labsInfo->selectedKibboData;
    ASSERT_EQ(kibbo->attacks.size(), 4u);
    Tap("AttackMenu/Attack2");
    // With 0 seconds Step does nothing, so the server gets no turn between this tap and the change
    // of screen. The Kibbo is held by the test itself and can be watched from anywhere.
    Tap("AttackMenu/Back", 0);
    MPSharedStateInfo::kibbodexInfo = std::make_shared<MPKibbodexInfo>(eStateOrigin::WORLD);
    App::states->ChangeTo("MPKibbodexState");
    EXPECT_TRUE(Comes([&] { return kibbo->attacks.size() == 3; }));
    Step(2);
    EXPECT_EQ(TestGame::Current(), "MPKibbodexState");
}
