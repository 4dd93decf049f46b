#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

enum class eRewardType {
    NONE = 0,
    COIN = 1,
    COUPON = 2,
    ITEM = 3,
    KIBBO = 4,
    AVATAR = 5,
    BADGE = 6,
    COUNCIL_BADGE = 7,
    TROPHY = 8,
    TOURNAMENT_TICKET = 9,
    PORTAL_DEVICE = 10,
    STREAK = 11,
    PERMIT = 12,
    HEAL = 13,
    DIMENSION = 14,
};

// Where a reward comes from.
enum class eRewardSource {
    NONE = 0,
    PART = 1,
    CRATE = 2,
    BATTLE = 3,
    BATTLE_CAPTURE = 4,
    VIDEO = 5,
    CRAFT = 6,
    GACHA = 7,
    PURCHASE = 8,
    QUEST = 9,
    TOURNAMENT = 10,
    PLAYER_LEVEL = 11,
    CHALLENGE = 12,
    RAID_BOSS = 13,
    BRAZE_REWARD = 14,
    ARENA = 15,
    ZORA_SALE_PACK = 16,
    FTUE = 17,
};

enum class KibboVariant { Normal = 0, Shiny = 1, Pulsing = 2 };

// One reward on its way to the player. Giving it fills in what the player really received.
struct RewardData {
    eRewardSource source = eRewardSource::NONE;
    eRewardType type = eRewardType::NONE;
    int amountOffered = 0;
    int amountReceived = 0;
    std::optional<std::string> id;  // of the item, species, avatar, tournament, ticket or dimension
    int intId = 0;                  // the badge or council member
    int newQuantity = 0;            // how many the player has afterwards
    int level = 0;
    KibboVariant variant = KibboVariant::Normal;
    bool isNew = false;  // the player's first creature of this species
    bool isStorageFull = false;
    bool isAddedToDeck = false;  // the creature went into the party
    std::shared_ptr<RewardData> substitute;  // coins in place of what there was no room for

    RewardData() = default;
    RewardData(eRewardSource source, eRewardType type, int amount, std::optional<std::string> id = {})
        : source(source), type(type), amountOffered(amount), amountReceived(amount), id(std::move(id)) {}
    RewardData(const RewardData&) = default;
    RewardData& operator=(const RewardData&) = default;
    virtual ~RewardData() = default;

    // What the reward screen says about it, if anything.
    virtual std::optional<std::string> GetResultMessage() const;
};

using RewardList = std::vector<std::shared_ptr<RewardData>>;
