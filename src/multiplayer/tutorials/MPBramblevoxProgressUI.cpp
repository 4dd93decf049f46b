/*
 * Shows how many clues are found, as text and as lit colors, and celebrates progress with a bounce
 * and sparkles.
 */
#include "multiplayer/tutorials/MPBramblevoxProgressUI.h"

#include "content/MPBramblevoxFTUETexts.h"
#include "engine/animation/Animator.h"
#include "engine/core/Choice.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"

REGISTER_COMPONENT(MPBramblevoxProgressUI);

void MPBramblevoxProgressUI::Describe(ComponentType& type) {
    SlidingWidget::Describe(type);
    type.Field("progressText", &MPBramblevoxProgressUI::_progressText);
    type.Field("colors", &MPBramblevoxProgressUI::_colors);
    type.Field("bounce", &MPBramblevoxProgressUI::_celebrationBounceAnimator);
    type.Field("sparkles", &MPBramblevoxProgressUI::_sparkleParent);
}

void MPBramblevoxProgressUI::UpdateProgressBar(int progressValue) {
    _progressText->SetText(MPBramblevoxFTUETexts::BRAMBLEVOX_FTUE_UI_TRACKER() + " " + std::to_string(progressValue) + "/7");
    // The count runs down with the children: 3 switches on the first three and switches off the
    // rest, and 0 switches off all. The text has to be built before this, while the value is
    // intact.
    for (const auto& color : _colors->children()) color->SetActive(progressValue-- > 0);
}

void MPBramblevoxProgressUI::TweenOut() {
    _sparkleParent->SetActive(false);
    SlidingWidget::TweenOut();
}

void MPBramblevoxProgressUI::ProgressBarCelebration() {
    _celebrationBounceAnimator->SetTrigger("TriggerCelebration");
    _sparkleParent->SetActive(true);
}

// Returns at once while the sparkles go off in the background. It doesn't activate their parent;
// ProgressBarCelebration does, and TweenOut switches it off again.
void MPBramblevoxProgressUI::FireSparkles() { Start(FireSparkleAnimsCo(.01f, .1f)); }

Steps MPBramblevoxProgressUI::FireSparkleAnimsCo(float minStartDelaySeconds, float maxStartDelaySeconds) {
    for (Animator* sparkle : _sparkleParent->GetAllInChildren<Animator>()) {
        // The delays add up, so the fifth sparkle comes .05 to .5 seconds after the start.
        co_await Seconds(Random::Float(minStartDelaySeconds, maxStartDelaySeconds));
        sparkle->SetTrigger("TriggerSparkle");
    }
}
