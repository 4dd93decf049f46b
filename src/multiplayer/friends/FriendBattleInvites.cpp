/*
 * Handles battle invitations between friends, sent and received, through a single popup. The field
 * _popup says what it is being used for: WAITING for a friend's answer, REFUSED when none will
 * come, INVITED when a friend asks, or NONE. Events of the invite API and clicks on the popup both
 * act according to that field, so answers that come too late change nothing on the screen. Show
 * and Close keep it in step with the popup.
 */
#include "multiplayer/friends/FriendBattleInvites.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "multiplayer/friends/MPFriendState.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "ui/multiplayer/FriendInvitation.h"

static NetworkBattleInviteAPI& Invites() { return *App::net->battleInvite; }
// The popup is fetched from the app's states and not owned here, so Show attaches the click
// handler and Close takes it off again.
static GenericPopupState& Popup() { return *App::states->Get<GenericPopupState>(); }

void FriendBattleInvites::AddEvents() {
    _popup = ePopup::NONE;
    _listening.To(Invites().InviteQueueChangeEvent, this, &FriendBattleInvites::InviteQueueChangeHandler);
    _listening.To(Invites().SentInviteDeclinedEvent, this, &FriendBattleInvites::SentInviteDeclinedHandler);
    _listening.To(Invites().SentInviteExpiredEvent, this, &FriendBattleInvites::SentInviteExpiredHandler);
}

// ---- The popup

void FriendBattleInvites::Show(ePopup kind, const std::string& text, std::vector<std::string> buttons) {
    Popup().SetDisplayValues(text, std::move(buttons), true, kind == ePopup::WAITING, false);
    Popup().ButtonClickedEvent.Add(this, &FriendBattleInvites::PopupHandler);
    App::states->OpenPopup(Popup().name());
    _popup = kind;
}

void FriendBattleInvites::Close() {
    // Reset before the popup closes, so whatever the closing sets off finds NONE.
    _popup = ePopup::NONE;
    Popup().ButtonClickedEvent.Remove(this, &FriendBattleInvites::PopupHandler);
    App::states->ClosePopup();
}

void FriendBattleInvites::Refuse(const std::string& text) {
    // If the player has already closed the waiting popup, a refusal is no news and stays silent.
    if (_popup == ePopup::WAITING) Show(ePopup::REFUSED, text);
}

void FriendBattleInvites::PopupHandler(int button) {
    // Close resets _popup, so the kind has to be kept for the decisions below. The id is kept too,
    // as another invitation may take its place. A REFUSED popup needs nothing beyond closing.
    const ePopup was = _popup;
    const std::string invitedId = _invitedId;
    Close();
    if (was == ePopup::WAITING) Invites().CancelPendingSentInvite(eInviteSentReplySource::CANCELED);
    if (was != ePopup::INVITED) return;
    const auto received = Invites().GetReceivedInvites();
    // The queue may have changed since the popup was opened, so the invitation is looked up again
    // by its id. If it is gone, no reply is sent. Button 1 accepts, and any other value, such as
    // 0, declines.
    const auto invite = std::ranges::find(received, invitedId, &MPBattleInviteData::id);
    if (invite != received.end())
        Invites().RespondToReceivedInvite(
            *invite, button == 1 ? eInviteReceivedReplySource::ACCEPTED : eInviteReceivedReplySource::DECLINED);
}

// ---- Asking a friend

void FriendBattleInvites::Challenge(const MPFriendData& opponent) {
    // The popup comes before the request, because SentHandler takes any state but WAITING as a
    // sign that the player has given up.
    Show(ePopup::WAITING, Format(MPTextDefs::MP_FRIEND_BATTLE_INVITE_SENT_WAITING_POPUP(), opponent.username));
    Invites().SendInviteUser(std::make_shared<MPUserData>(opponent), NetworkBattleAPI::kBattleTypePVF,
                             {this, &FriendBattleInvites::SentHandler});
}

void FriendBattleInvites::SentHandler(eSendInviteError error) {
    if (error == eSendInviteError::NONE) {
        // Who closed the popup before the server had answered doesn't want it any more.
        if (_popup != ePopup::WAITING) Invites().CancelPendingSentInvite(eInviteSentReplySource::CANCELED);
        return;
    }
    const bool isBusy = error == eSendInviteError::OPPONENT_STATE_INVALID;
    // A friend who is busy looks like one who declined; other errors are shown as a failure. The
    // friend list is refreshed even if the popup is closed and Refuse does nothing.
    Refuse(ToText(isBusy ? MPTextDefs::MP_FRIEND_BATTLE_INVITE_SENT_DECLINED()
                         : MPTextDefs::MP_FRIEND_BATTLE_INVITE_SENT_FAILED()));
    App::net->friends->RefreshData();  // they may have gone
}

void FriendBattleInvites::SentInviteDeclinedHandler(bool) {
    Refuse(ToText(MPTextDefs::MP_FRIEND_BATTLE_INVITE_SENT_DECLINED()));
}

void FriendBattleInvites::SentInviteExpiredHandler() {
    Refuse(ToText(MPTextDefs::MP_FRIEND_BATTLE_INVITE_SENT_EXPIRED()));
}

// ---- Being asked

void FriendBattleInvites::ShowNext() {
    const bool isListOnTop = App::states->Get<MPFriendState>()->isInputActive;
    // An invitation doesn't interrupt: it needs the friend list to have the input, no sent
    // invitation that is still open, and no use of the shared popup, not even by others.
    if (!isListOnTop || Invites().sentInvitePending || Popup().IsActive()) return;
    const MPBattleInviteData* invite = Invites().GetFriendInvite();
    if (!invite) return;
    // Only the id is kept, for PopupHandler to find the invitation again and for
    // InviteQueueChangeHandler to notice when it goes.
    _invitedId = invite->id;
    Show(ePopup::INVITED, FriendInvitationText(*invite),
         {ToText(MPTextDefs::MP_FRIEND_BATTLE_INVITE_RECEIVED_POPUP_BTN())});
}

void FriendBattleInvites::InviteQueueChangeHandler(const std::vector<MPBattleInviteData>& invites, bool) {
    // _invitedId may be left over from an earlier popup, so the result counts only while INVITED
    // is shown. WAITING and REFUSED popups are left alone whatever happens to the queue.
    const bool isShownGone = std::ranges::find(invites, _invitedId, &MPBattleInviteData::id) == invites.end();
    if (_popup == ePopup::INVITED && isShownGone) Close();
    else if (_popup == ePopup::NONE) ShowNext();
}
