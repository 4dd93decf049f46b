#pragma once

#include "app/UIBase.h"
#include "content/multiplayer/MPOpponentData.h"

class Button;
class ComponentType;
class Image;
class Label;

// Shows another player or a bot: look, name and party, and what can be done with them. It slides in from below.
class MPUserBoxUI : public BaseLocalizationUI {
public:
    using User = std::shared_ptr<MPUserData>;
    static void Describe(ComponentType& type);

    Event<> StartedEvent, FinishedEvent, CloseEvent;
    Event<const User&> BattleInviteEvent, AddFriendEvent;
    Event<std::string, eMPOpponentType> ReportProfanityEvent;

    User userData;  // null while nobody is shown

    void SetStateDefault(const User& user);
    // They fight, or have time again.
    void RefreshUserStateChanged();
    void RefreshUserLeft();
    void SetPositionOut();
    void TweenOut() { Start(SlideOut()); }

    void OnCreate() override;
    void SetLabels() override;

private:
    void BattlePressedHandler() { BattleInviteEvent(userData); }
    void AddFriendPressedHandler() { AddFriendEvent(userData); }
    void ClosePressedHandler() { CloseEvent(); }
    void ReportPressedHandler() { ReportProfanityEvent(userData->netId, userData->type); }
    void ShowParty();
    Steps SlideIn();
    Steps SlideOut();

    static constexpr float _kInPositionY = 0, _kOutPositionY = -800, _kInOutDuration = .25f;

    Ref<Label> _characterNameLabel, _battleButtonText, _addFriendButtonText;
    Ref<Image> _character;
    Ref<Button> _battleButton, _addFriendButton;
    Ref<SceneObject> _kibboIcons, _profanityBtn;
};
