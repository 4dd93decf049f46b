#pragma once

#include "content/WireText.h"
#include "net/wire/Events.h"
#include "net/wire/Request.h"

// A world's room: entering and leaving it, and what lies about in it.

// Whoever is there is a value where it is read. The server has written it already, as it tells many.
template <class Somebody>
struct RoomDetails {
    std::string room_id, world_id = "1";
    std::string room_udp_host;
    int room_udp_port = 0;
    std::string room_udp_id;  // stands for the player in the datagrams of this stay
    std::vector<Somebody> users, bots, wild_kibboies, pickups;
    WIRE_FIELDS(room_id, room_udp_host, room_udp_port, room_udp_id, world_id, users, bots, wild_kibboies, pickups)
};
template <class Somebody>
struct RoomJoined : RoomDetails<Somebody> {
    std::optional<Wire::Value> incentive;
    bool has_lost_battle = false;  // as the player's connection closed in the middle of it

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        RoomDetails<Somebody>::Fields(self, visit);
        visit("incentive", self.incentive);
        visit("has_lost_battle", self.has_lost_battle);
    }
};
using RoomDetailsResponse = RoomDetails<Wire::Value>;
using RoomJoinedResponse = RoomJoined<Wire::Value>;

struct JoinRoom {
    static constexpr Request kRequest{.path = "/session/join-room", .timeout = 10};
    using Reply = RoomJoinedResponse;
    using Written = RoomJoined<Wire::Written>;
    std::string world_id;
    WIRE_FIELDS(world_id)
};
struct LeaveRoom {
    static constexpr Request kRequest{"/session/leave-room"};
    using Reply = Nothing;
    WIRE_FIELDS()
};
struct GetRoomDetails {
    static constexpr Request kRequest{"/session/room-details"};
    using Reply = RoomDetailsResponse;
    using Written = RoomDetails<Wire::Written>;
    bool keeps_battle = false;  // else the player leaves one that has begun
    WIRE_FIELDS(keeps_battle)
};

struct RoomPickupCollectResponse {
    std::string pickup_id;
    Wire::Value contents;  // rewards
    WIRE_FIELDS(pickup_id, contents)
};
struct CollectPickup {
    static constexpr Request kRequest{"/session/collect-pickup", eSessionKey::FIRST, true};
    using Reply = RoomPickupCollectResponse;
    std::string pickup_id;
    WIRE_FIELDS(pickup_id)
};
struct RoomPickupRemovedResponse {
    static constexpr std::string_view kEvent = ES_ROOM_PICKUP_REMOVED;
    std::string pickup_id;
    std::string player_id;  // who has it now
    WIRE_FIELDS(pickup_id, player_id)
};

struct IncentiveResponse {
    static constexpr std::string_view kEvent = ES_INCENTIVE_NPC_CREATE;
    Wire::Value incentive;  // MPVideoRewardData
    WIRE_FIELDS(incentive)
};

// Lets the server push the raid boss of the player's shard.
struct CheckEvents {
    static constexpr Request kRequest{.path = "/event/check", .asks = true};
    using Reply = Nothing;
    WIRE_FIELDS()
};
struct RewardBracketResponse {
    std::vector<Wire::Value> results;
    WIRE_FIELDS(results)
};
struct GetRewardBrackets {
    static constexpr Request kRequest{.path = "/event/brackets", .asks = true};
    using Reply = RewardBracketResponse;
    WIRE_FIELDS()
};
