#pragma once

#include "net/wire/Arena.h"
#include "server/accounts/Till.h"
#include "server/events/ArenaBattle.h"
#include "server/events/ArenaGroups.h"
#include "server/events/OwedRewards.h"

// The arena: seasons in which players fight the teams of others, who may be away, for a place in their group's ranking.
class Arenas {
public:
    explicit Arenas(GameServer& server);

private:
    MPArenaListResponse OnGetArenas(Session&, const GetArenas&);
    ArenaLeaderboardResponse OnGetScores(Session& session, const GetArenaScores& request);
    ArenaEnergyResponse OnGetEnergy(Session& session, const GetArenaEnergy& request);
    ArenaRewardsResponse OnGetRewards(Session& session, const GetArenaRewards& request);
    ArenaPendingRewardsResponse OnGetPendingRewards(Session& session, const GetPendingArenaRewards&);
    ArenaPendingRewardsResponse OnClaimRewards(Session& session, const ClaimArenaRewards& request);
    ArenaMatchmakingResponse OnFight(Session& session, const FightArenaBot& request);

    // ---- The season
    void OnPhase(const Calendar::Stage& stage);
    Wire::Value Told(const Calendar::Stage& stage) const;
    // Everybody gets what their place has won, and goes up or down a league.
    void Settle(const Calendar::Stage& stage);
    std::vector<Wire::Value> ToldBrackets(int league, const ArenaRules::Bracket* only = nullptr) const;
    // The group that the player was in; empty if none.
    std::string GroupOf(const std::string& playerId, const std::string& eventId);

    // ---- Battles
    void Refill(ArenaPlayer& player) const;
    // Answers whether it was energy; else it was coupons.
    bool Pay(const std::string& playerId, ArenaPlayer& player, bool useEnergy);
    Unfinished::Entry EntryPaidWith(bool energy) const;
    ArenaMatch FindOpponent(const std::string& playerId, const ArenaPlayer& player);
    ArenaMatch MakeTutorial(const std::string& playerId, const ArenaPlayer& player);
    void SetTerms(ArenaMatch& match, const std::string& playerId, const ArenaPlayer& player, int defenderScore);
    void CountBattle(const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
                     MPBattleTurnOpponentData& told);

    GameServer& _server;
    Players& _players;
    Till& _till;
    Battles& _battles;
    ArenaRules _rules;
    ArenaGroups _groups;
    OwedRewards _owed;
    std::unordered_map<std::string, RunningBattle*> _running;  // by id
    Calendar _calendar;
};
