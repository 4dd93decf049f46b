/*
 * Fills the starter pack's box with texts, contents, price and picture, and turns its two buttons
 * into events. SetUp runs once for an offer and remembers its end, from which ManualUpdate
 * rewrites the remaining time. What a press leads to is left to whoever listens.
 */
#include "services/store/StarterPackPopupUI.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/Sounds.h"
#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "net/NetworkController.h"
#include "profile/PromoPackOfferData.h"
#include "services/store/ProductContentCell.h"

REGISTER_COMPONENT(StarterPackPopupUI);

void StarterPackPopupUI::Describe(ComponentType& type) {
    type.Handler("MaybeLaterPressed", &StarterPackPopupUI::MaybeLaterPressed);
    type.Handler("BuyNowPressed", &StarterPackPopupUI::BuyNowPressed);
}

void StarterPackPopupUI::MaybeLaterPressed() {
    PlayButtonSound();
    MaybeLaterEvent();
}

void StarterPackPopupUI::BuyNowPressed() {
    PlayButtonSound();
    BuyNowEvent();
}

void StarterPackPopupUI::SetLabels() {
    UIBase::SetLabels();
    Part<Label>("Box/Title/Label").SetText(TextDefs::PROMO_PACK_POPUP_TITLE());
    Part<Label>("Box/Description").SetText(TextDefs::PROMO_PACK_POPUP_DESC());
    Part<Label>("Box/OneTime/Label").SetText(TextDefs::PROMO_PACK_ONE_TIME_OFFER());
    Part<Label>("Box/MaybeLater/Face/Label").SetText(TextDefs::PROMO_PACK_POPUP_BTN_MAYBE_LATER());
    // The two parts of the fine print share one label, each on its own line; a missing text leaves
    // its part empty.
    Part<Label>("Box/FinePrint").SetText(TextDefs::PROMO_PACK_POPUP_FINEPRINT().value_or("") + "\n" +
                                         TextDefs::PROMO_PACK_POPUP_FINEPRINT2().value_or(""));
}

// The offer must have a product, since the product is used below without a check.
void StarterPackPopupUI::SetUp(const PromoPackOfferData& offer) {
    const IAPProduct product = offer.product();
    _expirationTime = offer.expirationTime;
    ProductContentCell::Fill(Part("Box/Contents"), product->contents);
    Part<Label>("Box/BuyNow/Face/Label")
        .SetText(Format(TextDefs::PROMO_PACK_POPUP_BTN_BUY_NOW(), product->priceWithSymbol));
    Part<Label>("Box/Save/Label")
        .SetText(Format(TextDefs::PROMO_PACK_SAVE(), Percentage(product->promoPackSaving)));
    // The picture comes through PictureLoaded, separately from the texts.
    App::net->general->LoadIAPImage(*product, {this, &StarterPackPopupUI::PictureLoaded});
}

void StarterPackPopupUI::PictureLoaded(std::shared_ptr<const Sprite> picture, eLoadImageError) {
    // The error value is not needed: a null picture hides the part, and a later one that loads
    // shows it again.
    Part("Box/Offer/Picture").SetActive(picture != nullptr);
    Part<Image>("Box/Offer/Picture").SetSprite(std::move(picture));
}

void StarterPackPopupUI::ManualUpdate(float) {
    // An offer without an end hides its time. The label inside is still written, which nobody
    // sees.
    Part("Box/Offer/Time").SetActive(_expirationTime > 0);
    const double left = FernwickUtils::GetTimeSpanRemainingUntilTimestamp(_expirationTime, true);
    Part<Label>("Box/Offer/Time/Label").SetText(
        Format(TextDefs::PROMO_PACK_POPUP_TIME_REMAINING(), FernwickUtils::GetPrettyStringTimeLeftUntilTimeSpan(left)));
}
