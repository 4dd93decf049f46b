#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "content/text/LocalizationDefs.h"
#include "engine/core/Guid.h"
#include "profile/SaveDataBase.h"

enum class eConsentCheckType { NONE = 0, GDPR = 1, CCPA = 2 };

// How the player has set up the game on this device, and what they agreed to.
struct SettingsSaveData : SaveDataBase, LanguageSetting {
    SettingsSaveData() : SaveDataBase(2) {}

    std::string clientUserId = NewGuid();  // this installation towards the messaging and consent services
    float soundFXVolume = 1;
    float musicVolume = 1;
    bool removeAds = false;
    bool googlePlaySignInDeclined = false;  // the games service
    int assetBundleRequiredManifestVersion = 0;
    bool isTermsOfServiceAccepted = false;
    std::map<eConsentCheckType, bool> consentChecks;  // what the consent service requires
    std::map<std::string, bool, std::less<>> consentAnswers;
    bool useCCPALanguage = false;
    std::optional<std::string> deviceId;  // the device that wrote the record
    std::int64_t inAppRatingPopupLastShowDate = 0;

    void SetConsentAnswer(const std::string& key, bool value) { consentAnswers[key] = value; }
};
