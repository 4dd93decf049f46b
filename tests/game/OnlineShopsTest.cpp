/*
 * Plays shopping trips through the real screens of a running game and compares coins, coupons and
 * goods before and after each purchase. The fixture logs a player in and opens the world; the
 * tests then steer the game with text commands, read what is on screen from its "tree" answer, and
 * let game time pass until the server's reply shows in the player's data. Where a reply has to be
 * lost or late, an HttpRelay is put between game and server, and told so before the button is
 * tapped. Two tests take the store for a TrialStore that answers every order with BOUGHT.
 */
#include <gtest/gtest.h>

#include "app/MPSharedStateInfo.h"
#include "campaign/storage/PurchaseSlotUIElement.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/core/Engine.h"
#include "multiplayer/world/nodes/MPVideoRewardGlimmetNode.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "platform/TrialStore.h"
#include "profile/PlayerDefs.h"
#include "services/AnalyticsController.h"
#include "services/DeepLinkingController.h"
#include "services/Services.h"
#include "tests/support/HttpRelay.h"
#include "tests/support/TestGame.h"

// An online player who goes shopping, at a real server.
class OnlineShops : public testing::Test {
protected:
    OnlineShops() {
        game.Do("sample");
        game.Do("online Ulf");
        game.Do("open MPWorldState");
    }
    // Looked up anew on each call, so a condition that is asked again and again sees the present
    // data even if the object behind it has been replaced.
    MPPlayerData& player() { return *App::net->player->data; }
    int Held(std::string_view item) { return MPItemDefs::ItemsIndividualCount(player().items, item); }
    // Gives the game up to 200 steps of .1, that is 20 seconds of its own time. The condition is
    // asked before each step, so one that already holds costs no time, and once more at the end,
    // so that the last step counts too. It must therefore bear being asked repeatedly.
    bool WaitFor(const std::function<bool()>& isSo) {
        for (int i = 0; i < 200 && !isSo(); ++i) game.Step(.1);
        return isSo();
    }

    TestGame game;
};

TEST_F(OnlineShops, SellItemsAlsoToWhoeverLeavesBeforeTheAnswer) {
    game.Do("open MPSalesmanZorvItemsState");
    game.TapText(*MPItemDefs::Name("ItemKibboChip"));
    game.Step(.5);
    // Read after the item is chosen and before anything is bought; both purchases below are
    // counted from here.
    const int coins = player().coins, chips = Held("ItemKibboChip");
    game.Do("tap MainMenu/Buy");
    ASSERT_TRUE(WaitFor([&] { return Held("ItemKibboChip") == chips + 1; }));
    EXPECT_EQ(player().coins, coins - MPItemDefs::Cost("ItemKibboChip"));
    game.Step(2);
    game.Do("patience 0");
    game.Do("tap MainMenu/Buy");
    // Nothing waits for the purchase between the tap and this change of screen, so the second chip
    // has to arrive without the shop that asked for it.
    game.Do("open MPChallengeState");
    EXPECT_TRUE(WaitFor([&] { return Held("ItemKibboChip") == chips + 2; }));
    const std::string challenges = game.Do("tree MPChallenge");
    EXPECT_NE(challenges.find("This week"), std::string::npos) << "the late answer leaves the new screen alone";
}

TEST_F(OnlineShops, WhatIsPaidIsPaidOnceAlsoWhenTheAnswerGetsLost) {
    // A reference to the game's own setting, so assigning to it below redirects the requests that
    // follow.
    std::string& server = NetworkDefs::servers.game;
    HttpRelay relay(std::stoi(server.substr(server.rfind(':') + 1)));
    server = "http://127.0.0.1:" + std::to_string(relay.port());
    game.Do("open MPSalesmanZorvItemsState");
    game.TapText(*MPItemDefs::Name("ItemKibboChip"));
    game.Step(.5);
    const int coins = player().coins, chips = Held("ItemKibboChip");
    relay.Lose("/session/buy-item", 2);
    game.Do("tap MainMenu/Buy");
    // Waits for more chips, not for exactly one more: a double delivery would end the wait as well
    // and then fail the exact count at the end.
    ASSERT_TRUE(WaitFor([&] { return Held("ItemKibboChip") > chips; }));
    game.Step(1);
    // Shows that both losses really took place. Without this the test could pass with every answer
    // getting through.
    EXPECT_EQ(relay.LeftToLose("/session/buy-item"), 0);
    EXPECT_EQ(game.Do("tree MPSalesmanZorvItems").find("not charged"), std::string::npos);
    bool isKnown = false;
    // Coins and chips are compared only after the player's details have been requested again, so
    // that the figures don't rest on what the game reckoned during the purchase. The callback
    // ignores its argument and just marks the arrival.
    App::net->player->GetDetails(ePlayerDataParams::ALL,
                                 {&App::net->object().Add<Component>(), [&](auto) { isKnown = true; }});
    ASSERT_TRUE(WaitFor([&] { return isKnown; }));
    EXPECT_EQ(player().coins, coins - MPItemDefs::Cost("ItemKibboChip"));
    EXPECT_EQ(Held("ItemKibboChip"), chips + 1);
}

// The buttons are away before it comes.
TEST_F(OnlineShops, ALateAnswerBringsTheButtonsBack) {
    std::string& server = NetworkDefs::servers.game;
    HttpRelay relay(std::stoi(server.substr(server.rfind(':') + 1)));
    server = "http://127.0.0.1:" + std::to_string(relay.port());
    // Another look is worn first, so that choosing the default one in the second round is a real
    // change.
    const std::string look = "AvatarThePresident";
    App::net->player->BuyAvatar(look);  // and wears it
    ASSERT_TRUE(WaitFor([&] { return player().avatarId == look; }));
    game.Do("patience .033");
    // Each row holds a screen without its "State" ending, the request to delay, the button that
    // sends it and the text that selects the goods. The bare name serves for "tree", the one with
    // the ending for "open".
    const struct { const char *screen, *path, *button; std::string goods; } counters[] = {
        {"MPSalesmanZorvItems", "/session/buy-item", "Buy", *MPItemDefs::Name("ItemKibboChip")},
        {"MPSalesmanZorvCustomization", "/session/player-avatar/set-active", "Use",
         *MPPlayerAvatarDefs::Name(PlayerDefs::kZorvDefaultAvatarID)},
    };
    for (const auto& counter : counters) {
        // The Back button stands for all the buttons of the menu.
        const auto isThere = [&] {
            return game.Do("tree " + std::string(counter.screen)).find("MainMenu/Back") != std::string::npos;
        };
        game.Do("open " + std::string(counter.screen) + "State");
        game.TapText(counter.goods);
        game.Step(.5);
        relay.HoldUp(counter.path, 2);
        game.Do("tap MainMenu/" + std::string(counter.button));
        // The order of the two waits matters: the buttons are still there right after the tap, so
        // waiting for their return alone would succeed at once and prove nothing.
        EXPECT_TRUE(WaitFor([&] { return !isThere(); })) << counter.screen;
        EXPECT_TRUE(WaitFor(isThere)) << counter.screen;
    }
}

TEST_F(OnlineShops, ACapsuleIsPaidWithWhatTheStoreSells) {
    // The cast to a reference throws std::bad_cast if the game runs with another kind of store, so
    // the test can't go on with a wrong one.
    auto& store = dynamic_cast<TrialStore&>(*Services::Get().store);
    store.answer = TrialStore::Answer::BOUGHT;
    const int coupons = player().coupons;
    game.Do("open MPGachaState");
    game.Step(2);
    game.Do("tap PullThree/Btn");
    ASSERT_TRUE(game.Reach("MPGachaProductPopupState"));
    game.Do("tap BuyButton");
    ASSERT_TRUE(game.Reach("MPIAPPurchasePopupState")) << "too few coupons";
    // The products are tapped only once a price is to be seen, as the popup opens before its list
    // is filled.
    ASSERT_TRUE(
        WaitFor([&] { return game.Do("tree MPIAPPurchasePopup/Box/Products").find("$") != std::string::npos; }));
    game.Do("tap IAPPackGridItem");
    ASSERT_TRUE(game.Reach("IAPFlowState"));
    ASSERT_TRUE(WaitFor([&] { return player().coupons > coupons; }));
    EXPECT_TRUE(WaitFor([&] { return store.open().empty(); })) << "closed once the server has given everything";
    game.Step(1);
    game.Do("key Escape");
    ASSERT_TRUE(game.Reach("MPRewardState"));
    game.Step(8);  // coupons, a look and coins, one after another
    game.TapText("Continue");
    ASSERT_TRUE(game.Reach("MPGachaProductPopupState"));
    // Counted afresh after the reward screen, so that what the coupon pack brought doesn't mix
    // with the capsule's price and contents. With 40 coupons here, 25 must be left, and nine more
    // Kibbos owned.
    const auto kibboies = player().kibboies.size();
    const int rich = player().coupons;
    game.Do("tap BuyButton");
    ASSERT_TRUE(game.Reach("MPRewardState"));
    EXPECT_EQ(player().kibboies.size(), kibboies + 9);
    EXPECT_EQ(player().coupons, rich - 15);
}

// The salesman keeps some looks for those who have beaten the council, but sales and prizes bring them earlier.
TEST_F(OnlineShops, WhoeverOwnsALookWearsIt) {
    const std::string look = "AvatarThePresident";
    // Two records are asked in this test: PlayerDefs here, and the online player's own data
    // further down. The look has to be missing at first, or the purchase would show nothing.
    ASSERT_FALSE(PlayerDefs::IsAvatarOwned(look));
    game.Do("open MPSalesmanZorvCustomizationState");
    EXPECT_EQ(game.Do("tree MPSalesmanZorvCustomization").find(*MPPlayerAvatarDefs::Name(look)), std::string::npos);

    // Bought by a direct call, because the salesman doesn't list the look yet, as was just
    // checked.
    App::net->player->BuyAvatar(look);
    ASSERT_TRUE(WaitFor([&] { return player().IsAvatarOwned(look); }));
    EXPECT_TRUE(PlayerDefs::IsAvatarOwned(look)) << "nor does the campaign lock it";
    game.Do("open MPSalesmanZorvCustomizationState");
    // The default look comes first because buying already puts the new one on. Only after a change
    // away from it does choosing it again prove anything.
    for (const std::string& id : {std::string(PlayerDefs::kZorvDefaultAvatarID), look}) {
        game.TapText(*MPPlayerAvatarDefs::Name(id));
        game.Do("tap MainMenu/Use");
        EXPECT_TRUE(WaitFor([&] { return player().avatarId == id; })) << id;
        game.Step(1);
    }
}

TEST_F(OnlineShops, ChallengesRenewAtMidnightWhileOneLooksAtThem) {
    game.Do("open MPChallengeState");
    ASSERT_TRUE(WaitFor([&] { return !player().challenges.empty(); }));
    // Daily challenges only; the others would blur the comparison. The order of the ids counts
    // too, since whole vectors are compared.
    const auto ids = [&] {
        std::vector<std::string> ids;
        for (const MPChallengeData& challenge : player().challenges)
            if (challenge.isDaily) ids.push_back(challenge.id);
        return ids;
    };
    const auto before = ids();
    // The list has to hold still for a while first, so that the change below can be put down to
    // the new day.
    game.Step(5);
    EXPECT_EQ(ids(), before);
    // 86400 seconds are one whole day, so a midnight lies in between whatever the hour is now.
    game.Do("later 86400");
    EXPECT_TRUE(WaitFor([&] { return ids() != before; }));
}

TEST_F(OnlineShops, ATelevisionPaysOnceForEachAdvert) {
    const int coins = player().coins;
    game.Do("open MPVideoRewardState");
    ASSERT_TRUE(WaitFor([&] { return player().coins > coins; }));
    // The pay is measured, not assumed. If 100 coins become 150, pay is 50, the thanks must say
    // "50 coins", and the second advert must lead to exactly 200.
    const int pay = player().coins - coins;
    game.Do("key Escape");  // the film's own way out
    const std::string thanks = std::to_string(pay) + " coins";
    ASSERT_TRUE(WaitFor([&] { return game.Do("tree MPVideoRewardMenu").find(thanks) != std::string::npos; }));
    game.Step(2);
    game.Do("tap WatchBtn");
    EXPECT_TRUE(WaitFor([&] { return player().coins == coins + 2 * pay; }));
}

TEST_F(OnlineShops, GlimmetLeavesTheWorldWithHisOffer) {
    ASSERT_TRUE(game.Reach("MPWorldState"));
    const auto glimmets = Engine::Get().FindAll<MPVideoRewardGlimmetNode>();
    ASSERT_EQ(glimmets.size(), 1u);
    const SceneObject& glimmet = glimmets.front()->object();
    NetworkRoomAPI& room = *App::net->room;
    // Kept aside so that both rounds can begin with the same offer, whatever the answer in the
    // first one did to the room's copy.
    const auto offer = room.videoRewardGlimmetsData;
    ASSERT_TRUE(offer);
    for (const std::string answer : {"Watch", "Back"}) {
        SCOPED_TRACE(answer);
        room.videoRewardGlimmetsData = offer;
        room.NPCIncentiveAdded();
        EXPECT_TRUE(glimmet.isActive());
        // The popup's data is put into the shared state before the popup is opened, with its own
        // copy of the offer.
        MPSharedStateInfo::videoRewardGlimmetInfo = std::make_shared<MPVideoRewardGlimmetInfo>(eStateOrigin::WORLD);
        MPSharedStateInfo::videoRewardGlimmetInfo->data = std::make_shared<MPVideoRewardData>(*offer);
        App::states->OpenAbove("MPVideoRewardGlimmetState");
        ASSERT_TRUE(game.Reach("MPVideoRewardGlimmetState"));
        game.Do("tap MainMenu/" + answer);
        // Only "Watch" leads through the film and a reward screen; "Back" returns straight to the
        // world. In both cases the Glimmet must be gone afterwards.
        if (answer == "Watch") {
            game.Step(40);
            game.Do("key Escape");  // the film's own way out
            ASSERT_TRUE(game.Reach("MPRewardState"));
            game.Step(3);
            game.Do("key Space");
        }
        ASSERT_TRUE(game.Reach("MPWorldState"));
        EXPECT_FALSE(glimmet.isActive());
    }
}

// Remembers the details of each analytics event under its name; a later event of the same name
// replaces the earlier one.
struct Analyst : Component {
    void Note(const std::string& name, const nlohmann::ordered_json& details) { told[name] = details; }
    std::map<std::string, nlohmann::ordered_json> told;
};

TEST_F(OnlineShops, LinksLeadToWhatIsSold) {
    Analyst& analyst = App::net->object().Add<Analyst>();
    App::analytics->EventLoggedEvent.Add(&analyst, &Analyst::Note);
    auto& store = dynamic_cast<TrialStore&>(*Services::Get().store);
    store.answer = TrialStore::Answer::BOUGHT;
    game.Do("experienced");
    // Sends a link only when the world is open and the current state reports no objection to
    // links. A failed ASSERT leaves just this lambda, not the test, so the callers check the
    // resulting screen themselves.
    const auto follow = [&](const std::string& query) {
        ASSERT_TRUE(game.Reach("MPWorldState"));
        ASSERT_TRUE(
            WaitFor([] { return App::states->currentState()->IsDeepLinkingSafe() == eDeepLinkError::NONE; }));
        App::deepLinking->DeepLinkReceived("glimora://shop/?GoTo=" + query);
    };
    follow("IAPFlowState&ProductId=IAPSPCouponPack05");
    game.Step(1);
    EXPECT_EQ(game.Current(), "MPWorldState") << "it is sold in the campaign";
    for (const char* screen : {"MPIAPPurchasePopupState", "MPGachaState", "MPKibbodexState", "MPArenaModeInfoState"}) {
        follow(screen);
        EXPECT_TRUE(game.Reach(screen)) << screen;
        // Back to the world, which the next link waits for.
        game.Do("key Escape");
    }
    const int coupons = player().coupons;
    follow("IAPFlowState&ProductId=IAPMPCouponPack05");
    EXPECT_TRUE(game.Reach("IAPFlowState"));
    // Coupons and the analytics note are awaited together, as the checks below need the note to be
    // there already.
    EXPECT_TRUE(WaitFor([&] { return player().coupons > coupons && analyst.told.contains("purchase.iap_flow"); }));
    EXPECT_EQ(analyst.told["purchase.iap_flow"]["source"], "DEEP_LINK");
    EXPECT_EQ(analyst.told["purchase.iap_flow"]["game_mode"], "MULTIPLAYER");
}

// No road leads there, as everybody's storage is as large as it gets.
TEST_F(OnlineShops, TheStorageSellsRoomAtTheServersPrice) {
    std::string& server = NetworkDefs::servers.game;
    HttpRelay relay(std::stoi(server.substr(server.rfind(':') + 1)));
    server = "http://127.0.0.1:" + std::to_string(relay.port());
    game.Do("experienced");
    ASSERT_TRUE(game.Reach("MPWorldState"));
    // Set by hand so that the texts are known: 600 is the limit shown, 7 the price in coupons and
    // 60 the places sold. With 420 places owned there is still room to buy.
    App::net->player->kibboSlotsData = {"MP", 300, 600, 7, 60};
    player().ownedKibboSlots = 420;
    // One coupon short of the price of 7.
    player().SetCoupons(6);
    // Opens the storage, checks its texts and tries to buy; the argument is the state that must
    // follow.
    const auto buy = [&](const char* shown) {
        game.Do("over StorageShopState");
        ASSERT_TRUE(game.Reach("StorageShopState"));
        game.Step(.5);
        EXPECT_NE(game.Do("tree").find("Room: 420 of 600"), std::string::npos);
        App::states->currentState()->ui()->object().GetAllInChildren<PurchaseSlotUIElement>().back()->PressedEvent();
        game.Step(2);
        EXPECT_NE(game.Do("tree").find("7 coupons for 60 more places"), std::string::npos);
        game.Do("tap PurchaseEvent/PurchaseBtn");
        EXPECT_TRUE(game.Reach(shown));
    };
    // The loss serves as a counter here. With six coupons it must still be pending, so no request
    // went out; with seven it must be used up.
    relay.Lose("/session/kibbo/slots/buy", 1);
    buy("MPIAPPurchasePopupState");
    EXPECT_EQ(relay.LeftToLose("/session/kibbo/slots/buy"), 1);
    game.Do("key Escape");
    player().SetCoupons(7);
    buy("StorageShopState");
    EXPECT_TRUE(WaitFor([&] { return relay.LeftToLose("/session/kibbo/slots/buy") == 0; })) << "the server is asked";
}
