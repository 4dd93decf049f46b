#pragma once

#include <functional>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

// Asks the player what the game may do with their data, and remembers it. The game shows its pages; see
// OneTrustController. Its texts, groups and partners are JSON.
class ConsentService {
public:
    using Json = nlohmann::ordered_json;
    enum class Event { RECEIPT_AVAILABLE, VENDOR_LIST_AVAILABLE, BANNER_DATA_AVAILABLE, CONSENT_CHANGED };
    enum class Answer { CLOSE, ACCEPT_ALL, REJECT_ALL, SAVE };
    enum class VendorList { COMMON, GOOGLE };

    // Hears events on the main thread; the properties of CONSENT_CHANGED name the partners that it touches.
    std::function<void(Event, const Json& properties)> handler;

    virtual ~ConsentService() = default;
    virtual void Start(const Json& parameters) = 0;
    virtual bool ShouldShowBanner() const = 0;
    virtual Json BannerData() const = 0;
    virtual Json PreferenceCenterData() const = 0;
    virtual Json VendorListData() const = 0;
    // 1: given.
    virtual int GetConsentStatus(const std::string& groupId) const = 0;
    // One of a group's partners may be refused alone.
    virtual bool IsVendorRefused(const std::string& id) const = 0;
    virtual void AnswerBanner(Answer answer) = 0;
    virtual void AnswerPreferences(Answer answer) = 0;
    // What follows takes effect when the preferences are saved.
    virtual void UpdateConsent(const std::string& groupId, bool value, bool withRelatives) = 0;
    virtual void UpdateLegitimateInterest(const std::string& groupId, bool value) = 0;
    virtual void UpdateVendorConsent(VendorList list, const std::vector<std::string>& ids, bool value) = 0;
    virtual void UpdateVendorLegitimateInterest(const std::string& id, bool value) = 0;
    virtual void ForgetUnsaved() = 0;
    // What was chosen since the last time that the preferences were saved, by the vendors' ids.
    virtual Json UnsavedVendors(VendorList list) const = 0;
};
