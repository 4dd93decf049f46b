#pragma once

#include "app/App.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkSessionAPI.h"
#include "services/store/IAPController.h"

// What the App does when one of its services reports something.
class AppEvents : public Component {
public:
    // The link with which the player started the game, also once more; followed as soon as a screen can take it.
    static inline std::string launchLink;

    // The player's answers to questions of consent, as the platform tells them.
    static void NetGeneralConsentSet(const std::string& consentGrantedId, bool isGranted, eConsentError error);
    static void NonNetworkedConsentSet(const std::string& consentGrantedId, bool isGranted);

    void OnCreate() override;
    void OnUpdate() override;

private:
    void PausedHandler(bool isPaused);
    void ContentLoadedHandler(bool didLocalFail, bool didServerFail, bool didServerStoredFail, const std::string&);
    void ScreenShownHandler(const std::string& name);
    void SaveDataConflictResolvedHandler();
    void PurchaseSuccessfulEventHandler(const IAPProductData& productData, const std::string& receipt,
                                        const std::string& receiptSignature, const std::string& transactionId);
    void PurchaseFailedEventHandler(const IAPProductData* productData, const std::string& googleOrderId,
                                    eIAPPurchaseProductError error);
    void PlayerDetailsHandler();
    void PermitsChangedHandler(int permits);
    void SocailAuthenticateHandler(bool isSuccess);
    void NetSessionDisconnectedHandler(eNetSessionDisconnectType disconnectType);
    static void SignInAgain(eNetSessionDisconnectType disconnectType);
};
