/*
 * Plays the server for the calls of the shops, the craft table, the capsule machines, the adverts
 * and the challenges. A test makes a call, lets it go out with Wait, gives the reply with Answer,
 * and then compares the callback's arguments with the player's data. The fixture signs in first,
 * because that data is what all the tests look at or change.
 */
#include "content/multiplayer/MPItemDefs.h"
#include "net/NetworkGeneralAPI.h"
#include "tests/support/Session.h"

// What the game makes of the answers of shops, craft table and capsule machines.
class PlayerShops : public SessionTest {
protected:
    PlayerShops() {
        SignIn();
        // A known start: a failure has to leave these 7, and the claimed challenge tells a new
        // total of 9.
        data().SetCoupons(7);
    }
    MPPlayerData& data() { return *net->player->data; }
    int Held(std::string_view item) { return MPItemDefs::ItemsIndividualCount(data().items, item); }
};

TEST_F(PlayerShops, ASuccessIsBookedBeforeTheScreenHearsOfIt) {
    int held = -1;
    // The callback looks at the items at the moment it is called. It sees 4 only if the answer was
    // booked before, and -1 remains if it never runs.
    net->player->BuyItem("ItemSerum", {&root.Add<Component>(), [&](eBuyItemError) { held = Held("ItemSerum"); }});
    Wait();
    Answer("/session/buy-item", 200,
           R"({"coins": 1, "coupons": 7, "result": {"item_id": "ItemSerum", "quantity": 4}})");
    EXPECT_EQ(held, 4);
    EXPECT_EQ(data().coins, 1);

    net->player->CraftRecipe("RecipeBatteryPack", {});
    Wait();
    // The lens is told twice, in owned_items and in the result, both times as a total of 2, so it
    // must not end up as more. The serum's 0 clears the 4 bought above.
    Answer("/session/recipe/use", 200,
           R"({"owned_items": [{"item_id": "ItemSerum", "quantity": 0}, {"item_id": "ItemLens", "quantity": 2}],
               "result": {"type": "ITEM", "item_id": "ItemLens", "amount": 1, "amount_received": 1, "quantity": 2}})");
    EXPECT_EQ(Held("ItemSerum"), 0);
    EXPECT_EQ(Held("ItemLens"), 2);
}

TEST_F(PlayerShops, AFailureChangesNothing) {
    auto error = ePullMultiplayerGachaError::NONE;
    // Neither value is the expected one, so the checks fail if the callback doesn't run.
    std::size_t rewards = 9;
    net->general->PurchaseMultiplayerGacha(
        "GachaMPProduct1", {&root.Add<Component>(), [&](RewardList given, ePullMultiplayerGachaError code) {
                                error = code;
                                rewards = given.size();
                            }});
    Wait();
    Answer("/session/gacha", 400, R"({"error": {"code": "INSUFFICIENT_COUPONS"}})");
    EXPECT_EQ(error, ePullMultiplayerGachaError::INSUFFICIENT_COUPONS);
    EXPECT_EQ(rewards, 0u);
    EXPECT_EQ(data().coupons, 7);
}

TEST_F(PlayerShops, TheTelevisionOfAnOlderServerIsOn) {
    bool isOn = false;
    net->player->CheckPaidAdverts({&root.Add<Component>(), [&](bool areLeft) { isOn = areLeft; }});
    Wait();
    // The error is turned into a yes: isOn begins as false, so only the callback can have set it.
    Answer("/adverts/check", 400, R"({"error": {"code": "FAILED"}})");
    EXPECT_TRUE(isOn);
}

TEST_F(PlayerShops, AClaimedChallengeCoolsDown) {
    net->player->GetChallenges();
    Wait();
    // The first challenge has a reward type that the game doesn't know. It is left out and doesn't
    // spoil the list, so "c" is at index 0.
    Answer("/session/challenge/list", 200,
           R"([{"challenge_id": "d", "tag": "Craft", "target": 2, "reward_type": "WORD_OF_A_NEWER_SERVER"},
               {"challenge_id": "c", "tag": "Craft", "target": 2, "progress": 2, "is_daily": true}])");
    ASSERT_EQ(data().challenges.size(), 1u);
    EXPECT_TRUE(data().challenges[0].IsClaimable(100));
    net->player->ClaimChallenge("c", {});
    Wait();
    Answer("/session/challenge/claim-reward", 200,
           R"({"challenge_reward": false, "challenge": {"challenge_id": "c", "cooldown_expires": 500},
               "reward": {"type": "COUPON", "amount": 2, "amount_received": 2, "quantity": 9}})");
    // The cooldown lasts until 500, so at 100 nothing can be claimed.
    EXPECT_FALSE(data().challenges[0].IsClaimable(100));
    EXPECT_EQ(data().coupons, 9);
}

TEST_F(PlayerShops, APotionThatStillWorksSparesTheServerAQuestion) {
    auto error = eUseShinyPotionError::NONE;
    // Returns how many of these requests have gone out in the whole test, not just in this call.
    const auto drink = [&] {
        net->player->UseShinyPotion({&root.Add<Component>(), [&](eUseShinyPotionError code) { error = code; }});
        Wait();
        return CountSent("/session/use-shiny-potion");
    };
    // Ends a minute after the game's present time, so the refusal comes from the saved date alone.
    SavedOnline().shinyPotionEndDateTimeUTC = {engine.clock.UtcTicks() + 60 * Clock::kTicksPerSecond};
    EXPECT_EQ(drink(), 0);
    EXPECT_EQ(error, eUseShinyPotionError::ALREADY_ACTIVE_SHINY_POTION);
    // The clock stands where it was; it is this message that ends the potion early and lets the
    // next request out.
    Push("shiny-potion:shiny-potion-expired");
    EXPECT_EQ(drink(), 1);
}
