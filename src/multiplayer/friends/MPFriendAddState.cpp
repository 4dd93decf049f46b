/*
 * Lets a player look up somebody by name and send them a friend request. The UI raises events, the
 * handlers here pass them to the network's friend API, and a callback ends the waiting before it
 * shows the result. A successful search puts the player it found on the screen, and that same
 * record comes back with the send event. ShowOutcome and Refusal then choose the line to say, with
 * the help of the lists of friends and requests that the network side holds.
 */
#include "multiplayer/friends/MPFriendAddState.h"

#include <strings.h>

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/friends/MPFriendAddUI.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "services/SocialController.h"

REGISTER_COMPONENT(MPFriendAddState);

void MPFriendAddState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPFriendAdd/MPFriendAdd";
}

// The cast is unchecked, so the resource named in OnCreate has to carry an MPFriendAddUI. CreateUI
// uses this only after the base call.
MPFriendAddUI* MPFriendAddState::friendAddUI() const { return static_cast<MPFriendAddUI*>(ui()); }

void MPFriendAddState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    friendAddUI()->SetUp();
}

void MPFriendAddState::AddEvents() {
    Listen(friendAddUI()->SearchForUserEvent, &MPFriendAddState::UISearchForUserHandler);
    Listen(friendAddUI()->SendFriendRequestEvent, &MPFriendAddState::UISendFriendRequestHandler);
    Listen(friendAddUI()->InviteEvent, &MPFriendAddState::UIInviteHandler);
    Listen(friendAddUI()->BackEvent, &MPFriendAddState::UIBackHandler);
}

// Compares without regard to case: "anna" counts as the player's own name "Anna". The player's
// data must be loaded, as it is dereferenced unchecked.
static bool IsOwn(const std::string& username) {
    return strcasecmp(username.c_str(), App::net->player->data->username.c_str()) == 0;
}

void MPFriendAddState::UISearchForUserHandler(const std::string& username) {
    friendAddUI()->Say(MPTextDefs::MP_FRIEND_ADD_SEARCH_WAITING_DIALOGUE);
    friendAddUI()->ShowWaiting(true);
    // The callback keeps its own copy of the name, since the reference is only good for the time
    // of the event and the answer may come later.
    App::net->friends->SearchForUser(
        username, {this, [this, username](std::optional<MPFriendData> found, eFriendSearchForUserError error) {
            friendAddUI()->ShowWaiting(false);
            // The order of these cases matters. A player who was found wins, then comes the
            // player's own name, whatever the error says. NONE without a player means that nobody
            // has the name, and what is left is a search that failed.
            if (found) friendAddUI()->ShowFound(*found);
            else if (IsOwn(username)) friendAddUI()->Say(MPTextDefs::MP_FRIEND_ADD_SEND_ALREADY_FRIENDS_DIALOGUE);
            else if (error == eFriendSearchForUserError::NONE)
                friendAddUI()->Say(MPTextDefs::MP_FRIEND_ADD_INVALID_USERNAME_DIALOGUE, username);
            else friendAddUI()->Say(MPTextDefs::MP_FRIEND_ADD_SEARCH_FAILED_DIALOGUE);
        }});
}

void MPFriendAddState::UISendFriendRequestHandler(const MPFriendData& found) {
    // A full list is refused at once, without a call to the server, in the same words as when the
    // server reports that limit.
    if (App::net->friends->IsFriendListFull()) return ShowOutcome(found, eFriendSendRequestError::FRIEND_LIMIT_SELF);
    friendAddUI()->Say(MPTextDefs::MP_FRIEND_ADD_SEND_WAITING_DIALOGUE);
    friendAddUI()->ShowWaiting(true);
    App::net->friends->SendRequest(found, {this, [this, found](eFriendSendRequestError error) {
        friendAddUI()->ShowWaiting(false);
        ShowOutcome(found, error);
    }});
}

// Players are compared by netId, so a different spelling or a changed name makes no difference.
static bool Has(const std::vector<MPFriendData>& list, const MPFriendData& player) {
    return std::ranges::find(list, player.netId, &MPFriendData::netId) != list.end();
}

// Who asks somebody who has asked already makes a friend.
void MPFriendAddState::ShowOutcome(const MPFriendData& found, eFriendSendRequestError error) {
    // After a refusal the player who was found stays on the screen, and the request can be tried
    // again.
    if (error != eFriendSendRequestError::NONE) return friendAddUI()->Say(Refusal(found, error), found.username);
    // ShowSearch says a line of its own, so the outcome has to be said after it or it would be
    // replaced.
    friendAddUI()->ShowSearch();
    friendAddUI()->ClearName();
    // Read before RefreshData is called, because a newer list may no longer hold the request that
    // has just been answered.
    const bool areFriends = Has(App::net->friends->friendRequests, found);
    friendAddUI()->Say(areFriends ? MPTextDefs::MP_FRIEND_ADD_SEND_FRIENDS_NOW_DIALOGUE
                                  : MPTextDefs::MP_FRIEND_ADD_SEND_SUCCESS_DIALOGUE,
                       found.username);
    if (areFriends) App::net->friends->RefreshData();
}

const LocalizedText& MPFriendAddState::Refusal(const MPFriendData& found, eFriendSendRequestError error) {
    switch (error) {
        // One error covers three situations, and the lists tell them apart. Somebody in neither
        // list is taken as already asked and waiting to answer.
        case eFriendSendRequestError::FRIEND_DUPLICATE:
            if (Has(App::net->friends->friends, found)) return MPTextDefs::MP_FRIEND_ADD_SEND_ALREADY_FRIENDS_DIALOGUE;
            if (Has(App::net->friends->friendRequests, found))
                return MPTextDefs::MP_FRIEND_ADD_SEND_ALREADY_RECEIVED_DIALOGUE;
            return MPTextDefs::MP_FRIEND_ADD_SEND_ALREADY_SENT_DIALOGUE;
        case eFriendSendRequestError::FRIEND_LIMIT_SELF: return MPTextDefs::MP_FRIEND_ADD_SEND_LIMIT_MINE_DIALOGUE;
        case eFriendSendRequestError::FRIEND_LIMIT_OTHER: return MPTextDefs::MP_FRIEND_ADD_SEND_LIMIT_OTHER_DIALOGUE;
        default: return MPTextDefs::MP_FRIEND_ADD_SEND_FAILED_DIALOGUE;
    }
}

void MPFriendAddState::UIInviteHandler() {
    App::social->Share(Format(MPTextDefs::MP_FRIEND_ADD_INVITE_SHARE(), App::net->player->data->username,
                              kInvitationLink),
                       false);
}

void MPFriendAddState::UIBackHandler() { App::states->GoBack(); }
