/*
 * Declares the view of one offer, which reports its buttons as events.
 */
#pragma once

#include "app/UIBase.h"
#include "net/NetworkGeneralAPI.h"

class ComponentType;
struct PromoPackOfferData;

// The widgets of the starter pack's offer.
class StarterPackPopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> MaybeLaterEvent, BuyNowEvent;

    // Needs an offer whose product exists.
    void SetUp(const PromoPackOfferData& offer);

    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    void MaybeLaterPressed();
    void BuyNowPressed();
    void PictureLoaded(std::shared_ptr<const Sprite> picture, eLoadImageError);

    // Zero stands for no end and hides the remaining time.
    double _expirationTime = 0;
};
