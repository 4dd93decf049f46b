#pragma once

#include "content/multiplayer/MPBattleData.h"
#include "engine/core/SceneObject.h"

class Button;
class ComponentType;

enum class eMPChallengeNotificationUIState { OUT, IN };

// Another player wants to fight. Counts down the seconds in which one can say yes or no, or have a look at them.
class MPChallengeNotificationUI : public Component {
public:
    static void Describe(ComponentType& type);

    Event<const MPBattleInviteData&, bool> InviteResponseEvent;  // true: accepted
    Event<const MPBattleInviteData&> InfoEvent;
    Event<> GoneEvent;  // there is room for the next one

    eMPChallengeNotificationUIState state = eMPChallengeNotificationUIState::OUT;
    std::optional<MPBattleInviteData> data;

    void SetUp(const MPBattleInviteData& inviteData);
    void TweenIn();
    void TweenOut();

    void OnCreate() override;
    void OnUpdate() override;

private:
    void AcceptPressedHandler() { Press([this](const auto& invite) { InviteResponseEvent(invite, true); }); }
    void DeclinePressedHandler() { Press([this](const auto& invite) { InviteResponseEvent(invite, false); }); }
    void InfoPressedHandler() { Press([this](const auto& invite) { InfoEvent(invite); }); }
    template <class Tell>
    void Press(Tell tell);
    void SetPositionOut();
    Steps Slide(float y, bool isIn);

    static constexpr float _kOutPositionY = -146, _kInOutDuration = .3f;

    float _startingPositionY = 0;
    Ref<Button> _infoBtn, _acceptBtn, _declineBtn;
};
