/*
 * Switches icons by child name, at once or with a tween, and writes their numbers. SetIcons pairs
 * its flags with _icons by index and starts a separate animation for each icon, so they run side
 * by side.
 */
#include "ui/kibbo/StatusIcons.h"

#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "ui/Child.h"

static constexpr float kPopDuration = .3f;

void StatusIcons::SetIcon(std::string_view icon, bool isActive, float value) {
    ShowChild(*this, icon, isActive);
    if (isActive) SetIconValue(icon, value);
}

void StatusIcons::SetIconValue(std::string_view icon, float value) {
    SetChildText(*this, std::string(icon) + "/Value", ToText(value));
}

Steps StatusIcons::SetIconWithAnimation(std::string icon, bool isActive, float value) {
    if (isActive) SetIconValue(icon, value);
    SceneObject* child = FindChild(*this, icon);
    if (!child || child->isActiveSelf() == isActive) co_return;
    // The object may be destroyed during the wait below, so it is held by a Ref that can be tested
    // afterwards.
    const Ref<SceneObject> shown = child;
    KillTweens(child, true);
    child->SetActive(true);
    // Growing starts from 0 and shrinking from 1. The child has to stay active while it shrinks,
    // so it is switched off only after the tween.
    child->transform().SetLocalScale(glm::vec3(isActive ? 0 : 1));
    const Tween pop = ScaleTo(*child, isActive ? 1 : 0, kPopDuration).SetEase(isActive ? Ease::OutBack : Ease::InBack);
    if (isActive) co_return;
    co_await pop.Done();
    if (shown && shown->transform().localScale().x <= 0) shown->SetActive(false);  // unless it came back meanwhile
}

void StatusIcons::SetAllIcons(bool isActive) {
    for (const auto& icon : _icons) SetIcon(icon, isActive);
}

void StatusIcons::SetTitle(const std::string& title) { SetChildText(*this, "Title", title); }

void StatusIcons::SetIcons(std::vector<bool> isActive, bool withAnim) {
    // Missing flags become false and extra ones are dropped, so the loop can index both lists
    // alike.
    isActive.resize(_icons.size());
    for (std::size_t i = 0; i < _icons.size(); ++i) {
        if (withAnim) Start(SetIconWithAnimation(_icons[i], isActive[i]));
        else SetIcon(_icons[i], isActive[i]);
    }
}
