/*
 * Puts players into rooms, takes them out and answers what they ask while there. A player in a
 * room stands in three places, the room's guests, _whereabouts and the position relay; OnJoinRoom
 * fills all three and Leave clears them, and the lookups rely on their agreeing. Changes of
 * records and kibboies only mark the player in _changed, and TellOfNewLooks later tells the room
 * what really looks different. For pickups the guest's last certain place and the relay's last
 * sighting give the earliest time at which the player can have arrived.
 */
#include "server/world/World.h"

#include "content/WalkingPace.h"
#include "content/multiplayer/MPEmoteDefs.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "server/core/Secret.h"

static const Service<World> worldService;

static constexpr double kLate = 1;  // seconds by which one request may take longer than the next

World::World(GameServer& server)
    : _server(server), _players(server.Get<Players>()), _rewards(server.Get<Rewards>()), _deeds(server.Get<Deeds>()) {
    const SettingsFile& config = server.Config("worlds");
    for (const WorldConfig& world : config.As<std::vector<WorldConfig>>("/worlds")) {
        server.sessions.worlds.push_back(Wire::Write(world, {"world_id", "player_level"}));
        // Rooms keep references to these entries and FindPlace compares their addresses, so a
        // world must not be replaced or removed once rooms exist.
        if (!_worlds.emplace(world.world_id, world).second)
            config.Refuse("/worlds", "world " + world.world_id + " stands there twice");
    }
    const auto first = _worlds.find("1");
    if (first == _worlds.end() || !first->second.player_level.Has(1))
        config.Refuse("/worlds", "newcomers begin in world 1, so it must be there and open to level 1");
    server.sessions.OnEnd([this](Session& session) { Leave(session.playerId); });
    // The two lists name the player in different positions: records as the first argument,
    // kibboies as the second.
    _players.records.OnChange([this](const std::string& playerId, const std::string&) { _changed.insert(playerId); });
    _players.kibbos.OnChange([this](const std::string&, const std::string& playerId) { _changed.insert(playerId); });
    // Changes pile up until then, so several to one player make one message at most.
    server.OnDone([this] { TellOfNewLooks(); });
    server.Answer(this, &World::OnJoinRoom);
    server.Answer(this, &World::OnLeaveRoom);
    server.Answer(this, &World::OnGetRoomDetails);
    server.Answer(this, &World::OnSetPlayerState);
    server.Answer(this, &World::OnCollectPickup);
    server.Answer(this, &World::OnEmoteToRoom);
    server.Answer(this, &World::OnEmoteToUser);
}

Room* World::RoomOf(const std::string& playerId) {
    const auto found = _whereabouts.find(playerId);
    return found == _whereabouts.end() ? nullptr : found->second;
}

Guest* World::Find(const std::string& playerId) {
    Room* room = RoomOf(playerId);
    // Not checked against the end, because whoever is in _whereabouts is also among the guests of
    // that room. The pointer is good only until the guests change.
    return room ? &*std::ranges::find(room->guests, playerId, &Guest::playerId) : nullptr;
}

bool World::IsOpenTo(const std::string& worldId, const std::string& playerId) const {
    const auto world = _worlds.find(worldId);
    // The player must have a record; only the world may be unknown.
    return world != _worlds.end() && world->second.player_level.Has(_players.records.Find(playerId)->Level());
}

void World::SetFighting(const std::string& playerId, bool isFighting) {
    Guest* guest = Find(playerId);
    // A repeated call must stop here, or it would move the start of the fight or add its length
    // twice.
    if (!guest || guest->isFighting == isFighting) return;
    // The time of the fight is taken out of the walking time: placed at 100 and fighting from 130
    // to 190, the guest counts as placed at 160, so the 30 seconds walked before still count.
    if (isFighting) guest->halted = _server.schedule.Elapsed();
    else guest->placed += _server.schedule.Elapsed() - guest->halted;
    guest->isFighting = isFighting;
    _changed.insert(playerId);
    TellState(*RoomOf(playerId), *guest);
}

void World::SendToRecover(const std::string& playerId, bool isAtArena) {
    if (Guest* guest = Find(playerId))
        Arrive(*guest, MPWorldDefs::GetPlayerSpawnCoord(RoomOf(playerId)->world.world_id, !isAtArena, isAtArena, {}));
}

// How a battle goes is seen once it has ended.
void World::TellOfNewLooks() {
    // The set is emptied first, so what is marked during the loop waits for the next time.
    for (const std::string& playerId : std::exchange(_changed, {})) {
        Guest* guest = Find(playerId);
        // Dropping a fighting player loses nothing: SetFighting marks them again when the fight
        // ends.
        if (!guest || guest->isFighting) continue;
        ToldWalker looks = LooksOf(playerId);
        // Many changes to a record don't show to others, and then nothing is sent.
        if (looks == guest->looks) continue;
        guest->looks = std::move(looks);
        RoomOf(playerId)->Tell({ES_ROOM_USER_MODIFIED, Told(*guest)}, playerId);
    }
}

void World::TellState(Room& room, const Guest& guest) {
    room.Tell({ES_ROOM_USER_STATE_CHANGED, Json::Object{{"player_id", guest.playerId}, {"state", NameOf(guest.state())}}},
              guest.playerId);
}

// ---- Coming and going

bool World::HasPlace(const Room& room, const Session& session) {
    // Only players take up places; bots don't count.
    if (std::ssize(room.guests) >= room.world.room_size) return false;
    const int most = _server.settings.perAddress.places_in_room;
    // A limit below 1 means none, and an unknown address isn't limited either. The player must
    // have left their old room before, or they would count against themselves.
    return most < 1 || session.address.empty() || std::ranges::count_if(room.guests, [&](const Guest& guest) {
               return _server.sessions.Of(guest.playerId)->address == session.address;
           }) < most;
}

// Else the fullest room that has a place left, so that people meet.
Room& World::FindPlace(const WorldConfig& world, const Session& session) {
    const auto hasPlace = [&](const Room& room) { return &room.world == &world && HasPlace(room, session); };
    // A companion's room wins even when a fuller one has a place, but only if it belongs to the
    // world asked for.
    for (const std::string& companion : _companionsOf(session.playerId))
        if (Room* room = RoomOf(companion); room && hasPlace(*room)) return *room;
    Room* best = nullptr;
    for (const auto& room : _rooms) {
        if (!hasPlace(*room)) continue;
        // Of equally full rooms the earlier one wins: with 2, 5 and 5 guests it is the second.
        // Empty rooms are used again before a new one is made.
        if (!best || room->guests.size() > best->guests.size()) best = room.get();
    }
    if (best) return *best;
    // The number is the count of rooms before this one, over all worlds. The relay tells rooms
    // apart by it, so a room taken out of the list would lead to the same number twice.
    return *_rooms.emplace_back(std::make_unique<Room>(_server, world, static_cast<int>(_rooms.size())));
}

JoinRoom::Written World::OnJoinRoom(Session& session, const JoinRoom& request) {
    const auto world = _worlds.find(request.world_id);
    if (world == _worlds.end()) throw Refusal{"FAILED"};
    if (!IsOpenTo(request.world_id, session.playerId)) throw Refusal{"ROOM_PLAYER_LEVEL"};
    // After the checks, so that a refused player stays where they are, and before the search, so
    // that the place they give up counts as free.
    Leave(session.playerId);

    Room& room = FindPlace(world->second, session);
    std::vector<Coord> others;
    for (const Guest& other : room.guests) others.push_back(CellOf(other));
    const Coord start = MPWorldDefs::GetPlayerSpawnCoord(request.world_id, false, false, others);
    // The id for datagrams is new for each stay, so late ones from a former stay find no walker.
    Guest guest{.playerId = session.playerId,
                .udpId = *ReadGuid(Secret::NewId()),
                .start = start,
                .looks = LooksOf(session.playerId)};
    Arrive(guest, start);
    JoinRoom::Written joined{Told(session, room, guest)};
    // Told before the guest is added, so the newcomer gets no message about themselves.
    room.Tell({ES_ROOM_USER_ADDED, Told(guest)});
    room.guests.push_back(guest);
    _whereabouts[session.playerId] = &room;
    _server.positions.Enter(guest.udpId, *ReadGuid(session.playerId), room.number,
                            MPWorldDefs::GetSize(request.world_id));
    // Comes last, when the player can already be found in the room.
    for (const auto& listener : _joinListeners) listener(session.playerId, joined);
    return joined;
}

void World::Leave(const std::string& playerId) {
    Room* room = RoomOf(playerId);
    if (!room) return;
    // Called while the player is still a guest, so that listeners can find them and their room.
    for (const auto& listener : _noBattleListeners) listener(playerId);
    // Needs the guest's udpId, so it must come before the erase. The id given to Leave must not be
    // the guest's own string, which is gone after it.
    _server.positions.Leave(Find(playerId)->udpId);
    std::erase_if(room->guests, [&](const Guest& guest) { return guest.playerId == playerId; });
    _whereabouts.erase(playerId);
    room->Tell({ES_ROOM_USER_REMOVED, Json::Object{{"player_id", playerId}}});
}

Nothing World::OnLeaveRoom(Session& session, const LeaveRoom&) {
    Leave(session.playerId);
    return {};
}

GetRoomDetails::Written World::OnGetRoomDetails(Session& session, const GetRoomDetails& request) {
    const Guest* guest = Find(session.playerId);
    if (!guest) throw Refusal{"NOT_IN_ROOM"};
    // Asking anew without keeping the battle calls the same listeners as leaving does. They must
    // not change the guests of the room, since the pointer is used again below.
    if (!request.keeps_battle)
        for (const auto& listener : _noBattleListeners) listener(session.playerId);
    return Told(session, *RoomOf(session.playerId), *guest);
}

ToldWalker World::LooksOf(const std::string& playerId) {
    const PlayerRecord& record = *_players.records.Find(playerId);
    // State and placement keep their defaults here and are filled in by Told. So walking about
    // never makes the looks differ in TellOfNewLooks.
    ToldWalker told;
    static_cast<MPPersonData&>(told) = record.Person();
    told.player_id = playerId;
    // Ids in the deck that belong to no kibbo are left out.
    for (const std::string& id : record.ActiveDeck())
        if (const OwnedKibbo* kibbo = _players.kibbos.Find(id))
            told.owned_kibboies.push_back({id, kibbo->data.id, kibbo->variant, kibbo->data.level, kibbo->data.hp});
    return told;
}

Coord World::CellOf(const Guest& guest) const {
    const auto seen = _server.positions.LastOf(guest.udpId);
    // Until the first place has come by datagram, the player is shown where they began.
    return seen ? seen->cell : guest.start;
}

Wire::Written World::Told(const Guest& guest) {
    ToldWalker told = guest.looks;
    told.state = guest.state();
    told.placement = CellOf(guest);
    return Wire::Written(Wire::Text(told));
}

GetRoomDetails::Written World::Told(const Session& session, const Room& room, const Guest& guest) {
    GetRoomDetails::Written told{.room_id = room.id,
                                 .world_id = room.world.world_id,
                                 .room_udp_host = session.host,
                                 .room_udp_port = _server.positions.port(),
                                 .room_udp_id = GuidText(guest.udpId)};
    // Players are written anew for each request because they move; bots, wild kibboies and pickups
    // use the text they already have.
    for (const Guest& other : room.guests)
        if (other.playerId != guest.playerId) told.users.push_back(Told(other));
    for (const Bot& bot : room.bots) told.bots.push_back(bot.written);
    for (const WildKibbo& wild : room.wildKibboies) told.wild_kibboies.push_back(wild.written);
    for (const Pickup& pickup : room.pickups) told.pickups.push_back(pickup.written);
    return told;
}

// ---- What players do there

Nothing World::OnSetPlayerState(Session& session, const SetPlayerState& request) {
    const auto state = FromName<eMPOpponentState>(request.state);
    Guest* guest = Find(session.playerId);
    // Battles begin and end here, not there.
    if (!guest || (state != eMPOpponentState::WORLD && state != eMPOpponentState::OCCUPIED)) return {};
    const eMPOpponentState before = guest->state();
    guest->reported = *state;
    // During a fight the state stays BATTLE, so the report is kept but not told; SetFighting tells
    // it when the fight ends.
    if (guest->state() != before) TellState(*RoomOf(session.playerId), *guest);
    return {};
}

void World::SetPlace(Guest& guest, Coord cell, double since) const {
    guest.place = cell;
    // An arrival in the past becomes now, so waiting beside a place saves up no walking time for
    // the next one.
    guest.placed = std::max(since, LastStepOf(guest));
}

// Nobody sets out before their game has heard of it: what follows can't be early.
void World::Arrive(Guest& guest, Coord cell) const { SetPlace(guest, cell, _server.schedule.Elapsed() + kLate); }

// Nobody walks while they fight.
double World::LastStepOf(const Guest& guest) const {
    return guest.isFighting ? guest.halted : _server.schedule.Elapsed();
}

// When the player can have come there, at the earliest. What tells where players walk may come late or be lost, and on some
// lines nothing of it comes at all: so they may be wherever they can have run.
double World::ArrivalBeside(const Guest& guest, Coord cell) const {
    static constexpr double kFastest = 1.05 * WalkingPace::kWalking * WalkingPace::kRunning;  // clocks differ a little
    const auto timeFrom = [cell](Coord from) {
        // Steps go along x and z, and the last one isn't needed to stand beside: from 2, 3 to 5, 7
        // it is 3 + 4 - 1 = 6. On the cell itself it would be -1, hence the 0.
        return std::max(0, std::abs(from.x - cell.x) + std::abs(from.z - cell.z) - 1) / kFastest;
    };
    double arrival = guest.placed + timeFrom(guest.place);
    // The sighting has its time by another clock, so its age is taken off this one: at 100, seen 2
    // seconds ago, it counts from 98. The later of the two arrivals holds, so a reported place can
    // delay the arrival but never bring it forward.
    if (const auto seen = _server.positions.LastOf(guest.udpId))
        arrival = std::max(arrival, _server.schedule.Elapsed() - (PlayTime::Now() - seen->time) + timeFrom(seen->cell));
    return arrival;
}

RoomPickupCollectResponse World::OnCollectPickup(Session& session, const CollectPickup& request) {
    Room* room = RoomOf(session.playerId);
    const Pickup* pickup = room ? room->FindPickup(request.pickup_id) : nullptr;
    if (!pickup) throw Refusal{"PICKUP_ID_INVALID"};  // somebody else was quicker
    Guest& guest = *Find(session.playerId);
    const Coord cell = pickup->told.placementData.coord;
    const double arrival = ArrivalBeside(guest, cell);
    // At 100, an arrival at 100.8 is let through and one at 101.2 is refused. For a fighting guest
    // the time stands still at the start of the fight.
    if (arrival > LastStepOf(guest) + kLate) throw Refusal{"FAILED"};
    // With an arrival at 100.8 the next walk counts from 100.8, not from 100, so the 0.8 seconds
    // are paid back there.
    SetPlace(guest, cell, arrival);  // so that nobody gains that second again and again
    // The pickup is read here and in the next call, so RemovePickup must come after both.
    const auto given = _rewards.Give(session.playerId, pickup->told.rewardDatas);
    _deeds.Collected(session.playerId, pickup->told.rewardDatas);
    room->RemovePickup(request.pickup_id, session.playerId);
    return {request.pickup_id, given};
}

Nothing World::OnEmoteToRoom(Session& session, const EmoteToRoom& request) {
    Room* room = RoomOf(session.playerId);
    // An unknown emote, or one from a player in no room, is dropped, and the sender gets the same
    // answer as otherwise.
    if (room && MPEmoteDefs::IsKnown(request.emote))
        room->Tell({ES_EMOTE_ROOM, Wire::Write(EmoteResponse{session.playerId, request.emote})}, session.playerId);
    return {};
}

Nothing World::OnEmoteToUser(Session& session, const EmoteToUser& request) {
    // Goes to the player by id, without looking at which room either of them is in.
    if (MPEmoteDefs::IsKnown(request.emote))
        _server.Push(request.player_id, {ES_EMOTE_P2P, Wire::Write(EmoteResponse{session.playerId, request.emote})});
    return {};
}
