/*
 * Shows a popup that carries one purchase from the wait for the store to its result. The steps go
 * from OPENING through WAITING to SUCCESS or FAILED, and each handler first checks the step. The
 * purchase starts once the popup has come in, and events of IAPController end the wait. The button
 * then leads to the rewards, or after a failure back to a store or out of the popup.
 */
#include "services/store/IAPFlowState.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "app/GameDefs.h"
#include "app/MPSharedStateInfo.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "services/Telemetry.h"
#include "services/store/PromotionController.h"

REGISTER_COMPONENT(IAPFlowState);

static constexpr LocalizedText kPaidButNotHere{"IAP_PURCHASE_LATER"};

static void ReplaceBy(const std::string& name) {
    App::states->Set(name, Pop(), Pop(), false, eStateAction::DEACTIVATE_CURRENT);
}

void IAPFlowState::Open(const std::string& productId, eAmplitudeIAPStoreOpenSource source) {
    auto* flow = App::states->Get<IAPFlowState>();
    // Product and source are stored before the switch, as the purchase and the log entries read
    // them from the state.
    flow->productId = productId;
    flow->source = source;
    ReplaceBy(flow->name());
}

void IAPFlowState::Activate(SceneObject& container, Transition transInInfo) {
    // Answers that arrive before the purchase has started are ignored in this step.
    _step = eStep::OPENING;
    SetDisplayValues(TextDefs::IAP_CONNECTING_TO_STORE().value_or(""), {}, false, true, false);
    GenericPopupState::Activate(container, std::move(transInInfo));
}

void IAPFlowState::AddEvents() {
    GenericPopupState::AddEvents();
    App::iap->PurchaseProductSuccessfulEvent.Add(this, &IAPFlowState::PurchaseSuccessfulHandler);
    App::iap->PurchaseProductFailedEvent.Add(this, &IAPFlowState::PurchaseFailedHandler);
}

void IAPFlowState::RemoveEvents() {
    GenericPopupState::RemoveEvents();
    App::iap->PurchaseProductSuccessfulEvent.Remove(this, &IAPFlowState::PurchaseSuccessfulHandler);
    App::iap->PurchaseProductFailedEvent.Remove(this, &IAPFlowState::PurchaseFailedHandler);
}

void IAPFlowState::TransitionInComplete() {
    GenericPopupState::TransitionInComplete();
    if (_step != eStep::OPENING) return;
    // Set before the call, since PurchaseProduct can report a failure before it returns. In the
    // step OPENING that answer would be ignored and the popup would wait on.
    _step = eStep::WAITING;
    App::iap->PurchaseProduct(productId);
}

// ---- The store's answer. It may also speak of other purchases, which were left open earlier.

void IAPFlowState::PurchaseSuccessfulHandler(const IAPProductData& product, const std::string&, const std::string&,
                                             const std::string&) {
    if (_step != eStep::WAITING || product.id != productId) return;
    // A copy, because the controller overwrites its list when it settles the next purchase.
    _rewards = App::iap->rewardDatas;
    Finish(true, TextDefs::IAP_PURCHASE_SUCCESS);
    const bool isStarterPack = product.id == IAPDefs::kStarterPack;
    // Only limited-time products and the starter pack get the further log entry below.
    if (!product.isLTP && !isStarterPack) return;
    nlohmann::ordered_json details{{"product_id", product.id}, {"source", NameOf(source)}};
    const auto* offer = App::promotionController->GetPromotion(PromotionController::kStarterPackOffer);
    // Time left, views and price are added only while the starter pack's offer is still known.
    if (isStarterPack && offer) {
        details["timer_remaining"] = FernwickUtils::GetTimeSpanRemainingUntilTimestamp(offer->expirationTime, true);
        details["view_count"] = offer->viewCount;
        details["price"] = product.originalUSDPrice;
    }
    Telemetry::Log("pack_special.purchase", details);
}

// With an order the store has taken the money, and the purchase stays open until the player has got it.
void IAPFlowState::PurchaseFailedHandler(const IAPProductData* product, const std::string& orderId,
                                         eIAPPurchaseProductError) {
    if (_step == eStep::WAITING && (!product || product->id == productId))
        Finish(false, orderId.empty() ? TextDefs::IAP_PURCHASE_FAILED : kPaidButNotHere);
}

void IAPFlowState::Finish(bool success, const LocalizedText& text) {
    _step = success ? eStep::SUCCESS : eStep::FAILED;
    SetDisplayValues(text().value_or(""), {}, true, false, false);
    Telemetry::Log("purchase.iap_flow", {{"source", NameOf(source)},
                                         {"product_id", productId},
                                         {"purchase_result", success ? "SUCCESS" : "FAILED"}});
}

// ---- Onwards

// The store may be waiting beneath, if a link led here from it.
static void ReturnTo(const std::string& store) {
    // If the store is still active beneath, closing the popup uncovers it; otherwise the store
    // takes the popup's place.
    if (App::states->Get(store)->IsActive()) App::states->ClosePopup();
    else ReplaceBy(store);
}

void IAPFlowState::ButtonClickedHandler(int) {
    // A press before the result is known does nothing.
    if (_step != eStep::SUCCESS && _step != eStep::FAILED) return;
    // The step goes back to OPENING at the same time, so a second press stops at the test above
    // and can't show the rewards twice.
    const bool success = std::exchange(_step, eStep::OPENING) == eStep::SUCCESS;
    const bool isCampaign = App::currentMode == eGameMode::CAMPAIGN;
    if (!success && isCampaign) {
        return ReturnTo(productId == IAPDefs::kStarterPack ? "StarterPackPopupState" : "IAPPurchasePopupState");
    }
    if (!success && App::currentMode == eGameMode::MULTIPLAYER) return ReturnTo("MPIAPPurchasePopupState");
    // Reached after a failure outside both modes, where there is no store to return to.
    if (!success) return App::states->ClosePopup();
    // The player has got everything already; the screen only shows it.
    if (!isCampaign) {
        // The exchange hands the rewards over and leaves the list empty for the next purchase.
        return GameDefs::ShowRewards(std::make_shared<MPRewardInfo>(eStateOrigin::NONE, std::exchange(_rewards, {}), "",
                                                                    eMPRewardConfirmation::SUCCESS),
                                     false);
    }
    auto info = std::make_shared<RewardInfo>(std::exchange(_rewards, {}), true, eStateOrigin::IAP);
    info->hasAlreadyGiven = true;
    GameDefs::ShowRewards(std::move(info), eStateAction::DEACTIVATE_CURRENT);
}
