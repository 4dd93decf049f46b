#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "services/store/PromotionHudData.h"

// The button on a world's screen that advertises an offer and counts down to its end. Now and then it fidgets.
class PromotionHudElement : public Component {
public:
    void Setup(const PromotionHudData& data);
    Running TweenIn();
    Running TweenOut();
    // At once.
    void ForceActiveState(bool isActive);
    // Fidgets more often, until it comes in anew.
    void Upsell() { _state = eState::UPSELL; }
    void ResetWiggle();
    bool IsOnScreen() const { return _state != eState::HIDDEN; }

    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    enum class eState { ACTIVE, UPSELL, HIDDEN };

    void OnButtonClicked();
    void ShowTimeLeft();
    Steps SlideIn();
    Steps SlideOut();
    Steps Wiggle();
    Tween Slide(float y);

    static constexpr float kOutPositionY = 350, kInOutDuration = .3f;
    static constexpr float kStandardWiggleTime = 60, kUpsellWiggleTime = 30;
    static constexpr float kWiggleDuration = 2, kWiggleStrength = 5, kTimerTextSpacing = 20;
    static constexpr int kWiggleVibrato = 20;

    std::optional<PromoPackOfferData> _promoPack;
    ePromoPackType _packType = ePromoPackType::NONE;
    std::function<void()> _onClicked;
    Ref<Button> _button;
    Ref<Label> _timeLabel;
    Ref<SceneObject> _background;
    glm::vec2 _startingPosition{0};
    float _wiggleTimer = kStandardWiggleTime;
    eState _state = eState::HIDDEN;
    bool _isWiggling = false;
    Running _inOut;
};
