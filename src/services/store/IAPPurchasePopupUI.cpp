/*
 * Builds the product buttons of the store and passes their events up to the state that owns the
 * popup. SetUpProducts clears both holders and fills them again, packs first and coupons after
 * them. Each button comes from a template and is wired to this class, which raises its own
 * BuyEvent or PictureFailedEvent in turn. SetUp touches only the coupon count and the title, so it
 * can run without rebuilding the products.
 */
#include "services/store/IAPPurchasePopupUI.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/Spinner.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "services/store/IAPPurchasePopupPackButton.h"
#include "services/store/PromotionController.h"

REGISTER_COMPONENT(IAPPurchasePopupUI);

void IAPPurchasePopupUI::Describe(ComponentType& type) {
    type.Field("couponCount", &IAPPurchasePopupUI::_couponCount);
    type.Field("dialogueTitle", &IAPPurchasePopupUI::_dialogueTitle);
    type.Field("grid", &IAPPurchasePopupUI::_iapGridContainer);
    type.Field("featured", &IAPPurchasePopupUI::_featuredPackHolder);
    type.Field("loadingWheel", &IAPPurchasePopupUI::_loadingWheel);
    type.Handler("BackButtonPressedHandler", &IAPPurchasePopupUI::BackButtonPressedHandler);
}

void IAPPurchasePopupUI::BackButtonPressedHandler() {
    PlayButtonSound();
    BackEvent();
}

void IAPPurchasePopupUI::ManualUpdate(float deltaTime) { Spin(*_loadingWheel, deltaTime); }

void IAPPurchasePopupUI::SetUp(int couponCount, const std::string& dialogueTitle) {
    _couponCount->SetText(std::to_string(couponCount));
    _dialogueTitle->SetText(dialogueTitle);
}

void IAPPurchasePopupUI::SetUpProducts(eGameMode mode) {
    // Buttons from an earlier call are removed first, otherwise each reload would add the products
    // again. The loop relies on Destroy taking the child out of children() at once.
    for (const auto& holder : {_featuredPackHolder, _iapGridContainer}) {
        while (!holder->children().empty()) holder->children().back()->Destroy();
    }
    _loadingWheel->SetActive(false);
    SetUpPackButtons(mode);
    SetUpCouponButtons(mode);
}

// Fills the front place and the grid. A running promotion takes the front place; without one, the
// first featured pack gets it.
void IAPPurchasePopupUI::SetUpPackButtons(eGameMode mode) {
    const bool isPromoted = App::promotionController->IsTimeLimitedPromoActive();
    if (isPromoted) {
        const auto* offer = App::promotionController->GetPromotion(App::promotionController->ActivePromotionID());
        SetupPopupPackButton(offer->product(), "IAPLTPPack", *_featuredPackHolder);
    }
    std::vector<IAPProduct> packs = IAPDefs::GetAllDisplayedProductsOfType(IAPType::PACK, mode);
    const auto* starterPack = App::promotionController->GetPromotion(PromotionController::kStarterPackOffer);
    if (starterPack && starterPack->isPurchased)
        std::erase(packs, IAPDefs::GetProduct(IAPDefs::kStarterPack));  // only once
    // In multiplayer, packs whose dimension the player already owns are left out. Until the
    // player's data is there, nothing is filtered.
    if (const auto& player = App::net->player->data; player && mode == eGameMode::MULTIPLAYER) {
        std::erase_if(packs, [&](const IAPProduct& pack) {
            const int dimension = std::atoi(pack->GetRewardItemID(eRewardType::DIMENSION).value_or("").c_str());
            return std::ranges::find(player->ownedDimensionIndices, dimension) != player->ownedDimensionIndices.end();
        });
    }
    // Moves the packs with this ending behind the others. The partition is stable, so the order
    // within both groups stays as it was.
    std::ranges::stable_partition(packs, [](const IAPProduct& pack) { return !pack->id.ends_with("BrinloPack"); });
    bool hasFeatured = isPromoted;
    for (const IAPProduct& pack : packs) {
        // The exchange runs only for featured packs and marks the front place as taken. With packs
        // A, B and C, of which B and C are featured, and no promotion, A goes to the grid, B to
        // the front and C to the grid. With a promotion all three go to the grid.
        const bool isInFront = pack->featured && !std::exchange(hasFeatured, hasFeatured || pack->featured);
        SetupPopupPackButton(pack, isInFront ? "IAPFeaturedPack" : "IAPPackGridItem",
                             isInFront ? *_featuredPackHolder : *_iapGridContainer);
    }
}

void IAPPurchasePopupUI::SetUpCouponButtons(eGameMode mode) {
    for (const IAPProduct& coupons : IAPDefs::GetAllDisplayedProductsOfType(IAPType::COUPON, mode)) {
        SetupPopupPackButton(coupons, "IAPCouponGridItem", *_iapGridContainer);
    }
}

void IAPPurchasePopupUI::SetupPopupPackButton(const IAPProduct& product, const char* templateName,
                                              SceneObject& parent) {
    SceneObject* made = UI::Instantiate(std::string("UI/Shared/IAP/") + templateName, &parent);
    // The template must carry a pack button or a class derived from it; the virtual SetLoaded then
    // fills in what differs.
    auto& button = *made->Get<IAPPurchasePopupPackButton>();
    // Both events are connected before SetUp, because SetUp starts the picture load and a failure
    // must find its listener.
    button.BuyEvent.Add(this, &IAPPurchasePopupUI::BuyButtonPressedHandler);
    button.PictureFailedEvent.Add(this, &IAPPurchasePopupUI::PictureFailedHandler);
    button.SetUp(product);
}
