#pragma once

#include "content/multiplayer/MPMovingKibbosData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "net/INetworkSession.h"
#include "net/wire/MovingKibbos.h"

class NetworkHTTP;
class NetworkPlayerAPI;
class NetworkRoomAPI;
class NetworkSessionAPI;

enum class eMovingKibbosError {
    UNKNOWN,
    NOT_ENOUGH_CURRENCY,
    EVENT_INACTIVE,
    EVENT_MAINTENANCE,
    INVALID_MODE,
    MODE_INVALID_CURRENCY,
    NOT_IN_CORRECT_DIMENSION,
    PLAYER_ALREADY_IN_EVENT,
    NO_SUCH_PLAYER,
    NONE,
};

// The chase after a Kibbo that roams the worlds: the pass, where the Kibbo is, and the fight. The events themselves are
// in the room's store.
class NetworkMovingKibbosAPI : public Component, public INetworkConnected, public INetworkDisconnected {
public:
    explicit NetworkMovingKibbosAPI(NetworkHTTP& http) : _http(http) {}

    int CurrentEventKibboDimension = -1;
    Coord CurrentEventKibboCoord;
    bool HasClaimedReward = false;
    bool HasSeenPembySpeech = false;  // the host has congratulated
    double NextTeleportTimestamp = 0, PreviousTeleportTimestamp = 0;  // seconds since 1970
    double NextEventActive = 0;                                       // 0: not known

    Event<const MPMovingKibbosData&> OnEventActive, OnEventGrace, OnEventEnd, OnEventMaintenance;
    Event<> OnEventDataUpdate;  // the player holds another pass
    Event<> OnRewardClaimed;
    Event<const TeleportMessage&> OnPreTeleport, OnTeleport, OnPostTeleport;

    // The event that runs now, if any.
    const MPMovingKibbosData* activeEvent() const;
    // One that the player had a pass for is over.
    bool HasEnded(const std::string& eventId) const;
    // The player has a pass, and the Kibbo is still out there.
    bool IsHunting() const;

    void RequestListOfEvents();
    void RequestPurchasePass(const std::string& eventId, const MPMovingKibbosModeData& mode,
                             Callback<eMovingKibbosError, MPMovingKibbosModeData> callback = {});
    // The battle begins by itself.
    void RequestBattle(const std::string& eventId, Callback<eMovingKibbosError> callback = {});

    void OnCreate() override;
    void Connected() override;
    void Disconnected() override;

private:
    static constexpr double kClockTolerance = 5;  // seconds

    void ActiveHandler(const Json::Value& told);
    void GraceHandler(const Json::Value& told);
    void EndHandler(const Json::Value& told);
    void MaintenanceHandler(const Json::Value& told);
    void ClaimedRewardHandler(const Json::Value&);
    void PreTeleportHandler(const TeleportMessage& message);
    void TeleportHandler(const TeleportMessage& message);
    void PostTeleportHandler(const TeleportMessage& message);

    MPMovingKibbosData Register(const Json::Value& told);
    void UpdateTeleportData(const TeleportMessage& message);
    void UpdateCurrentEventData(const std::string& modeId, const std::string& shardId, const std::string& eventId);

    NetworkHTTP& _http;
    NetworkPlayerAPI* _player = nullptr;
    NetworkRoomAPI* _room = nullptr;
    NetworkSessionAPI* _session = nullptr;
};
