/*
 * Ties the services together: OnCreate subscribes to what they report, and the handlers pass it on
 * to messaging, analytics, adverts and the saved data, or change the screen. OnUpdate works apart
 * from these events and polls for a launch link. The services have to exist before OnCreate, which
 * dereferences them at once.
 */
#include "services/AppEvents.h"

#include "app/AssetBundleController.h"
#include "app/GameDefs.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "engine/core/Engine.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "services/AnalyticsController.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"
#include "services/DeepLinkingController.h"
#include "services/IronSourceController.h"
#include "services/SocialController.h"

void AppEvents::OnCreate() {
    Engine::Get().PausedEvent.Add(this, &AppEvents::PausedHandler);
    App::assetBundle->LoadingFinishedEvent.Add(this, &AppEvents::ContentLoadedHandler);
    App::states->ScreenShownEvent.Add(this, &AppEvents::ScreenShownHandler);
    App::saveData->InitSaveContainerCompleteEvent.Add(this, &AppEvents::SaveDataConflictResolvedHandler);
    App::iap->PurchaseProductSuccessfulEvent.Add(this, &AppEvents::PurchaseSuccessfulEventHandler);
    App::iap->PurchaseProductFailedEvent.Add(this, &AppEvents::PurchaseFailedEventHandler);
    App::net->session->DisconnectedEvent.Add(this, &AppEvents::NetSessionDisconnectedHandler);
    App::net->player->DetailsEvent.Add(this, &AppEvents::PlayerDetailsHandler);
    App::social->AuthenticateEvent.Add(this, &AppEvents::SocailAuthenticateHandler);
}

void AppEvents::PausedHandler(bool isPaused) {
    App::ironSource->SetPauseState(isPaused);
    App::braze->LogCustomEvent(BrazeDefs::kPauseGameEvent, {{BrazeDefs::kPauseGameIsPausedKey, isPaused}});
    // Comes last, so that the pause event goes out too; a paused app may be ended by the platform
    // without another chance.
    App::braze->Flush();
}

void AppEvents::NetGeneralConsentSet(const std::string& consentGrantedId, bool isGranted, eConsentError error) {
    // An answer that came with an error is ignored, and the attribute keeps its former value.
    if (error == eConsentError::NONE && consentGrantedId == GameDefs::kConsentLaunchId)
        App::braze->LogUserAttribute(BrazeDefs::USER_PROPERTY_CONSENT, isGranted);
}

void AppEvents::NonNetworkedConsentSet(const std::string& consentGrantedId, bool isGranted) {
    // The question is the reverse of the one above: granting it sends consent as false.
    if (consentGrantedId == GameDefs::kDoNotSellId)
        App::braze->LogUserAttribute(BrazeDefs::USER_PROPERTY_CONSENT, !isGranted);
}

// The store sells what the tables say.
void AppEvents::ContentLoadedHandler(bool didLocalFail, bool, bool, const std::string&) {
    // Only a local failure stops the store; the flags about the server are not looked at. A store
    // that has been set up before just loads its products again.
    if (didLocalFail) return;
    IAPDefs::SetUp();
    if (App::iap->hasSetUp) App::iap->LoadProducts();
    else App::iap->Setup();
}

void AppEvents::ScreenShownHandler(const std::string& name) { App::braze->SetState(name); }

void AppEvents::OnUpdate() {
    // Tried on each update: the link stays where it is until a settled screen accepts links.
    if (launchLink.empty()) return;
    StateBase* screen = App::states->currentState();
    if (!screen || !screen->IsActiveAndNotTransitioning() || screen->IsDeepLinkingSafe() != eDeepLinkError::NONE)
        return;
    // A present is claimed for the mode being played, so it waits until there is one. A link to a
    // screen may go on without a mode, as the controller then enters the right one itself.
    if (App::currentMode == eGameMode::NONE && DeepLinkingController::IsPresent(launchLink)) return;
    // The exchange empties launchLink before the call, so the next update doesn't follow the same
    // link again.
    App::deepLinking->DeepLinkReceived(std::exchange(launchLink, {}));
}

void AppEvents::SaveDataConflictResolvedHandler() {
    App::braze->SetUserId(App::saveData->settings.clientUserId);
    App::braze->LogUserAttribute(BrazeDefs::USER_PROPERTY_ENVIROMENT, NetworkDefs::ENVIRONMENT());
}

void AppEvents::PurchaseSuccessfulEventHandler(const IAPProductData& productData, const std::string& receipt,
                                               const std::string& receiptSignature, const std::string&) {
    App::analytics->LogIAP(productData.mode, productData.GetPlatformId(), receipt, receiptSignature, 0,
                           productData.currencyCode);
    App::braze->LogIAP(productData.mode, productData.GetPlatformId(), productData.originalUSDPrice / 100);
}

void AppEvents::PurchaseFailedEventHandler(const IAPProductData* productData, const std::string&,
                                           eIAPPurchaseProductError) {
    // A purchase can fail without a product to name; then nothing is logged.
    if (productData) App::analytics->LogFailedIAP(productData->GetPlatformId(), productData->currencyCode);
}

void AppEvents::PlayerDetailsHandler() {
    MPPlayerData& player = *App::net->player->data;
    App::ironSource->SetDynamicUserID(player.netId);
    // Details can arrive repeatedly for the same player object. Removing before adding keeps it at
    // one subscription, and the direct call below reports the permits held already, for which no
    // change would be announced.
    player.PermitsChangedEvent.Remove(this, &AppEvents::PermitsChangedHandler);
    player.PermitsChangedEvent.Add(this, &AppEvents::PermitsChangedHandler);
    PermitsChangedHandler(player.permits);
}

void AppEvents::PermitsChangedHandler(int permits) {
    App::braze->LogUserAttribute(BrazeDefs::USER_PROPERTY_MULTIPLAYER_PERMITS_HELD, permits);
    // The exchange stores the new count and returns the old one: going from 3 to 4 saves once, a
    // repeated 4 doesn't save.
    if (std::exchange(SavedOnline().lastKnownPermitCount, permits) != permits)
        App::saveData->Save(eSaveDataType::MULTIPLAYER);
}

// Remembers whether the player wants to be signed in.
void AppEvents::SocailAuthenticateHandler(bool isSuccess) {
    bool& isDeclined = App::saveData->settings.googlePlaySignInDeclined;
    // The two are opposites when the record is right, so equal values mean it is out of date.
    // Declined and now signed in is true and true: the flag turns false and is saved.
    if (isDeclined != isSuccess) return;
    isDeclined = !isSuccess;
    App::saveData->Save(eSaveDataType::SETTINGS);
}

void AppEvents::NetSessionDisconnectedHandler(eNetSessionDisconnectType disconnectType) {
    // The flag is cleared as it is read, so one request redirects once. A disconnect without it
    // leaves the player on the current screen.
    if (!std::exchange(App::redirectOnMPSessionDisconnect, false)) return;
    if (disconnectType == eNetSessionDisconnectType::USER_SWITCH_MODE) GameDefs::GoToGameMode(eGameMode::CAMPAIGN);
    else if (disconnectType == eNetSessionDisconnectType::USER_QUIT) App::states->ChangeTo("MainMenuState");
    else SignInAgain(disconnectType);
}

// The screen that signs in says what has happened.
void AppEvents::SignInAgain(eNetSessionDisconnectType disconnectType) {
    auto& entrance = MPSharedStateInfo::entranceInfo;
    // Entrance info that is there already is kept, and only its disconnect type changes.
    if (!entrance) entrance = std::make_shared<MPEntranceInfo>();
    entrance->disconnectType = disconnectType;
    MPSharedStateInfo::serverMessage = std::make_shared<MPServerMessageInfo>("MPUserSignInState");
    App::states->ChangeTo("MPServerMessageState");
}
