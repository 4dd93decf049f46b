#pragma once

#include <functional>
#include <memory>

#include "engine/render/Sprite.h"
#include "profile/PromoPackOfferData.h"

// What the button of an offer shows, and what a press does.
struct PromotionHudData {
    ePromoPackType packType = ePromoPackType::NONE;
    std::shared_ptr<const Sprite> downSprite, upSprite;
    std::function<void()> onClicked;
    std::optional<PromoPackOfferData> promoPack;
};
