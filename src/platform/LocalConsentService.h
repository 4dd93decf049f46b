#pragma once

#include <map>
#include <set>

#include "platform/ConsentService.h"
#include "platform/Preferences.h"

// Keeps the player's answers on this device, and asks once.
class LocalConsentService : public ConsentService {
public:
    // `domain` has the banner and the preference centre with its groups of partners, who are the vendors, too.
    LocalConsentService(Preferences& preferences, Json domain);

    void Start(const Json& parameters) override;
    bool ShouldShowBanner() const override { return !_isAnswered; }
    Json BannerData() const override { return _domain.value("banner", Json::object()); }
    Json PreferenceCenterData() const override;
    Json VendorListData() const override;
    int GetConsentStatus(const std::string& groupId) const override { return _given.groups.contains(groupId); }
    bool IsVendorRefused(const std::string& id) const override { return IsRefused(_given, id); }
    void AnswerBanner(Answer answer) override { Settle(answer); }
    void AnswerPreferences(Answer answer) override { Settle(answer); }
    void UpdateConsent(const std::string& groupId, bool value, bool withRelatives) override;
    void UpdateLegitimateInterest(const std::string& groupId, bool value) override;
    void UpdateVendorConsent(VendorList list, const std::vector<std::string>& ids, bool value) override;
    void UpdateVendorLegitimateInterest(const std::string& id, bool value) override;
    void ForgetUnsaved() override { _chosen = _given; }
    Json UnsavedVendors(VendorList list) const override;

private:
    struct Choice {
        std::set<std::string> groups;      // that may
        std::set<std::string> objections;  // groups whose legitimate interest doesn't count
        // Vendors who were asked about one by one; the others go by their group.
        std::map<VendorList, std::map<std::string, bool>> vendors{{VendorList::COMMON, {}}, {VendorList::GOOGLE, {}}};
        std::map<std::string, bool> vendorInterests;
    };

    static Choice Read(const std::string& kept);
    static std::string Write(const Choice& choice);
    static bool IsRefused(const Choice& choice, const std::string& vendor);
    void Settle(Answer answer);

    static constexpr const char* kKey = "Consent";

    Preferences& _preferences;
    Json _domain;
    bool _isAnswered = false;
    Choice _given, _chosen;  // chosen, but not saved yet
};
