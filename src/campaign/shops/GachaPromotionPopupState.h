#pragma once

#include "services/shops/GachaPromotionPopupStateBase.h"

// The Kibbos of the campaign's promotion. How strong they come depends on how far the player is.
class GachaPromotionPopupState : public GachaPromotionPopupStateBase {
public:
    void OnCreate() override;

protected:
    FeaturedKibbo Featured(const GachaPromotionContentData& content) const override;
};
