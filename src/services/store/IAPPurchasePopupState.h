#pragma once

#include "app/PlainState.h"
#include "services/store/IAPController.h"
#include "services/store/StoreOpenSource.h"

class IAPPurchasePopupUI;

// The store for real money, over the screen from which the player came: the campaign's, and what both modes share.
class IAPPurchasePopupState : public PlainState {
public:
    eAmplitudeIAPStoreOpenSource source = eAmplitudeIAPStoreOpenSource::NONE;  // stays until somebody else opens it

    static void Open(eAmplitudeIAPStoreOpenSource source);

    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void AddEvents() override;
    eDeepLinkError IsDeepLinkingSafe() override;

protected:
    IAPPurchasePopupUI* store() const;
    virtual void SetupPurchasePopupUI();
    virtual void UIBuyHandler(const IAPProductData& product);
    void CouponCountChangedHandler(int) { SetupPurchasePopupUI(); }

private:
    void IAPLoadProductsFinishedHandler(eIAPLoadProductError error);
    void SignInPopupButtonClickedHandler(int);
    void SocialAuthenticateHandler(bool isSuccess);
    void UIBackHandler();
    void DisplayErrorPopup();
    void ErrorPopupClosedHandler(int);

    bool _requestedSignIn = false;
    bool _isDisplayingError = false;
};
