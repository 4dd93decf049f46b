/*
 * Shows the player's level, experience and multiplier, and slides the bar in and out. OnCreate
 * finds the children; SetUp then has to run before a slide in, as it notes the resting place and
 * loads the player's values. Plain setters take effect at once, while the coroutines animate and
 * can be awaited.
 */
#include "ui/multiplayer/MPPlayerLevelBarUI.h"

#include <algorithm>
#include <cmath>

#include "app/App.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"

REGISTER_COMPONENT(MPPlayerLevelBarUI);

void MPPlayerLevelBarUI::Describe(ComponentType& type) {
    type.Field("outPosition", &MPPlayerLevelBarUI::outPosition);
    type.Field("transitionDuration", &MPPlayerLevelBarUI::transitionDuration);
}

void MPPlayerLevelBarUI::OnCreate() {
    BaseLocalizationUI::OnCreate();
    _fillImage = object().Find("Fill")->Get<Image>();
    _titleLabel = object().Find("Overlay/Title")->Get<Label>();
    _levelLabel = object().Find("Overlay/Level")->Get<Label>();
    for (Image* pip : object().Find("Multiplier")->GetAllInChildren<Image>(true)) _multipliers.emplace_back(pip);
}

void MPPlayerLevelBarUI::SetUp() {
    SetLabels();
    // The place the bar has at this moment becomes the target of TweenInCo, so call SetUp while it
    // is at rest.
    _inPosition = object().transform().anchoredPosition();
    RefreshAllValues();
}

void MPPlayerLevelBarUI::SetLabels() { _titleLabel->SetText(TextDefs::KIBBO_LEVEL_ABBREV()); }

void MPPlayerLevelBarUI::RefreshAllValues() {
    const MPPlayerData& player = *App::net->player->data;
    SetXPTarget(player.xpLower, player.xpUpper, player.xp);
    SetLevel(player.level);
    SetMultiplier(player.xpMultiplier);
}

// ---- Experience

void MPPlayerLevelBarUI::SetXPTarget(int xpFrom, int xpTo, int xp) {
    _xpFrom = static_cast<float>(xpFrom);
    _xpTo = static_cast<float>(xpTo);
    SetXP(static_cast<float>(xp));
}

float MPPlayerLevelBarUI::FillFor(float xp) const {
    // The image covers what is still missing, so it shrinks as experience grows. From 100 to 300,
    // an xp of 150 gives 1 - 50 / 200 = .75. An empty range counts as fully covered, which also
    // avoids a division by zero.
    return _xpTo > _xpFrom ? std::clamp(1 - (xp - _xpFrom) / (_xpTo - _xpFrom), 0.f, 1.f) : 1.f;
}

Steps MPPlayerLevelBarUI::SetXPWithTween(float newXP) {
    const float fill = FillFor(newXP);
    // The duration equals the distance, so the bar moves at one speed: from .75 to .25 takes half
    // a second.
    co_await To<float>(
        this, [this] { return _fillImage->fillAmount; }, [this](float shown) { _fillImage->fillAmount = shown; }, fill,
        std::abs(_fillImage->fillAmount - fill))
        .SetEase(Ease::Linear)
        .Done();
}

void MPPlayerLevelBarUI::SetLevel(int newLevel) {
    _level = newLevel;
    _levelLabel->SetText(std::to_string(newLevel));
}

// ---- Battles won in a row

void MPPlayerLevelBarUI::SetMultiplier(int multiplier) {
    _xpMultiplier = multiplier;
    for (int i = 0; i < std::ssize(_multipliers); ++i) _multipliers[i]->object().SetActive(i < multiplier);
}

Steps MPPlayerLevelBarUI::TweenMultiplier(int multiplier) {
    // Leaves before anything changes, as `multiplier - 1` is used as an index below. Going to 0
    // has its own method.
    if (multiplier < 1 || multiplier > std::ssize(_multipliers)) co_return;
    SetMultiplier(multiplier);
    Image& newest = *_multipliers[multiplier - 1];
    newest.object().transform().SetLocalScale(glm::vec3(5));
    // This blinking has no end and so isn't awaited; the caller waits for the half second of
    // shrinking alone.
    ColorTo(newest, Color::White, .5f).SetLoops(-1, true);
    co_await ScaleTo(newest.object(), 1, .5f).Done();
}

Steps MPPlayerLevelBarUI::TweenMultiplerToZero() {
    float delay = 0;
    // The pips go out from last to first, each .2 seconds after the one before, and those that
    // aren't on take no time. Three of them start at 0, .2 and .4 and the last ends at .7; the
    // wait below is .9.
    for (auto pip = _multipliers.rbegin(); pip != _multipliers.rend(); ++pip) {
        if (!(*pip)->isRunning()) continue;
        ColorTo(**pip, Color{0, 0, 0, 0}, .3f).SetDelay(delay);
        ScaleTo((*pip)->object(), 3, .3f).SetDelay(delay);
        delay += .2f;
    }
    co_await Seconds(delay + .3f);
}

// ---- Coming and going

void MPPlayerLevelBarUI::SetPosition(glm::vec2 position) {
    // A slide still under way would go on moving the bar away from the place set here.
    KillTweens(&object());
    object().transform().SetAnchoredPosition(position);
}

Tween MPPlayerLevelBarUI::SlideTo(glm::vec2 position) {
    KillTweens(&object());
    return MoveAnchoredTo(object(), position, transitionDuration).SetEase(Ease::Linear);
}

Steps MPPlayerLevelBarUI::TweenInCo() {
    SetPositionOut();
    co_await SlideTo(_inPosition).Done();
}

// Starts from wherever the bar is, unlike TweenInCo, which first puts it outside. `outPosition` is
// a place of its own and not an offset from the resting one.
Steps MPPlayerLevelBarUI::TweenOutCo() { co_await SlideTo(outPosition).Done(); }
