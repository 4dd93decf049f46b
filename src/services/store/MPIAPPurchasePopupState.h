#pragma once

#include "services/store/IAPPurchasePopupState.h"

// The store of the online worlds. The server knows that the player is away for a moment, and gives what was bought.
class MPIAPPurchasePopupState : public IAPPurchasePopupState {
public:
    bool closeOnSuccessPurchase = false;  // set before an opening that wants it

    static void Open(eAmplitudeIAPStoreOpenSource source);

    void OnCreate() override;
    void Deactivate(Transition transOutInfo) override;
    void AddEvents() override;

private:
    void SetupPurchasePopupUI() override;
    void UIBuyHandler(const IAPProductData& product) override;
    void PurchaseSuccessfulHandler(const IAPProductData&, const std::string&, const std::string&, const std::string&);
};
