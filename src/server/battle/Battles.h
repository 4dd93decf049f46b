#pragma once

#include "server/battle/Prizes.h"
#include "server/battle/Unfinished.h"
#include "server/world/World.h"

// All battles that run, and the way into them. To add a kind of battle: its name in BattleTypes, a class of
// RunningBattle, and a request that begins one.
class Battles {
public:
    explicit Battles(GameServer& server);

    GameServer& server;
    Players& players;
    World& world;
    const BattleRules rules;
    Unfinished unfinished;
    PaidToday paid;

    bool IsFighting(const std::string& playerId) const { return _byPlayer.contains(playerId); }
    // The player's active deck as it goes into battle.
    Side SideOf(const std::string& playerId);
    void Begin(const std::shared_ptr<RunningBattle>& battle);

    // Hears of each player who begins a battle.
    void OnBegin(std::function<void(const std::string& playerId)> listener) {
        _beginListeners.push_back(std::move(listener));
    }
    // Hears how a battle ended for each player, within the request that decided it, and may add to what is told of it.
    using EndListener = std::function<void(const RunningBattle&, const Side& player, eMPBattleTurnResult outcome,
                                           MPBattleTurnOpponentData& told)>;
    void OnEnd(EndListener listener) { _endListeners.push_back(std::move(listener)); }

    // ---- For running battles

    Wire::Value ToldToOwner(const std::string& playerId);
    // What a turn has done to the player's Kibbos and bag.
    void Keep(const Side& player);
    // Gives the player what the battle has brought, and fills in what is told of it.
    void End(const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
             MPBattleTurnOpponentData& told);
    void Forget(const RunningBattle& battle);

private:
    Nothing OnFightBot(Session& session, const FightBot& request);
    Nothing OnFightWildKibbo(Session& session, const FightWildKibbo& request);
    Nothing OnFightCustomBattle(Session& session, const FightCustomBattle& request);
    Nothing OnReady(Session& session, const ReadyForBattleMove& request);
    Nothing OnMove(Session& session, const SelectBattleMove& request);
    void Leave(const std::string& playerId);

    // Null if it has just ended. Throws Refusal for a battle that isn't the player's.
    std::shared_ptr<RunningBattle> Find(const std::string& playerId, const std::string& battleId) const;
    // The room where the player challenges somebody; null if a repeated request finds that battle begun. Throws
    // Refusal.
    Room* RoomToFightIn(const std::string& playerId, const std::string& opponentId) const;

    Prizes _prizes;
    std::unordered_map<std::string, std::shared_ptr<RunningBattle>> _byPlayer;
    std::unordered_map<std::string, std::string> _lastBattles;  // of each player; their game may still ask about it
    std::set<std::string> _lostUnseen;  // players who weren't there any more as they lost, and don't know it
    std::vector<std::function<void(const std::string&)>> _beginListeners;
    std::vector<EndListener> _endListeners;
};
