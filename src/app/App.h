#pragma once

#include <string>

#include "content/GameMode.h"
#include "engine/core/Component.h"

class AnalyticsController;
class AssetBundleController;
class AudioController;
class BrazeController;
class DeepLinkingController;
class DeviceDataController;
class FirebaseController;
class IAPController;
class InAppRatingController;
class IronSourceController;
class KibboVariantMaterialsController;
class NetworkController;
class OneTrustController;
class PromotionController;
class SaveDataController;
class ServerTimeController;
class SocialController;
class StateController;

// The root of the running game: every service and the screen stack are reached through it. `Game` makes them.
class App : public Component {
public:
    static inline AssetBundleController* assetBundle = nullptr;
    static inline SaveDataController* saveData = nullptr;
    static inline StateController* states = nullptr;
    static inline IAPController* iap = nullptr;
    static inline AnalyticsController* analytics = nullptr;
    static inline BrazeController* braze = nullptr;  // customer messaging
    static inline SocialController* social = nullptr;  // games service
    static inline AudioController* sound = nullptr;
    static inline NetworkController* net = nullptr;
    static inline IronSourceController* ironSource = nullptr;  // rewarded adverts
    static inline FirebaseController* firebase = nullptr;
    static inline ServerTimeController* serverTime = nullptr;
    static inline DeepLinkingController* deepLinking = nullptr;
    static inline DeviceDataController* deviceData = nullptr;
    static inline PromotionController* promotionController = nullptr;
    static inline OneTrustController* oneTrustController = nullptr;  // consent
    static inline KibboVariantMaterialsController* materialsController = nullptr;
    static inline InAppRatingController* inAppRatingController = nullptr;

    static inline eGameMode currentMode = eGameMode::NONE;
    static inline eGameMode previousMode = eGameMode::NONE;
    static inline bool isPaused = false;
    static inline float sessionTime = 0;
    // Whether the end of a multiplayer session leads to another screen: true while in an online world.
    static inline bool redirectOnMPSessionDisconnect = false;

    static std::string currentModeStr();
    static std::string GetGameModeAsString();
    static void Pause(bool value);
    // Whether the player has agreed to what the game does with their data.
    static bool GetDataUseConsent();
};
