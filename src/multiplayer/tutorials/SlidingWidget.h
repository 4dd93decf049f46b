#pragma once

#include "engine/core/SceneObject.h"

class ComponentType;

// A widget that slides up from below the screen, and back.
class SlidingWidget : public Component {
public:
    static void Describe(ComponentType& type);

    virtual void TweenIn();
    virtual void TweenOut();

    // Begins below the screen.
    void OnCreate() override;

protected:
    Ref<SceneObject> _holder;  // the part that slides

private:
    Steps Slide(bool isIn);

    static constexpr float _kInOutDuration = .3f;

    float _startingPositionY = 0;  // where the template has it
    float _outPositionY = -400;
};
