/*
 * Subscribes to consent changes, so that collecting follows the player's latest answer.
 */
#include "services/FirebaseController.h"

#include "app/App.h"
#include "services/OneTrustController.h"

void FirebaseController::OnCreate() {
    App::oneTrustController->OnSDKConsentChange.Add(this, &FirebaseController::ConsentHandler);
}
