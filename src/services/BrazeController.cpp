/*
 * Reports to the messaging service and spares it attributes it already has. Send compares each
 * value with a cache in the player's saved data; custom events and purchases first refresh the
 * attributes through LogAllUserAttributes, which also saves a changed cache. The last part follows
 * a message shown over the game, from its arrival until the game resumes.
 */
#include "services/BrazeController.h"

#include "app/SharedStatInfo.h"
#include "engine/core/Engine.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/BrazeDefs.h"
#include "services/Telemetry.h"

void BrazeController::OnCreate() { Engine::Get().PausedEvent.Add(this, &BrazeController::PausedHandler); }

void BrazeController::ConsentHandler(const std::string& sdkId, bool isGiven) {
    if (sdkId != otIdentifier) return;
    _isAllowed = isGiven;
    _service.Allow(isGiven);
    // Were the cache kept, Send would take the old values for known after a new consent and hold
    // them back.
    if (!isGiven) SaveDataController::Get().player.brazePropeties.clear();  // the service has forgotten them
}

void BrazeController::LogUserAttribute(const std::string& key, const std::string& value) {
    if (!value.empty()) Send(key, value, value);
}

void BrazeController::Send(const std::string& key, AnyValue value, const nlohmann::ordered_json& sent) {
    // Leaves before the cache is touched, so a value refused now is still sent when it is logged
    // again after consent.
    if (!_isAllowed) return;
    auto& known = SaveDataController::Get().player.brazePropeties;
    // Level 7 logged twice goes out once; an 8 after it replaces the 7 and is sent.
    if (const auto last = known.find(key); last != known.end() && last->second == value) return;
    known.insert_or_assign(key, std::move(value));
    _isCacheNew = true;
    _service.SetAttribute(key, sent);
}

void BrazeController::LogAllUserAttributes() {
    const SaveDataController& saveData = SaveDataController::Get();
    LogUserAttribute(BrazeDefs::USER_PROPERTY_ASSET_BUNDLE_VERSION, saveData.assetBundle.loadedManifestVersion);
    LogUserAttribute(BrazeDefs::USER_PROPERTY_CLIENT_USER_ID, saveData.settings.clientUserId);
    LogUserAttribute(BrazeDefs::USER_PROPERTY_CONSENT, App::GetDataUseConsent());
    LogUserAttribute(BrazeDefs::USER_PROPERTY_LAST_ACTIVE_MODE, App::currentModeStr());
    if (App::currentMode == eGameMode::MULTIPLAYER) {
        if (const auto& player = App::net->player->data) {
            LogUserAttribute(BrazeDefs::USER_PROPERTY_MULTIPLAYER_USERNAME, player->username);
            LogUserAttribute(BrazeDefs::USER_PROPERTY_MULTIPLAYER_PERMITS_HELD, player->permits);
            LogUserAttribute(BrazeDefs::USER_PROPERTY_MULTIPLAYER_PLAYER_LEVEL, player->level);
            LogUserAttribute(BrazeDefs::USER_PROPERTY_MULTIPLAYER_PLAYER_AVATAR, player->avatarId);
        }
        LogUserAttribute(BrazeDefs::USER_PROPERTY_MULTIPLAYER_DIMENSION, App::net->room->currentWorldId);
    }
    if (App::currentMode == eGameMode::CAMPAIGN) {
        const KibboList kibboies = PlayerDefs::GetAllPlayerKibboies();
        // Level 10 itself counts, and null entries are passed over.
        const auto trained =
            std::ranges::count_if(kibboies, [](const auto& kibbo) { return kibbo && kibbo->level >= 10; });
        // The count is a wide integer, for which the bool, int and float overloads fit equally
        // well; the cast picks int.
        LogUserAttribute(BrazeDefs::USER_PROPERTY_CAMPAIGN_STORAGE_KIBBOS_LEVEL_10, static_cast<int>(trained));
    }
    // The wounds of a battle that is broken off are not kept.
    if (!_isCacheNew || SharedStatInfo::battleInfo) return;
    // Cleared only here, so a cache that changes during a battle stays marked until the first call
    // after it.
    _isCacheNew = false;
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

void BrazeController::ResetUserAttributes(eGameMode mode) {
    // With the cache empty, attributes are sent again the next time they are logged, even if
    // unchanged.
    SaveDataController::Get().player.brazePropeties.clear();
    if (mode != eGameMode::MULTIPLAYER) return;
    _service.UnsetAttribute(BrazeDefs::USER_PROPERTY_MULTIPLAYER_PLAYER_LEVEL);
    _service.UnsetAttribute(BrazeDefs::USER_PROPERTY_MULTIPLAYER_PLAYER_AVATAR);
    _service.UnsetAttribute(BrazeDefs::USER_PROPERTY_MULTIPLAYER_DIMENSION);
}

void BrazeController::LogCustomEvent(const std::string& eventName, const nlohmann::ordered_json& properties) {
    LogAllUserAttributes();
    _service.LogEvent(eventName, properties);
}

void BrazeController::SetState(const std::string& stateName) {
    // Goes out without the refresh of attributes that custom events bring with them.
    _service.LogEvent(BrazeDefs::kSetStateEvent, {{BrazeDefs::kSetStateNameKey, stateName}});
}

void BrazeController::LogIAP(eGameMode, const std::string& productId, double price) {
    LogAllUserAttributes();
    _service.LogPurchase(productId, "USD", price);
}

// ---- Messages over the game

void BrazeController::InAppMessageReceivedHandler(const std::string& message) {
    // One message at a time: another is dropped while the first is open, and so is a repeat of the
    // one dismissed last.
    if (!_inAppMessageJSON.empty() || message == _lastInAppMessageDismissed) return;
    _inAppMessageJSON = message;
    LogInAppMessage(kInAppMessageDisplayedStep);
}

void BrazeController::PausedHandler(bool isPaused) {
    // Resuming with a message open counts as its closing.
    if (isPaused || _inAppMessageJSON.empty()) return;
    // Has to come before the exchange, which empties the text that the campaign is read from.
    LogInAppMessage(kInAppMessageClosedStep);
    _lastInAppMessageDismissed = std::exchange(_inAppMessageJSON, {});
}

void BrazeController::LogInAppMessage(const char* step) {
    std::string campaign;
    if (const auto start = _inAppMessageJSON.find(kCampaignIDSearchText); start != std::string::npos) {
        campaign = _inAppMessageJSON.substr(start + kCampaignIDSearchText.size());
        // Cuts at the closing quote: in abc","x" it stands at 3, which leaves abc. Without a quote
        // find gives npos, and the smaller size keeps the whole rest.
        campaign.resize(std::min(campaign.size(), campaign.find('"')));
    }
    Telemetry::Log("braze.interstitial", {{"campaign", campaign}, {"step", step}});
}
