/*
 * Plays the salesman, the capsule machines and the rewarded adverts by taps and keys, and compares
 * coins, coupons, items and kibbos before and after. The fixture fills a sample profile and waits
 * in WorldState; Open lays a screen over it, and Escape leads back one screen at a time. Tests
 * prepare money, room or a stored catalogue directly in the save data and then act through the
 * screen, as a player would.
 */
#include <gtest/gtest.h>

#include "app/GenericPopupState.h"
#include "campaign/world/nodes/AdvancedNode.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "net/NetworkDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/IronSourceController.h"
#include "services/store/IAPPurchasePopupState.h"
#include "tools/monkey/Player.h"
#include "tests/support/TestGame.h"

// The salesman and the capsule machines, over a campaign in full swing.
class Shops : public testing::Test {
protected:
    // ASSERT macros return from the function they stand in, which a constructor can't do, so a
    // WorldState that isn't reached shows only in the checks of the test itself.
    Shops() {
        game.Do("sample");
        game.Do("campaign");
        game.Reach("WorldState");
    }
    // A failed ASSERT ends only Open and not the test that called it, so later failures in the
    // same test may merely follow from this one.
    void Open(const std::string& screen) {
        game.Do("over " + screen);
        ASSERT_TRUE(game.Reach(screen)) << game.Current();
        game.Step(1);
    }
    // Searches the whole dump of the tree for a piece of text, so a widget's path and a label on
    // the screen can both be asked for.
    bool Shows(const std::string& widget) { return game.Do("tree").find(widget) != std::string::npos; }
    // For purchases that a hasty double press must not make twice. The second tap follows without
    // a step between them in this method.
    void TapTwice(const std::string& widget) {
        game.Do("tap " + widget);
        game.driver().Do("tap " + widget);  // which may have gone by now
    }
    static PlayerSaveData& player() { return SaveDataController::Get().player; }
    static int Owned(const std::string& item) {
        return ItemDefs::ItemsIndividualCount(item, eCampaignLocationType::NONE);
    }

    static constexpr const char* kBuy = "MenuBar/MainMenu/Buy";
    TestGame game;
};

TEST_F(Shops, EachItemCostsItsPriceOnceAndARefusalNothing) {
    const std::string chip(ItemDefs::kKibboChipID);
    const int price = ItemDefs::Cost(chip), owned = Owned(chip);
    player().coins = 2 * price;
    Open("SalesmanZorvState");
    game.Do("tap MenuBar/MainMenu/Items");
    ASSERT_TRUE(game.Reach("SalesmanZorvItemsState"));
    game.Do(std::string("tap ") + kBuy);
    EXPECT_EQ(Owned(chip), owned) << "nothing is chosen yet";

    game.TapText(ItemDefs::Name(chip).value());
    // Four presses with money for two: the first two take the price each and bring the coins to 0,
    // the other two must change neither the bag nor the coins.
    for (int press = 0; press < 4; ++press) game.Do(std::string("tap ") + kBuy);
    EXPECT_EQ(Owned(chip), owned + 2) << "the money was enough for two";
    EXPECT_EQ(PlayerDefs::CoinCount(), 0);

    player().coins = 5000;
    // Hands out a full bag's worth on top of what is there, so with 5000 coins only the limit is
    // left as a reason to refuse the purchase.
    ItemDefs::ObtainItem(chip, ItemDefs::BagLimit(chip), eCampaignLocationType::NONE);
    game.Do(std::string("tap ") + kBuy);
    EXPECT_EQ(PlayerDefs::CoinCount(), 5000) << "the bag is full";

    for (const char* screen : {"SalesmanZorvState", "WorldState"}) {
        game.Do("key Escape");
        EXPECT_TRUE(game.Reach(screen)) << screen;
    }
}

TEST_F(Shops, TheSalesmanIsAtHomeInTown) {
    game.Do("campaign Zenhold:ZenholdPortal");
    Player walker(game.driver());
    // A node can come without data, so the pointer is tested before the id is read. The walker
    // uses this to tell which node it should head for.
    const auto isShop = [](const AdvancedNode& node) { return node.data() && node.data()->id == "BuildingSalesman"; };
    EXPECT_TRUE(walker.PlayUntil([] { return TestGame::Current() == "SalesmanZorvState"; }, isShop)) << walker.story();
}

TEST_F(Shops, ANewLookIsWornAtOnceAndLockedOnesStayThere) {
    const std::string wanted = "AvatarBrenviTheDestroyer", won = "AvatarWizard";
    ASSERT_TRUE(PlayerDefs::SetAvatarOwned(won)) << "the council would give it later";
    const int coins = PlayerDefs::CoinCount();
    Open("SalesmanZorvCustomizationState");
    EXPECT_FALSE(Shows(kBuy)) << "the worn one is chosen";
    game.TapText(PlayerAvatarDefs::Name(wanted).value());
    TapTwice(kBuy);
    EXPECT_EQ(PlayerDefs::AvatarID(), wanted);
    EXPECT_TRUE(PlayerDefs::IsAvatarOwned(wanted));
    // The new look takes no coins, neither for the first tap nor for the second.
    EXPECT_EQ(PlayerDefs::CoinCount(), coins);
    EXPECT_FALSE(Shows(kBuy) || Shows("MenuBar/MainMenu/Use"));

    // Both of these are owned already, so they are put on with Use where the one before needed
    // Buy. Each must be worn right after the tap.
    for (const std::string& owned : {std::string(PlayerDefs::kZorvDefaultAvatarID), won}) {
        game.TapText(PlayerAvatarDefs::Name(owned).value());
        game.Do("tap MenuBar/MainMenu/Use");
        EXPECT_EQ(PlayerDefs::AvatarID(), owned);
    }
}

TEST_F(Shops, AdvertsArePaidWhenSeenToTheEnd) {
    game.Do("over VideoRewardState");
    game.Step(3);
    const int coins = PlayerDefs::CoinCount();
    ASSERT_TRUE(App::ironSource->isAdPlaying);
    game.Do("key Escape");
    EXPECT_EQ(game.Current(), "VideoRewardState") << "one can't leave an advert's reward behind";
    // The test plays the part of the advert service: it clears the flag and calls the callbacks
    // itself, so no advert has to run to its end.
    App::ironSource->isAdPlaying = false;
    App::ironSource->OnVideoAdFinishedPlayingUnsuccessfully();
    EXPECT_EQ(PlayerDefs::CoinCount(), coins);
    EXPECT_TRUE(Shows("VideoRewardMenu/Error")) << "and not waiting for ever";
    // A success that is reported after a failure still pays the 30 coins and shows the success
    // view.
    App::ironSource->OnVideoAdFinishedPlayingSuccessfully();
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 30);
    EXPECT_TRUE(Shows("VideoRewardMenu/Success"));
}

TEST_F(Shops, TheBackKeyClosesAnAdvertThatIsOverAndThenTheScreen) {
    const int coins = PlayerDefs::CoinCount();
    game.Do("over VideoRewardState");
    // In the first round Escape comes while the advert is running and has no effect, and even 12
    // seconds later nothing is paid. In the second round the advert is over, so Escape closes it
    // and the 30 coins arrive, with the screen still open. Only the third Escape, after the loop,
    // leaves.
    for (const int paid : {0, 30}) {
        game.Do("key Escape");
        game.Step(12);
        EXPECT_EQ(PlayerDefs::CoinCount(), coins + paid);
        EXPECT_EQ(game.Current(), "VideoRewardState");
    }
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("WorldState"));
}

TEST_F(Shops, KeysFindTheWayOutOfAnAdvert) {
    const int coins = PlayerDefs::CoinCount();
    game.Do("over VideoRewardState");
    game.Step(12);
    for (int press = 0; press < 2; ++press) game.Do("key Space");  // the first one shows where one is
    game.Step(1);
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 30);
}

// ---- Capsules

TEST_F(Shops, ACapsuleIsDrawnAndPaidOnce) {
    const int kibbos = PlayerDefs::PlayerTotalKibboCount(), coupons = PlayerDefs::CouponCount();
    Open("GachaState");
    game.Do("tap Pulls/PullTwo/Btn");
    ASSERT_TRUE(game.Reach("GachaProductPopupState"));
    TapTwice("BuyButton");
    ASSERT_TRUE(game.Reach("RewardState"));
    game.Step(20);
    // One purchase of this product brings 4 kibbos for 5 coupons. Had the second tap on BuyButton
    // counted too, it would be 8 and 10.
    EXPECT_EQ(PlayerDefs::PlayerTotalKibboCount(), kibbos + 4);
    EXPECT_EQ(PlayerDefs::CouponCount(), coupons - 5);
    game.Do("tap MainMenu/Continue");
    EXPECT_TRUE(game.Reach("GachaState"));
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("WorldState"));
    // Counted again after leaving, since neither Continue nor closing the machines may hand out
    // the capsule a second time.
    EXPECT_EQ(PlayerDefs::PlayerTotalKibboCount(), kibbos + 4);
}

TEST_F(Shops, AQuestionOnTheWayToTheCapsulesIsAnsweredFirst) {
    Open("PauseState");
    game.TapText("Capsules");
    // The question is put right after the tap on Capsules, when the change of screen may be under
    // way. It has to be answered first, and the change must still happen afterwards.
    App::states->Get<GenericPopupState>()->Ask("Done", {"Fine"}, false, {});
    game.Step(3);
    game.TapText("Fine");
    ASSERT_TRUE(game.Reach("GachaState"));
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("PauseState"));
}

TEST_F(Shops, WhoLacksCouponsIsSentToTheStoreAndGetsNoCapsule) {
    // Leaves 4 coupons, one fewer than the 5 that the second product costs.
    PlayerDefs::RemoveCoupon(PlayerDefs::CouponCount() - 4);
    const int kibbos = PlayerDefs::PlayerTotalKibboCount();
    Open("GachaState");
    game.Do("tap Pulls/PullTwo/Btn");
    ASSERT_TRUE(game.Reach("GachaProductPopupState"));
    game.Do("tap BuyButton");
    ASSERT_TRUE(game.Reach("IAPPurchasePopupState"));
    EXPECT_EQ(App::states->Get<IAPPurchasePopupState>()->source, eAmplitudeIAPStoreOpenSource::GACHA);
    for (const char* screen : {"GachaProductPopupState", "GachaState", "WorldState"}) {
        game.Do("key Escape");
        ASSERT_TRUE(game.Reach(screen)) << screen;
    }
    EXPECT_EQ(PlayerDefs::PlayerTotalKibboCount(), kibbos);
    EXPECT_EQ(PlayerDefs::CouponCount(), 4);
}

TEST_F(Shops, TheMachinesWelcomeComesBeforeTheNewsThatTheServerIsGone) {
    PlayerDefs::SetCouncilMemberDefeated(1);
    NetworkDefs::servers.game = "https://127.0.0.1:9";
    // Goes round Open, because the first thing to wait for is a popup and not the machines. The
    // order of the two texts in the loop is what the test is about.
    game.Do("over GachaState");
    for (const auto& text : {TextDefs::GATCHA_FTUE_FIRST_TIME_OPEN(), TextDefs::GACHA_LOAD_DATA_FAILED()}) {
        ASSERT_TRUE(game.Reach("GenericPopupState"));
        game.Step(1);
        // Only the first 20 characters are looked for, so it doesn't matter how the popup sets the
        // rest of the text.
        EXPECT_TRUE(Shows(text->substr(0, 20))) << *text;
        game.Do("key Escape");
        // Gives the first popup time to go. Without the pause, Reach could be content with the old
        // one in the second round.
        game.Step(.5);
    }
    EXPECT_TRUE(game.Reach("GachaState"));
}

// The hint for the first pull leaves nothing but the machines to press, so it waits until one can be paid.
TEST_F(Shops, WithoutCouponsNobodyIsKeptAtTheMachines) {
    PlayerDefs::SetCouncilMemberDefeated(1);
    PlayerDefs::RemoveCoupon(PlayerDefs::CouponCount());
    Open("GachaState");
    game.Do("tap Pulls/PullOne/Btn");
    ASSERT_TRUE(game.Reach("GachaProductPopupState"));
    for (const char* screen : {"GachaState", "WorldState"}) {
        game.Do("key Escape");
        ASSERT_TRUE(game.Reach(screen)) << screen;
    }
}

TEST_F(Shops, WithoutRoomTheMachineAsksFirst) {
    // Leaves room for three: the storage limit and a full party together make the number owned
    // plus 3. With 20 owned and a party of 5, the limit would be 18 and the places 23, so one of
    // the capsule's four kibbos would have none.
    player().maxKibboInStorage = PlayerDefs::PlayerTotalKibboCount() - PlayerDefs::kMaxKibboiesInParty + 3;
    const int kibbos = PlayerDefs::PlayerTotalKibboCount();
    Open("GachaState");
    game.Do("tap Pulls/PullTwo/Btn");
    ASSERT_TRUE(game.Reach("GachaProductPopupState"));
    game.Do("tap BuyButton");
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    EXPECT_TRUE(Shows("room for 3"));
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("GachaProductPopupState"));
    // Time for a purchase to go through late, which it must not do once the question was closed
    // with Escape.
    game.Step(2);
    EXPECT_EQ(game.Current(), "GachaProductPopupState");
    EXPECT_EQ(PlayerDefs::PlayerTotalKibboCount(), kibbos);

    game.Do("tap BuyButton");
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    const int coins = PlayerDefs::CoinCount();
    game.TapText(TextDefs::GACHA_PRODUCT_KIBBO_COUNT_WARNING_BTN().value());
    ASSERT_TRUE(game.Reach("RewardState"));
    // Three of the four move in and the fourth is turned into coins. The coins were noted while
    // the question was open, so the gain comes from the answer alone.
    EXPECT_EQ(PlayerDefs::PlayerTotalKibboCount(), kibbos + 3);
    EXPECT_GT(PlayerDefs::CoinCount(), coins) << "money for the one without a place";
}

TEST_F(Shops, ThePromotionsKibbosCanBeLeafedThroughInAHurry) {
    // Format fills {0} with a time 9999 seconds ahead, so the promotion is running during the
    // test. Its two kibbos are the two pages to leaf through.
    SaveDataController::Get().promotions.campaignGachaInfoJsonStr = Format(
        R"({"drop_rates": [80, 12, 6, 2], "gacha_promo": {"period": [0, {0}], "image_url": "", "drop_chance": 0.2,
               "gacha_promo_content": [{"kibbo_id": "KibboSnippet"}, {"kibbo_id": "KibboRubbit"}]},
               "gacha": [{"gacha_id": "GachaSPProduct1", "cost": 1}]})",
        std::to_string(Engine::Get().clock.UtcSeconds() + 9999));
    Open("GachaState");
    game.Do("tap HeroBar/Loaded/MoreInfo");
    ASSERT_TRUE(game.Reach("GachaPromotionPopupState"));
    // Right, left, right ends on the second page whether all three taps count or just the first
    // one. No step lies between them, so the later ones may meet a page that is still moving.
    for (const char* arrow : {"ArrowRight", "ArrowLeft", "ArrowRight"}) game.driver().Do(std::string("tap ") + arrow);
    game.Step(1);
    EXPECT_TRUE(Shows(KibboDefs::Name("KibboRubbit").value())) << "one page further, whatever was pressed meanwhile";
    game.Do("tap ArrowLeft");
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("GachaState"));
}

TEST_F(Shops, TheFirstPullIsShownToThosePlayersWhoHaveCoupons) {
    PlayerDefs::SetCouncilMemberDefeated(1);
    game.Do("over GachaState");
    ASSERT_TRUE(game.Reach("GenericPopupState"));
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("GachaState"));
    game.Do("tap Pulls/PullOne/Btn");
    ASSERT_TRUE(game.Reach("GachaProductPopupState"));
    game.Do("tap BuyButton");
    ASSERT_TRUE(game.Reach("RewardState"));
    game.Step(20);
    game.Do("tap MainMenu/Continue");
    ASSERT_TRUE(game.Reach("GenericPopupState")) << "the last word";
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("GachaState"));
    EXPECT_TRUE(player().hasPlayerSeenFinalGatchaMenuFTUE);
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("WorldState"));
}

TEST_F(Shops, TheHintNeverLocksThePlayerInWithMachinesTooDear) {
    PlayerDefs::SetCouncilMemberDefeated(1);
    // No first pull can be paid at this price, so a hint that leaves nothing but the machines to
    // press would hold the player here.
    SaveDataController::Get().promotions.campaignGachaInfoJsonStr =
        R"({"drop_rates": [80, 12, 6, 2], "gacha": [{"gacha_id": "GachaSPProduct1", "cost": 100000}]})";
    Open("GachaState");
    game.Do("key Escape");
    EXPECT_TRUE(game.Reach("WorldState"));
}

TEST_F(Shops, AStoredCatalogueIsUsedAsFarAsItIsGood) {
    // The 7 kibbos are a mark: where "7 Kibbos" shows, the product came from this stored catalogue
    // and not from the defaults. The end of the promotion and its kibbo can be varied apart from
    // that.
    const auto catalogue = [](const char* rates, double end, const char* kibbo) {
        return Format(R"({"drop_rates": {0}, "gacha_promo": {"period": [0, {1}], "image_url": "", "drop_chance": 0.2,
                      "gacha_promo_content": [{"kibbo_id": "{2}"}]}, "gacha": [{"gacha_id": "GachaSPProduct1",
                      "gacha_content": [{"quantity": 7, "reward": "KIBBO"}]}]})", rates, std::to_string(end), kibbo);
    };
    const double now = Engine::Get().clock.UtcSeconds();
    // Each row gives one text that must be in the tree and one that must not. Damaged JSON and
    // weights that are all 0 bring the defaults back. A promotion that ended 9 seconds ago loses
    // only its hero bar, and the products still show their 7 kibbos. One that names an unknown
    // kibbo gets the default bar.
    const struct {
        const char* what;
        std::string json;
        const char *shows, *hides;
    } cases[] = {
        {"nothing", "", "HeroBar/Default", "7 Kibbos"},
        {"damaged", "{\"gacha\"", "HeroBar/Default", "7 Kibbos"},
        {"weights that draw nothing", catalogue("[0, 0, 0, 0]", now + 9999, "KibboSnippet"), "HeroBar/Default",
         "7 Kibbos"},
        {"one weight", catalogue("[80]", now + 9999, "KibboSnippet"), "FeaturedKibbo/KibboIcon", "HeroBar/Default"},
        {"good", catalogue("[80, 12, 6, 2]", now + 9999, "KibboSnippet"), "FeaturedKibbo/KibboIcon", "HeroBar/Default"},
        {"over", catalogue("[80, 12, 6, 2]", now - 9, "KibboSnippet"), "7 Kibbos", "HeroBar/Loaded"},
        {"about a stranger", catalogue("[80, 12, 6, 2]", now + 9999, "KibboNobody"), "HeroBar/Default", "HeroBar/Loaded"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        SaveDataController::Get().promotions.campaignGachaInfoJsonStr = c.json;
        Open("GachaState");
        EXPECT_TRUE(Shows(c.shows));
        EXPECT_FALSE(Shows(c.hides));
        EXPECT_EQ(game.Current(), "GachaState");
        // Back to WorldState after every row, so that the next Open makes the screen take up the
        // next catalogue.
        game.Do("key Escape");
        ASSERT_TRUE(game.Reach("WorldState"));
    }
}
