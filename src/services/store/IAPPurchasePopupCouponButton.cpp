/*
 * Fills the store's button for a bundle of coupons. SetUp in the pack button calls this SetLoaded
 * in place of its own once the product is stored, and the inherited PictureLoaded then reveals the
 * button or reports the failure.
 */
#include "services/store/IAPPurchasePopupCouponButton.h"

#include "app/App.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"

REGISTER_COMPONENT(IAPPurchasePopupCouponButton);

void IAPPurchasePopupCouponButton::SetLoaded() {
    const IAPProduct compared = IAPDefs::GetProduct(_productData->compareToId);
    const int extra = IAPDefs::GetCouponCountDifferenceBetweenProducts(_productData.get(), compared.get());
    // A difference of 0 or less against the compared product hides the tab.
    object().Find("Container/Extra")->SetActive(extra >= 1);
    SetText("Container/Extra/Label", Format(TextDefs::IAP_PURCHASE_COUPON_BTN_EXTRA(), extra));
    object().Find("Container/Sale")->SetActive(_productData->onSale);
    SetText("Container/Sale/Label", TextDefs::IAP_PURCHASE_COUPON_BTN_SALE());
    SetText("Container/Title/Label", std::to_string(_productData->GetContentOfRewardTypeCount(eRewardType::COUPON)));
    App::net->general->LoadIAPImage(*_productData, {this, &IAPPurchasePopupCouponButton::PictureLoaded});
}
