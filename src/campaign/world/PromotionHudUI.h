#pragma once

#include "campaign/world/PromotionHudElement.h"

// The place of the offers' button on the world screens of both game modes. It stays away until somebody shows it.
class PromotionHudUI : public Component {
public:
    static void Describe(ComponentType& type);

    // The running offer, if any.
    static inline std::function<std::optional<PromotionHudData>()> GetActivePromotion;

    // Shows the running offer, or a way to the store.
    void SetPromotion();
    void SetPackActiveOffscreen();
    Steps SetPackActiveCo(bool flag);

private:
    static PromotionHudData StoreButton();
    Ref<PromotionHudElement> _activePromotion;
};
