#pragma once

#include "app/PlainState.h"
#include "engine/render/Sprite.h"

class LimitedTimePromoPopupUI;
struct PromoPackOfferData;

// Shows the promotion that runs, and leads to the store. It closes by itself when the promotion ends.
class LimitedTimePromoPopupState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void AddEvents() override;
    void ManualUpdate(float deltaTime) override;

private:
    LimitedTimePromoPopupUI* popup() const;
    static const PromoPackOfferData* offer();
    void AcceptPressedHandler();
    void DeclinePressedHandler();
};
