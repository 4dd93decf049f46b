#pragma once

#include "content/multiplayer/MPBotData.h"
#include "content/multiplayer/MPLTEEventData.h"
#include "content/multiplayer/MPMovingKibbosData.h"
#include "content/multiplayer/MPPickupData.h"
#include "content/multiplayer/MPPlayerData.h"
#include "content/multiplayer/MPRaidBossData.h"
#include "net/INetworkSession.h"
#include "net/MPEventDataStore.h"
#include "net/UdpNodeSender.h"
#include "net/UdpRoomReceiver.h"
#include "net/wire/Room.h"

class NetworkHTTP;
class NetworkPlayerAPI;
class NetworkSessionAPI;
class UdpChannel;

enum class eJoinError {
    UNKOWN,
    NO_RESPONSE,
    INVALID_RESPONSE,
    SESSION_ID_INVALID,
    SESSION_NOT_FOUND,
    ROOM_PLAYER_LEVEL,
    FAILED,
    NONE,
};
enum class eLeaveError { UNKOWN, NO_RESPONSE, INVALID_RESPONSE, NONE };
enum class eUnpauseRoomError { UNKOWN, NO_RESPONSE, INVALID_RESPONSE, NOT_IN_ROOM, FAILED, NONE };
enum class eRewardBracketError { UNKOWN, NONE };
enum class eRequestPickupCollectError {
    UNKOWN,
    NO_RESPONSE,
    INVALID_RESPONSE,
    SESSION_ID_INVALID,
    SESSION_NOT_FOUND,
    PICKUP_ID_INVALID,
    FAILED,
    NONE,
};

// The world's room that the player is in, and who and what else is there. Events hand out the objects of the lists.
class NetworkRoomAPI : public Component, public INetworkDisconnected {
public:
    using User = std::shared_ptr<MPUserData>;
    using Bot = std::shared_ptr<MPBotData>;
    using WildKibbo = std::shared_ptr<MPOpponentData>;
    using Pickup = std::shared_ptr<MPPickupData>;
    using RaidBoss = std::shared_ptr<MPRaidBossData>;
    using LTEEvent = std::shared_ptr<MPLTEEventData>;

    explicit NetworkRoomAPI(NetworkHTTP& http) : _http(http) {}

    std::string currentWorldId;  // empty: in no room
    std::vector<User> users;     // the player too
    std::vector<Bot> bots;
    std::vector<WildKibbo> wildKibboies;
    std::vector<Pickup> pickups;
    std::vector<RaidBoss> raidBosses;  // of the player's shard, in any world; they stay during a battle
    std::vector<LTEEvent> limitedTimeEvents;  // of all worlds; they outlast the room
    MPEventDataStore<MPMovingKibbosData> movingKibbos;
    std::optional<MPVideoRewardData> videoRewardGlimmetsData;  // the last offer, until it is used
    int videoRewardNPCIndex = 0;                               // grows with each offer
    bool isPaused = false;                                     // while a battle runs
    bool hasLostBattle = false;  // as their connection closed in the middle of it; the player hasn't heard of it yet

    UdpNodeSender* nodeSender = nullptr;
    UdpRoomReceiver* nodeReceiver = nullptr;

    Event<> JoinedEvent;  // the room is filled, its pushed events are not heard yet: time to ask for what goes on there
    Event<const User&> UserAddedEvent, UserRemovedEvent, UserStateChangedEvent, UserModifiedEvent;
    Event<const Bot&> BotAddedEvent, BotRemovedEvent, BotStateChangedEvent;
    Event<const WildKibbo&> WildKibboAddedEvent, WildKibboRemovedEvent, WildKibboStateChangedEvent;
    Event<const Pickup&> PickupAddedEvent, PickupRemovedEvent;
    Event<const Pickup&, eRequestPickupCollectError> PickupCollectEvent;
    Event<const RaidBoss&> RaidBossAddedEvent, RaidBossRemovedEvent, RaidBossStateChangedEvent;
    Event<const LTEEvent&> LTEAddedEvent, LTEChangedEvent;
    Event<const std::vector<Wire::Value>&> RewardBracketUpdatedEvent;
    Event<> NPCIncentiveAdded, NPCIncentiveUsed;

    // Tells the world whose room was joined: "1" for a player whose level isn't right for the one that was asked for.
    void Join(const std::string& worldId, Callback<eJoinError, std::string> callback = {});
    // Leaves at once. The session ends if the server doesn't agree.
    void Leave(Callback<> callback = {});
    // For a battle: the room is empty and silent until Unpause.
    void Pause();
    void Unpause(Callback<eUnpauseRoomError> callback = {});
    void RequestPickupCollect(const Pickup& pickup);
    void RequestEventCheck();
    void RequestRewardBrackets();
    // Where they stand, or stood last.
    std::vector<Coord> CellsOfOthers() const;
    // The offer was taken or declined.
    void UseUpIncentive();
    // Tells of every raid boss once more.
    void RefreshRaidBosses();

    void Disconnected() override { Leave(); }
    void OnCreate() override;

private:
    void SetUpRoom(const RoomJoinedResponse& room);
    void FillRoom(const RoomDetailsResponse& room);
    void ClearRoom(bool fullClear);
    void OpenComs();
    void CloseComs();
    // Until the room's contents are known: what is pushed meanwhile changes them.
    void HoldPushedEvents();
    // What has changed is told as if it had just happened.
    void LookAgain();
    template <class Apply>
    void ForEachPushedEvent(Apply apply);

    void UserAddedHandler(const Json::Value& told);
    void UserRemovedHandler(const Json::Value& told);
    void UserStateChangedHandler(const Json::Value& told);
    void UserModifiedHandler(const Json::Value& told);
    void BotAddedHandler(const Json::Value& told);
    void BotRemovedHandler(const Json::Value& told);
    void BotStateChangedHandler(const Json::Value& told);
    void WildKibboAddedHandler(const Json::Value& told);
    void WildKibboRemovedHandler(const Json::Value& told);
    void WildKibboStateChangedHandler(const Json::Value& told);
    void PickupAddedHandler(const Json::Value& told);
    void PickupRemovedHandler(const Json::Value& told);
    void RaidBossAddedHandler(const Json::Value& told);
    void RaidBossRemovedHandler(const Json::Value& told);
    void RaidBossStateChangedHandler(const Json::Value& told);
    void IncentiveHandler(const IncentiveResponse& told);
    void TakeIncentive(const Json::Value& incentive);

    User UpdateUser(const Json::Value& told, bool replacesBelongings = false);
    Bot UpdateBot(const Json::Value& told);
    WildKibbo UpdateWildKibbo(const Json::Value& told);
    RaidBoss UpdateRaidBoss(const Json::Value& told);

    NetworkHTTP& _http;
    NetworkPlayerAPI* _player = nullptr;
    NetworkSessionAPI* _session = nullptr;
    UdpChannel* _udpChannel = nullptr;
    std::string _UDPHost;
    int _UDPPort = 0;
};
