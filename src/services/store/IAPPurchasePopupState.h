#pragma once

#include "app/PlainState.h"
#include "services/store/IAPController.h"
#include "services/store/StoreOpenSource.h"

class IAPPurchasePopupUI;

// The campaign's store for real money, over the screen from which the player came.
class IAPPurchasePopupState : public PlainState {
public:
    eAmplitudeIAPStoreOpenSource source = eAmplitudeIAPStoreOpenSource::NONE;  // stays until somebody else opens it

    static void Open(eAmplitudeIAPStoreOpenSource source);

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;
    void RemoveEvents() override;
    eDeepLinkError IsDeepLinkingSafe() override;

private:
    IAPPurchasePopupUI* store() const;
    void SetupPurchasePopupUI();
    void CouponCountChangedHandler(int) { SetupPurchasePopupUI(); }
    void IAPLoadProductsFinishedHandler(eIAPLoadProductError error);
    void SignInPopupButtonClickedHandler(int);
    void SocialAuthenticateHandler(bool isSuccess);
    void UIBuyHandler(const IAPProductData& product);
    void UIBackHandler();
    void DisplayErrorPopup();
    void ErrorPopupClosedHandler(int);

    bool _requestedSignIn = false;
    bool _isDisplayingError = false;
};
