/*
 * Keeps a fill and a counter in step, either at once or over .4 seconds.
 */
#include "campaign/tournament/TournamentPartyBPBar.h"

#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(TournamentPartyBPBar);

static constexpr float kTweenSeconds = .4f;

static glm::vec3 FillScale(int total, int amount) {
    // 30 of 120 gives a height of .25. A total of 0 gives an empty bar instead of a division by
    // zero.
    return {1, total > 0 ? static_cast<float>(amount) / static_cast<float>(total) : 0, 1};
}

void TournamentPartyBPBar::SetFill(int total, int amount) {
    Fill().transform().SetLocalScale(FillScale(total, amount));
}

void TournamentPartyBPBar::SetCounter(int total, int amount) {
    _currentAmount = amount;
    SetChildText(*this, "Counter", std::to_string(amount) + "/" + std::to_string(total));
}

void TournamentPartyBPBar::SetPoints(int total, int amount) {
    SetFill(total, amount);
    SetCounter(total, amount);
}

void TournamentPartyBPBar::TweenPoints(int total, int amount) {
    // Earlier tweens are stopped first, so they can't fight the new ones. The count goes on from
    // _currentAmount, which SetCounter updates at each step.
    KillTweens(&Fill());
    counterTween.Kill();
    ScaleTo(Fill(), FillScale(total, amount), kTweenSeconds).SetEase(Ease::Linear);
    counterTween = To<int>(
        this, [this] { return _currentAmount; }, [this, total](int value) { SetCounter(total, value); }, amount,
        kTweenSeconds);
    counterTween.SetEase(Ease::Linear);
}
