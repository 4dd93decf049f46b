#pragma once

#include "engine/ui/Image.h"

// The bouncing arrow that hints put next to a control. It waits unseen until it is wanted.
class TutorialTipArrowUI : public Component {
public:
    static void Describe(ComponentType& type);

    Ref<SceneObject> target;  // keys begin there
    float lengthOfArrowLoop = .45f;
    float ArrowBounceHeight() const { return _heightOfBounce; }
    void SetArrowBounceHeight(float height) { _heightOfBounce = height; }

    void SetVisible(bool active);
    void LoopArrowButtonBounce();
    void Tween(bool active) { active ? TweenIn() : TweenOut(); }
    void TweenIn();
    void TweenOut();

    void OnCreate() override;

private:
    void Change(Color color, float scale, float seconds);

    Ref<Image> _arrow;
    ::Tween _bounce;
    float _topPosition = 0, _heightOfBounce = 20, _timeToAppear = .2f, _timeToDisappear = .2f;
};
