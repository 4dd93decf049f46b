/*
 * Keeps the arena seasons that run and the rewards that finished ones owe, and passes the server's
 * answers on as events. The seasons come from a full list, asked for after a room is joined, and
 * from messages pushed during the session. Both go through UpdateOrAddArena, which fills a known
 * season's object in place, so holders of the shared pointer see the change. Rankings, energy and
 * reward brackets are handed on without being kept.
 */
#include "net/NetworkArenaAPI.h"

#include "engine/core/SceneObject.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkRoomAPI.h"
#include "net/NetworkSessionAPI.h"

void NetworkArenaAPI::OnCreate() {
    _session = object().Get<NetworkSessionAPI>();
    object().Get<NetworkRoomAPI>()->JoinedEvent.Add(this, &NetworkArenaAPI::RequestListOfArenas);
    object().Get<NetworkRoomAPI>()->JoinedEvent.Add(this, &NetworkArenaAPI::RequestPendingRewards);
}

void NetworkArenaAPI::Connected() {
    const Callback<> ask{this, &NetworkArenaAPI::RequestListOfArenas};
    _session->On(ES_ARENA_EVENT_STARTED, this, &NetworkArenaAPI::ArenaStartedHandler, ask);
    _session->On(ES_ARENA_EVENT_PHASE_CHANGE, this, &NetworkArenaAPI::ArenaPhaseChangeHandler, ask);
}

void NetworkArenaAPI::Disconnected() { _session->Off(this); }

// ---- Which seasons run

NetworkArenaAPI::Arena NetworkArenaAPI::UpdateOrAddArena(const Json::Value& told) {
    // The id is read ahead of the rest because it decides which object SetFromDict fills.
    std::string id;
    Json::Read(told, "event_id", id);
    const auto known = std::ranges::find(activeArenas, id, [](const Arena& arena) { return arena->id; });
    const Arena arena = known == activeArenas.end() ? std::make_shared<MPArenaEventData>() : *known;
    arena->SetFromDict(told);
    if (known == activeArenas.end()) activeArenas.push_back(arena);
    return arena;
}

void NetworkArenaAPI::RequestListOfArenas() {
    _http.Send<eArenaError>(GetArenas{}, [this](eArenaError, const MPArenaListResponse* arenas) {
        hasHasReceivedArenaResponce = true;
        if (!arenas) return;
        // The answer is gathered apart and then replaces the list, so seasons that it doesn't name
        // drop out. With A and B known and B and C told, the list grows to A, B, C and then
        // becomes B, C, where B is still the same object. Listeners are called after that and find
        // the finished list.
        std::vector<Arena> running;
        for (const Json::Value& told : arenas->events) running.push_back(UpdateOrAddArena(told));
        activeArenas = running;
        for (const Arena& arena : running) OnArenaChanged(arena);
    });
}

void NetworkArenaAPI::ArenaStartedHandler(const Json::Value& told) {
    const Arena arena = UpdateOrAddArena(told);
    hasHasReceivedArenaResponce = true;
    OnArenaAdded(arena);
}

void NetworkArenaAPI::ArenaPhaseChangeHandler(const Json::Value& told) {
    const Arena arena = UpdateOrAddArena(told);
    // Listeners hear of the end while the season is still in the list. The local pointer keeps it
    // alive through the erasing below.
    OnArenaChanged(arena);
    if (arena->phase != eArenaPhase::ENDED) return;
    std::erase(activeArenas, arena);
    std::erase_if(pendingRewards, [&](const auto& owed) { return owed.eventData && owed.eventData->id == arena->id; });
    RequestPendingRewards();  // whatever wasn't taken still waits
}

// ---- The player in a season

void NetworkArenaAPI::RequestLeaderboard(const Arena& arena, bool isInCollection) {
    _http.Send<eArenaError>(GetArenaScores{arena->id, !isInCollection}, [this](eArenaError error, const auto* ranking) {
        if (ranking) OnArenaLeaderboardReceived(*ranking);
        else if (error == eArenaError::ARENA_UNREGISTERED_PLAYER_ERROR) OnArenaUnregisteredPlayer();
    });
}

void NetworkArenaAPI::RequestEnergyLevels(const Arena& arena) {
    if (!arena) return;
    _http.Send<eArenaError>(GetArenaEnergy{arena->id}, [this](eArenaError, const ArenaEnergyResponse* energy) {
        if (energy) OnArenaEnergyReceived(*energy);
    });
}

void NetworkArenaAPI::RequestRewardBrackets(const Arena& arena, Callback<std::vector<ArenaRewardTier>> onFetch) {
    _http.Send<eRewardBracketError>(GetArenaRewards{arena->id}, [onFetch](auto, const ArenaRewardsResponse* brackets) {
        if (brackets) onFetch(ArenaRewardTier::Parse(brackets->rewards));
    });
}

// ---- What finished seasons owe

void NetworkArenaAPI::RequestPendingRewards() {
    _http.Send<eSocialRewardsError>(GetPendingArenaRewards{}, [this](auto error, const auto* owed) {
        // NO_REWARDS_PENDING is an answer too, and empties the list. After another error the old
        // list stays, as nothing is known.
        if (!owed && error != eSocialRewardsError::NO_REWARDS_PENDING) return;
        pendingRewards.clear();
        if (!owed || owed->result.empty()) return;
        for (const Json::Value& told : owed->result) pendingRewards.emplace_back().SetFromDict(told);
        OnPendingRewardsRetrieved();
    });
}

void NetworkArenaAPI::RequestClaimRewards(const Arena& arena) {
    // The captured pointer keeps the season alive until the answer, even if it has left
    // activeArenas by then.
    _http.Send<eSocialRewardsError>(ClaimArenaRewards{arena->id}, [this, arena](auto error, const auto* given) {
        if (given) OnClaimReward(arena, given->result);
        else OnFailedToClaimReward(error);
    });
}
