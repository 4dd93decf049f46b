/*
 * Fills the promotion's popup and keeps its countdown running. SetUp writes the texts, the price
 * and the contents, and CompleteLoading, the callback of the background's load, reveals them.
 * Presses are only passed on as events; the state that owns the popup decides what they do.
 */
#include "services/store/LimitedTimePromoPopupUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/FernwickUtils.h"
#include "app/Sounds.h"
#include "app/Spinner.h"
#include "content/text/LocalizedText.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "net/NetworkGeneralAPI.h"
#include "profile/PromoPackOfferData.h"
#include "services/store/ProductContentCell.h"

REGISTER_COMPONENT(LimitedTimePromoPopupUI);

void LimitedTimePromoPopupUI::Describe(ComponentType& type) {
    type.Handler("AcceptPressed", &LimitedTimePromoPopupUI::AcceptPressed);
    type.Handler("DeclinePressed", &LimitedTimePromoPopupUI::DeclinePressed);
}

void LimitedTimePromoPopupUI::AcceptPressed() {
    PlayButtonSound();
    OnAcceptPressed();
}

void LimitedTimePromoPopupUI::DeclinePressed() {
    PlayButtonSound();
    OnDeclinePressed();
}

void LimitedTimePromoPopupUI::SetLabels() {
    UIBase::SetLabels();
    // Looks up each fixed text by its id on the promotion page and writes it to the label at the
    // given path.
    const auto write = [this](const char* path, std::string_view id) {
        Part<Label>(path).SetText(LocalizedText{id, eGooglePage::LimitedTimePromo}());
    };
    write("Container/Accept/Face/Label", "LTP_ACCEPT_BUTTON_TEXT");
    write("Decline/Face/Label", "LTP_DECLINE_BUTTON_TEXT");
    write("Container/Sale/Label", "LTP_SALE_STICKER_TEXT");
}

// The offer must have a product, as it is dereferenced here; the state checks this before the
// call.
void LimitedTimePromoPopupUI::SetUp(const PromoPackOfferData& offer) {
    const IAPProduct product = offer.product();
    Part<Label>("Container/Title/Label").SetText(offer.title());
    Part<Label>("Container/Body").SetText(offer.body());
    Part<Label>("Container/Price/Label").SetText(product->priceWithSymbol);
    ProductContentCell::Fill(Part("Container/Contents"), product->contents);
    // Must be set before ShowTimeLeft, which would otherwise count towards the previous value.
    _expiryTime = offer.expirationTime;
    ShowTimeLeft();
}

// A failed load uses a sprite from the asset bundles, so the offer appears either way. The decline
// button lies outside "Container" and is not switched here.
void LimitedTimePromoPopupUI::CompleteLoading(std::shared_ptr<const Sprite> background, eLoadImageError error) {
    const bool isLoaded = error == eLoadImageError::NONE;
    Part<Image>("Background")
        .SetSprite(isLoaded ? std::move(background)
                            : App::assetBundle->LoadSprite("UI_TLPPopUp_BG", eSpriteAssetType::NONE));
    Part("Background").SetActive(true);
    Part("Container").SetActive(true);
    Part("LoadingWheel").SetActive(false);
}

void LimitedTimePromoPopupUI::ManualUpdate(float deltaTime) {
    Spin(Part("LoadingWheel"), deltaTime);
    // Rewrites the time on each update, also while the content is still hidden, so it is current
    // when revealed.
    ShowTimeLeft();
}

void LimitedTimePromoPopupUI::ShowTimeLeft() {
    // Never shows a negative time: 2 seconds past the end gives max(0, -2) = 0, until the state
    // closes the popup.
    const double left = std::max(0.0, FernwickUtils::GetTimeSpanRemainingUntilTimestamp(_expiryTime));
    Part<Label>("Container/Time/Label").SetText(FernwickUtils::GetPrettyStringTimeLeftUntilTimeSpan(left));
}
