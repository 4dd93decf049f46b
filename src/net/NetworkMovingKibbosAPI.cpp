/*
 * Follows the event of the roaming Kibbo through the list asked for on joining a room and the
 * messages that the session pushes. Event records go through Register into the room's store. Where
 * the Kibbo is and which pass the player holds go through UpdateTeleportData and
 * UpdateCurrentEventData into the members here and the multiplayer save. Listeners are told after
 * that, so they find the new state when they look. Handlers for pushed messages are attached in
 * Connected and taken off in Disconnected.
 */
#include "net/NetworkMovingKibbosAPI.h"

#include "app/App.h"
#include "app/ServerTimeController.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/NetworkSessionAPI.h"
#include "profile/SaveDataController.h"

static void Save() { SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER); }
// A missing moment becomes 0, which NextEventActive takes for "not known": a message without the
// next beginning makes HasEnded answer false again.
static double SecondsOf(const std::optional<Wire::Moment>& moment) { return moment ? moment->seconds : 0; }

void NetworkMovingKibbosAPI::OnCreate() {
    _player = object().Get<NetworkPlayerAPI>();
    _room = object().Get<NetworkRoomAPI>();
    _session = object().Get<NetworkSessionAPI>();
    _room->JoinedEvent.Add(this, &NetworkMovingKibbosAPI::RequestListOfEvents);
}

void NetworkMovingKibbosAPI::Connected() {
    // Goes with the handlers that read their message. ClaimedRewardHandler reads nothing of it,
    // and gets none.
    const Callback<> ask{this, &NetworkMovingKibbosAPI::RequestListOfEvents};
    _session->On(ES_MOVING_KIBBOS_ACTIVE, this, &NetworkMovingKibbosAPI::ActiveHandler, ask);
    _session->On(ES_MOVING_KIBBOS_GRACE, this, &NetworkMovingKibbosAPI::GraceHandler, ask);
    _session->On(ES_MOVING_KIBBOS_END, this, &NetworkMovingKibbosAPI::EndHandler, ask);
    _session->On(ES_MOVING_KIBBOS_MAINTENANCE, this, &NetworkMovingKibbosAPI::MaintenanceHandler, ask);
    _session->On(ES_MOVING_KIBBOS_CLAIMED_REWARD, this, &NetworkMovingKibbosAPI::ClaimedRewardHandler);
    _session->On(ES_MOVING_KIBBOS_PRE_TELEPORT, this, &NetworkMovingKibbosAPI::PreTeleportHandler, ask);
    _session->On(ES_MOVING_KIBBOS_TELEPORT, this, &NetworkMovingKibbosAPI::TeleportHandler, ask);
    _session->On(ES_MOVING_KIBBOS_POST_TELEPORT, this, &NetworkMovingKibbosAPI::PostTeleportHandler, ask);
}

void NetworkMovingKibbosAPI::Disconnected() { _session->Off(this); }

// ---- The event and its phases

MPMovingKibbosData NetworkMovingKibbosAPI::Register(const Json::Value& told) {
    // Stored before it is returned, so the handlers below raise their events when the room's store
    // already has the new phase.
    const auto event = Wire::As<MPMovingKibbosData>(told);
    _room->movingKibbos.RegisterEventData(event);
    return event;
}

const MPMovingKibbosData* NetworkMovingKibbosAPI::activeEvent() const {
    // The message of an event's beginning may come a moment before it, by the clock here.
    const MPMovingKibbosData* event = _room->movingKibbos.GetActiveEventForTime(App::serverTime->now() + kClockTolerance);
    // An event in its END phase counts as none, even if the store still finds it for that time.
    // With the clock at 1000 the store is asked for 1005, so one that begins at 1003 is found
    // already.
    return event && event->phase != eMovingKibbosPhase::END ? event : nullptr;
}

// Nobody knows before the server has told what goes on.
bool NetworkMovingKibbosAPI::HasEnded(const std::string& eventId) const {
    const MPMovingKibbosData* event = activeEvent();
    // While "a" runs or is in its grace phase, a pass for "a" hasn't ended; once "b" runs, or
    // nothing does, it has. With NextEventActive at 0 the answer is false in either case.
    return NextEventActive > 0 && (!event || event->eventID != eventId);
}

bool NetworkMovingKibbosAPI::IsHunting() const {
    const MPMovingKibbosData* event = activeEvent();
    return event && !HasClaimedReward && SaveDataController::Get().multiplayer.PlayerInMovingKibbosEvent(event->eventID);
}

void NetworkMovingKibbosAPI::RequestListOfEvents() {
    if (!_player->data) return;
    _http.Send<eMovingKibbosError>(GetMovingKibbos{_player->data->netId}, [this](auto, const EventListResponse* list) {
        // After a failure all that was known stays as it is.
        if (!list) return;
        for (const Json::Value& told : list->event_data) Register(told);
        NextEventActive = SecondsOf(list->next_event_active);
        if (const auto& pass = list->update_data) {
            UpdateTeleportData(*pass);
            UpdateCurrentEventData(pass->mode_id, pass->shard_id, pass->event_id);
        }
        // Comes last, when the pass and the Kibbo's place are taken over, because listeners may
        // ask IsHunting at once.
        if (const auto* active = _room->movingKibbos.GetActiveForCurrentServerTime()) OnEventActive(*active);
    });
}

void NetworkMovingKibbosAPI::ActiveHandler(const Json::Value& told) { OnEventActive(Register(told)); }
void NetworkMovingKibbosAPI::GraceHandler(const Json::Value& told) { OnEventGrace(Register(told)); }
void NetworkMovingKibbosAPI::EndHandler(const Json::Value& told) { OnEventEnd(Register(told)); }
void NetworkMovingKibbosAPI::MaintenanceHandler(const Json::Value& told) { OnEventMaintenance(Register(told)); }

// ---- Where the Kibbo is

void NetworkMovingKibbosAPI::PreTeleportHandler(const TeleportMessage& message) {
    // Here and in TeleportHandler the held place, dimension and times stay the old ones;
    // PostTeleportHandler takes the new. Until then listeners find them only in the message.
    NextEventActive = SecondsOf(message.next_event_active);
    OnPreTeleport(message);
}

void NetworkMovingKibbosAPI::TeleportHandler(const TeleportMessage& message) {
    NextEventActive = SecondsOf(message.next_event_active);
    OnTeleport(message);
}

void NetworkMovingKibbosAPI::PostTeleportHandler(const TeleportMessage& message) {
    NextEventActive = SecondsOf(message.next_event_active);
    UpdateTeleportData(message);
    OnPostTeleport(message);
}

void NetworkMovingKibbosAPI::UpdateTeleportData(const TeleportMessage& message) {
    if (message.location) CurrentEventKibboCoord = {message.location->x, message.location->z};
    const auto take = [](auto& held, const auto& told) {
        // Both a missing value and -1 leave what is held: with dimension 2 held, -1 keeps 2 and 3
        // makes it 3.
        if (told && *told != -1) held = *told;
    };
    take(CurrentEventKibboDimension, message.dimension);
    // Taken from each message without a test, so it also replaces what ClaimedRewardHandler has
    // set.
    HasClaimedReward = message.has_claimed_reward;
    take(NextTeleportTimestamp, message.timestamp);
    take(PreviousTeleportTimestamp, message.previous_timestamp);
    auto& saved = SaveDataController::Get().multiplayer;
    if (!message.event_id.empty()) saved.MovingKibbosEventId = message.event_id;
    if (!message.shard_id.empty()) saved.MovingKibbosShardId = message.shard_id;
    Save();
}

// ---- What the player does

void NetworkMovingKibbosAPI::UpdateCurrentEventData(const std::string& modeId, const std::string& shardId,
                                                    const std::string& eventId) {
    // All three ids or none: otherwise the save could join the mode of one pass with the shard of
    // another.
    if (modeId.empty() || shardId.empty() || eventId.empty()) return;
    auto& saved = SaveDataController::Get().multiplayer;
    saved.MovingKibbosModeId = modeId;
    saved.MovingKibbosShardId = shardId;
    saved.MovingKibbosEventId = eventId;
    Save();
    OnEventDataUpdate();
}

void NetworkMovingKibbosAPI::RequestPurchasePass(const std::string& eventId, const MPMovingKibbosModeData& mode,
                                                 Callback<eMovingKibbosError, MPMovingKibbosModeData> callback) {
    // Before the server has told of the player there is no id to send. Nothing is asked then, and
    // the callback isn't called.
    if (!_player->data) return;
    const BuyMovingKibbosPass request{_player->data->netId, eventId, mode.ModeID};
    _http.Send<eMovingKibbosError>(request, [=, this](auto error, const PurchasePassResponse* bought) {
        // Tested again, because the session may have ended while the answer was on its way, and
        // that clears the player's data.
        if (bought && _player->data) {
            if (bought->update_data) UpdateTeleportData(*bought->update_data);
            // Only the balance that the pass was paid from is taken from the reply.
            if (mode.Currency.currency == eCurrencyType::COUPON) _player->data->SetCoupons(bought->coupons);
            if (mode.Currency.currency == eCurrencyType::COIN) _player->data->SetCoins(bought->coins);
            HasSeenPembySpeech = false;
            UpdateCurrentEventData(mode.ModeID, bought->shard_id, eventId);
        }
        callback(error, mode);
    });
}

void NetworkMovingKibbosAPI::RequestBattle(const std::string& eventId, Callback<eMovingKibbosError> callback) {
    if (!_player->data) return;
    _http.Send<eMovingKibbosError>(FightMovingKibbo{_player->data->netId, eventId},
                                   [callback](auto error, const Nothing*) { callback(error); });
}

void NetworkMovingKibbosAPI::ClaimedRewardHandler(const Json::Value&) {
    // Set before the event is raised, so that IsHunting is already false for whoever listens.
    HasClaimedReward = true;
    OnRewardClaimed();
    Save();
}
