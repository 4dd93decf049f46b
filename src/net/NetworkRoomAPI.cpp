/*
 * Keeps a live picture of the room the player is in: users, bots, wild Kibbos, pickups and raid
 * bosses. Join or Unpause asks for the whole room, holds pushed events meanwhile, fills the lists
 * and then connects the handlers; after that the pushes change the lists and raise events.
 * LookAgain compares the lists with a fresh answer and sends the differences through the same
 * handlers. Leave and Pause disconnect before they clear the lists. The lists hold shared
 * pointers, and the player's own entry is the very object that NetworkPlayerAPI holds.
 */
#include "net/NetworkRoomAPI.h"

#include "app/MPSharedStateInfo.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "engine/core/SceneObject.h"
#include "net/Known.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkSessionAPI.h"
#include "net/UdpChannel.h"
#include "profile/SaveDataController.h"

void NetworkRoomAPI::OnCreate() {
    _player = object().Get<NetworkPlayerAPI>();
    _session = object().Get<NetworkSessionAPI>();
    // The order matters: the sender needs the channel, and the receiver needs both.
    _udpChannel = &object().Add<UdpChannel>();
    nodeSender = &object().Add<UdpNodeSender>(*_udpChannel);
    nodeReceiver = &object().Add<UdpRoomReceiver>(*_udpChannel, *nodeSender);
}

// ---- Coming and going

void NetworkRoomAPI::Join(const std::string& worldId, Callback<eJoinError, std::string> callback) {
    isPaused = false;
    SaveDataController& saveData = SaveDataController::Get();
    saveData.multiplayer.lastWorldId = worldId;
    saveData.Save(eSaveDataType::MULTIPLAYER);
    // Held before the request goes out, because others may move or leave between the server's
    // answer and the moment the handlers are connected. Release lets the pushes go on.
    HoldPushedEvents();
    _http.Send<eJoinError>(JoinRoom{worldId}, [=, this](eJoinError error, const RoomJoinedResponse* room) {
        // A world above the player's level leads to a second try with the first world. The test
        // against kWorld1Id keeps a refusal there from going round for ever. The second Join also
        // saves the first world as the last one, and its callback reports that id. This try
        // returns without its own callback.
        if (error == eJoinError::ROOM_PLAYER_LEVEL && worldId != MPWorldDefs::kWorld1Id)
            return Join(MPWorldDefs::kWorld1Id, callback);
        if (room && _player->data) SetUpRoom(*room);
        // Comes after SetUpRoom, which connects the handlers, and also after a refusal, as the
        // events would otherwise stay held.
        _session->Release();
        callback(error, worldId);
    });
}

void NetworkRoomAPI::SetUpRoom(const RoomJoinedResponse& room) {
    // The old room's handlers go first, so that none of them works on lists that are being emptied
    // and filled anew.
    CloseComs();
    ClearRoom(true);
    currentWorldId = room.world_id;
    // Must come before the spawn cell is chosen, since CellsOfOthers reads the users that are
    // filled in here.
    FillRoom(room);
    // The server expects the player there, too.
    _player->data->placementData =
        MPNodePlacementData(MPWorldDefs::GetPlayerSpawnCoord(currentWorldId, false, false, CellsOfOthers()));
    videoRewardGlimmetsData.reset();  // a server that began anew knows no older offer
    if (room.incentive) TakeIncentive(*room.incentive);
    hasLostBattle = room.has_lost_battle;
    _UDPHost = room.room_udp_host;
    _UDPPort = room.room_udp_port;
    // If the room gives no id of its own for the channel, the session's id is used, or an empty
    // one without a session.
    nodeSender->senderId = room.room_udp_id.empty() ? _session->sessionID.value_or("") : room.room_udp_id;
    RequestEventCheck();
    // The lists and the player's place are complete by now, while the handlers are connected only
    // by OpenComs. So listeners learn of the room before they hear of changes in it.
    JoinedEvent();
    OpenComs();
}

std::vector<Coord> NetworkRoomAPI::CellsOfOthers() const {
    std::vector<Coord> cells;
    // Compares pointers, not ids. That works because FillRoom puts the player's own object into
    // the list.
    for (const User& user : users)
        if (user != _player->data) cells.push_back(user->placementData.coord);
    return cells;
}

void NetworkRoomAPI::Leave(Callback<> callback) {
    // The room is given up locally at once, whatever the server says later. The callback runs only
    // when the server confirms; a refusal ends the session instead.
    CloseComs();
    ClearRoom(true);
    currentWorldId.clear();
    _UDPHost.clear();
    _UDPPort = 0;
    isPaused = false;
    if (!_session->isConnected()) return;
    _http.Send<eLeaveError>(LeaveRoom{}, [this, callback](eLeaveError error, const Nothing*) {
        if (error != eLeaveError::NONE) _session->Disconnect(eNetSessionDisconnectType::FAILED_TO_LEAVE_ROOM);
        else callback();
    });
}

// World id, channel address and raid bosses are kept, because Unpause needs them to go on in the
// same room.
void NetworkRoomAPI::Pause() {
    isPaused = true;
    CloseComs();
    ClearRoom(false);
}

void NetworkRoomAPI::Unpause(Callback<eUnpauseRoomError> callback) {
    HoldPushedEvents();
    _http.Send<eUnpauseRoomError>(GetRoomDetails{}, [this, callback](auto error, const RoomDetailsResponse* room) {
        // Cleared on failure too, so a failed return doesn't leave the room marked as paused.
        isPaused = false;
        if (room && _player->data) {
            // FillRoom appends the player and the pickups without looking for earlier entries, so
            // the lists have to be empty first.
            ClearRoom(false);
            FillRoom(*room);
            OpenComs();
            // Whoever hears of them may change the lists.
            for (const User& user : std::vector(users)) UserAddedEvent(user);
            for (const Bot& bot : std::vector(bots)) BotAddedEvent(bot);
            for (const WildKibbo& kibbo : std::vector(wildKibboies)) WildKibboAddedEvent(kibbo);
            for (const Pickup& pickup : std::vector(pickups)) PickupAddedEvent(pickup);
            // The bosses outlived the pause in their list and aren't part of FillRoom, so they are
            // announced again from there.
            RefreshRaidBosses();
            RequestEventCheck();
        }
        _session->Release();
        callback(error);
    });
}

void NetworkRoomAPI::FillRoom(const RoomDetailsResponse& room) {
    // The player goes in first. If the server's list has the player too, UpdateUser finds this
    // object by its id and updates it, instead of adding a second one.
    users.push_back(_player->data);
    ForEachKnown(room.users, [this](const Json::Value& user) { UpdateUser(user); });
    ForEachKnown(room.bots, [this](const Json::Value& bot) { UpdateBot(bot); });
    ForEachKnown(room.wild_kibboies, [this](const Json::Value& kibbo) { UpdateWildKibbo(kibbo); });
    ForEachKnown(room.pickups, [this](const Json::Value& pickup) {
        pickups.push_back(std::make_shared<MPPickupData>(pickup));
    });
}

// Raid bosses go only with a full clear. FillRoom doesn't bring them back, so Pause and Unpause
// must leave them alone.
void NetworkRoomAPI::ClearRoom(bool fullClear) {
    users.clear();
    bots.clear();
    wildKibboies.clear();
    pickups.clear();
    if (fullClear) raidBosses.clear();
}

// ---- What others do

template <class Apply>
void NetworkRoomAPI::ForEachPushedEvent(Apply apply) {
    // The one table of pushes and their handlers. HoldPushedEvents takes the names from it and
    // OpenComs the handlers as well, so a push added here is both held and handled. The handlers
    // differ in what they take, which is why the visitor's second parameter has to be generic.
    apply(ES_ROOM_USER_ADDED, &NetworkRoomAPI::UserAddedHandler);
    apply(ES_ROOM_USER_REMOVED, &NetworkRoomAPI::UserRemovedHandler);
    apply(ES_ROOM_USER_STATE_CHANGED, &NetworkRoomAPI::UserStateChangedHandler);
    apply(ES_ROOM_USER_MODIFIED, &NetworkRoomAPI::UserModifiedHandler);
    apply(ES_ROOM_BOT_ADDED, &NetworkRoomAPI::BotAddedHandler);
    apply(ES_ROOM_BOT_REMOVED, &NetworkRoomAPI::BotRemovedHandler);
    apply(ES_ROOM_BOT_STATE_CHANGED, &NetworkRoomAPI::BotStateChangedHandler);
    apply(ES_ROOM_WILD_KIBBO_ADDED, &NetworkRoomAPI::WildKibboAddedHandler);
    apply(ES_ROOM_WILD_KIBBO_REMOVED, &NetworkRoomAPI::WildKibboRemovedHandler);
    apply(ES_ROOM_WILD_KIBBO_STATE_CHANGED, &NetworkRoomAPI::WildKibboStateChangedHandler);
    apply(ES_ROOM_PICKUP_ADDED, &NetworkRoomAPI::PickupAddedHandler);
    apply(ES_ROOM_PICKUP_REMOVED, &NetworkRoomAPI::PickupRemovedHandler);
    apply(ES_RAID_BOSS_ADDED, &NetworkRoomAPI::RaidBossAddedHandler);
    apply(ES_RAID_BOSS_REMOVED, &NetworkRoomAPI::RaidBossRemovedHandler);
    apply(ES_RAID_BOSS_STATE_CHANGED, &NetworkRoomAPI::RaidBossStateChangedHandler);
    apply(ES_INCENTIVE_NPC_CREATE, &NetworkRoomAPI::IncentiveHandler);
}

void NetworkRoomAPI::HoldPushedEvents() {
    std::vector<std::string_view> names;
    ForEachPushedEvent([&](std::string_view name, auto) { names.push_back(name); });
    _session->Hold(std::move(names));
}

void NetworkRoomAPI::OpenComs() {
    const Callback<> look{this, &NetworkRoomAPI::LookAgain};
    ForEachPushedEvent([&](std::string_view name, auto handler) {
        const bool isAnAnswer = name == ES_RAID_BOSS_ADDED;  // another one could be read no better
        _session->On(name, this, handler, isAnAnswer ? Callback<>() : look);
    });
    // The sequence numbers are forgotten before the channel opens, so that those from an earlier
    // connection aren't held against the first new messages.
    nodeReceiver->ClearLastSeqNumDict();
    _udpChannel->Open(_UDPHost, _UDPPort);
}

void NetworkRoomAPI::CloseComs() {
    // Takes off all handlers of this object in one go, so calling it again before OpenComs is
    // harmless to the lists.
    _session->Off(this);
    _udpChannel->Close();
}

// Throws when the id is missing or empty. Otherwise entries without an id would all be taken for
// the same one by Find.
static std::string IdIn(const Json::Value& told, const char* key) {
    std::string id;
    Json::Read(told, key, id);
    if (id.empty()) throw Wire::Mismatch(std::string("no ") + key);
    return id;
}

template <class T>
static std::shared_ptr<T> Find(const std::vector<std::shared_ptr<T>>& list, const std::string& id) {
    // Returns null for an unknown id, which the callers use to tell new entries from known ones.
    const auto found = std::ranges::find(list, id, [](const auto& one) { return one->netId; });
    return found == list.end() ? nullptr : *found;
}

// Takes what is told into the one with that id, or into a new one.
template <class T>
static std::shared_ptr<T> Update(std::vector<std::shared_ptr<T>>& list, const std::string& id, eMPOpponentType type,
                                 const Json::Value& told, bool replacesBelongings) {
    const auto known = Find(list, id);
    // A known entry is changed in place, so everyone who holds a pointer to it sees the change. A
    // new one joins the list only after it has been read, and if reading throws, the list is as
    // before.
    const auto one = known ? known : std::make_shared<T>();
    one->SetFromDict(told, replacesBelongings, replacesBelongings);
    if (known) return known;
    one->type = type;
    return list.emplace_back(one);
}

template <class T, class Removed>
static void Remove(std::vector<std::shared_ptr<T>>& list, const std::string& id, Removed& removedEvent) {
    const auto one = Find(list, id);
    // An id that isn't in the list raises no event, so a removal told twice is announced once.
    if (!one) return;
    // The entry leaves the list before listeners are told, and the local pointer keeps it alive
    // for them.
    std::erase(list, one);
    removedEvent(one);
}

NetworkRoomAPI::User NetworkRoomAPI::UpdateUser(const Json::Value& told, bool replacesBelongings) {
    const std::string id = IdIn(told, "player_id");
    // A copy, because the placement may have to be taken out and what was told is constant.
    Json::Value ofOthers = told;
    if (_player->data && id == _player->data->netId) ofOthers.erase("placement");  // the player's place is decided here
    return Update(users, id, eMPOpponentType::USER, ofOthers, replacesBelongings);
}

NetworkRoomAPI::Bot NetworkRoomAPI::UpdateBot(const Json::Value& told) {
    return Update(bots, IdIn(told, "bot_id"), eMPOpponentType::BOT, told, true);
}

NetworkRoomAPI::WildKibbo NetworkRoomAPI::UpdateWildKibbo(const Json::Value& told) {
    return Update(wildKibboies, IdIn(told, "wild_kibbo_id"), eMPOpponentType::WILD_KIBBO, told, false);
}

void NetworkRoomAPI::UserAddedHandler(const Json::Value& told) { UserAddedEvent(UpdateUser(told)); }
void NetworkRoomAPI::UserRemovedHandler(const Json::Value& told) {
    const std::string id = IdIn(told, "player_id");
    // This also keeps the player in the list when LookAgain gets an answer that doesn't mention
    // them.
    if (_player->data && id == _player->data->netId) return;  // who leaves hears nothing of the room
    nodeReceiver->Forget(id);
    Remove(users, id, UserRemovedEvent);
}
void NetworkRoomAPI::UserStateChangedHandler(const Json::Value& told) { UserStateChangedEvent(UpdateUser(told)); }
void NetworkRoomAPI::UserModifiedHandler(const Json::Value& told) {
    // The player's own entry is the shared player data, so a replacing update here would overwrite
    // what NetworkPlayerAPI keeps.
    if (_player->data && IdIn(told, "player_id") == _player->data->netId) return;
    UserModifiedEvent(UpdateUser(told, true));
}

void NetworkRoomAPI::BotAddedHandler(const Json::Value& told) { BotAddedEvent(UpdateBot(told)); }
void NetworkRoomAPI::BotRemovedHandler(const Json::Value& told) { Remove(bots, IdIn(told, "bot_id"), BotRemovedEvent); }
void NetworkRoomAPI::BotStateChangedHandler(const Json::Value& told) { BotStateChangedEvent(UpdateBot(told)); }

void NetworkRoomAPI::WildKibboAddedHandler(const Json::Value& told) { WildKibboAddedEvent(UpdateWildKibbo(told)); }
void NetworkRoomAPI::WildKibboRemovedHandler(const Json::Value& told) {
    Remove(wildKibboies, IdIn(told, "wild_kibbo_id"), WildKibboRemovedEvent);
}
void NetworkRoomAPI::WildKibboStateChangedHandler(const Json::Value& told) {
    WildKibboStateChangedEvent(UpdateWildKibbo(told));
}

void NetworkRoomAPI::PickupAddedHandler(const Json::Value& told) {
    if (Find(pickups, IdIn(told, "pickup_id"))) return;  // the room's details were quicker
    PickupAddedEvent(pickups.emplace_back(std::make_shared<MPPickupData>(told)));
}
void NetworkRoomAPI::PickupRemovedHandler(const Json::Value& told) {
    const auto removed = Wire::As<RoomPickupRemovedResponse>(told);
    const Pickup pickup = Find(pickups, removed.pickup_id);
    const User collector = Find(users, removed.player_id);
    // Set before the removal, so that listeners can say who took the pickup. RequestPickupCollect
    // reads the name from the same object. If the collector isn't among the users, the name stays
    // as it was.
    if (pickup && collector) pickup->collector = collector->username;
    Remove(pickups, removed.pickup_id, PickupRemovedEvent);
}

void NetworkRoomAPI::LookAgain() {
    // Without a room, or while paused, there are no lists to put right.
    if (currentWorldId.empty() || isPaused) return;
    RequestEventCheck();
    const GetRoomDetails question{.keeps_battle = true};
    // The world is noted with the question. If the player has gone from world A to world B before
    // the answer comes, A's inhabitants must not be mixed into B, so the answer is dropped. A
    // pause in between has the same effect.
    _http.Send<eUnpauseRoomError>(question, [this, world = currentWorldId](auto, const RoomDetailsResponse* room) {
        if (!room || !_player->data || isPaused || currentWorldId != world) return;
        // Brings one list in line with what was told. With a and b in the list and b and c told, a
        // is removed, b is changed and c is added. The pushes' own handlers do the work, so events
        // are raised as if the server had sent each change.
        const auto follow = [this](const auto& list, const auto& told, const char* key, auto removed, auto added,
                                   auto changed) {
            // Walks over a copy, since the removal handler erases from the list itself.
            for (const auto& one : std::vector(list)) {
                // Built in the form of a removal push, as that is what the handler reads its id
                // from.
                const Json::Value id{{key, one->netId}};
                const auto isIt = [&](const Json::Value& each) { return each.contains(key) && each[key] == id[key]; };
                if (std::ranges::none_of(told, isIt)) (this->*removed)(id);
            }
            ForEachKnown(told, [&](Json::Value one) {
                if (!Find(list, IdIn(one, key))) return (this->*added)(one);
                one.erase("placement");  // where they walk is told elsewhere
                (this->*changed)(one);
            });
        };
        using Room = NetworkRoomAPI;
        follow(users, room->users, "player_id", &Room::UserRemovedHandler, &Room::UserAddedHandler,
               &Room::UserModifiedHandler);
        // UserModifiedHandler raises only the event for modified users, so the state is announced
        // separately here. This goes to every user, the player included.
        for (const User& user : std::vector(users)) UserStateChangedEvent(user);
        follow(bots, room->bots, "bot_id", &Room::BotRemovedHandler, &Room::BotAddedHandler,
               &Room::BotStateChangedHandler);
        follow(wildKibboies, room->wild_kibboies, "wild_kibbo_id", &Room::WildKibboRemovedHandler,
               &Room::WildKibboAddedHandler, &Room::WildKibboStateChangedHandler);
        // The added handler also stands in for a change, because it ignores a pickup that is known
        // already.
        follow(pickups, room->pickups, "pickup_id", &Room::PickupRemovedHandler, &Room::PickupAddedHandler,
               &Room::PickupAddedHandler);
    });
}

NetworkRoomAPI::RaidBoss NetworkRoomAPI::UpdateRaidBoss(const Json::Value& told) {
    // A boss already in the list keeps its object, so later news of the same raid reaches whoever
    // holds it.
    const auto boss = Update(raidBosses, IdIn(told, "raid_event_id"), eMPOpponentType::RAID_BOSS, told, false);
    SaveDataController::Get().multiplayer.BeginRaid(boss->netId, boss->shard_id);  // written with the next save
    return boss;
}

void NetworkRoomAPI::RaidBossAddedHandler(const Json::Value& told) {
    RequestRewardBrackets();
    RaidBossAddedEvent(UpdateRaidBoss(told));
}
void NetworkRoomAPI::RaidBossRemovedHandler(const Json::Value& told) {
    Remove(raidBosses, IdIn(told, "raid_event_id"), RaidBossRemovedEvent);
}
void NetworkRoomAPI::RaidBossStateChangedHandler(const Json::Value& told) {
    RequestRewardBrackets();
    // Has to be asked before UpdateRaidBoss, which adds an unknown boss to the list. A change told
    // of a boss not yet known is thus announced as an arrival, and listeners never get a change
    // for something they haven't met.
    const bool isKnown = Find(raidBosses, IdIn(told, "raid_event_id")) != nullptr;
    (isKnown ? RaidBossStateChangedEvent : RaidBossAddedEvent)(UpdateRaidBoss(told));
    // The player's currency is fetched anew with each change of a boss.
    _player->GetDetails(ePlayerDataParams::CURRENCY);
}

void NetworkRoomAPI::RefreshRaidBosses() {
    // Repeats the arrival of each boss in the list, over a copy, as a listener may change the
    // list.
    for (const RaidBoss& boss : std::vector(raidBosses)) RaidBossAddedEvent(boss);
}

void NetworkRoomAPI::RequestRewardBrackets() {
    _http.Send<eRewardBracketError>(GetRewardBrackets{}, [this](auto, const RewardBracketResponse* brackets) {
        // Without an answer no event is raised, so listeners keep the brackets they have.
        if (brackets) RewardBracketUpdatedEvent(brackets->results);
    });
}

void NetworkRoomAPI::IncentiveHandler(const IncentiveResponse& told) {
    TakeIncentive(told.incentive);
    NPCIncentiveAdded();
}

void NetworkRoomAPI::TakeIncentive(const Json::Value& incentive) {
    // Anything but an object leaves the present offer and the count alone.
    if (!incentive.is_object()) return;
    videoRewardGlimmetsData = MPVideoRewardData(incentive);
    // Counts the offers taken, so two offers in a row have different numbers. Using one up doesn't
    // set it back.
    ++videoRewardNPCIndex;
}

void NetworkRoomAPI::UseUpIncentive() {
    // Emptied before the event, so that listeners no longer find the used offer.
    videoRewardGlimmetsData.reset();
    NPCIncentiveUsed();
}

// ---- What the player does

void NetworkRoomAPI::RequestPickupCollect(const Pickup& pickup) {
    _http.Send<eRequestPickupCollectError>(
        CollectPickup{pickup->netId}, [this, pickup](auto error, const RoomPickupCollectResponse* reply) {
            if (reply && _player->data) {
                // The contents come with the reply and must be set before the rewards are applied
                // and shown.
                pickup->SetContents(reply->contents);
                _player->data->ApplyRewardDatas(pickup->rewardDatas);
            }
            // The reward screen is open already and waits.
            if (auto& shown = MPSharedStateInfo::rewardInfo) {
                shown = std::make_shared<MPRewardInfo>(
                    shown->origin, pickup->rewardDatas, "",
                    reply ? eMPRewardConfirmation::SUCCESS : eMPRewardConfirmation::FAIL);
                // The id is invalid once the pickup is gone. If the removal push has come by then,
                // it has left the collector's name on this same object.
                if (error == eRequestPickupCollectError::PICKUP_ID_INVALID) shown->takenBy = pickup->collector;
            }
            // Raised for success and failure alike, after the data and the screen are up to date.
            PickupCollectEvent(pickup, error);
        });
}

// Nothing is done with an answer here.
void NetworkRoomAPI::RequestEventCheck() { _http.Send(CheckEvents{}); }
