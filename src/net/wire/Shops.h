#pragma once

#include "net/wire/Events.h"
#include "net/wire/Request.h"

// Items, shops, the craft table, capsule machines, challenges, adverts, and what is sold for real money.

// ---- Items

struct PlayerUseItemResponse {
    std::string owned_kibbo_id, item_id;
    bool is_success = false;
    int effect_value = 0;                       // what the message tells: points, percent or the new level
    Wire::Value owned_kibboies, owned_items;    // those that changed
    std::optional<Wire::Value> attacks_to_learn;
    WIRE_FIELDS(owned_kibbo_id, item_id, is_success, effect_value, owned_kibboies, owned_items, attacks_to_learn)
};
struct UseItem {
    static constexpr Request kRequest{"/session/use-item", eSessionKey::FIRST, true};
    using Reply = PlayerUseItemResponse;
    std::string owned_kibbo_id, item_id;
    WIRE_FIELDS(owned_kibbo_id, item_id)
};
struct UseGeneralItem {
    static constexpr Request kRequest{"/session/use-general-item", eSessionKey::FIRST, true};
    using Reply = PlayerUseItemResponse;
    std::string item_id;
    WIRE_FIELDS(item_id)
};
struct PlayerUseShinyPotionResponse {
    int quantity = 0;  // left
    bool shiny_potion_active = false;
    Wire::Moment end_usage_time;
    std::string shiny_potion_item_id;
    WIRE_FIELDS(quantity, shiny_potion_active, end_usage_time, shiny_potion_item_id)
};
struct UseShinyPotion {
    static constexpr Request kRequest{"/session/use-shiny-potion", eSessionKey::FIRST, true};
    using Reply = PlayerUseShinyPotionResponse;
    WIRE_FIELDS()
};

struct OwnedItem {
    std::string item_id;
    int quantity = 0;  // now held
    WIRE_FIELDS(item_id, quantity)
};
struct BuyItemResponse {
    int coins = 0, coupons = 0;  // what is left
    OwnedItem result;
    WIRE_FIELDS(coins, coupons, result)
};
struct BuyItem {
    static constexpr Request kRequest{"/session/buy-item", eSessionKey::FIRST, true};
    using Reply = BuyItemResponse;
    std::string item_id;
    WIRE_FIELDS(item_id)
};
struct PlayerCraftRecipeResponse {
    std::vector<OwnedItem> owned_items;  // all that changed
    Wire::Value result;                  // a reward
    WIRE_FIELDS(owned_items, result)
};
struct CraftRecipe {
    static constexpr Request kRequest{"/session/recipe/use", eSessionKey::FIRST, true};
    using Reply = PlayerCraftRecipeResponse;
    std::string recipe_id;
    WIRE_FIELDS(recipe_id)
};

// ---- Capsule machines

// Read by GachaData.
struct GetGachaInfo {
    static constexpr Request kRequest{.path = "/session/gacha-info", .asks = true};
    using Reply = Wire::Value;
    WIRE_FIELDS()
};
struct PlayerUseGachaResponse {
    int coupons = 0;  // what is left
    Wire::Value result;
    WIRE_FIELDS(coupons, result)
};
struct PullGacha {
    static constexpr Request kRequest{"/session/gacha", eSessionKey::FIRST, true};
    using Reply = PlayerUseGachaResponse;
    std::string gacha_id;
    WIRE_FIELDS(gacha_id)
};

// ---- Challenges

struct GetChallenges {
    static constexpr Request kRequest{.path = "/session/challenge/list", .asks = true};
    using Reply = std::vector<Wire::Value>;  // MPChallengeData
    WIRE_FIELDS()
};
struct ClaimChallengesResponse {
    bool challenge_reward = false;  // another one can be claimed
    Wire::Value challenge, reward;
    WIRE_FIELDS(challenge_reward, challenge, reward)
};
struct ClaimChallenge {
    static constexpr Request kRequest{"/session/challenge/claim-reward", eSessionKey::FIRST, true};
    using Reply = ClaimChallengesResponse;
    std::string challenge_id;
    WIRE_FIELDS(challenge_id)
};

// ---- Adverts

struct RejectIncentive {
    static constexpr Request kRequest{"/session/incentive/reject"};
    using Reply = Nothing;
    std::string incentive_id;
    WIRE_FIELDS(incentive_id)
};
// Whether the shop's television still pays today.
struct PaidAdvertsResponse {
    bool are_left = false;
    WIRE_FIELDS(are_left)
};
struct CheckPaidAdverts {
    static constexpr Request kRequest{.path = "/adverts/check", .asks = true};
    using Reply = PaidAdvertsResponse;
    WIRE_FIELDS()
};
// The advert has been watched to its end. What it pays is pushed.
struct AdvertWatched {
    static constexpr Request kRequest{"/adverts/watched", eSessionKey::FIRST, true};
    using Reply = Nothing;
    std::string placement;
    std::optional<std::string> token, incentive_id;  // of an offer
    WIRE_FIELDS(placement, token, incentive_id)
};

// ---- What the dimensions' first quests hand out

struct PlayerDispenseFTUEItemResponse {
    std::string item_id;
    WIRE_FIELDS(item_id)
};
struct DispenseFTUEItem {
    static constexpr Request kRequest{"/session/dispense-item", eSessionKey::FIRST, true};
    using Reply = PlayerDispenseFTUEItemResponse;
    std::string item_id;
    WIRE_FIELDS(item_id)
};
struct PlayerCheckIfFTUERewardsDispensedResponse {
    bool hasFTUERewardsBeenDispensed = false;
    WIRE_FIELDS(hasFTUERewardsBeenDispensed)
};
struct CheckFTUERewards {
    static constexpr Request kRequest{
        .path = "/session/dimensions/check-if-dimension-ftue-rewards-dispensed", .asks = true};
    using Reply = PlayerCheckIfFTUERewardsDispensedResponse;
    int dimension_id = 0;
    WIRE_FIELDS(dimension_id)
};
struct PlayerDispenseFTUERewardsResponse {
    Wire::Value rewards;
    WIRE_FIELDS(rewards)
};
struct DispenseFTUERewards {
    static constexpr Request kRequest{"/session/dimensions/dispense-dimension-ftue-rewards", eSessionKey::FIRST, true};
    using Reply = PlayerDispenseFTUERewardsResponse;
    int dimension_id = 0;
    WIRE_FIELDS(dimension_id)
};

// ---- Real money

struct ValidateCouponPurchaseResponse {
    Wire::Value result;
    WIRE_FIELDS(result)
};
// Needs no session: a purchase is settled whenever the game runs online.
struct ValidatePurchase {
    static constexpr Request kRequest{
        .path = "/iap", .session = eSessionKey::NONE, .spends = true, .longestText = 2000};  // with a store's signature
    using Reply = ValidateCouponPurchaseResponse;
    struct Receipt {
        std::string signature;
        Wire::Value data;  // the store's own record of the purchase
        WIRE_FIELDS(signature, data)
    };
    std::string secret, platform;
    std::optional<std::string> sessionID;
    Receipt receipt;
    std::string transaction_id;
    WIRE_FIELDS(secret, platform, sessionID, receipt, transaction_id)
};
struct IAPDisplayEntry {
    std::string iap_id;
    bool featured = false, onsale = false;
    WIRE_FIELDS(iap_id, featured, onsale)
};
struct IAPDisplayList {
    std::vector<IAPDisplayEntry> products;
    WIRE_FIELDS(products)
};
struct GetDisplayedProducts {
    static constexpr Request kRequest{"/iap/display/list", eSessionKey::NO_BODY};
    using Reply = IAPDisplayList;
    WIRE_FIELDS()
};
// How long the receipts of somebody who has deleted their account are kept.
struct AmountOfTimeDataCanBeStoredForResponse {
    int time_anyUnits = 0;  // months
    WIRE_FIELDS(time_anyUnits)
};
struct GetDataStorageTime {
    static constexpr Request kRequest{"/inappdeletion/get-account-data-storage-time", eSessionKey::NONE};
    using Reply = AmountOfTimeDataCanBeStoredForResponse;
    WIRE_FIELDS()
};
// The limited-time promotions of both modes.
struct GetPromotions {
    static constexpr Request kRequest{"/promos/active", eSessionKey::NO_BODY};
    using Reply = Wire::Value;
    WIRE_FIELDS()
};
struct GetCampaignGachaInfo {
    static constexpr Request kRequest{.path = "/sp/gacha-info", .session = eSessionKey::NO_BODY, .timeout = 5};
    using Reply = Wire::Value;
    WIRE_FIELDS()
};

// ---- Presents that come by a link

struct LinkGiftResponse {
    Wire::Value result;  // rewards; for the campaign contents, as products have them
    WIRE_FIELDS(result)
};
struct ClaimLinkGift {
    static constexpr Request kRequest{"/linkaccount", eSessionKey::FIRST, true};
    using Reply = LinkGiftResponse;
    std::string player_id;   // the client's own id, not the one at the server
    std::string rewards_id;  // the code in the link
    WIRE_FIELDS(player_id, rewards_id)
};
struct ClaimCampaignLinkGift {
    static constexpr Request kRequest{"/reward/single-player", eSessionKey::FIRST, true};
    using Reply = LinkGiftResponse;
    std::string player_id, rewards_id;
    WIRE_FIELDS(player_id, rewards_id)
};
