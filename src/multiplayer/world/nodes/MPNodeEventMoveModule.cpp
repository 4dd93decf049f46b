#include "multiplayer/world/nodes/MPNodeEventMoveModule.h"

#include "engine/core/Tween.h"
#include "engine/world/BoxCollider.h"

void MPNodeEventMoveModule::OnCreate() {
    _smokeTransistionObject = object().Find(kTransistionSmokePath);
    _smokeTransistionObject->transform().SetLocalScale(glm::vec3(0));
    for (BoxCollider* collider : object().GetAllInChildren<BoxCollider>(true)) _boxColliders.emplace_back(collider);
}

void MPNodeEventMoveModule::EnableColliders(bool isEnabled) {
    for (const auto& collider : _boxColliders) collider->SetEnabled(isEnabled);
}

void MPNodeEventMoveModule::ChangeInSmoke() {
    KillTweens(_smokeTransistionObject.get());
    ScaleTo(*_smokeTransistionObject, kSmokeTransistionScaleSize, kSmokeTransistionScaleDuration)
        .OnComplete({this, &MPNodeEventMoveModule::SmokeIsThick});
}

void MPNodeEventMoveModule::SmokeIsThick() {
    ShowScenery();
    ScaleTo(*_smokeTransistionObject, 0, kSmokeTransistionScaleDuration)
        .OnComplete({this, &MPNodeEventMoveModule::SmokeHasGone});
}
