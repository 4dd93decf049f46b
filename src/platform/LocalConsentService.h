#pragma once

#include <set>

#include "platform/ConsentService.h"
#include "platform/Preferences.h"

// Keeps the player's answers on this device, and asks once.
class LocalConsentService : public ConsentService {
public:
    // `domain` has the banner and the preference centre with its groups of partners.
    LocalConsentService(Preferences& preferences, Json domain);

    void Start(const Json& parameters) override;
    bool ShouldShowBanner() const override { return !isAnswered_; }
    Json BannerData() const override { return domain_.value("banner", Json::object()); }
    Json PreferenceCenterData() const override;
    int GetConsentStatus(const std::string& groupId) const override { return given_.contains(groupId); }
    void AnswerBanner(Answer answer) override { Settle(answer); }
    void AnswerPreferences(Answer answer) override { Settle(answer); }
    void UpdateConsent(const std::string& groupId, bool value, bool withRelatives) override;
    void UpdateLegitimateInterest(const std::string&, bool) override {}

private:
    void Settle(Answer answer);

    static constexpr const char* kKey = "Consent";

    Preferences& preferences_;
    Json domain_;
    bool isAnswered_ = false;
    std::set<std::string> given_, chosen_;  // ids of groups; chosen, but not saved yet
};
