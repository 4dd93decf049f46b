#pragma once

#include <string>
#include <vector>

#include "content/multiplayer/MPBattleData.h"
#include "engine/core/Component.h"

enum class eSendInviteError;

// Invitations to battles among friends, while the list of friends shows: who asked, waiting for an answer, and a
// refusal. Each of them has the common popup for itself; one that somebody else uses stays as it is, and the invitation
// waits.
class FriendBattleInvites : public Component {
public:
    void AddEvents();
    void RemoveEvents() { _listening.End(); }
    void Challenge(const MPFriendData& opponent);
    // The first friend who waits for an answer.
    void ShowNext();

private:
    enum class ePopup { NONE, WAITING, REFUSED, INVITED };

    void Show(ePopup kind, const std::string& text, std::vector<std::string> buttons = {});
    void Close();
    void Refuse(const std::string& text);

    void PopupHandler(int button);
    void SentHandler(eSendInviteError error);
    void SentInviteDeclinedHandler(bool isBusy);
    void SentInviteExpiredHandler();
    void InviteQueueChangeHandler(const std::vector<MPBattleInviteData>& invites, bool);

    Listening _listening;
    ePopup _popup = ePopup::NONE;
    std::string _invitedId;  // of the invitation that shows
};
