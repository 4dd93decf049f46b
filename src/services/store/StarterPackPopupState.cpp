/*
 * Shows the starter pack's offer in a popup and closes it as soon as the offer no longer holds.
 * The offer is fetched from the promotion controller whenever it is needed, not stored, so changes
 * in the profile are noticed at the next update.
 */
#include "services/store/StarterPackPopupState.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "services/store/IAPFlowState.h"
#include "services/store/PromotionController.h"
#include "services/store/StarterPackPopupUI.h"

REGISTER_COMPONENT(StarterPackPopupState);

void StarterPackPopupState::OnCreate() {
    PlainState::OnCreate();
    hideStateBellow = false;
    _useBackgroundFade = true;
    _uiResourcePath = "UI/Shared/StarterPackPopup/StarterPackPopup";
}

StarterPackPopupUI* StarterPackPopupState::popup() const { return static_cast<StarterPackPopupUI*>(ui()); }

PromoPackOfferData* StarterPackPopupState::offer() {
    return App::promotionController->GetPromotion(PromotionController::kStarterPackOffer);
}

void StarterPackPopupState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    // SetUp reads the product without a check, so it is called only when there is one. Otherwise
    // ManualUpdate closes the popup.
    if (offer() && offer()->product()) popup()->SetUp(*offer());
}

void StarterPackPopupState::AddEvents() {
    Listen(popup()->MaybeLaterEvent, &StarterPackPopupState::MaybeLaterHandler);
    Listen(popup()->BuyNowEvent, &StarterPackPopupState::BuyNowHandler);
}

// An offer without an end stays until it is bought.
void StarterPackPopupState::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    // Closing waits until no transition is running.
    if (!IsActiveAndNotTransitioning()) return;
    const PromoPackOfferData* shown = offer();
    // An expirationTime of 0 means no end. With any later time, the popup closes once the time
    // left falls below 0.
    const bool isOver =
        !shown || !shown->product() || shown->isPurchased || shown->isDeactivated ||
        (shown->expirationTime > 0 && FernwickUtils::GetTimeSpanRemainingUntilTimestamp(shown->expirationTime) < 0);
    if (isOver) App::states->ClosePopup();
}

void StarterPackPopupState::MaybeLaterHandler() { App::states->ClosePopup(); }

void StarterPackPopupState::BuyNowHandler() {
    // A press does nothing until the store has loaded.
    if (App::iap->IsLoaded()) IAPFlowState::Open(*offer()->productId, eAmplitudeIAPStoreOpenSource::GACHA);
}
