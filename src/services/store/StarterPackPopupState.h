#pragma once

#include "app/PlainState.h"

class StarterPackPopupUI;
struct PromoPackOfferData;

// The one-time offer for new players. Nothing shows it by itself: the store sells the pack, and a purchase of it that
// failed leads here.
class StarterPackPopupState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;
    void ManualUpdate(float deltaTime) override;

private:
    StarterPackPopupUI* popup() const;
    static PromoPackOfferData* offer();
    void MaybeLaterHandler();
    void BuyNowHandler();
};
