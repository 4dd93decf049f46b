#pragma once

#include "content/multiplayer/MPOpponentData.h"
#include "world/WorldScreenUI.h"

class MPUserBoxUI;
class MPWorldEmoteBarUI;
class MPWorldHudUI;
class MPWorldTouch;

// The widgets of an online world's screen. It passes on what they are asked for; the screen decides.
class MPWorldUI : public WorldScreenUI {
public:
    using User = std::shared_ptr<MPUserData>;

    Event<glm::vec2> WorldTouchEvent;  // a touch of the world itself, in parts of the picture from its lower left
    Event<> MapPressedEvent;
    Event<std::string> EmoteBarBtnPressedEvent;
    // The box that shows another player or a bot.
    Event<> UserBoxStartedEvent, UserBoxFinishedEvent, UserBoxClosedEvent;
    Event<const User&> UserBoxBattleInviteEvent, UserBoxAddFriendEvent;
    Event<std::string, eMPOpponentType> ReportProfanityEvent;  // whose name is offensive

    void SetUp();
    void RefreshFromCache() {}
    void TweenIn();
    void TweenOut();

    void DisplayEmoteBar();
    void HideEmoteBar();

    void DisplayUserBoxToChallenge(const User& user);
    void CloseUserBox();
    // Somebody has changed what they do, or gone. The box may show them.
    void RefreshUserBoxForOpponentStateChanges(const User& user);
    void RefreshForOpponentsRemoved(const User& user);

    void LateAwake() override;
    void AddEvents() override { SetWidgetEvents(true); }
    void RemoveEvents() override { SetWidgetEvents(false); }
    void ActivateInput(bool isActive) override;

private:
    void SetWidgetEvents(bool isAdd);
    void PressButton(Event<>& event);
    void TouchHandler(glm::vec2 place) { WorldTouchEvent(place); }
    void PauseHandler() { PressButton(PausePressedEvent); }
    void MapHandler() { PressButton(MapPressedEvent); }
    void EmoteBarHandler();
    void EmoteHandler(std::string emoteId);
    void UserBoxStartedHandler() { UserBoxStartedEvent(); }
    void UserBoxFinishedHandler() { UserBoxFinishedEvent(); }
    void UserBoxClosedHandler() { UserBoxClosedEvent(); }
    void UserBoxBattleInviteHandler(const User& user) { UserBoxBattleInviteEvent(user); }
    void UserBoxAddFriendHandler(const User& user) { UserBoxAddFriendEvent(user); }
    void ReportProfanityHandler(std::string netId, eMPOpponentType type) { ReportProfanityEvent(std::move(netId), type); }

    Ref<MPWorldTouch> _worldTouch;
    Ref<MPWorldHudUI> _hud;
    Ref<MPWorldEmoteBarUI> _emoteBar;
    Ref<MPUserBoxUI> _userBox;
};
