/*
 * Runs the friends screen: it asks for the lists when it opens, hands them to the UI, keeps them
 * fresh by polling and sends the player's decisions to the server. MPSharedStateInfo::friendInfo
 * outlives a visit and holds the selected friend and whether a list has arrived. Results of a
 * refresh come through events, while answers to a single action come through callbacks that first
 * end the waiting. Battle invitations are left to the FriendBattleInvites component, which is told
 * when it may show one.
 */
#include "multiplayer/friends/MPFriendState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/friends/FriendBattleInvites.h"
#include "multiplayer/friends/MPFriendUI.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"

REGISTER_COMPONENT(MPFriendState);

void MPFriendState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPFriend/MPFriend";
    _invites = &object().Add<FriendBattleInvites>();
}

MPFriendUI* MPFriendState::friendUI() const { return static_cast<MPFriendUI*>(ui()); }

void MPFriendState::Activate(SceneObject& container, Transition transInInfo) {
    // A reference to the shared pointer itself, so the assignment below is seen by other states.
    // An info that is already there is kept, and with it the remembered friend.
    auto& info = MPSharedStateInfo::friendInfo;
    if (!info) info = std::make_shared<MPFriendsInfo>(eStateOrigin::WORLD);
    App::net->friends->RefreshData();
    PlainState::Activate(container, std::move(transInInfo));
}

void MPFriendState::Deactivate(Transition transOutInfo) {
    // The next visit waits for its own first list before invitations show. The info may be gone
    // already, as UIBackHandler drops it before leaving.
    if (const auto& info = MPSharedStateInfo::friendInfo) info->hasDataLoaded = false;
    PlainState::Deactivate(std::move(transOutInfo));
}

void MPFriendState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // A wait left over from an earlier visit would otherwise keep the controls of the new screen
    // locked.
    _isWaiting = false;
    friendUI()->SetUp();
}

void MPFriendState::AddEvents() {
    Listen(friendUI()->SelectedCellDataEvent, &MPFriendState::UISelectedCellHandler);
    Listen(friendUI()->AddFriendEvent, &MPFriendState::UIAddFriendHandler);
    Listen(friendUI()->BattleEvent, &MPFriendState::UIBattleHandler);
    Listen(friendUI()->AcceptEvent, &MPFriendState::UIAcceptHandler);
    Listen(friendUI()->DenyEvent, &MPFriendState::UIDenyHandler);
    Listen(friendUI()->RemoveEvent, &MPFriendState::UIRemoveHandler);
    Listen(friendUI()->BackEvent, &MPFriendState::UIBackHandler);
    Listen(App::net->friends->RefreshDataSuccessEvent, &MPFriendState::RefreshDataSuccessHandler);
    Listen(App::net->friends->RefreshDataFailEvent, &MPFriendState::RefreshDataFailHandler);
    _invites->AddEvents();
}
void MPFriendState::RemoveEvents() {
    PlainState::RemoveEvents();
    _invites->RemoveEvents();
}

// ---- The list

// Also after a popup has closed: another friend may have asked meanwhile.
void MPFriendState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    // Without a list yet, nothing is done here, and RefreshDataSuccessHandler shows the first
    // invitation once the list arrives.
    if (MPSharedStateInfo::friendInfo && MPSharedStateInfo::friendInfo->hasDataLoaded) _invites->ShowNext();
}

void MPFriendState::RefreshDataSuccessHandler() {
    // An answer that comes while the screen is being left, or after UIBackHandler has dropped the
    // info, is ignored.
    if (IsTransitioningOut() || !MPSharedStateInfo::friendInfo) return;
    auto& info = *MPSharedStateInfo::friendInfo;
    // Copied because SetScrollMenu can report a new selection while it runs, and
    // UISelectedCellHandler then replaces the shared data.
    const auto remembered = info.selectedFriendData ? std::optional(*info.selectedFriendData) : std::nullopt;
    friendUI()->SetScrollMenu(App::net->friends->friendRequests, App::net->friends->friends, remembered);
    info.isFirstDataLoad = false;
    // The exchange gives the old value: false for the first list of a visit, which shows an
    // invitation, and true for later polls, which don't.
    if (!std::exchange(info.hasDataLoaded, true)) _invites->ShowNext();
    // Both the success and the failure handler can get here, and the check keeps a second loop
    // from starting.
    if (!_polling) _polling = Start(Poll());
}

Steps MPFriendState::Poll() {
    for (;;) {
        // The period is read anew in each round. A value of 2 becomes 5 seconds, 30 stays 30, and
        // zero can't make the loop hammer the server.
        co_await Seconds(static_cast<float>(std::max(App::net->friends->pollPeriod, kShortestPollPeriod)));
        App::net->friends->RefreshData();
    }
}

void MPFriendState::RefreshDataFailHandler(eFriendRefreshDataError) {
    // Once a list has been shown, a failed refresh is passed over in silence and the old list
    // stays.
    if (IsTransitioningOut() || !MPSharedStateInfo::friendInfo || MPSharedStateInfo::friendInfo->hasDataLoaded) return;
    friendUI()->ShowFailure();
    if (!_polling) _polling = Start(Poll());  // perhaps it works later
}

void MPFriendState::UISelectedCellHandler(const std::optional<MPFriendData>& selected) {
    if (const auto& info = MPSharedStateInfo::friendInfo)
        info->selectedFriendData = selected ? std::make_shared<MPFriendData>(*selected) : nullptr;
}

// ---- What the player does with somebody

void MPFriendState::ShowWaiting(bool isWaiting) {
    // Has to be set before ActivateInput, which reads it. The other way round, the end of a wait
    // would still find the flag set and leave the controls off.
    _isWaiting = isWaiting;
    ActivateInput(!isWaiting);
    // The end of the wait doesn't bring the menus back; that happens when a cell is selected.
    if (isWaiting) friendUI()->HideMenus();
}

// Neither a popup that closes nor a late answer gives the controls back too early, or to a screen that is left.
void MPFriendState::ActivateInput(bool isActive) {
    // For example, a popup that closes during a server call asks for true, but _isWaiting turns
    // that into false.
    PlainState::ActivateInput(isActive && !_isWaiting && !IsTransitioningOut());
}

void MPFriendState::UIBattleHandler(const MPFriendData& opponent) { _invites->Challenge(opponent); }

void MPFriendState::UIAcceptHandler(const MPFriendData& request) {
    // A full list is refused without asking the server. The callback checks the limit again, since
    // the server may know of more friends than the list here.
    if (App::net->friends->IsFriendListFull())
        return friendUI()->Say(MPTextDefs::MP_FRIEND_REQUEST_ACCEPT_LIMIT_DIALOGUE);
    ShowWaiting(true);
    // Success says nothing here; only errors get a line.
    App::net->friends->RespondToRequest(request, true, {this, [this](eFriendRespondToRequestError error) {
        ShowWaiting(false);
        if (error == eFriendRespondToRequestError::FRIEND_LIMIT_SELF)
            friendUI()->Say(MPTextDefs::MP_FRIEND_REQUEST_ACCEPT_LIMIT_DIALOGUE);
        else if (error != eFriendRespondToRequestError::NONE)
            friendUI()->Say(MPTextDefs::MP_FRIEND_REQUEST_ACCEPT_FAILED_DIALOGUE);
    }});
}

void MPFriendState::UIDenyHandler(const MPFriendData& request) {
    ShowWaiting(true);
    App::net->friends->RespondToRequest(request, false, {this, [this](eFriendRespondToRequestError error) {
        ShowWaiting(false);
        if (error != eFriendRespondToRequestError::NONE)
            friendUI()->Say(MPTextDefs::MP_FRIEND_REQUEST_DENY_FAILED_DIALOGUE);
    }});
}

void MPFriendState::UIRemoveHandler(const MPFriendData& removed) {
    auto& popup = *App::states->Get<GenericPopupState>();
    // Button 1 is the one that removes, and any other answer leaves the friend alone. The
    // callbacks hold their own copies of the friend, as both run after this handler has returned.
    popup.Ask(Format(MPTextDefs::MP_FRIEND_REMOVE_POPUP(), removed.username),
              {ToText(MPTextDefs::MP_FRIEND_REMOVE_POPUP_BTN())}, true, {this, [this, removed](int button) {
        if (button != 1) return;
        ShowWaiting(true);
        App::net->friends->Remove(removed, {this, [this, removed](eFriendRemoveError error) {
            ShowWaiting(false);
            if (error != eFriendRemoveError::NONE)
                friendUI()->Say(MPTextDefs::MP_FRIEND_REMOVE_FAILED_DIALOGUE, removed.username);
        }});
    }});
    // The same index that the callback above takes as consent.
    popup.MarkDangerous(1);
}

// ---- Other ways

void MPFriendState::UIAddFriendHandler() { App::states->GoTo("MPFriendAddState"); }

void MPFriendState::UIBackHandler() {
    // Going back forgets the selection, so the next visit starts afresh. UIAddFriendHandler keeps
    // the info, and the same friend can be selected again on return.
    MPSharedStateInfo::friendInfo = nullptr;
    App::states->GoBack();
}
