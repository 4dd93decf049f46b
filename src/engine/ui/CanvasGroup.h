#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"

class ComponentType;

// Fades and switches everything on its widget and below at once. In the world it fades what hangs on its object.
class CanvasGroup : public Component {
public:
    static void Describe(ComponentType& type);
    CanvasGroup() : Component(Group) {}

    float alpha = 1;
    bool interactable = true;   // buttons here and below react
    bool blocksTouches = true;  // false: touches go through
    bool ignoreParents = false;  // in the world it doesn't fade with them either

    // Whether every group above lets this object's buttons react.
    static bool IsInteractable(const SceneObject& object);
};

Tween FadeTo(CanvasGroup& group, float alpha, float seconds);
