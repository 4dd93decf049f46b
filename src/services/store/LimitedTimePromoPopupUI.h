#pragma once

#include "app/UIBase.h"
#include "engine/render/Sprite.h"

class ComponentType;
enum class eLoadImageError;
struct PromoPackOfferData;

// The widgets of a promotion's popup. All but the wheel wait for the picture behind them.
class LimitedTimePromoPopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> OnAcceptPressed, OnDeclinePressed;

    void SetUp(const PromoPackOfferData& offer);
    void CompleteLoading(std::shared_ptr<const Sprite> background, eLoadImageError error);

    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    void AcceptPressed();
    void DeclinePressed();
    void ShowTimeLeft();

    double _expiryTime = 0;
};
