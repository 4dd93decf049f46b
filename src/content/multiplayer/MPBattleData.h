#pragma once

#include "content/multiplayer/MPOpponentData.h"

// What an online battle knows beside its turns.

// More about a battle of some kinds.
struct MPBattleMetaData {
    virtual ~MPBattleMetaData() = default;
};

struct MPArenaBattleMetaData : MPBattleMetaData {
    std::string eventId;
    int shardId = 0;
    int targetTrophyCount = 0;
    int attackerScore = 0, defenderScore = 0;
    int attackerWinDelta = 0, attackerLoseDelta = 0, defenderWinDelta = 0, defenderLoseDelta = 0;  // with their signs
    int eloForRunning = 0;
    int attackerEnergy = 0;
    bool usedEnergy = false;  // or coupons
    int attackerRank = 0;
    bool foundOpponent = false;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("event_id", self.eventId);
        visit("shard_id", self.shardId);
        visit("target_trophy_count", self.targetTrophyCount);
        visit("attacker_score", self.attackerScore);
        visit("defender_score", self.defenderScore);
        visit("attacker_win_delta", self.attackerWinDelta);
        visit("attacker_lose_delta", self.attackerLoseDelta);
        visit("defender_win_delta", self.defenderWinDelta);
        visit("defender_lose_delta", self.defenderLoseDelta);
        visit("elo_lose_if_run", self.eloForRunning);
        visit("energy", self.attackerEnergy);
        visit("used_energy", self.usedEnergy);
        visit("attacker_rank", self.attackerRank);
        visit("found_opponent", self.foundOpponent);
    }
};

// How long the player may still choose, in seconds.
struct MPBattleTimerData {
    float time, timeTotal;

    explicit MPBattleTimerData(float seconds) : time(seconds), timeTotal(seconds) {}
    // False in the one frame in which the time runs out.
    bool ManualUpdate(float frameSeconds) {
        if (time <= 0) return true;
        time = std::max(time - frameSeconds, 0.f);
        return time > 0;
    }
};

// An invitation to a battle, sent or received.
struct MPBattleInviteData {
    std::string id;
    std::string type;  // of the battle
    std::shared_ptr<MPUserData> userData;  // the other player
    std::string token;
    float expirationTimeTotal, expirationCountdown;  // seconds

    MPBattleInviteData(std::string id, std::string type, std::shared_ptr<MPUserData> userData, float expirationTime,
                       std::string token)
        : id(std::move(id)),
          type(std::move(type)),
          userData(std::move(userData)),
          token(std::move(token)),
          expirationTimeTotal(expirationTime),
          expirationCountdown(expirationTime) {}
    void ManualUpdateExpiration(float frameSeconds) {
        expirationCountdown = std::max(expirationCountdown - frameSeconds, 0.f);
    }
};
