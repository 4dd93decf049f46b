/*
 * Turns the way from the player to a target on the ground into the place and angle of an arrow on
 * the screen. A setter stores the target and may put a pin there; each update then measures the
 * way in x and z, and the rotation uses what RefreshPosition has just measured. The same distance
 * decides whether arrow and pin are scaled up or down. After Destory the updates do nothing until
 * OnStart or TransitionIn clears the flag.
 */
#include "world/hud/NavigationUI.h"

#include <cmath>

#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "ui/FollowTransformUIObject.h"
#include "world/hud/SceneSearch.h"

REGISTER_COMPONENT(NavigationUI);

void NavigationUI::Describe(ComponentType& type) {
    type.Field("anchorOffset", &NavigationUI::kAnchorOffset);
    type.Field("originOffset", &NavigationUI::kOriginOffset);
    type.Field("distance", &NavigationUI::_distance);
    type.Field("ellipticalRatio", &NavigationUI::_ellipticalRatio);
    type.Field("disassembleDistance", &NavigationUI::_disassembleDistance);
}

void NavigationUI::OnCreate() {
    // Relies on the order in the template: the first child is the arrow, and the arrow's first
    // child is the icon with the image.
    _arrow = object().children().front().get();
    _icon = _arrow->children().front().get();
    _internalImage = _icon->Get<Image>();
    _arrow->SetActive(false);
}

void NavigationUI::SetPlayer(SceneObject* player) {
    _player = player;
    object().Get<FollowTransformUIObject>()->targetTransform = player;
}

void NavigationUI::OnStart() {
    // Starting as not assembled leaves the choice to RefreshPosition, which scales the arrow up
    // only if the target is far enough away.
    _assembled = _isDestorying = false;
    if (!_player) return;
    _source = _player->transform().position();
    RefreshPosition();
}

void NavigationUI::SetTarget(glm::vec3 place, bool isOffSetByOne) {
    _target = place;
    if (isOffSetByOne) _target.z -= kOneTileOffset;
}

void NavigationUI::SetTargetByObjectName(const std::string& newTarget, bool isOffSetByOne, bool showPin) {
    const SceneObject* target = FindInScene(newTarget);
    if (!target) return;
    // A child of this name, if there is one, gives the place instead of the object itself.
    const SceneObject* point = target->Find(kInteractionPoint);
    SetTarget((point ? point : target)->transform().position(), isOffSetByOne);
    if (showPin) PositionPin();
}

void NavigationUI::SetTargetByObject(const SceneObject* newTarget, bool isOffSetByOne, bool showPin, float pinHeight) {
    if (!newTarget) return;
    SetTarget(newTarget->transform().position(), isOffSetByOne);
    if (showPin) {
        PositionPin(pinHeight);
    } else if (_worldSpacePinController) {
        // A pin left from an earlier target is moved far away, not deactivated; the next
        // PositionPin brings it back.
        _worldSpacePinController->object().transform().SetPosition(glm::vec3(10000));
    }
}

void NavigationUI::SetInternalSprite(const std::string& name) {
    SetInternalSprite(Resources::GetSprite("UI/InWorldNavigation/" + name));
}

void NavigationUI::PositionPin(float height) {
    // The pin is made when first needed and then used again for later targets.
    if (!_worldSpacePinController) {
        SceneObject* pin = Templates::Instantiate(std::string("UI/InWorldNavigation/") + kPinTemplateName, nullptr);
        if (!pin) return;
        _worldSpacePinController = pin->Get<DynamicNavigationPin>();
    }
    _worldSpacePinController->object().SetActive(true);
    _worldSpacePinController->Place(_target, height);
}

void NavigationUI::TransitionIn() {
    // Must be cleared before Assemble, which returns at once while it is set.
    _isDestorying = false;
    object().transform().SetLocalScale(glm::vec3(0));
    _arrow->SetActive(true);
    Assemble();
}

void NavigationUI::Destory() {
    _isDestorying = true;
    if (_worldSpacePinController) _worldSpacePinController->Disassemble();
    Disassemble();
}

void NavigationUI::Assemble() {
    if (_isDestorying) return;
    // A scaling in the other direction may still run, and two tweens would pull at the same scale.
    KillTweens(&object());
    ScaleTo(object(), 1, kScaleUpTime).SetEase(Ease::OutElastic);
    _assembled = true;
}

void NavigationUI::Disassemble() {
    KillTweens(&object());
    ScaleTo(object(), 0, kScaleDownTime);
    _assembled = false;
}

void NavigationUI::OnUpdate() {
    if (_isDestorying || !_player) return;
    RefreshPosition();
    RefreshRotation();
}

void NavigationUI::RefreshPosition() {
    _source = _player->transform().position() + kAnchorOffset;
    _direction2D = {_target.x - _source.x, _target.z - _source.z};
    const float distance = glm::length(_direction2D);
    // _assembled makes each tween start only when the limit is crossed. With the default 4.5, the
    // arrow shrinks at 4.4 and grows at 4.6; at exactly 4.5 it stays as it is.
    if (_assembled && distance < _disassembleDistance) Disassemble();
    if (!_assembled && distance > _disassembleDistance) Assemble();
    if (_worldSpacePinController) {
        // The pin has a nearer limit than the arrow's default, so between 1 and 4.5 it alone marks
        // the place. It ignores repeated calls by itself.
        if (distance > 1) {
            _worldSpacePinController->Assemble();
        } else {
            _worldSpacePinController->Disassemble();
        }
    }
    if (object().transform().localScale().x == 0) return;  // nowhere is a place in what is shrunk to nothing
    // Guards against dividing by zero when the player stands on the target. For a way of (3, 4)
    // the distance is 5 and the direction (.6, .8), which with the defaults moves the arrow by
    // (2.4, 3.2), ground z becoming screen y.
    const glm::vec2 way = distance > 1e-5f ? _direction2D / distance : glm::vec2(0);
    _arrow->transform().SetPosition(object().transform().position() + kOriginOffset +
                                    glm::vec3(way.x * _distance * _ellipticalRatio, way.y * _distance, 0));
}

float NavigationUI::AngleFor(glm::vec2 way) {
    const float length = glm::length(way);
    if (length <= 1e-5f) return 0;
    // acos yields 0 to 180 degrees, so the sign of x picks the side: (1, 0) gives 90, (-1, 0)
    // gives -90 and (0, 1) gives 180. The clamp keeps rounding from pushing the value out of the
    // range of acos, which would give NaN.
    const float angle = glm::degrees(std::acos(glm::clamp(-way.y / length, -1.0f, 1.0f)));
    return way.x >= 0 ? angle : -angle;
}

// The icon inside stays upright.
void NavigationUI::RefreshRotation() {
    const float angle = AngleFor(_direction2D);
    _arrow->transform().SetLocalEuler({0, 0, angle});
    _icon->transform().SetLocalEuler({0, 0, -angle});
}
