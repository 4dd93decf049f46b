#pragma once

#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"

class BoxCollider;

// Stands in an online world for an event that goes on there. It never walks, but changes its scenery with the event's
// phase, behind a puff of smoke.
class MPNodeEventMoveModule : public MPNodeCharacterMoveModule {
public:
    void OnCreate() override;

protected:
    // Calls ShowScenery and SmokeClears once the smoke hides everything, and SmokeHasGone at the end.
    void ChangeInSmoke();
    virtual void ShowScenery() = 0;
    virtual void SmokeClears() {}
    virtual void SmokeHasGone() {}

    // Whether it is in the way and can be met.
    void EnableColliders(bool isEnabled);

private:
    struct Puff {
        Ref<SceneObject> object;
        glm::vec3 place, size;  // while the smoke is thick
    };
    void SmokeIsThick();
    void SmokeEnds();
    void MovePuffs(float spread, float size);

    static constexpr const char* kTransistionSmokePath = "SmokePuffTransistion";
    static constexpr float kSmokeTransistionScaleDuration = .5f, kSmokeTransistionScaleSize = .7f;
    static constexpr float kBlownApart = 2;  // times as far from the middle

    Ref<SceneObject> _smokeTransistionObject;
    std::vector<Puff> _puffs;
    Running _smoke;
    std::vector<Ref<BoxCollider>> _boxColliders;
};
