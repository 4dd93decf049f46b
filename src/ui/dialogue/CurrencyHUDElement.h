#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "content/Currency.h"
#include "engine/core/Component.h"
#include "engine/render/Sprite.h"

// What the player has of a currency; it drops in beside an offer. Children: "Label", "Label/CouponIcon" (also for
// coins), "Label/RaidIcon" (permits).
class CurrencyHUDElement : public Component {
public:
    static std::shared_ptr<const Sprite> IconFor(eCurrencyType currencyType);

    void SetupForCurrencyType(eCurrencyType currencyType);
    void SetCurrencyAmount(int amount);
    void SetCurrencySprite(std::shared_ptr<const Sprite> sprite);
    void TweenIn();
    void TweenOut();

    void OnCreate() override;

private:
    static constexpr float _kPositionX = -47.29f;
    static constexpr float _kInPositionY = -61;
    static constexpr float _kOutPositionY = 61;
    static constexpr float _kInOutDuration = .1f;
};
