#pragma once

#include "engine/core/SceneObject.h"

class ComponentType;
class Label;

// Shows for how long a shiny potion still works, and goes when it is over.
class ShinyPotionUI : public Component {
public:
    static void Describe(ComponentType& type);

    void Setup();

    void OnUpdate() override;

private:
    void Slide(bool isIn);

    static constexpr float _kOutPositionY = 460, _kInOutDuration = .3f;

    Ref<SceneObject> _holder;
    Ref<Label> _timerText;
    float _startingPositionY = 0;
    bool _activeOnScreen = false;
};
