/*
 * Runs a restore of purchases behind a popup that first shows a connecting text and then the
 * outcome. The request goes out when the popup has finished appearing, and either store event ends
 * in Finish, which swaps the text and lets the buttons close the popup.
 */
#include "services/store/RestorePurchasesState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "services/store/IAPController.h"

REGISTER_COMPONENT(RestorePurchasesState);

void RestorePurchasesState::Activate(SceneObject& container, Transition transInInfo) {
    _isWaiting = true;
    SetDisplayValues(TextDefs::IAP_CONNECTING_TO_STORE().value_or(""), {}, false, true, false);
    GenericPopupState::Activate(container, std::move(transInInfo));
}

void RestorePurchasesState::AddEvents() {
    GenericPopupState::AddEvents();
    Listen(App::iap->PurchasesRestoredSuccessEvent, &RestorePurchasesState::RestoredHandler);
    Listen(App::iap->PurchasesRestoredFailedEvent, &RestorePurchasesState::FailedHandler);
}

void RestorePurchasesState::TransitionInComplete() {
    GenericPopupState::TransitionInComplete();
    App::iap->RestorePurchases();
}

void RestorePurchasesState::RestoredHandler() { Finish(TextDefs::IAP_RESTORE_PURCHASES_SUCCESS()); }
// The store's own message is dropped; the player reads a general text instead.
void RestorePurchasesState::FailedHandler(const std::string&) { Finish(TextDefs::IAP_RESTORE_PURCHASES_FAILED()); }

void RestorePurchasesState::Finish(const std::optional<std::string>& text) {
    _isWaiting = false;
    SetDisplayValues(text.value_or(""), {}, true, false, false);
}

void RestorePurchasesState::ButtonClickedHandler(int) {
    // Presses are ignored while the answer is pending, so the popup stays to show it.
    if (!_isWaiting) App::states->ClosePopup();
}
