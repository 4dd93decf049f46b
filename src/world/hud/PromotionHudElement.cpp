/*
 * Slides a promotion button between its own place and an outer one, shows the time its offer has
 * left, and shakes it after a stretch of rest. _state steers the updates: while it is HIDDEN,
 * neither the time nor the shaking goes on. SlideIn sets ACTIVE on arrival but SlideOut sets
 * HIDDEN at its start, so a hidden button does not begin to shake before it has come in. Each new
 * slide or forced state first stops the slide under way.
 */
#include "world/hud/PromotionHudElement.h"

#include "app/FernwickUtils.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "world/WorldScreen.h"

REGISTER_COMPONENT(PromotionHudElement);

void PromotionHudElement::OnCreate() {
    _button = object().Find("PortalCube")->Get<Button>();
    // Presses count only once SlideIn has arrived or ForceActiveState has shown the button.
    _button->SetInteractable(false);
    _button->PressedEvent.Add(this, &PromotionHudElement::OnButtonClicked);
    _timeLabel = object().Find("Timer/Label")->Get<Label>();
    _timeLabel->SetText("");
    _background = object().Find("Background");
    _startingPosition = object().transform().anchoredPosition();
    object().transform().SetAnchoredPosition({_startingPosition.x, kOutPositionY});
}

void PromotionHudElement::OnEnable() {
    // _background is null until OnCreate has found it.
    if (_background) _background->SetActive(_packType != ePromoPackType::NONE);
}

void PromotionHudElement::Setup(const PromotionHudData& data) {
    _onClicked = data.onClicked;
    _packType = data.packType;
    _promoPack = data.promoPack;
    _button->image->SetSprite(data.upSprite);
    _button->pressedSprite = data.downSprite;
    _button->disabledSprite = nullptr;
    _background->SetActive(_packType != ePromoPackType::NONE);
    // ShowTimeLeft runs only with an offer, so the time of the previous one would otherwise stay
    // on the label.
    if (!_promoPack) _timeLabel->SetText("");
}

void PromotionHudElement::OnUpdate() {
    if (!IsOnScreen()) return;
    if (_promoPack) ShowTimeLeft();
    if (_isWiggling) return;
    _wiggleTimer -= Engine::Get().clock.delta;
    if (_wiggleTimer <= 0) Start(Wiggle());
}

void PromotionHudElement::ShowTimeLeft() {
    _timeLabel->SetText(FernwickUtils::GetPrettyStringTimeLeftUntilTimeSpan(
        FernwickUtils::GetTimeSpanRemainingUntilTimestamp(_promoPack->expirationTime, true)));
    Transform& place = _timeLabel->object().transform();
    // The width follows the text: a preferred width of 80 makes the label 100 wide. The height is
    // kept.
    place.SetSize({_timeLabel->preferredWidth() + kTimerTextSpacing, place.size().y});
}

void PromotionHudElement::OnButtonClicked() {
    if (!_onClicked) return;
    if (WorldScreen* world = WorldScreen::Current()) {
        // A busy world swallows the press. Otherwise its interactions are blocked before the
        // handler runs, and without a world the handler runs directly.
        if (world->IsBusy()) return;
        world->BlockInteractions();
    }
    _onClicked();
}

// ---- In and out

Running PromotionHudElement::TweenIn() {
    object().SetActive(true);
    // An earlier SlideOut could otherwise still reach its last step and deactivate the object.
    _inOut.Stop();
    return _inOut = Start(SlideIn());
}

Running PromotionHudElement::TweenOut() {
    _inOut.Stop();
    return _inOut = Start(SlideOut());
}

void PromotionHudElement::ForceActiveState(bool isActive) {
    _inOut.Stop();
    KillTweens(&object());
    object().transform().SetAnchoredPosition({_startingPosition.x, isActive ? _startingPosition.y : kOutPositionY});
    _state = isActive ? eState::ACTIVE : eState::HIDDEN;
    _button->SetInteractable(isActive);
    object().SetActive(isActive);
}

// Also back to its place from which a fidget may just have moved it.
Tween PromotionHudElement::Slide(float y) {
    KillTweens(&object());
    return MoveAnchoredTo(object(), {_startingPosition.x, y}, kInOutDuration).SetEase(Ease::Linear);
}

Steps PromotionHudElement::SlideIn() {
    co_await Slide(_startingPosition.y).Done();
    _button->SetInteractable(true);
    _state = eState::ACTIVE;
    // Sets flag and timer anew, whatever a shake cut short by the slide has left behind.
    ResetWiggle();
}

Steps PromotionHudElement::SlideOut() {
    _button->SetInteractable(false);
    _state = eState::HIDDEN;
    co_await Slide(kOutPositionY).Done();
    // Only after the slide, which could not be seen on an inactive object.
    object().SetActive(false);
}

// ---- Fidgeting

void PromotionHudElement::ResetWiggle() {
    _isWiggling = false;
    // Upsell changes just the state, so a countdown already running ends first and the 30 seconds
    // apply from the next one.
    _wiggleTimer = _state == eState::UPSELL ? kUpsellWiggleTime : kStandardWiggleTime;
}

Steps PromotionHudElement::Wiggle() {
    KillTweens(&object());
    // Keeps OnUpdate from starting a second shake until ResetWiggle clears it.
    _isWiggling = true;
    co_await ShakePosition(object(), glm::vec3(kWiggleStrength, kWiggleStrength, 0), kWiggleDuration, kWiggleVibrato)
        .Done();
    ResetWiggle();
}
