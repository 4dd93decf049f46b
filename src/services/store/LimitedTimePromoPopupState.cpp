/*
 * Shows the running promotion and leads on to the store of the current game mode. Activate fills
 * the popup from the offer and loads its background, and the UI reveals the content when that load
 * completes. ManualUpdate checks the offer again and closes the popup once it is over. Accepting
 * switches to the store, while declining just closes the popup.
 */
#include "services/store/LimitedTimePromoPopupState.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkPromotionAPI.h"
#include "services/store/IAPPurchasePopupState.h"
#include "services/store/LimitedTimePromoPopupUI.h"
#include "services/store/PromotionController.h"

REGISTER_COMPONENT(LimitedTimePromoPopupState);

void LimitedTimePromoPopupState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Shared/StarterPackPopup/LimitedTimePromoPopup";
}

LimitedTimePromoPopupUI* LimitedTimePromoPopupState::popup() const {
    return static_cast<LimitedTimePromoPopupUI*>(ui());
}

// Looked up anew at each use instead of being kept, so a promotion that has gone in the meantime
// gives null here.
const PromoPackOfferData* LimitedTimePromoPopupState::offer() {
    return App::promotionController->GetPromotion(App::promotionController->ActivePromotionID());
}

void LimitedTimePromoPopupState::Activate(SceneObject& container, Transition transInInfo) {
    // Must come first, since popup() below needs the UI.
    PlainState::Activate(container, std::move(transInInfo));
    if (App::currentMode == eGameMode::CAMPAIGN && SharedStatInfo::worldInfo)
        SharedStatInfo::worldInfo->isLTPReturn = true;
    const PromoPackOfferData* shown = offer();
    if (!shown || !shown->product()) return;  // closes as soon as it stands
    popup()->SetUp(*shown);
    // The key contains the product id, so each promotion's background is cached under its own
    // name.
    App::net->general->LoadGenericImageAndCache(shown->popupBackgroundUrl.value_or(""),
                                                "LTP_BACKGROUND_" + *shown->productId,
                                                {popup(), &LimitedTimePromoPopupUI::CompleteLoading});
}

void LimitedTimePromoPopupState::Deactivate(Transition transOutInfo) {
    PlainState::Deactivate(std::move(transOutInfo));
    // Asks for the promotions again whenever the popup goes, whether the player accepted, declined
    // or let the time run out.
    App::net->promotion->RequestLimtedTimePromotionsData();
}

void LimitedTimePromoPopupState::AddEvents() {
    Listen(popup()->OnAcceptPressed, &LimitedTimePromoPopupState::AcceptPressedHandler);
    Listen(popup()->OnDeclinePressed, &LimitedTimePromoPopupState::DeclinePressedHandler);
}

void LimitedTimePromoPopupState::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    // Closing waits until the popup has finished its transition. This is also how a popup that
    // Activate left empty gets closed.
    if (!IsActiveAndNotTransitioning()) return;
    const PromoPackOfferData* shown = offer();
    // Only a negative remainder counts as over: at exactly 0 the popup still stands, at -0.1 it
    // closes.
    const bool isOver =
        !shown || !shown->product() || FernwickUtils::GetTimeSpanRemainingUntilTimestamp(shown->expirationTime) < 0;
    if (isOver) App::states->ClosePopup();
}

void LimitedTimePromoPopupState::AcceptPressedHandler() {
    const bool isOnline = App::currentMode == eGameMode::MULTIPLAYER;
    const std::string store = isOnline ? "MPIAPPurchasePopupState" : "IAPPurchasePopupState";
    // The cast holds because the multiplayer store derives from IAPPurchasePopupState. The source
    // is set before the switch, so purchases made in that store carry HUD_PROMO.
    static_cast<IAPPurchasePopupState*>(App::states->Get(store))->source = eAmplitudeIAPStoreOpenSource::HUD_PROMO;
    App::states->Set(store, nullptr, Pop(), false, eStateAction::DEACTIVATE_CURRENT);
}

void LimitedTimePromoPopupState::DeclinePressedHandler() { App::states->ClosePopup(); }
