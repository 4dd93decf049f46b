/*
 * Adapts the store to multiplayer. Loading, sign-in and the start of a purchase stay with the base
 * class, while the coupon count comes from the player's network data and a ping goes out before
 * each purchase. An opener can also ask for the store to close after a successful purchase.
 */
#include "services/store/MPIAPPurchasePopupState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "services/store/IAPPurchasePopupUI.h"

REGISTER_COMPONENT(MPIAPPurchasePopupState);

void MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource source) {
    App::states->Get<MPIAPPurchasePopupState>()->source = source;
    App::states->OpenPopup("MPIAPPurchasePopupState");
}

void MPIAPPurchasePopupState::OnCreate() {
    IAPPurchasePopupState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPIAPPurchasePopup/MPIAPPurchasePopup";
}

void MPIAPPurchasePopupState::Deactivate(Transition transOutInfo) {
    IAPPurchasePopupState::Deactivate(std::move(transOutInfo));
    // Cleared on leaving, so the wish of one opening does not carry over to the next.
    closeOnSuccessPurchase = false;
}

void MPIAPPurchasePopupState::AddEvents() {
    IAPPurchasePopupState::AddEvents();
    Listen(App::iap->PurchaseProductSuccessfulEvent, &MPIAPPurchasePopupState::PurchaseSuccessfulHandler);
    // Without player data there is nothing to listen to. The inherited handler ignores the number
    // it receives and calls SetupPurchasePopupUI, which reads the count again.
    if (const auto& player = App::net->player->data)
        Listen(player->CouponsChangedEvent, &MPIAPPurchasePopupState::CouponCountChangedHandler);
}

void MPIAPPurchasePopupState::SetupPurchasePopupUI() {
    const auto& player = App::net->player->data;
    if (store() && player)
        store()->SetUp(player->coupons, MPTextDefs::MP_IAP_PURCHASE_DIALOGUE_TITLE_DEFAULT().value_or(""));
}

void MPIAPPurchasePopupState::UIBuyHandler(const IAPProductData& product) {
    // The ping must go out before the base class opens the purchase. The check is the same as the
    // one there, so no ping is sent when no purchase would start.
    if (App::iap->IsLoaded()) App::net->session->SendPingNow(NetworkSessionAPI::kKeepAliveTypePreIAPId);
    IAPPurchasePopupState::UIBuyHandler(product);
}

void MPIAPPurchasePopupState::PurchaseSuccessfulHandler(const IAPProductData&, const std::string&, const std::string&,
                                                        const std::string&) {
    if (closeOnSuccessPurchase) App::states->ClosePopup();
}
