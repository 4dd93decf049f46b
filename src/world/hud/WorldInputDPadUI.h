#pragma once

#include <memory>

#include "content/Direction.h"
#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/Image.h"
#include "world/hud/WorldInputTip.h"

class ComponentType;

// The direction pad. A finger that came down on it steers until it is lifted, wherever it slides. The mouse steers while
// it is held on the pad, wherever it was pressed.
class WorldInputDPadUI : public Component {
public:
    static void Describe(ComponentType& type);

    Event<eDirection> DirectionChangedEvent;
    std::shared_ptr<const Sprite> dPadOff, dPadUp, dPadDown, dPadRight, dPadLeft;
    eDirection direction = eDirection::NONE;

    void SetDirection(eDirection newDirection);
    // Takes a place on the screen; outside the pad nothing changes.
    void UpdateDirectionFromTouchPosition(glm::vec2 touchPosition);
    void SetPositionIn();
    void SetPositionOut();
    Steps TweenIn();
    Steps TweenOut();
    void SetEnabled(bool enabled);
    // Keys steer while the pad still slides in.
    bool isEnabled() const { return _enabled || _isComing; }
    void SetATipActive(bool active);
    bool isATipActive() const { return _tutorialATip.isActive(); }
    // Whether one of the keys that steer is down.
    static bool IsAKeyHeld();

    void OnCreate() override;
    void OnUpdate() override;

private:
    // In the pad's own units, if it lies on the pad.
    std::optional<glm::vec2> PlaceOnPad(glm::vec2 touchPosition) const;
    std::optional<glm::vec2> FindSteeringFinger();
    std::optional<glm::vec2> FindMouseOnPad() const;
    eDirection DirectionOfKeys();

    static constexpr float _kTouchDistance = 200, _kOutPositionY = -210, _kInOutDuration = .3f;

    Ref<Image> _sprite;
    float _startingPositionY = 0;
    bool _enabled = false, _isComing = false;
    int _trackingTouch = -1;
    eDirection _keyDirection = eDirection::NONE;
    WorldInputTip _tutorialATip{{0, 75}};
};
