#pragma once

#include <functional>
#include <nlohmann/json.hpp>
#include <string>

// Asks the player what the game may do with their data, and remembers it. The game shows its pages; see
// OneTrustController. Its texts, groups and partners are JSON.
class ConsentService {
public:
    using Json = nlohmann::ordered_json;
    enum class Event { RECEIPT_AVAILABLE, BANNER_DATA_AVAILABLE, CONSENT_CHANGED };
    enum class Answer { CLOSE, ACCEPT_ALL, REJECT_ALL, SAVE };

    // Hears events on the main thread; the properties of CONSENT_CHANGED name the partners that it touches.
    std::function<void(Event, const Json& properties)> handler;

    virtual ~ConsentService() = default;
    virtual void Start(const Json& parameters) = 0;
    virtual bool ShouldShowBanner() const = 0;
    virtual Json BannerData() const = 0;
    virtual Json PreferenceCenterData() const = 0;
    // 1: given.
    virtual int GetConsentStatus(const std::string& groupId) const = 0;
    virtual void AnswerBanner(Answer answer) = 0;
    virtual void AnswerPreferences(Answer answer) = 0;
    // Takes effect when the preferences are saved.
    virtual void UpdateConsent(const std::string& groupId, bool value, bool withRelatives) = 0;
    virtual void UpdateLegitimateInterest(const std::string& groupId, bool value) = 0;
};
