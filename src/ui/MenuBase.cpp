/*
 * Collects the buttons below its object once, passes their presses on as indices, and moves the
 * whole bar between its starting height and outPositionY. Init has to run before anything uses the
 * buttons or the starting height, so the entry points call it themselves. TweenIn and TweenOut
 * stop other steps, then run SlideIn or SlideOut, which share Slide and keep _isIn and the
 * CanvasGroup in step with the movement.
 */
#include "ui/MenuBase.h"

#include <algorithm>
#include <cmath>

#include "app/Sounds.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"

REGISTER_COMPONENT(MenuBase);

void MenuBase::Describe(ComponentType& type) {
    type.Field("outPositionY", &MenuBase::outPositionY);
    type.Field("inOutSpeed", &MenuBase::inOutSpeed);
}

void MenuBase::Init() {
    if (std::exchange(_isInit, true)) return;
    // Read before the first move, since every way back in leads to this height.
    _startingPositionY = object().transform().anchoredPosition().y;
    object().Visit([this](const SceneObject& below) {
        // The menu's own object is exempt, so a menu that is switched off itself still finds its
        // buttons.
        if (&below != &object() && !below.isActiveSelf()) return false;
        if (auto* btn = below.Get<MenuBtnBase>()) {
            btn->PressedEvent.Add(this, &MenuBase::PressHandler);
            btn->LongPressStartEvent.Add(this, &MenuBase::LongPressHandler);
            // The order found here gives the indices. Hiding a button later doesn't shift the
            // others.
            _btns.push_back(btn);
        }
        return true;
    });
}

const std::vector<Ref<MenuBtnBase>>& MenuBase::btns() {
    Init();
    return _btns;
}

// Gives -1 for a button that isn't in the list. Btn must not get that: as an unsigned index it is
// out of range, and at() throws.
int MenuBase::IndexOf(const MenuBtnBase& btn) const {
    const auto place = std::ranges::find(_btns, &btn, [](const auto& known) { return known.get(); });
    return place == _btns.end() ? -1 : static_cast<int>(place - _btns.begin());
}

void MenuBase::PressHandler(MenuBtnBase& btn) {
    PlayButtonSound();
    BtnPressedEvent(IndexOf(btn));
}

void MenuBase::SetInteractable(bool isInteractable) {
    // The group is added on first use. Each button's own enabled state stays as it was, and holds
    // again once the group is opened.
    CanvasGroup* group = object().Get<CanvasGroup>();
    if (!group) group = &object().Add<CanvasGroup>();
    group->interactable = isInteractable;
}

void MenuBase::SetAllBtnsEnabled(bool isEnabled) {
    for (const auto& btn : btns()) btn->SetEnabled(isEnabled);
}

void MenuBase::EnableOnly(const std::string& btnName) {
    for (const auto& btn : btns()) btn->SetEnabled(btn->object().name() == btnName);
}

bool MenuBase::TrySetBtnSprite(int index, std::shared_ptr<const Sprite> sprite) {
    Image* image = Btn(index).object().Get<Image>();
    if (image) image->SetSprite(std::move(sprite));
    return image;
}

void MenuBase::SetBtnPosition(int index, glm::vec3 position, bool isRelative) {
    Transform& transform = GetBtnTranform(index);
    // Relative moves add up: 10 to the right twice makes 20.
    transform.SetLocalPosition(isRelative ? transform.localPosition() + position : position);
}

// --- sliding ---------------------------------------------------------------------------------------------------------

void MenuBase::SetPositionIn() {
    Init();
    object().SetActive(true);
    object().transform().SetAnchoredPosition({object().transform().anchoredPosition().x, _startingPositionY});
    SetInteractable(true);
    _isIn = true;
}

void MenuBase::SetPositionOut() {
    Init();
    object().transform().SetAnchoredPosition({object().transform().anchoredPosition().x, outPositionY});
    SetInteractable(false);
    _isIn = false;
    // Switched off last, as in TweenOut.
    object().SetActive(false);
}

Steps MenuBase::Slide(float y, float duration) {
    // An earlier slide would go on pulling at the same position. The place is read afterwards, so
    // a slide turned back halfway starts from there.
    KillTweens(&object());
    const glm::vec2 place = object().transform().anchoredPosition();
    // From 0 to -190 at 800 units a second takes .2375 seconds, and from halfway only half of
    // that. A duration of 0 is not replaced.
    if (duration < 0) duration = std::abs(place.y - y) / inOutSpeed;
    co_await MoveAnchoredTo(object(), {place.x, y}, duration).SetEase(Ease::Linear).Done();
}

Steps MenuBase::SlideIn(float duration) {
    co_await Slide(_startingPositionY, duration);
    // Only on arrival, so nobody presses a button that is still moving. A slide that is stopped
    // early leaves the menu locked and not in.
    SetInteractable(true);
    _isIn = true;
}

Steps MenuBase::SlideOut(float duration) {
    // Locked before it moves, the reverse of SlideIn. isIn() is therefore false during either
    // slide.
    SetInteractable(false);
    _isIn = false;
    co_await Slide(outPositionY, duration);
}

Steps MenuBase::TweenIn(float durationOverride) {
    Init();
    StopOtherSteps();
    object().SetActive(true);
    co_await Start(SlideIn(durationOverride));
}

Steps MenuBase::TweenOut(float durationOverride) {
    Init();
    StopOtherSteps();
    // A menu that is already switched off has nothing to slide. Otherwise it is switched off only
    // after the slide, which would end with it.
    if (object().isActive()) co_await Start(SlideOut(durationOverride));
    object().SetActive(false);
}

// The other menu slides on its own account: switching this one off ends all that runs on it.
Steps MenuBase::TweenOutFor(Ref<MenuBase> inMenu) {
    Init();
    StopOtherSteps();
    if (object().isActive()) co_await Start(SlideOut(-1));
    inMenu->object().SetActive(true);
    const Running in = inMenu->Start(inMenu->TweenIn());
    object().SetActive(false);
    co_await in;
}
