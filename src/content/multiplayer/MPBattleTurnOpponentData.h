#pragma once

#include <map>

#include "content/multiplayer/MPRewardData.h"

// What a turn has brought each side of an online battle.

enum class eMPBattleTurnResult {
    NONE = 0,
    CONTINUE = 1,
    WIN = 2,
    LOSE = 3,
    DRAW = 4,
    CAUGHT = 5,
    RUN = 6,
    ASK_SWITCH = 7,    // the opponent's Kibbo fainted
    FORCE_SWITCH = 8,  // the own one did
    ABANDONED = 9,     // the opponent left: the server says WIN
    FORCE_END = 10,
};
enum class eMPBattleMoveType { NONE = 0, ATTACK = 1, ITEM = 2, SWITCH = 3, RUN = 4 };

// Turns that a kind of move has to wait.
struct MoveCooldowns {
    // By kind of move, all four of them.
    struct Counts : std::map<eMPBattleMoveType, int> {
        void Take(const Wire::Value& told);
        Wire::Value Give() const;
    };
    Counts current, future, counts;  // left to wait; to wait after the next use; how often it was used

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("cooldown", self.current);
        visit("cooldown_next", self.future);
        visit("count", self.counts);
    }
};

// One step of the player's experience; a new level begins a new one.
struct MPPlayerXpIncrementData {
    int level = 0, xp = 0, xpLower = 0, xpUpper = 0;
    RewardList rewards;

    MPPlayerXpIncrementData() = default;
    explicit MPPlayerXpIncrementData(const Wire::Value& dict);
    Wire::Value Give() const;
};

struct MPPlayerXpData {
    int xpMultiplier = 0, xpMultiplierOld = 0;  // battles won in a row
    int xpEarned = 0;
    std::vector<MPPlayerXpIncrementData> increments;

    MPPlayerXpData() = default;
    explicit MPPlayerXpData(const Wire::Value& dict);
    Wire::Value Give() const;
};

struct MPKibboXpData {
    std::string netId;
    int xpEarned = 0;
    Wire::Value kibboDatasDicts = Wire::Value::array();  // partial Kibbos, one for each step of the bar

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("owned_kibbo_id", self.netId);
        visit("xp_earned", self.xpEarned);
        visit("owned_kibbo_datas", self.kibboDatasDicts);
    }
};

// By the Kibbo's net id.
struct MPAttacksToLearnData {
    std::vector<std::pair<std::string, std::vector<std::string>>> kibboies;

    MPAttacksToLearnData() = default;
    explicit MPAttacksToLearnData(const Wire::Value& array);
    Wire::Value Give() const;
};

struct MPBattleTurnOpponentData {
    MoveCooldowns moveCooldowns;
    Wire::Value itemsArr;  // the side's bag after the turn
    std::vector<MPKibboXpData> kibboXpDatas;
    std::shared_ptr<MPAttacksToLearnData> attacksToLearnData;      // null: none
    std::shared_ptr<MPPlayerXpData> playerXpData;                  // null: none
    RewardList rewardDatas;
    std::shared_ptr<MPVideoRewardData> videoRewardGlimmetsData;    // null: no offer
    int score = 0, rank = 0;  // in the arena

    MPBattleTurnOpponentData() = default;
    MPBattleTurnOpponentData(const Wire::Value& dict, eRewardSource source);
    Wire::Value Give() const;

    // Which screens must follow.
    bool IsAttacksToLearnStateRequired() const { return attacksToLearnData && !attacksToLearnData->kibboies.empty(); }
    bool IsPlayerLevelStateRequired() const {
        return playerXpData &&
               (playerXpData->xpEarned >= 1 || playerXpData->xpMultiplier != playerXpData->xpMultiplierOld);
    }
    bool IsRewardStateRequired() const { return !rewardDatas.empty(); }
    bool IsVideoRewardStateRequired(bool isAdvertReady) const { return videoRewardGlimmetsData && isAdvertReady; }
};
