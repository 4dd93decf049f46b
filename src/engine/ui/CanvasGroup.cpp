/*
 * Names a group's fields, tweens its alpha and answers whether an object's buttons may react, by
 * walking from the object up through its parents.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(CanvasGroup);

void CanvasGroup::Describe(ComponentType& type) {
    type.Field("alpha", &CanvasGroup::alpha);
    type.Field("interactable", &CanvasGroup::interactable);
    type.Field("blocksTouches", &CanvasGroup::blocksTouches);
    type.Field("ignoreParents", &CanvasGroup::ignoreParents);
}

bool CanvasGroup::IsInteractable(const SceneObject& object) {
    for (const SceneObject* above = &object; above; above = above->parent()) {
        const auto* group = above->Get<CanvasGroup>();
        if (!group || !group->isEnabled()) continue;
        // Comes before ignoreParents, so a group that is off locks its buttons even if it ignores
        // those above. Disabled groups are skipped.
        if (!group->interactable) return false;
        if (group->ignoreParents) return true;
    }
    return true;
}

Tween FadeTo(CanvasGroup& group, float alpha, float seconds) {
    return To<float>(
        &group, [&group] { return group.alpha; }, [&group](float now) { group.alpha = now; }, alpha, seconds);
}
