#pragma once

#include "net/wire/Room.h"
#include "server/accounts/Deeds.h"
#include "server/accounts/Rewards.h"
#include "server/world/Room.h"

// Where the players are: the worlds with their rooms, and what players do in them.
class World {
public:
    explicit World(GameServer& server);

    // Null for a player who is in no room.
    Room* RoomOf(const std::string& playerId);
    Guest* Find(const std::string& playerId);
    // Whether the player's level is right for that world.
    bool IsOpenTo(const std::string& worldId, const std::string& playerId) const;
    // To be called as a battle begins and ends: the others see it.
    void SetFighting(const std::string& playerId, bool isFighting);
    // To be called for those who have lost one: they go on at the healer's, or at the arena.
    void SendToRecover(const std::string& playerId, bool isAtArena);
    // Players come into the room of somebody whom `companionsOf` names, while it has a place.
    void BringTogether(std::function<std::vector<std::string>(const std::string& playerId)> companionsOf) {
        _companionsOf = std::move(companionsOf);
    }
    // Hears of players who can't be in a battle: as they leave a room, and as they ask about it, which ends every battle.
    void OnNoBattle(std::function<void(const std::string& playerId)> listener) {
        _noBattleListeners.push_back(std::move(listener));
    }
    // Who has something for players as they arrive adds it to what they are told.
    void OnJoined(std::function<void(const std::string& playerId, JoinRoom::Written& told)> listener) {
        _joinListeners.push_back(std::move(listener));
    }

private:
    JoinRoom::Written OnJoinRoom(Session& session, const JoinRoom& request);
    Nothing OnLeaveRoom(Session& session, const LeaveRoom&);
    GetRoomDetails::Written OnGetRoomDetails(Session& session, const GetRoomDetails& request);
    Nothing OnSetPlayerState(Session& session, const SetPlayerState& request);
    RoomPickupCollectResponse OnCollectPickup(Session& session, const CollectPickup& request);
    Nothing OnEmoteToRoom(Session& session, const EmoteToRoom& request);
    Nothing OnEmoteToUser(Session& session, const EmoteToUser& request);

    Room& FindPlace(const WorldConfig& world, const Session& session);
    bool HasPlace(const Room& room, const Session& session);
    void SetPlace(Guest& guest, Coord cell, double since) const;
    void Arrive(Guest& guest, Coord cell) const;
    double LastStepOf(const Guest& guest) const;
    double ArrivalBeside(const Guest& guest, Coord cell) const;
    void Leave(const std::string& playerId);
    // What others see of a player, wherever that is.
    ToldWalker LooksOf(const std::string& playerId);
    Coord CellOf(const Guest& guest) const;
    Wire::Written Told(const Guest& guest);
    void TellOfNewLooks();
    GetRoomDetails::Written Told(const Session& session, const Room& room, const Guest& guest);
    void TellState(Room& room, const Guest& guest);

    GameServer& _server;
    Players& _players;
    Rewards& _rewards;
    Deeds& _deeds;
    std::map<std::string, WorldConfig> _worlds;
    std::vector<std::unique_ptr<Room>> _rooms;
    std::unordered_map<std::string, Room*> _whereabouts;  // by player
    std::set<std::string> _changed;                       // players who may look different since the running request
    std::function<std::vector<std::string>(const std::string&)> _companionsOf;
    std::vector<std::function<void(const std::string&, JoinRoom::Written&)>> _joinListeners;
    std::vector<std::function<void(const std::string&)>> _noBattleListeners;
};
