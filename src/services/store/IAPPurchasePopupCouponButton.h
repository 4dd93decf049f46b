#pragma once

#include "services/store/IAPPurchasePopupPackButton.h"

// A bundle of coupons. More children of "Container": "Extra" and "Sale", tabs with a label each.
class IAPPurchasePopupCouponButton : public IAPPurchasePopupPackButton {
protected:
    void SetLoaded() override;
};
