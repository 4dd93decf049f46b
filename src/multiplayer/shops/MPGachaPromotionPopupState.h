#pragma once

#include "services/shops/GachaPromotionPopupStateBase.h"

// The Kibbos that the server's promotion features.
class MPGachaPromotionPopupState : public GachaPromotionPopupStateBase {
public:
    void OnCreate() override;

protected:
    FeaturedKibbo Featured(const GachaPromotionContentData& content) const override;
};
