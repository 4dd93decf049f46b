/*
 * Keeps two sides of battle invitations in step with the server: the one battle the player has
 * asked for, and the list of invitations received. Session events, replies to HTTP requests and
 * the countdown in OnUpdate all change this same state. sentInvitePending is set as soon as the
 * player asks, while sentInvite exists once the server has answered with an id and a token.
 * Replies and events can come in either order, so the handlers check what is still pending before
 * they act. Connected must run first, since it clears the state and registers the session
 * handlers.
 */
#include "net/NetworkBattleInviteAPI.h"

#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/NetworkSessionAPI.h"
#include "profile/SaveDataController.h"

void NetworkBattleInviteAPI::OnCreate() {
    // The room is used right here, so NetworkRoomAPI must be on the object before this component
    // is created; NetworkController adds it earlier.
    _session = object().Get<NetworkSessionAPI>();
    _player = object().Get<NetworkPlayerAPI>();
    _room = object().Get<NetworkRoomAPI>();
    _room->UserRemovedEvent.Add(this, &NetworkBattleInviteAPI::RoomUserRemovedHandler);
}

void NetworkBattleInviteAPI::Connected() {
    // Disconnected empties just the received list, so whatever was sent in the last session is
    // forgotten here, before new events can refer to it.
    _receivedInvites.clear();
    friendInvitePending = _isInviteUnanswered = _isTakenBack = false;
    _next = {};
    ForgetSent();
    _session->On(ES_BATTLE_INVITE_RECEIVED, this, &NetworkBattleInviteAPI::InviteReceivedHandler);
    _session->On(ES_BATTLE_INVITE_DECLINED, this, &NetworkBattleInviteAPI::InviteDeclinedHandler);
    _session->On(ES_BATTLE_INVITE_REVOKED, this, &NetworkBattleInviteAPI::InviteRevokedHandler);
    _session->On(ES_BATTLE_START, this, &NetworkBattleInviteAPI::BattleStartHandler);
}

void NetworkBattleInviteAPI::Disconnected() {
    _session->Off(this);
    _receivedInvites.clear();
    InviteQueueChanged();
}

void NetworkBattleInviteAPI::OnUpdate() {
    const float seconds = Engine::Get().clock.realDelta;
    // Tells whether this frame's step brings the countdown to 0. An invitation that arrives with a
    // lifetime of 0 or less is skipped, so it stays until somebody answers or revokes it.
    const auto runsOut = [seconds](MPBattleInviteData& invite) {
        if (invite.expirationCountdown <= 0) return false;  // it never does
        invite.ManualUpdateExpiration(seconds);
        return invite.expirationCountdown == 0;
    };
    // Runs backwards because answering erases the entry: if number 1 of 0 to 2 runs out, number 2
    // moves into its place and has been counted already.
    for (std::size_t i = _receivedInvites.size(); i-- > 0;)
        if (runsOut(_receivedInvites[i]))
            RespondToReceivedInvite(_receivedInvites[i], eInviteReceivedReplySource::TIMED_OUT);
    if (sentInvite && runsOut(*sentInvite)) {
        CancelPendingSentInvite(eInviteSentReplySource::TIMED_OUT);
        SentInviteExpiredEvent();
    }
    // Gives the player's request free again if the server agreed to a battle that didn't begin in
    // time. 0 means no wait, so the subtraction is skipped.
    if (_startIsDue > 0 && (_startIsDue -= seconds) <= 0) ForgetSent();
}

void NetworkBattleInviteAPI::ForgetSent() {
    sentInvite.reset();
    sentInvitePending = false;
    _startIsDue = 0;
}

// ---- Invitations to others

void NetworkBattleInviteAPI::SendInviteUser(const std::shared_ptr<MPUserData>& user, const std::string& type,
                                            Callback<eSendInviteError> callback) {
    // A second request is refused at once, before anything is sent or declined.
    if (sentInvitePending) return callback(eSendInviteError::SENT_INVITE_PENDING);
    sentInvitePending = true;
    // The invitation taken back before is still without an answer, so the new one is parked.
    // Invite A, cancel, invite B: A's reply revokes A and then sends B.
    if (_isTakenBack) _next = [=, this] { Invite(user, type, callback); };
    else Invite(user, type, callback);
}

void NetworkBattleInviteAPI::Invite(const std::shared_ptr<MPUserData>& user, const std::string& type,
                                    Callback<eSendInviteError> callback) {
    // Declines received invitations of the same type; asking a friend leaves those of type PvP in
    // the list.
    DeclineOthers(type);
    _isInviteUnanswered = true;
    _http.Send<eSendInviteError>(CreateBattleInvite{user->netId, type}, [=, this](auto error, const auto* invite) {
        // Both flags are reset before the parked invitation runs, because it sets
        // _isInviteUnanswered again for its own request. The callback of the one taken back isn't
        // called.
        _isInviteUnanswered = false;
        if (std::exchange(_isTakenBack, false)) {
            if (invite) _http.Send(RevokeBattleInvite{invite->token});
            if (const auto next = std::exchange(_next, {})) next();
            return;
        }
        // The battle may have begun already.
        if (invite && sentInvitePending)
            sentInvite.emplace(invite->battle_invite_id, invite->battle_type, user, invite->battle_invite_ttl,
                               invite->token);
        // Cleared before the callback, so that the callback can already ask for another battle.
        if (!invite) sentInvitePending = false;
        callback(error);
        // The refusal can overtake the reply that tells the invitation's id. InviteDeclinedHandler
        // has kept it then, and it takes effect here, after the callback has heard of the success.
        if (sentInvite && sentInvite->id == _earlyRefusal.battle_invite_id) InviteDeclinedHandler(_earlyRefusal);
    });
}

void NetworkBattleInviteAPI::CancelPendingSentInvite(eInviteSentReplySource) {
    // Without a reply there is no token to revoke with. The flag leaves that to the reply in
    // Invite, and a parked invitation is dropped as well.
    if (_isInviteUnanswered) {
        _isTakenBack = true;
        _next = {};
        return ForgetSent();
    }
    if (!sentInvite) return;
    // Copied because ForgetSent destroys sentInvite.
    const std::string token = sentInvite->token;
    ForgetSent();
    _http.Send(RevokeBattleInvite{token});
}

void NetworkBattleInviteAPI::InviteDeclinedHandler(const InviteDeclinedResponse& told) {
    if (!sentInvite) _earlyRefusal = told;
    // A late refusal of an earlier invitation has another id and must not end the present one.
    if (!sentInvite || sentInvite->id != told.battle_invite_id) return;
    ForgetSent();
    SentInviteDeclinedEvent(told.is_busy);
}

// ---- Invitations from others

const MPBattleInviteData* NetworkBattleInviteAPI::GetFriendInvite() const {
    // New ones are appended, so the first match is the oldest. The pointer leads into the list and
    // is good only until the list changes.
    const auto invite =
        std::ranges::find(_receivedInvites, NetworkBattleAPI::kBattleTypePVF, &MPBattleInviteData::type);
    return invite == _receivedInvites.end() ? nullptr : &*invite;
}

void NetworkBattleInviteAPI::InviteQueueChanged() {
    friendInvitePending = GetFriendInvite() != nullptr;
    // Listeners get a copy, since one that answers an invitation changes the list while the event
    // is still running.
    InviteQueueChangeEvent(InviteList(_receivedInvites), friendInvitePending);
}

void NetworkBattleInviteAPI::InviteReceivedHandler(const BattleInviteReceivedResponse& told) {
    // Where the player has gone the server only hears now. Friends are seen from everywhere.
    if (told.battle_type == NetworkBattleAPI::kBattleTypePVP && !_player->isInWorld())
        return _http.Send(AnswerBattleInvite{told.token, false});
    // If the sender is in the room, the invitation shares the room's user object, refreshed from
    // the message, instead of holding a second one for the same person.
    auto sender = std::make_shared<MPUserData>(told.from_player);
    const auto known = std::ranges::find(_room->users, sender->netId, [](const auto& user) { return user->netId; });
    if (known != _room->users.end()) {
        sender = *known;
        sender->SetFromDict(told.from_player, false, false);
    }
    _receivedInvites.emplace_back(told.battle_invite_id, told.battle_type, sender, told.battle_invite_ttl, told.token);
    InviteQueueChanged();
}

void NetworkBattleInviteAPI::InviteRevokedHandler(const InviteRevokedResponse& told) {
    if (std::erase_if(_receivedInvites, [&](const auto& invite) { return invite.id == told.battle_invite_id; }) > 0)
        InviteQueueChanged();
}

void NetworkBattleInviteAPI::RespondToReceivedInvite(const MPBattleInviteData& invite,
                                                     eInviteReceivedReplySource source,
                                                     Callback<eRespondToReceivedInviteError> callback) {
    // The invitation may be an element of the list itself, so id and token are copied before the
    // erasure destroys it.
    const std::string id = invite.id;
    const AnswerBattleInvite answer{invite.token, source == eInviteReceivedReplySource::ACCEPTED};
    std::erase_if(_receivedInvites, [&](const auto& other) { return other.id == id; });
    InviteQueueChanged();
    // The accepted one has left the list by now, so it isn't declined too. With A, B and C
    // waiting, accepting B declines C, then A, and then sends the acceptance. Declining doesn't
    // come back here, as its answer isn't an acceptance.
    if (answer.accept) DeclineOthers();
    _http.Send<eRespondToReceivedInviteError>(answer, [callback](auto error, const Nothing*) { callback(error); });
}

void NetworkBattleInviteAPI::DeclineOthers(const std::string& type) {
    // Walks over a copy because each answer erases from the list. An empty type matches all
    // invitations.
    for (const MPBattleInviteData& invite : InviteList(_receivedInvites) | std::views::reverse)
        if (type.empty() || invite.type == type)
            RespondToReceivedInvite(invite, eInviteReceivedReplySource::AUTO_DECLINED);
}

void NetworkBattleInviteAPI::RoomUserRemovedHandler(const std::shared_ptr<MPUserData>& user) {
    if (sentInvite && sentInvite->userData->netId == user->netId) {
        CancelPendingSentInvite(eInviteSentReplySource::OPPONENT_LEFT_ROOM);
        SentInviteDeclinedEvent(false);
    }
    // Invitations from somebody who has left are dropped without an answer to the server.
    for (std::size_t i = _receivedInvites.size(); i-- > 0;) {
        if (_receivedInvites[i].userData->netId != user->netId) continue;
        _receivedInvites.erase(_receivedInvites.begin() + static_cast<std::ptrdiff_t>(i));
        InviteQueueChanged();
    }
}

void NetworkBattleInviteAPI::BattleStartHandler() {
    ForgetSent();
    DeclineOthers();
}

// ---- Opponents of the server's own

template <class R>
void NetworkBattleInviteAPI::Challenge(const R& request,
                                       std::function<void(eSendInviteError, const typename R::Reply*)> answered) {
    DeclineOthers();
    sentInvitePending = true;
    _http.Send<eSendInviteError>(request, [this, answered = std::move(answered)](auto error, const auto* reply) {
        // Agreement leaves sentInvitePending set until the battle starts or the wait runs out. If
        // BattleStartHandler came before this reply, the flag is already down and no wait begins.
        if (error != eSendInviteError::NONE) sentInvitePending = false;
        else if (sentInvitePending) _startIsDue = kLongestWaitForStart;
        if (answered) answered(error, reply);
    });
}

void NetworkBattleInviteAPI::SendInviteBot(const MPOpponentData& bot, Callback<eSendInviteError> callback) {
    Challenge(FightBot{bot.netId}, [callback](auto error, const Nothing*) { callback(error); });
}

void NetworkBattleInviteAPI::SendInviteWildKibbo(const std::string& wildKibboId) {
    Challenge(FightWildKibbo{wildKibboId});
}

void NetworkBattleInviteAPI::SendInviteCustomBattle(const std::string& battleConfigId) {
    Challenge(FightCustomBattle{battleConfigId});
}

void NetworkBattleInviteAPI::SendInviteRaidBoss(const MPRaidBossData& boss, const std::string& currencyType,
                                                Callback<eSendInviteError> callback) {
    Challenge(FightRaidBoss{boss.boss_id, currencyType}, [callback](auto error, const Nothing* begun) {
        // A reply is there only on success, so refused battles aren't counted. The count is saved
        // before the caller hears of it.
        if (begun) {
            SaveDataController& saveData = SaveDataController::Get();
            ++saveData.multiplayer.raidBattleCount;
            saveData.Save(eSaveDataType::MULTIPLAYER);
        }
        callback(error);
    });
}

void NetworkBattleInviteAPI::SendInviteArenaBot(const std::string& eventId, bool useEnergy, int couponCost,
                                                Callback<eSendInviteError> onFailedToFindMatch, bool isTutorial) {
    Challenge(FightArenaBot{eventId, useEnergy, isTutorial}, [=, this](auto error, const auto* match) {
        if (!match) return onFailedToFindMatch(error);
        // Adjusts the local count when the server's reply says no energy was used: 10 coupons at a
        // cost of 3 become 7. The callback is for failures alone.
        if (!match->used_energy && _player->data) _player->data->SetCoupons(_player->data->coupons - couponCost);
    });
}
