#pragma once

#include "app/UIBase.h"
#include "content/IAPDefs.h"
#include "engine/ui/Label.h"

class ComponentType;
class IAPPurchasePopupPackButton;

// The widgets of the store of either game mode: one product in front, the others in a grid below it.
class IAPPurchasePopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<const IAPProductData&> BuyEvent;
    Event<> BackEvent, PictureFailedEvent;

    void SetUp(int couponCount, const std::string& dialogueTitle);
    // Shows what is on offer now.
    void SetUpProducts(eGameMode mode);

    void ManualUpdate(float deltaTime) override;

private:
    void SetUpPackButtons(eGameMode mode);
    void SetUpCouponButtons(eGameMode mode);
    void SetupPopupPackButton(const IAPProduct& product, const char* templateName, SceneObject& parent);
    void BuyButtonPressedHandler(const IAPProductData& product) { BuyEvent(product); }
    void PictureFailedHandler() { PictureFailedEvent(); }
    void BackButtonPressedHandler();

    Ref<Label> _couponCount, _dialogueTitle;
    Ref<SceneObject> _iapGridContainer, _featuredPackHolder, _loadingWheel;
};
