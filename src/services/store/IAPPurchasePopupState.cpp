/*
 * Runs the store popup: it loads the products, has the UI show them, and starts a purchase when
 * one is picked. Activate writes the coupon count and title at once and requests the products;
 * their buttons appear only when LoadProductsFinishedEvent arrives. If billing is not supported,
 * the player is asked to sign in, and a successful sign-in starts the load again. The multiplayer
 * store reuses all this and overrides the virtual methods where it differs.
 */
#include "services/store/IAPPurchasePopupState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "services/SocialController.h"
#include "services/store/IAPFlowState.h"
#include "services/store/IAPPurchasePopupUI.h"

REGISTER_COMPONENT(IAPPurchasePopupState);

void IAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource source) {
    // Stored before the popup opens, since UIBuyHandler hands it on to the purchase.
    App::states->Get<IAPPurchasePopupState>()->source = source;
    App::states->OpenPopup("IAPPurchasePopupState");
}

void IAPPurchasePopupState::OnCreate() {
    PlainState::OnCreate();
    hideStateBellow = false;
    _useBackgroundFade = true;
    _uiResourcePath = "UI/Campaign/IAPPurchasePopup/IAPPurchasePopup";
}

IAPPurchasePopupUI* IAPPurchasePopupState::store() const { return static_cast<IAPPurchasePopupUI*>(ui()); }

void IAPPurchasePopupState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    // Reset here, so each opening may ask for the sign-in once.
    _requestedSignIn = false;
    SetupPurchasePopupUI();
    // The callback only refreshes the coupon count and title. The product buttons come from
    // IAPLoadProductsFinishedHandler.
    App::iap->LoadProducts({this, &IAPPurchasePopupState::SetupPurchasePopupUI});
}

void IAPPurchasePopupState::AddEvents() {
    Listen(App::social->AuthenticateEvent, &IAPPurchasePopupState::SocialAuthenticateHandler);
    Listen(App::iap->LoadProductsFinishedEvent, &IAPPurchasePopupState::IAPLoadProductsFinishedHandler);
    Listen(PlayerDefs::CouponCountChangedEvent, &IAPPurchasePopupState::CouponCountChangedHandler);
    // From here on the UI must exist, because store() is dereferenced without a check.
    Listen(store()->BuyEvent, &IAPPurchasePopupState::UIBuyHandler);
    Listen(store()->BackEvent, &IAPPurchasePopupState::UIBackHandler);
    Listen(store()->PictureFailedEvent, &IAPPurchasePopupState::DisplayErrorPopup);
}

eDeepLinkError IAPPurchasePopupState::IsDeepLinkingSafe() {
    return IsActiveAndNotTransitioning() ? eDeepLinkError::NONE : eDeepLinkError::CURRENT_STATE_IS_TRANSITIONING;
}

void IAPPurchasePopupState::SetupPurchasePopupUI() {
    // This also runs as the callback of LoadProducts and on coupon changes, so it does nothing
    // while there is no UI.
    if (store())
        store()->SetUp(PlayerDefs::CouponCount(), TextDefs::IAP_PURCHASE_DIALOGUE_TITLE_DEFAULT().value_or(""));
}

void IAPPurchasePopupState::IAPLoadProductsFinishedHandler(eIAPLoadProductError error) {
    // ALREADY_LOADED counts as success, otherwise a store opened a second time would stay without
    // products.
    if (error == eIAPLoadProductError::NONE || error == eIAPLoadProductError::ALREADY_LOADED) {
        // The exchange runs only for this error. The first time it returns false and the question
        // appears; after that it returns true, so a load that fails again after the sign-in does
        // not ask in a loop. Other errors leave the store as it is.
        store()->SetUpProducts(App::currentMode);
    } else if (error == eIAPLoadProductError::BILLING_NOT_SUPPORTED && !std::exchange(_requestedSignIn, true)) {
        App::states->Get<GenericPopupState>()->Ask(TextDefs::IAP_SIGN_IN_TO_GOOGLE_PLAY().value_or(""), {}, true,
                                                   {this, &IAPPurchasePopupState::SignInPopupButtonClickedHandler});
    }
}

void IAPPurchasePopupState::SignInPopupButtonClickedHandler(int) { App::social->Authenticate(); }

void IAPPurchasePopupState::SocialAuthenticateHandler(bool isSuccess) {
    if (isSuccess) App::iap->LoadProducts({this, &IAPPurchasePopupState::SetupPurchasePopupUI});
}

void IAPPurchasePopupState::UIBuyHandler(const IAPProductData& product) {
    if (App::iap->IsLoaded()) IAPFlowState::Open(product.id, source);
}

void IAPPurchasePopupState::UIBackHandler() { App::states->ClosePopup(); }

// Products without their pictures are not sold: the player would not see what they buy.
void IAPPurchasePopupState::DisplayErrorPopup() {
    // Several buttons can report a failed picture, but the flag lets only the first one ask.
    // Nothing is asked either while another state is in front.
    if (_isDisplayingError || App::states->currentState() != this) return;
    _isDisplayingError = true;
    App::states->Get<GenericPopupState>()->AskAndStay(TextDefs::IAP_PICTURES_FAILED().value_or(""), {}, true,
                                                      {this, &IAPPurchasePopupState::ErrorPopupClosedHandler});
}

void IAPPurchasePopupState::ErrorPopupClosedHandler(int) {
    // Only this handler clears the flag, so a later failure can be reported again.
    _isDisplayingError = false;
    App::states->Start(App::states->SetBackFromPopup(Pop(), nullptr));
}
