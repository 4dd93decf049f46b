#pragma once

#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"

class BoxCollider;

// Stands in an online world for an event that goes on there. It never walks, but changes its scenery with the event's
// phase, behind a puff of smoke.
class MPNodeEventMoveModule : public MPNodeCharacterMoveModule {
public:
    void OnCreate() override;

protected:
    // Calls ShowScenery once the smoke hides everything, and SmokeHasGone at the end.
    void ChangeInSmoke();
    virtual void ShowScenery() = 0;
    virtual void SmokeHasGone() {}

    // Whether it is in the way and can be met.
    void EnableColliders(bool isEnabled);

private:
    void SmokeIsThick();

    static constexpr const char* kTransistionSmokePath = "SmokePuffTransistion";
    static constexpr float kSmokeTransistionScaleDuration = .5f, kSmokeTransistionScaleSize = .7f;

    Ref<SceneObject> _smokeTransistionObject;
    std::vector<Ref<BoxCollider>> _boxColliders;
};
