#pragma once

#include "content/multiplayer/MPOpponentData.h"
#include "world/WorldScreenUI.h"

class WorldHudBtn;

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

    void SetUp() {}
    void RefreshFromCache() {}
    void TweenIn();
    void TweenOut();

    void DisplayUserBoxToChallenge(const User&) {}
    void CloseUserBox() {}
    // Somebody has changed what they do, or gone. The box may show them.
    void RefreshUserBoxForOpponentStateChanges(const User&) {}
    void RefreshForOpponentsRemoved(const User&) {}

    void LateAwake() override;
    void AddEvents() override;
    void RemoveEvents() override;
    void ActivateInput(bool isActive) override;

private:
    void PauseHandler();

    Ref<WorldHudBtn> _pause;
};
