/*
 * Changes scenery behind smoke in two stages of half a second each. ChangeInSmoke lets the puffs
 * grow, SmokeIsThick swaps the scenery and drives them apart, and SmokeEnds hides them. _smoke
 * holds the one pending delay that leads to the next stage. OnCreate has to run first, as it
 * collects the puffs and colliders.
 */
#include "multiplayer/world/nodes/MPNodeEventMoveModule.h"

#include "engine/core/Tween.h"
#include "engine/world/BoxCollider.h"

void MPNodeEventMoveModule::OnCreate() {
    _smokeTransistionObject = object().Find(kTransistionSmokePath);
    _smokeTransistionObject->transform().SetLocalScale(glm::vec3(kSmokeTransistionScaleSize));
    for (const auto& puff : _smokeTransistionObject->Find("Cloud")->children()) {
        // The layout as built is the thick smoke, so it is noted before a tween can move it.
        _puffs.push_back({puff.get(), puff->transform().localPosition(), puff->transform().localScale()});
    }
    _smokeTransistionObject->SetActive(false);
    for (BoxCollider* collider : object().GetAllInChildren<BoxCollider>(true)) _boxColliders.emplace_back(collider);
}

void MPNodeEventMoveModule::EnableColliders(bool isEnabled) {
    for (const auto& collider : _boxColliders) collider->SetEnabled(isEnabled);
}

// It rises from the middle, and is blown apart.
void MPNodeEventMoveModule::ChangeInSmoke() {
    // Smoke still in the air isn't reset; its puffs grow again from where they are.
    if (!_smokeTransistionObject->isActive()) {
        _smokeTransistionObject->SetActive(true);
        for (const Puff& puff : _puffs) {
            puff.object->transform().SetLocalPosition(glm::vec3(0, 0, puff.place.z));
            puff.object->transform().SetLocalScale(glm::vec3(0));
        }
    }
    MovePuffs(1, 1);
    // Otherwise the SmokeEnds of an earlier change could hide the new smoke halfway.
    _smoke.Stop();
    _smoke = Delay(kSmokeTransistionScaleDuration, [this] { SmokeIsThick(); });
}

void MPNodeEventMoveModule::SmokeIsThick() {
    ShowScenery();
    SmokeClears();
    MovePuffs(kBlownApart, 0);
    _smoke = Delay(kSmokeTransistionScaleDuration, [this] { SmokeEnds(); });
}

void MPNodeEventMoveModule::SmokeEnds() {
    _smokeTransistionObject->SetActive(false);
    SmokeHasGone();
}

void MPNodeEventMoveModule::MovePuffs(float spread, float size) {
    for (const Puff& puff : _puffs) {
        KillTweens(puff.object.get());
        // Only x and y spread: at 2, a puff from (.3, .1) goes to (.6, .2) and keeps its z.
        const glm::vec3 place(glm::vec2(puff.place) * spread, puff.place.z);
        MoveLocalTo(*puff.object, place, kSmokeTransistionScaleDuration);
        ScaleTo(*puff.object, puff.size * size, kSmokeTransistionScaleDuration);
    }
}
