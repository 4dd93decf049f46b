#pragma once

#include "app/UIBase.h"
#include "content/multiplayer/MPBattleData.h"

class Button;
class ComponentType;
class Image;
class Label;
enum class eFriendSendRequestError;

enum class eUserBoxState {
    NONE,
    DEFAULT,
    BATTLE_INVITE_RECEIVED,
    BATTLE_INVITE_DECLINED,
    BATTLE_INVITE_FAILED,
    ADD_FRIEND_LIMIT,  // after any answer to a friend request
    WAITING,
};

// Shows another player or a bot: look, name and party, and what can be done with them; or whoever wants to fight the
// player. It slides in from below.
class MPUserBoxUI : public Component {
public:
    using User = std::shared_ptr<MPUserData>;
    using Invite = std::optional<MPBattleInviteData>;
    static void Describe(ComponentType& type);

    Event<> StartedEvent, FinishedEvent;
    Event<const Invite&> CloseEvent;
    Event<const MPBattleInviteData&> AcceptInviteEvent;
    Event<const User&> BattleInviteEvent, AddFriendEvent;
    Event<std::string, eMPOpponentType> ReportProfanityEvent;

    eUserBoxState state = eUserBoxState::NONE;
    User userData;           // null for an invitation and while nobody is shown
    Invite battleInviteData;  // the one to be answered

    // Somebody met, whom the player may ask for a battle.
    bool isShowingUser() const { return state == eUserBoxState::DEFAULT || state == eUserBoxState::ADD_FRIEND_LIMIT; }

    void SetStateDefault(const User& user);
    void SetStateBattleInviteReceived(const MPBattleInviteData& inviteData);
    void SetStateBattleInviteDeclined();
    void SetStateBattleInviteUnanswered();
    void SetStateBusy();
    void SetStateBattleInviteFailed();
    void SetStateAddFriendComplete(eFriendSendRequestError error);
    void SetStateWaiting();
    // They fight, or have time again.
    void RefreshUserStateChanged();
    void RefreshUserLeft();
    // Somebody has asked to be a friend, or said yes.
    void RefreshFriendship();

    void SetPositionOut();
    Steps TweenIn();
    Steps TweenOut();

    void OnUpdate() override;

private:
    void BattlePressedHandler();
    void AddFriendPressedHandler() { AddFriendEvent(userData); }
    void AcceptPressedHandler() { AcceptInviteEvent(MPBattleInviteData(*battleInviteData)); }
    void CloseButtonPressedHandler() { CloseEvent(Invite(battleInviteData)); }
    void ReportPressedHandler();

    void ShowUser(const MPUserData& user);
    // What there is to know of who is shown.
    void ShowLine();
    Steps ShowCharacter(std::string assetId);
    void ShowParty(const MPUserData& user);
    // Either the two buttons for somebody met, or the one for an invitation.
    void ShowButtons(bool isInvitation);
    void SetStateRefused(eUserBoxState refusal, const std::optional<std::string>& buttonText);
    void SetText(const std::optional<std::string>& text);

    static constexpr float _kInPositionY = 0, _kOutPositionY = -800, _kInOutDuration = .25f;
    static constexpr float _kTextScrollSpeed = .01f;  // seconds a letter

    Ref<Label> _label, _characterNameLabel, _battleButtonText, _addFriendButtonText, _battleInviteReplyButtonText;
    Ref<Image> _character;
    Ref<Button> _battleButton, _addFriendButton, _battleInviteReplyButton;
    Ref<SceneObject> _kibboIcons, _profanityBtn, _waitingWheel;
    bool _battleRequestEnabled = false, _addFriendEnabled = false;
};
