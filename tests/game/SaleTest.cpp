/*
 * Plays a limited-time sale in a running game through text commands, and checks what the visitor
 * sees, pays and gets. The fixtures' constructors do the walking, SaleRoad's after SaleVisit's, so
 * a test body starts at a known screen. Dialogue has to be read in order, since a page is
 * dismissed before the next one is awaited. Game state is reached through the global App::net,
 * which the tests read and, in places, change directly.
 */
#include <gtest/gtest.h>

#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/NetworkZoraSaleAPI.h"
#include "tests/support/TestGame.h"

// A new player who enters the first world on the day of the sale, and meets its host.
class SaleVisit : public testing::Test {
protected:
    SaleVisit() {
        game.Do("online Ulf");
        game.Do("open MPWorldState");
        for (const char* announcement : {"MPTutorialPopupState", "MPZoraSalePopupState"}) {
            EXPECT_TRUE(game.Reach(announcement));
            game.Do("key Escape");
            EXPECT_TRUE(game.Reach("MPWorldState"));
            game.Do("walk 36 16");
            EXPECT_EQ(game.Current(), "MPWorldState") << "nobody is stopped on the way";
        }
        EXPECT_TRUE(game.Reach("MPWorldState"));
        game.Do("over MPZoraSaleRootState");
    }
    // Only looks and presses nothing, so a page that was found is still open afterwards. It tries
    // 100 times with .1 seconds between, which gives a text about ten seconds of game time to
    // appear.
    bool Sees(const std::string& text) {
        for (int i = 0; i < 100; ++i) {
            if (game.Do("tree").find(text) != std::string::npos) return true;
            game.Step(.1);
        }
        ADD_FAILURE() << "nobody says " << text << ":\n" << game.Do("tree");
        return false;
    }
    // Stops at the first page that is missing, so one gap in the dialogue is reported once and no
    // Space goes to a screen that was not expected.
    void Read(const std::vector<std::string>& pages) {
        for (const std::string& page : pages) {
            if (!Sees(page)) return;
            game.Step(1.5);
            game.Do("key Space");
        }
        game.Step(1.5);
    }
    int coupons() const { return App::net->player->data->coupons; }

    static constexpr double kMinutes = 60;
    TestGame game{{}, {{"sale", 190}}};  // open for ten minutes
};

// Who has heard everything and come back to buy. On the way there is never more than one thing to press.
class SaleRoad : public SaleVisit {
protected:
    SaleRoad() {
        Read({"Welcome to my sale", "Step behind the curtain"});
        Press("Back", "MPZoraSaleRootState");
        Press("Items", "MPZoraSaleActiveState");
        Read({"You pay in coupons", "after every deal", "Beat me"});
        // Raises the event by hand while the shop is open: the purchases below must still find
        // their way back to the shop.
        App::net->room->LTEChangedEvent(App::net->room->limitedTimeEvents.front());
        for (const char* goods : {"MPZoraSaleItemCell", "MPZoraSaleIAPCell"}) {
            game.Do(std::string("tap ItemMenu/Window/Content/") + goods);
            game.Step(.5);
            Press("Buy", "MPZoraSaleActiveState");
        }
        Press("Back", "MPZoraSaleRootState");
        Read({"as often as you like"});
        // Items must not open the shop at this point. The root screen is still expected, and it is
        // Back that leads on to the tutorial.
        Press("Items", "MPZoraSaleRootState");
        Press("Back", "MPTutorialPopupState");
        game.Do("key Escape");
        EXPECT_TRUE(game.Reach("MPWorldState"));
        game.Do("over MPZoraSaleRootState");
        Press("Items", "MPZoraSaleActiveState");
    }
    void Press(const std::string& button, const std::string& screen) {
        game.Do("tap MainMenu/" + button);
        game.Step(1);
        EXPECT_TRUE(game.Reach(screen)) << "by " << button;
    }
};

TEST_F(SaleVisit, EndsForWhoeverIsStillBeingGreeted) {
    ASSERT_TRUE(Sees("Welcome to my sale"));
    // The command takes seconds, here 1435 * 60 = 86100, five minutes short of a day. The first
    // page has not been dismissed yet, which is why Read begins with it again.
    game.Do("later " + std::to_string(1435 * kMinutes));
    Read({"Welcome to my sale", "Step behind the curtain", "gone! That was the sale"});
    EXPECT_TRUE(game.Reach("MPWorldState"));
}

TEST_F(SaleRoad, LeadsFromAPurchaseThroughTheBattleToThePrize) {
    const int before = coupons();
    const auto kibboies = App::net->player->data->kibboies.size();
    // The first shows where one is, and from what is selected it is one step to what buys it.
    for (const char* key : {"Down", "Down", "Space", "Left", "Space"}) game.Do(std::string("key ") + key);
    ASSERT_TRUE(Sees("You raised your hand"));
    game.Step(1);
    game.Do("tap DecisionMenu/ContinueChoice");
    ASSERT_TRUE(Sees("And now, a battle?"));
    EXPECT_LT(coupons(), before);
    game.Step(1);
    game.Do("tap DecisionMenu/ContinueChoice");
    ASSERT_TRUE(game.Reach("MPBattleState"));
    ASSERT_TRUE(Sees("Your move!"));
    // 1445 * 60 = 86700 seconds is past a full day, in the middle of the battle. The battle must
    // still end properly and hand over its prize.
    game.Do("later " + std::to_string(1445 * kMinutes));  // she has to pack up
    ASSERT_TRUE(game.Reach("MPZoraSalePostBattleState", 30));
    Read({"You broke my hammer"});
    ASSERT_TRUE(game.Reach("MPRewardState"));
    EXPECT_EQ(App::net->player->data->kibboies.size(), kibboies + 1);
}

TEST_F(SaleRoad, SellsNoKibbosToWhoeverHasNoBedForThem) {
    auto& kibboies = App::net->player->data->kibboies;
    const auto another = kibboies.front();
    while (std::ssize(kibboies) < MPPlayerData::kKibboSlots) kibboies.push_back(another);
    // Buy is not pressed: choosing the item is enough to bring up the refusal.
    game.Do("tap ItemMenu/Window/Content/MPZoraSaleIAPCell");
    EXPECT_TRUE(Sees("You have no room for another Kibbo"));
}

TEST_F(SaleRoad, EndsForWhoeverIsInTheShop) {
    game.Do("later " + std::to_string(1435 * kMinutes));
    Read({"gone! That was the sale"});
    EXPECT_TRUE(game.Reach("MPWorldState"));
    EXPECT_EQ(App::net->zoraSale->activeZoraSales.front()->phase, eLTEPhase::GRACE_NO_NEW_BATTLES);
}
