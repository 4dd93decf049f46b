#pragma once

#include "content/multiplayer/MPArenaEventData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "net/INetworkSession.h"
#include "net/NetworkPromotionAPI.h"
#include "net/wire/Arena.h"

class NetworkSessionAPI;

enum class eArenaError {
    UNKOWN,
    ARENA_UNREGISTERED_PLAYER_ERROR,
    ARENA_TEAM_DUPLICATE,
    ARENA_SCORE_DUPLICATE,
    FAILED,
    NONE,
};

// The arena's seasons: which runs, the ranking, the player's energy, and what finished seasons owe.
class NetworkArenaAPI : public Component, public INetworkConnected, public INetworkDisconnected {
public:
    using Arena = std::shared_ptr<MPArenaEventData>;

    explicit NetworkArenaAPI(NetworkHTTP& http) : _http(http) {}

    std::vector<Arena> activeArenas;  // changed in place as their phases pass
    std::vector<MPArenaPendingRewards> pendingRewards;
    bool hasHasReceivedArenaResponce = false;  // the server has said which seasons run, or has had its time

    Event<const Arena&> OnArenaAdded, OnArenaChanged;
    Event<const ArenaLeaderboardResponse&> OnArenaLeaderboardReceived;
    Event<> OnArenaUnregisteredPlayer;  // nobody is in the ranking before their first battle
    Event<const ArenaEnergyResponse&> OnArenaEnergyReceived;
    Event<> OnPendingRewardsRetrieved;
    Event<const Arena&, const std::vector<Wire::Value>&> OnClaimReward;
    Event<eSocialRewardsError> OnFailedToClaimReward;

    void RequestListOfArenas();
    // Without bots the ranking of a finished season.
    void RequestLeaderboard(const Arena& arena, bool isInCollection);
    void RequestEnergyLevels(const Arena& arena);
    void RequestPendingRewards();
    void RequestClaimRewards(const Arena& arena);
    void RequestRewardBrackets(const Arena& arena, Callback<std::vector<ArenaRewardTier>> onFetch);

    void OnCreate() override;
    void Connected() override;
    void Disconnected() override;

private:
    Arena UpdateOrAddArena(const Json::Value& told);
    void ArenaStartedHandler(const Json::Value& told);
    void ArenaPhaseChangeHandler(const Json::Value& told);

    NetworkHTTP& _http;
    NetworkSessionAPI* _session = nullptr;
};
