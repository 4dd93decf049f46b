#pragma once

#include <vector>

#include "multiplayer/tutorials/SlidingWidget.h"

class Animator;
class Label;

// Counts the clues found in Bramblevox. Each puts its colour on the palette.
class MPBramblevoxProgressUI : public SlidingWidget {
public:
    static void Describe(ComponentType& type);

    void UpdateProgressBar(int progressValue);
    void FireSparkles();
    void ProgressBarCelebration();

    void TweenOut() override;

private:
    Steps FireSparkleAnimsCo(float minStartDelaySeconds, float maxStartDelaySeconds);

    Ref<Label> _progressText;
    Ref<SceneObject> _colors;  // one child a clue
    Ref<Animator> _celebrationBounceAnimator;
    Ref<SceneObject> _sparkleParent;
};
