#pragma once

#include "world/hud/PromotionHudElement.h"

// The place of the offers' button on the world screens of both game modes. It stays away until somebody shows it.
class PromotionHudUI : public Component {
public:
    static void Describe(ComponentType& type);

    // Takes up the running offer, or a way to the store.
    void SetPromotion();
    void TweenIn();
    void TweenOut();
    // Shows or hides the button, unless it is as wanted; ends once that has happened.
    Steps SetPackActiveCo(bool isActive);
    void SetPackActiveOffscreen() { _activePromotion->ForceActiveState(false); }

    void OnCreate() override;
    void OnUpdate() override;

private:
    static PromotionHudData StoreButton();
    double _offerEnds = 0;  // 0: without an end
    Ref<PromotionHudElement> _activePromotion;
};
