#pragma once

#include <memory>
#include <string>

#include "engine/core/SceneObject.h"
#include "engine/ui/Image.h"
#include "world/hud/DynamicNavigationPin.h"

// An arrow that circles around the player on the screen and points to a place in the world, on which a pin may stand.
// Near the place it goes away.
class NavigationUI : public Component {
public:
    static void Describe(ComponentType& type);

    // Whom the arrow leads. Without anybody it stays where it is.
    void SetPlayer(SceneObject* player);
    // By name or path; without such an object the target stays. `isOffSetByOne` aims one cell below it on the screen.
    // The pin may hover at some height.
    void SetTargetByObjectName(const std::string& newTarget, bool isOffSetByOne, bool showPin);
    void SetTargetByObject(const SceneObject* newTarget, bool isOffSetByOne, bool showPin, float pinHeight = 0);
    void SetInternalSprite(const std::string& name);
    void SetInternalSprite(std::shared_ptr<const Sprite> sprite) { _internalImage->SetSprite(std::move(sprite)); }

    void SetHidden(bool isHidden) { _arrow->SetActive(!isHidden); }
    bool IsShown() const { return _arrow->isActiveSelf(); }
    void TransitionIn();
    void Destory();

    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

    // How far the arrow is turned for a way on the ground: 0 is down the screen, 90 to the right.
    static float AngleFor(glm::vec2 way);

private:
    void SetTarget(glm::vec3 place, bool isOffSetByOne);
    void PositionPin(float height = 0);
    void RefreshPosition();
    void RefreshRotation();
    void Assemble();
    void Disassemble();

    static constexpr const char* kInteractionPoint = "InteractionPoint";
    static constexpr const char* kPinTemplateName = "NavigationPin";
    static constexpr float kOneTileOffset = 1, kScaleUpTime = 1.23f, kScaleDownTime = .2f;

    glm::vec3 kAnchorOffset{0, .6f, 0}, kOriginOffset{0, 1, 0};
    float _distance = 4, _ellipticalRatio = 1, _disassembleDistance = 4.5f;

    Ref<SceneObject> _arrow, _icon, _player;
    Ref<Image> _internalImage;
    glm::vec2 _direction2D{0};
    glm::vec3 _target{0}, _source{0};
    bool _assembled = false, _isDestorying = false;
    Ref<DynamicNavigationPin> _worldSpacePinController;
};
