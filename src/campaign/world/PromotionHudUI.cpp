/*
 * Fills the world screen's promotion button with the running offer, or with a store button if
 * there is none, and slides it in and out. SetPromotion supplies the content; the other two public
 * methods only change whether the button shows.
 */
#include "campaign/world/PromotionHudUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(PromotionHudUI);

void PromotionHudUI::Describe(ComponentType& type) { type.Field("activePromotion", &PromotionHudUI::_activePromotion); }

PromotionHudData PromotionHudUI::StoreButton() {
    const bool isCampaign = App::currentMode == eGameMode::CAMPAIGN;
    const std::string icon = isCampaign ? "Icon_Shop_SP_" : "Icon_Shop_MP_";
    PromotionHudData data;
    data.downSprite = App::assetBundle->LoadSprite(icon + "Down", eSpriteAssetType::NONE);
    data.upSprite = App::assetBundle->LoadSprite(icon + "up", eSpriteAssetType::NONE);
    // Keeps the mode from when the button was made, so the popup matches the icon even if the mode
    // changes before the click.
    data.onClicked = [isCampaign] {
        App::states->OpenPopup(isCampaign ? "IAPPurchasePopupState" : "MPIAPPurchasePopupState");
    };
    return data;
}

void PromotionHudUI::SetPromotion() {
    // The provider itself may be unset, and calling an empty std::function would throw.
    auto promotion = GetActivePromotion ? GetActivePromotion() : std::nullopt;
    _activePromotion->object().SetActive(true);
    _activePromotion->Setup(promotion ? *promotion : StoreButton());
}

void PromotionHudUI::SetPackActiveOffscreen() {
    _activePromotion->object().SetActive(true);
    _activePromotion->ForceActiveState(false);
}

Steps PromotionHudUI::SetPackActiveCo(bool flag) {
    // Already in the wanted state: there is no tween to wait for.
    if (_activePromotion->object().isActiveSelf() == flag) co_return;
    if (flag) {
        _activePromotion->TweenIn();
    } else {
        _activePromotion->TweenOut();
    }
    co_await _activePromotion->inOut;
}
