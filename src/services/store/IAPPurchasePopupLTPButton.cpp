/*
 * Fills the button of a promotion from its offer, rather than from the product's own title and
 * picture. SetLoaded keeps the expiry time, which OnUpdate turns into a countdown.
 */
#include "services/store/IAPPurchasePopupLTPButton.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/FernwickUtils.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "services/store/PromotionController.h"

REGISTER_COMPONENT(IAPPurchasePopupLTPButton);

void IAPPurchasePopupLTPButton::SetLoaded() {
    const PromoPackOfferData* offer = App::promotionController->GetPromotion(_productData->id);
    _expiryTime = offer->expirationTime;
    SetText("Container/Title/Label", offer->title());
    App::net->general->LoadGenericImageAndCache(offer->storeCardUrl.value_or(""), "LTP_STORE_PANEL_" + _productData->id,
                                                {this, &IAPPurchasePopupLTPButton::PictureLoaded});
}

// A failed load shows a sprite from the asset bundles instead, so this button is revealed either
// way and does not raise PictureFailedEvent.
void IAPPurchasePopupLTPButton::PictureLoaded(std::shared_ptr<const Sprite> picture, eLoadImageError error) {
    const bool isLoaded = error == eLoadImageError::NONE;
    ShowPicture(isLoaded ? std::move(picture)
                         : App::assetBundle->LoadSprite("LTP_StorePanel_Bag", eSpriteAssetType::NONE));
}

void IAPPurchasePopupLTPButton::OnUpdate() {
    IAPPurchasePopupPackButton::OnUpdate();
    // Past the end the label stays at zero: 5 seconds late gives max(0, -5) = 0.
    const double left = std::max(0.0, FernwickUtils::GetTimeSpanRemainingUntilTimestamp(_expiryTime));
    SetText("Container/Time/Label", FernwickUtils::GetPrettyStringTimeLeftUntilTimeSpan(left));
}
