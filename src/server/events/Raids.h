#pragma once

#include "net/wire/RaidBoss.h"
#include "net/wire/Room.h"
#include "server/accounts/PlayerTable.h"
#include "server/events/Calendar.h"
#include "server/events/OwedRewards.h"
#include "server/events/Raid.h"
#include "server/events/RaidBattle.h"

// Raid bosses. Players belong to shards, and all of a shard fight one boss together, wherever they are: who hits it
// hardest wins most. The next boss is harder after a victory, and easier after a defeat.
class Raids {
public:
    explicit Raids(GameServer& server);

    GameServer& server;
    Players& players;
    Battles& battles;
    const RaidRules rules;
    const Calendar calendar;

    // ---- For battles

    const Raid& RaidOf(const std::string& playerId);
    const RaidRules::Boss& BossOf(const Raid& raid) const { return Calendar::InTurn(rules.bosses, raid.number); }
    int HealthLeft(const Raid& raid) const { return raid.HealthLeft(rules.helpers, server.schedule.Now()); }
    int StrongestLevelOf(const std::string& playerId);
    // What the games are told of it.
    Wire::Value Told(const Raid& raid) const;
    // Counts at once. The boss may fall.
    void Hit(const std::string& playerId, int damage);
    void Left(const std::string& playerId) { _fights.erase(playerId); }

private:
    Nothing OnCheckEvents(Session& session, const CheckEvents&);
    RewardBracketResponse OnGetRewardBrackets(Session& session, const GetRewardBrackets&);
    RaidScoresResponse OnGetScores(Session& session, const GetRaidScores& request);
    ReceiveRaidRewardsResponse OnGetPendingRewards(Session& session, const GetPendingRaidRewards&);
    ReceiveRaidRewardsResponse OnClaimRewards(Session& session, const ClaimRaidRewards& request);
    Nothing OnFight(Session& session, const FightRaidBoss& request);
    // In "permits" or "coupons".
    Unfinished::Entry EntryPaidWith(const std::string& currency) const {
        return {currency, currency == "permits" ? rules.permits.cost : rules.permits.coupons};
    }

    // ---- Its course. A shard is known by its number.

    void OnPhase(const Calendar::Stage& stage);
    void Begin(const std::string& shard, const Calendar::Stage& stage);
    void SetState(const std::string& shard, eRaidBossState state);
    // What is due by then, but for the calendar's phases.
    void Tend(const std::string& shard, double time);
    void TendAll();
    void Fall(const std::string& shard, double time);
    void Reward(const std::string& shard);
    int HealthFor(const std::string& shard, const Raid& last, int threat);
    double EndOf(const Raid& raid) const;  // of its state

    // ---- Who takes part

    const std::string& ShardOf(const std::string& playerId);
    RaidFighter& Fighter(const std::string& playerId, const Raid& raid);
    // Answers whether there were any to give.
    bool GivePermits(const std::string& playerId);
    void TellAll(const std::string& shard, const PushedEvent& event);
    void TellHealth(const std::string& shard);
    using Ranking = std::vector<std::pair<std::string, MPRaidBossLeaderboardEntry>>;  // helpers have no player id
    Ranking RankingOf(const std::string& shard);
    // As one of them sees it: the first three places, and those around their own.
    static std::vector<Wire::Value> Around(const Ranking& ranking, const std::string& playerId, int range);
    std::vector<RaidRewardLine> RewardsOf(const Raid& raid) const;

    Table<Raid> _raids;            // by shard
    PlayerTable<RaidFighter> _fighters;  // by player, held by their shard
    OwedRewards _owed;
    std::map<std::string, std::shared_ptr<RaidBattle>> _fights;  // by player
    std::map<std::string, Schedule::Plan> _tellings;             // by shard: its health has changed
    Schedule::Plan _tending, _clockWatch;
};
