/*
 * Switches the child objects Erratic, Exhausted, Fainted and Division on and off, and animates
 * them. A mood that tweens in hides the division icon, and TweenOut brings it back once the mood
 * has shrunk away. SetDivisionIconActive is the gate for that icon and lets it show only above
 * division 1. OnCreate has to find the children first; one that is missing is skipped.
 */
#include "world/walking/KibboNodeIcons.h"

#include <algorithm>
#include <array>

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(KibboNodeIcons);

void KibboNodeIcons::Describe(ComponentType& type) {
    type.Field("divisionIconSprs", &KibboNodeIcons::divisionIconSprs);
}

void KibboNodeIcons::OnCreate() {
    _erraticIcon = object().Find("Erratic");
    _exhaustedIcon = object().Find("Exhausted");
    _faintedIcon = object().Find("Fainted");
    const SceneObject* division = object().Find("Division");
    _divisionIcon = division ? division->Get<WorldSprite>() : nullptr;
}

bool KibboNodeIcons::isSaying() const {
    return std::ranges::any_of(std::array{_erraticIcon, _exhaustedIcon, _faintedIcon},
                               [](const auto& icon) { return icon && icon->isActiveSelf(); });
}

void KibboNodeIcons::SetUp(int division) {
    for (const auto& icon : {_erraticIcon, _exhaustedIcon, _faintedIcon}) {
        if (icon) icon->SetActive(false);
    }
    SetUpDivisionIcon(division);
}

void KibboNodeIcons::SetUpDivisionIcon(int division) {
    // Stored even if there is no picture to set, because SetDivisionIconActive compares it later.
    _division = division;
    if (!_divisionIcon || divisionIconSprs.empty()) return;
    const int last = static_cast<int>(divisionIconSprs.size()) - 1;
    // Division 1 takes entry 0. With four pictures, division 6 gives clamp(5, 0, 3) = 3, the last
    // one, and division 0 gives the first.
    _divisionIcon->SetAsset(divisionIconSprs[static_cast<std::size_t>(std::clamp(division - 1, 0, last))]);
    SetDivisionIconActive(true);
    // The pulse below loops without end, so an earlier one is stopped and the full size restored
    // before a new one starts.
    KillTweens(&_divisionIcon->object());
    _divisionIcon->object().transform().SetLocalScale(glm::vec3(1));
    if (division > 1) ScaleTo(_divisionIcon->object(), .7f, .75f).SetLoops(-1, true);
}

void KibboNodeIcons::SetDivisionIconActive(bool active) {
    if (_divisionIcon) _divisionIcon->object().SetActive(active && _division > 1);
}

void KibboNodeIcons::ShowDivisionIcon(bool show) {
    _showDivisionIcon = show;
    SetDivisionIconActive(show);
}

void KibboNodeIcons::SetFaintedIconState(bool show) {
    if (_faintedIcon) _faintedIcon->SetActive(show);
}

void KibboNodeIcons::TweenIn(Ref<SceneObject> icon) {
    SetDivisionIconActive(false);
    if (!icon) return;
    icon->SetActive(true);
    KillTweens(icon.get());
    TweenSequence(icon.get())
        .Append(ScaleTo(*icon, 1, .2f).SetEase(Ease::Linear))
        .Append(PunchScale(*icon, glm::vec3(.4f), .2f));
}

Steps KibboNodeIcons::TweenOut(Ref<SceneObject> icon, Ref<SceneObject> other) {
    if (!icon) co_return;
    KillTweens(icon.get());
    // The icon stays active until it has shrunk; switched off earlier, it would vanish at once.
    co_await ScaleTo(*icon, 0, .4f).Done();
    icon->SetActive(false);
    if (_showDivisionIcon && !(other && other->isActiveSelf())) SetDivisionIconActive(true);
}
