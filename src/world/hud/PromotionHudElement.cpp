#include "world/hud/PromotionHudElement.h"

#include "app/FernwickUtils.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "world/WorldScreen.h"

REGISTER_COMPONENT(PromotionHudElement);

void PromotionHudElement::OnCreate() {
    _button = object().Find("PortalCube")->Get<Button>();
    _button->SetInteractable(false);
    _button->PressedEvent.Add(this, &PromotionHudElement::OnButtonClicked);
    _timeLabel = object().Find("Timer/Label")->Get<Label>();
    _timeLabel->SetText("");
    _background = object().Find("Background");
    const glm::vec3 place = object().transform().localPosition();
    _startingPositionY = place.y;
    object().transform().SetLocalPosition({place.x, kOutPositionY, place.z});
}

void PromotionHudElement::OnEnable() {
    if (_background) _background->SetActive(_packType != ePromoPackType::NONE);
}

void PromotionHudElement::Setup(const PromotionHudData& data) {
    _onClicked = data.onClicked;
    _packType = data.packType;
    _promoPack = data.promoPack;
    SetupButtonImages(data.downSprite, data.upSprite);
    _background->SetActive(_packType != ePromoPackType::NONE);
}

void PromotionHudElement::SetupButtonImages(std::shared_ptr<const Sprite> pressedSprite,
                                            std::shared_ptr<const Sprite> upSprite) {
    _button->image->SetSprite(std::move(upSprite));
    _button->pressedSprite = std::move(pressedSprite);
    _button->disabledSprite = nullptr;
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
    place.SetSize({_timeLabel->preferredWidth() + kTimerTextSpacing, place.size().y});
}

void PromotionHudElement::OnButtonClicked() {
    if (WorldScreen* world = WorldScreen::Current()) {
        if (world->IsBusy()) return;
        world->BlockInteractions();
    }
    if (_onClicked) _onClicked();
}

// ---- In and out

void PromotionHudElement::TweenIn() {
    object().SetActive(true);
    inOut.Stop();
    inOut = Start(SlideIn());
}

void PromotionHudElement::TweenOut() {
    inOut.Stop();
    inOut = Start(SlideOut());
}

Tween PromotionHudElement::Slide(float y) {
    KillTweens(&object());
    return MoveAnchoredTo(object(), Axis::Y, y, kInOutDuration).SetEase(Ease::Linear);
}

Steps PromotionHudElement::SlideIn() {
    co_await Slide(_startingPositionY).Done();
    _button->SetInteractable(true);
    _state = eState::ACTIVE;
    ResetWiggle();
}

Steps PromotionHudElement::SlideOut() {
    _button->SetInteractable(false);
    co_await Slide(kOutPositionY).Done();
    _state = eState::HIDDEN;
    object().SetActive(false);
}

void PromotionHudElement::ForceActiveState(bool active) {
    const glm::vec3 place = object().transform().localPosition();
    object().transform().SetLocalPosition({place.x, active ? _startingPositionY : kOutPositionY, place.z});
    _state = active ? eState::ACTIVE : eState::HIDDEN;
    _button->SetInteractable(active);
    object().SetActive(active);
}

// ---- Fidgeting

void PromotionHudElement::ResetWiggle() {
    _isWiggling = false;
    _wiggleTimer = _state == eState::UPSELL ? kUpsellWiggleTime : kStandardWiggleTime;
}

Steps PromotionHudElement::Wiggle() {
    KillTweens(&object());
    _isWiggling = true;
    co_await ShakePosition(object(), glm::vec3(kWiggleStrength, kWiggleStrength, 0), kWiggleDuration, kWiggleVibrato)
        .Done();
    ResetWiggle();
}
