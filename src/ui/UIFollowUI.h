#pragma once

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

class ComponentType;

// Keeps its widget where another one is.
class UIFollowUI : public Component {
public:
    static void Describe(ComponentType& type);

    Ref<SceneObject> targetUIRectTransform;

    void OnUpdate() override;
};
