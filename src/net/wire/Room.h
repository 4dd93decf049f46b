#pragma once

#include "net/wire/Request.h"

// The rooms in which players, bots, wild Kibbos and pickups meet.

struct RoomDetailsResponse {
    std::string room_id, room_udp_host;
    int room_udp_port = 0;
    std::string room_udp_id;  // stands for the player in position records
    std::string world_id = "1";
    std::vector<Wire::Value> users, bots, wild_kibboies, pickups;
    WIRE_FIELDS(room_id, room_udp_host, room_udp_port, room_udp_id, world_id, users, bots, wild_kibboies, pickups)
};
struct RoomJoinedResponse : RoomDetailsResponse {
    std::optional<Wire::Value> incentive;  // an advert that can be watched here

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        RoomDetailsResponse::Fields(self, visit);
        visit("incentive", self.incentive);
    }
};
struct JoinRoom {
    static constexpr Request kRequest{.path = "/session/join-room", .timeout = 10};
    using Reply = RoomJoinedResponse;
    std::string world_id;
    WIRE_FIELDS(world_id)
};
struct LeaveRoom {
    static constexpr Request kRequest{"/session/leave-room"};
    using Reply = Nothing;
    WIRE_FIELDS()
};
struct RoomDetails {
    static constexpr Request kRequest{"/session/room-details"};
    using Reply = RoomDetailsResponse;
    WIRE_FIELDS()
};

struct RoomPickupCollectResponse {
    std::string pickup_id;
    std::vector<Wire::Value> contents;  // rewards
    WIRE_FIELDS(pickup_id, contents)
};
struct CollectPickup {
    static constexpr Request kRequest{.path = "/session/collect-pickup", .spends = true};
    using Reply = RoomPickupCollectResponse;
    std::string pickup_id;
    WIRE_FIELDS(pickup_id)
};

// Makes the server push what goes on in the player's world: no reply carries the raid bosses.
struct CheckEvents {
    static constexpr Request kRequest{"/event/check"};
    using Reply = Nothing;
    WIRE_FIELDS()
};

struct EmoteToRoom {
    static constexpr Request kRequest{"/session/emote/room"};
    using Reply = Nothing;
    std::string emote;
    WIRE_FIELDS(emote)
};
struct EmoteToUser {
    static constexpr Request kRequest{"/session/emote/p2p"};
    using Reply = Nothing;
    std::string player_id, emote;
    WIRE_FIELDS(player_id, emote)
};

// Pushed to whom an emote is for, under one of these names.
struct EmoteResponse {
    static constexpr std::string_view kToUser = "emote:p2p", kToRoom = "emote:room";
    std::string player_id, emote;
    WIRE_FIELDS(player_id, emote)
};

// What is pushed to the others in a room. With "added" and "modified" comes the whole participant or pickup, with the rest
// its id and what has changed.
namespace RoomEvent {
inline constexpr std::string_view kUserAdded = "room:user-added";
inline constexpr std::string_view kUserRemoved = "room:user-removed";
inline constexpr std::string_view kUserStateChanged = "room:user-state-changed";
inline constexpr std::string_view kUserModified = "room:user-modified";
inline constexpr std::string_view kBotAdded = "room:bot-added";
inline constexpr std::string_view kBotRemoved = "room:bot-removed";
inline constexpr std::string_view kBotStateChanged = "room:bot-state-changed";
inline constexpr std::string_view kWildKibboAdded = "room:wild-kibbo-added";
inline constexpr std::string_view kWildKibboRemoved = "room:wild-kibbo-removed";
inline constexpr std::string_view kWildKibboStateChanged = "room:wild-kibbo-state-changed";
inline constexpr std::string_view kPickupAdded = "room:pickup-added";
inline constexpr std::string_view kPickupRemoved = "room:pickup-removed";
}  // namespace RoomEvent
