/*
 * Fills one promotion button with the controller's active promotion, or with a way to the store if
 * there is none. It does so when the controller reports a change, when the button comes in, and
 * when the offer's end has passed. SetPromotion also notes that end, which OnUpdate compares with
 * the server's time.
 */
#include "world/hud/PromotionHudUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/StateController.h"
#include "content/Surroundings.h"
#include "engine/templates/ComponentType.h"
#include "services/store/MPIAPPurchasePopupState.h"
#include "services/store/PromotionController.h"

REGISTER_COMPONENT(PromotionHudUI);

void PromotionHudUI::Describe(ComponentType& type) { type.Field("activePromotion", &PromotionHudUI::_activePromotion); }

PromotionHudData PromotionHudUI::StoreButton() {
    const bool isCampaign = App::currentMode == eGameMode::CAMPAIGN;
    const std::string icon = isCampaign ? "Icon_Shop_SP_" : "Icon_Shop_MP_";
    PromotionHudData data;
    data.downSprite = App::assetBundle->LoadSprite(icon + "Down", eSpriteAssetType::NONE);
    data.upSprite = App::assetBundle->LoadSprite(icon + "up", eSpriteAssetType::NONE);
    // The mode is captured by value, so the press opens the store that matches the icon, even if
    // the mode has changed since.
    data.onClicked = [isCampaign] {
        constexpr auto kSource = eAmplitudeIAPStoreOpenSource::HUD_STORE;
        if (isCampaign) IAPPurchasePopupState::Open(kSource);
        else MPIAPPurchasePopupState::Open(kSource);
    };
    return data;
}

void PromotionHudUI::OnCreate() {
    App::promotionController->onPromotionUpdate.Add(this, &PromotionHudUI::SetPromotion);
}

void PromotionHudUI::SetPromotion() {
    if (!_activePromotion->object().isActive()) return;  // it comes in with the newest one
    const PromotionHudData promotion = App::promotionController->GetActivePromotion().value_or(StoreButton());
    _offerEnds = promotion.promoPack ? promotion.promoPack->expirationTime : 0;
    _activePromotion->Setup(promotion);
}

void PromotionHudUI::OnUpdate() {
    // SetPromotion replaces _offerEnds; the store button sets it to 0, which ends this check.
    if (_offerEnds > 0 && Surroundings::Get().ServerTime() > _offerEnds) SetPromotion();
}

void PromotionHudUI::TweenIn() {
    // Has to come first, because SetPromotion returns early for an inactive button, which would
    // then slide in with its old content.
    _activePromotion->object().SetActive(true);
    SetPromotion();
    _activePromotion->TweenIn();
}

void PromotionHudUI::TweenOut() {
    if (_activePromotion->object().isActiveSelf()) _activePromotion->TweenOut();
}

Steps PromotionHudUI::SetPackActiveCo(bool isActive) {
    if (_activePromotion->object().isActiveSelf() == isActive) co_return;
    co_await (isActive ? _activePromotion->TweenIn() : _activePromotion->TweenOut());
}
