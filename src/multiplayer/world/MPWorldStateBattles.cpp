// What players who meet want from each other: a battle, or friendship.
#include "app/App.h"
#include "multiplayer/world/MPWorldState.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkPlayerAPI.h"

// ---- Asking somebody

void MPWorldState::UIUserBoxBattleInviteHandler(const User& user) {
    // Put up before the request goes out, because InviteSentHandler takes a waiting box as the
    // sign that the player still wants the battle.
    _worldUI->DisplayUserBoxWaiting();
    NetworkBattleInviteAPI& invites = *App::net->battleInvite;
    // Also after the world was left: somebody has been asked.
    const Callback<eSendInviteError> callback{&invites, [this](eSendInviteError error) { InviteSentHandler(error); }};
    // Bots have a call of their own that takes no battle type, so friendship needs no look here.
    if (user->type == eMPOpponentType::BOT) return invites.SendInviteBot(*user, callback);
    const bool isFriend = App::net->friends->IsFriend(user->netId);
    // The same request serves friends and strangers; only the type differs, PVF for a friend and
    // PVP for anybody else.
    invites.SendInviteUser(user, isFriend ? NetworkBattleAPI::kBattleTypePVF : NetworkBattleAPI::kBattleTypePVP, callback);
}

void MPWorldState::InviteSentHandler(eSendInviteError error) {
    // The UI is tested first because it is null once the world is gone. An invite that was sent
    // but is no longer awaited is cancelled, and an error nobody waits for is dropped.
    const bool isAwaited = _worldUI && _worldUI->IsUserBoxWaiting();
    if (error == eSendInviteError::NONE) {
        // Who closed the box before the server had answered doesn't want to fight any more.
        if (!isAwaited) App::net->battleInvite->CancelPendingSentInvite(eInviteSentReplySource::CANCELED);
        // The box stays on waiting: being sent isn't being accepted. It changes when the invite is
        // declined or expires.
        return;
    }
    if (!isAwaited) return;
    if (error == eSendInviteError::OPPONENT_STATE_INVALID) _worldUI->DisplayUserBoxBusy();
    else _worldUI->DisplayUserBoxFailed();
}

void MPWorldState::SentInviteDeclinedHandler(bool isBusy) {
    // The status goes first, since _worldUI can be dereferenced only while the world exists. A box
    // that no longer waits shows something else by now and is left alone.
    if (status != eStateStatus::ACTIVE || !_worldUI->IsUserBoxWaiting()) return;
    isBusy ? _worldUI->DisplayUserBoxBusy() : _worldUI->DisplayUserBoxDeclined();
}

void MPWorldState::SentInviteExpiredHandler() {
    if (status == eStateStatus::ACTIVE && _worldUI->IsUserBoxWaiting()) _worldUI->DisplayUserBoxUnanswered();
}

// ---- Being asked

void MPWorldState::RefreshInvites() {
    const NetworkBattleInviteAPI& invites = *App::net->battleInvite;
    _worldUI->RefreshForBattleInvites(invites.GetReceivedInvites(), invites.friendInvitePending);
}

void MPWorldState::InviteQueueChangeHandler(const std::vector<MPBattleInviteData>&, bool) {
    // Changes that arrive while another screen is on top aren't lost: Uncache reads the queue
    // again.
    if (status == eStateStatus::ACTIVE) RefreshInvites();
}

void MPWorldState::UIInviteResponseHandler(const MPBattleInviteData& invite, bool isAccepted) {
    using enum eInviteReceivedReplySource;
    App::net->battleInvite->RespondToReceivedInvite(invite, isAccepted ? ACCEPTED : DECLINED);
}

void MPWorldState::UIInviteInfoHandler(const MPBattleInviteData& invite) {
    _worldUI->DisplayUserBoxForInviteResponse(invite);
}

void MPWorldState::UIUserBoxAcceptInviteHandler(const MPBattleInviteData& invite) {
    App::net->battleInvite->RespondToReceivedInvite(
        invite, eInviteReceivedReplySource::ACCEPTED, {this, [this](eRespondToReceivedInviteError error) {
            // Success needs nothing here, as a battle is opened by NetBattleStartHandler. After a
            // failure the player is set back to WORLD, or others would go on seeing them as
            // occupied.
            if (error == eRespondToReceivedInviteError::NONE) return;
            _worldUI->DisplayUserBoxFailed();
            App::net->player->SetState(eMPOpponentState::WORLD);
        }});
    // Holds while the answer is outstanding, so the player already counts as taken before the
    // battle starts.
    App::net->player->SetState(eMPOpponentState::OCCUPIED);
}

// ---- The box

// Whoever closes it on an invitation doesn't want to fight, and one's own is taken back.
void MPWorldState::UIUserBoxClosedHandler(const std::optional<MPBattleInviteData>& invite) {
    NetworkBattleInviteAPI& invites = *App::net->battleInvite;
    // The invite in the box decides: one that was received is declined, and the player's own is
    // looked at only without it. With neither, the box is just closed.
    if (invite) invites.RespondToReceivedInvite(*invite, eInviteReceivedReplySource::DECLINED);
    else if (invites.sentInvitePending) invites.CancelPendingSentInvite(eInviteSentReplySource::CANCELED);
    _worldUI->CloseUserBox();
}

// ---- Friends

void MPWorldState::UIUserBoxAddFriendHandler(const User& user) {
    _worldUI->DisplayUserBoxWaiting();
    // The player's own full list is known here already, so no request is sent for it.
    if (App::net->friends->IsFriendListFull())
        return _worldUI->DisplayUserBoxFriendAdded(eFriendSendRequestError::FRIEND_LIMIT_SELF);
    App::net->friends->SendRequest(*user, {this, [this](eFriendSendRequestError error) {
        // A request that went through isn't reported yet. The list is loaded first, so that
        // IsFriend can know the new state by the time the box says so.
        if (error == eFriendSendRequestError::NONE)
            return App::net->friends->RefreshData({this, &MPWorldState::FriendsRefreshedHandler});
        _worldUI->DisplayUserBoxFriendAdded(error);
    }});
}

void MPWorldState::FriendsRefreshedHandler(eFriendRefreshDataError error) {
    // A friend list that can't be loaded ends the session instead of leaving an outdated one in
    // use.
    if (error != eFriendRefreshDataError::NONE)
        return App::net->session->Disconnect(eNetSessionDisconnectType::REFRESH_FRIEND_LIST_FAILED);
    _worldUI->DisplayUserBoxFriendAdded(eFriendSendRequestError::NONE);
}
