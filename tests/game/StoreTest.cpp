/*
 * Drives purchases through a running test game and a TrialStore whose next answer the test
 * chooses, then counts coupons to see what was handed out. The fixture runs the game on a
 * temporary folder. Restart throws the game away and starts another on the same folder, so a
 * purchase has to be finished from what was saved there. Tests cut a purchase off between payment,
 * payout and closing, then compare received() with the store's open() list. The later ones cover a
 * limited-time promotion, deep links and the restore screen.
 */
#include <gtest/gtest.h>

#include "content/IAPDefs.h"
#include "content/LimitedTimePromoData.h"
#include "net/NetworkController.h"
#include "net/NetworkPromotionAPI.h"
#include "platform/TrialStore.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/DeepLinkingController.h"
#include "services/Services.h"
#include "services/store/IAPController.h"
#include "services/store/IAPPurchasePopupState.h"
#include "services/store/PromotionController.h"
#include "tests/support/TestGame.h"

// Nothing that was paid for may be lost, given twice, or given for nothing.
class Store : public testing::Test {
protected:
    Store() {
        // The coupon count is taken last, after the profile is set up and the campaign runs, so
        // that received() starts at 0.
        Start();
        game->Do("sample");
        game->Do("campaign");
        game->Step(3);
        coupons = PlayerDefs::CouponCount();
    }
    void Start() { game.emplace(folder); }
    // Whatever the game was doing ends here, as if it had been killed.
    void Restart() {
        // The old game is gone before the next one opens the same folder. Neither "sample" nor the
        // coupon count is repeated, so received() goes on counting from the first start.
        game.reset();
        Start();
        game->Do("campaign");
        game->Step(3);
    }
    // The cast is unchecked and relies on the test game having put a TrialStore there. Asking anew
    // at each call avoids holding a reference across a Restart.
    static TrialStore& store() { return static_cast<TrialStore&>(*Services::Get().store); }
    // The answer has to be set before the purchase begins. Nothing here advances the game, so the
    // caller decides with Step or Update how far the purchase gets.
    void Buy(TrialStore::Answer answer) {
        store().answer = answer;
        App::iap->PurchaseProduct("IAPSPCouponPack05");
    }
    int received() const { return PlayerDefs::CouponCount() - coupons; }

    // Declared before the game, the folder is destroyed after it.
    const TemporaryFolder folder;
    std::optional<TestGame> game;
    int coupons = 0;
};

TEST_F(Store, SellsAndShowsWhatWasBought) {
    game->Do("open KibbodexState");
    IAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::HUD_STORE);
    ASSERT_TRUE(game->Reach("IAPPurchasePopupState"));
    game->Step(1);
    App::iap->LoadProducts();  // the goods are laid out anew while the player looks
    game->Step(1);
    const int coins = PlayerDefs::CoinCount();

    // At the till the player changes their mind, and later once more.
    for (const char* answer : {"key Escape", "tap TrialPurchase/Box/Buy"}) {
        game->Do("tap IAPFeaturedPack");
        ASSERT_TRUE(game->Reach("IAPFlowState"));
        game->Step(1);
        game->Do(answer);
        game->Step(1);
        game->Do("tap GenericPopup/Box/Close/Button");
        game->Step(2);
        // Escape leads back to the starter pack's popup, and the loop goes round once more. After
        // Buy another screen is expected, which ends the loop; the check for RewardState below
        // proves that it was the right one.
        if (TestGame::Current() != "StarterPackPopupState") break;
        EXPECT_EQ(received(), 0);
        game->Do("tap MaybeLater");
        ASSERT_TRUE(game->Reach("KibbodexState"));
        IAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::HUD_STORE);
        ASSERT_TRUE(game->Reach("IAPPurchasePopupState"));
        game->Step(1);
    }
    ASSERT_TRUE(game->Reach("RewardState"));
    game->Step(12);
    game->Do("tap MainMenu/Continue");
    EXPECT_TRUE(game->Reach("KibbodexState"));
    EXPECT_EQ(received(), 10);
    EXPECT_EQ(PlayerDefs::CoinCount(), coins + 5000);

    // Both the goods and the mark that the pack is sold must have reached the folder.
    Restart();
    EXPECT_EQ(received(), 10);
    EXPECT_TRUE(App::promotionController->GetPromotion(PromotionController::kStarterPackOffer)->isPurchased);
}

TEST_F(Store, GivesNothingForNothing) {
    for (const auto answer : {TrialStore::Answer::CANCELLED, TrialStore::Answer::FAILED, TrialStore::Answer::PENDING}) {
        Buy(answer);
        game->Step(1);
        EXPECT_EQ(received(), 0) << static_cast<int>(answer);
    }
    // PENDING was the last answer in the loop, so one unfinished payment is carried across the
    // restart.
    Restart();
    EXPECT_EQ(received(), 0);
    // The payment that was under way comes through at last.
    store().CompletePending();
    // The first pass pays 5 coupons and closes the purchase. The second finds nothing open and
    // must leave the count at 5.
    for (int time = 0; time < 2; ++time) {
        App::iap->RestorePurchases();
        game->Step(1);
        EXPECT_EQ(received(), 5);
        EXPECT_TRUE(store().open().empty());
    }
}

TEST_F(Store, PaysAfterBeingKilledBetweenPaymentAndPayout) {
    Buy(TrialStore::Answer::BOUGHT);
    // Updating the store by itself, without a Step of the game, stops right after the payment: one
    // purchase is open and no coupon has been given.
    store().Update();
    ASSERT_EQ(store().open().size(), 1u);
    EXPECT_EQ(received(), 0);
    Restart();
    EXPECT_EQ(received(), 5);
    EXPECT_TRUE(store().open().empty());
}

TEST_F(Store, SellsAStarterPackOnceEvenWhenKilledAfterThePayout) {
    store().answer = TrialStore::Answer::BOUGHT;
    App::iap->PurchaseProduct(IAPDefs::kStarterPack);
    for (int answer = 0; answer < 2; ++answer) store().Update();  // paid, then given
    // The goods are there but the purchase is still open. The next start has to close it without
    // giving another 10.
    EXPECT_EQ(received(), 10);
    ASSERT_EQ(store().open().size(), 1u);
    Restart();
    EXPECT_EQ(received(), 10);
    EXPECT_TRUE(store().open().empty());
    EXPECT_TRUE(App::promotionController->GetPromotion(PromotionController::kStarterPackOffer)->isPurchased);
}

TEST_F(Store, PaysOnceWhenTheStoreIsNotTold) {
    store().consumeFails = true;
    Buy(TrialStore::Answer::BOUGHT);
    game->Step(1);
    EXPECT_EQ(received(), 5);
    // This is a copy, because the store's own list is empty by the time the old answer is replayed
    // below.
    const auto open = store().open();
    ASSERT_EQ(open.size(), 1u);
    Restart();
    EXPECT_EQ(received(), 5);
    EXPECT_TRUE(store().open().empty());
    store().handlers.inventoryReceived(open, {});  // an answer from before it was closed
    game->Step(1);
    EXPECT_EQ(received(), 5);
    // The late answer must neither pay again nor leave an order noted after its purchase is
    // closed.
    EXPECT_TRUE(SaveDataController::Get().player.ordersGiven.empty());
}

// What nobody could know of after the game's end isn't sold, and what can't be crossed out isn't given again.
TEST_F(Store, KeepsItsBooksWhileTheDiskIsFull) {
    const auto obstacle = folder / "trial-store.json.part";  // where the books would be written
    // A directory of that name keeps the file from being opened for writing, which has the effect
    // of a full disk.
    std::filesystem::create_directory(obstacle);
    Buy(TrialStore::Answer::BOUGHT);
    game->Step(1);
    EXPECT_EQ(received(), 0);
    EXPECT_TRUE(store().open().empty());

    std::filesystem::remove(obstacle);
    Buy(TrialStore::Answer::BOUGHT);
    // This time the payment is recorded while writing works, and the obstacle returns just before
    // the payout, so the closing can't be written down.
    store().Update();
    std::filesystem::create_directory(obstacle);
    game->Step(1);
    std::filesystem::remove(obstacle);
    // The count is checked before and after the first restart. The second restart is followed by
    // the check that nothing is left open.
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(received(), 5);
        Restart();
    }
    EXPECT_TRUE(store().open().empty());
}

TEST_F(Store, OffersAPromotionUntilItEnds) {
    auto& promotions = *App::promotionController;
    // Takes the place of a server's answer: the data is put where the network code keeps it, then
    // the update is announced.
    const auto tell = [](const std::string& promotion) {
        App::net->promotion->SPlimitedTimePromoData =
            LimitedTimePromoData::Parse(nlohmann::ordered_json::parse(promotion));
        App::net->promotion->OnPromotionDataUpdated();
    };
    const std::string summer = R"({"iap_id": "Summer", "game_mode": "SP", "android_id": "glimora.ltp.summer", "active": true,
        "start_time": "2020-01-01T00:00:00Z", "end_time": "2199-01-01T00:00:00Z", "originalusdprice": 299,
        "localizations": {"title": {"en": "Summer pack"}, "body": {"en": "Warm."}}, "resurfacing_cooldown": 3600,
        "contents": [{"reward": "COUPON", "quantity": 7}, {"reward": "COIN", "quantity": 9}]})";
    game->Do("open KibbodexState");
    EXPECT_FALSE(promotions.AttemptToShowLTP());
    std::string unknown = summer;
    // The last closing bracket in the text is the one that ends "contents", so the unknown item
    // becomes a third reward beside the 7 coupons and 9 coins.
    unknown.insert(unknown.rfind(']'), R"(, {"reward": "ITEM", "quantity": 1, "parameters": {"ids": ["ItemOfTomorrow"]}})");
    tell(unknown);
    EXPECT_FALSE(promotions.GetActivePromotion()) << "nobody would get all of it";
    tell(summer);
    game->Step(1);
    EXPECT_EQ(promotions.GetActivePromotion()->promoPack->title(), "Summer pack");
    EXPECT_TRUE(promotions.AttemptToShowLTP());
    ASSERT_TRUE(game->Reach("LimitedTimePromoPopupState"));
    EXPECT_NE(game->Do("tree Price/Label").find("$2.99"), std::string::npos);
    game->Do("key Escape");
    ASSERT_TRUE(game->Reach("KibbodexState"));
    EXPECT_FALSE(promotions.AttemptToShowLTP()) << "it was shown a moment ago";

    // A click opens the popup even though the automatic offer has just been refused for its
    // cooldown.
    promotions.GetActivePromotion()->onClicked();
    ASSERT_TRUE(game->Reach("LimitedTimePromoPopupState"));
    // An end time of 1 is long past, so the open popup has to close by itself.
    promotions.GetPromotion("Summer")->expirationTime = 1;
    EXPECT_TRUE(game->Reach("KibbodexState")) << "it ends while it shows";
    EXPECT_FALSE(promotions.GetActivePromotion());

    tell(summer);
    game->Step(1);
    store().answer = TrialStore::Answer::BOUGHT;
    App::iap->PurchaseProduct("Summer");
    store().Update();
    EXPECT_EQ(received(), 0);
    // This list doesn't belong to the game object, so it is emptied by hand. The 7 coupons must
    // then come from what the save remembers of the payment.
    IAPDefs::_ltpProducts.clear();
    Restart();  // and nobody tells of it any more
    EXPECT_EQ(received(), 7);
    EXPECT_TRUE(SaveDataController::Get().player.promotionsPaid.empty());
    tell(summer);
    EXPECT_FALSE(App::promotionController->GetActivePromotion()) << "it can be bought once";
}

TEST_F(Store, FollowsLinksToWhatIsSold) {
    // The query follows "GoTo=" directly, so text after an ampersand becomes a further parameter,
    // such as ProductId.
    const auto follow = [](const std::string& query) {
        App::deepLinking->DeepLinkReceived("glimora://shop/?GoTo=" + query);
    };
    // The world's own speech is over, so that it takes links.
    for (int page = 0; page < 4; ++page) {
        game->Do("key Space");
        game->Step(2);
    }
    ASSERT_EQ(App::states->currentState()->IsDeepLinkingSafe(), eDeepLinkError::NONE);
    for (const char* wrong :
         {"IAPFlowState", "IAPFlowState&ProductId=Moon", "IAPFlowState&ProductId=IAPMPCouponPack05"}) {
        // One link names no product, one an unknown product, and one a pack that the campaign
        // doesn't sell. Each must leave the player in the world.
        follow(wrong);
        game->Step(1);
        EXPECT_EQ(TestGame::Current(), "WorldState") << wrong;
    }
    // Refused over the open store, the player is back there, and out of it by one press.
    follow("IAPPurchasePopupState");
    ASSERT_TRUE(game->Reach("IAPPurchasePopupState"));
    store().answer = TrialStore::Answer::CANCELLED;
    follow("IAPFlowState&ProductId=IAPSPCouponPack05");
    for (const char* screen : {"IAPFlowState", "IAPPurchasePopupState", "WorldState"}) {
        ASSERT_TRUE(game->Reach(screen)) << screen << " not " << TestGame::Current();
        game->Step(1);
        game->Do("key Escape");
        game->Step(1);
    }
    store().answer = TrialStore::Answer::BOUGHT;
    follow("IAPFlowState&ProductId=IAPSPCouponPack05");
    ASSERT_TRUE(game->Reach("IAPFlowState"));
    game->Step(1);
    EXPECT_EQ(received(), 5);
}

TEST_F(Store, RestoresWhatWasLeftOpen) {
    game->Do("open KibbodexState");
    Buy(TrialStore::Answer::PENDING);
    game->Step(1);
    // The payment is now settled in the store, but the coupons are expected only once the restore
    // screen has been opened.
    store().CompletePending();
    game->Do("over RestorePurchasesState");
    game->Step(1);
    EXPECT_EQ(received(), 5);
    game->Do("tap GenericPopup/Box/Close/Button");
    EXPECT_TRUE(game->Reach("KibbodexState"));
}
