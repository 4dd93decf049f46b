/*
 * Holds one challenge with its goal, its progress and its reward, and tells whether that reward
 * can be claimed. Fields ties the members to their keys in the JSON. The checks at the end read no
 * clock: the caller passes the present time, in the same seconds since 1970 as cooldownExpires.
 */
#pragma once

#include "content/RewardData.h"
#include "content/Wire.h"

// What a challenge counts.
enum class eChallengeTagType {
    // Also the kind that a new MPChallengeData has before anything is read into it.
    WildKibbo,
    DonateKibbo,
    PlayerLevelUp,
    KibboLevelUp,
    FriendAdd,
    Craft,
    CraftSingleItem,
    WildKibboBattleRarity,
    BattleCatchPvWK,
    BattleCatchPvWKR,
    BattleCatchPvWKName,
    BattleCatchPvWKElement,
    BattleCompletePvP,
    BattleCompletePvWK,
    BattleCompletePvF,
    BattleCompleteArena,
    BattleCompleteRaidBoss,
    BattleWinPvP,
    BattleWinPvWK,
    BattleWinPvWKR,
    BattleWinArena,
    BattleWinPvF,
    RaidBossDamage,
    CollectItem,
    CollectItemAny,
    CollectCrate,
    CollectItemName,
    PurchaseItemName,
    PurchaseItemNumber,
    UseItemName,
    UseItemNumber,
    SpendGrind,
    SpendPremium,
    BattleRaidBossDamage,
    EvolveKibbo,
    WatchAds,
    DaysInARowLogin,
};

// One daily or weekly challenge of the player.
struct MPChallengeData {
    std::string id;
    eChallengeTagType challengeType = eChallengeTagType::WildKibbo;
    std::string tagID;  // which one, where the kind asks for something special
    int target = 0;
    int progress = 0;
    eRewardType rewardType = eRewardType::NONE;
    std::string rewardId;
    int rewardAmount = 0;
    // At 0 there is no wait. It is a double because a float is too coarse for such times: near 1.7
    // billion its steps are 128 seconds wide.
    double cooldownExpires = 0;  // seconds since 1970; it can't be claimed before
    bool isDaily = false;
    Wire::Moment endTime;

    // Self may be const or not, so one list of fields can serve both reading and writing. A member
    // that isn't visited here is left out of both.
    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("challenge_id", self.id);
        visit("tag", Wire::AnyCase(self.challengeType, eChallengeTagType::WildKibbo));
        visit("tag_id", self.tagID);
        visit("target", self.target);
        visit("progress", self.progress);
        visit("reward_type", self.rewardType);
        visit("reward_id", self.rewardId);
        visit("reward_amount", self.rewardAmount);
        visit("cooldown_expires", self.cooldownExpires);
        visit("is_daily", self.isDaily);
        visit("end_time", self.endTime);
    }
    // The wait is over in the very second it names: with 1000, it still holds at 999 but no longer
    // at 1000.
    bool IsCoolingDown(double now) const { return cooldownExpires > now; }
    // Progress may go past the target: 5 or 6 of 5 will do, 4 won't. endTime isn't considered
    // here.
    bool IsClaimable(double now) const { return progress >= target && !IsCoolingDown(now); }
};
