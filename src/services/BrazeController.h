#pragma once

#include "app/App.h"
#include "platform/MessagingService.h"
#include "profile/format/AnyValue.h"

// Feeds the customer-messaging service: who plays, what has changed about them, and what they do.
class BrazeController : public Component {
public:
    static inline std::string otIdentifier;  // among the partners of the consent service
    static constexpr std::string_view kCampaignIDSearchText = "\"campaign_id\":\"";
    static constexpr const char* kInAppMessageDisplayedStep = "view";
    static constexpr const char* kInAppMessageClosedStep = "close";

    explicit BrazeController(MessagingService& service) : _service(service) {}

    // Follows what the player has agreed to.
    void ConsentHandler(const std::string& sdkId, bool isGiven);

    void SetUserId(const std::string& userId) { _service.ChangeUser(userId); }
    // Sent only when the value differs from the last one sent. An empty text is no value.
    void LogUserAttribute(const std::string& key, const std::string& value);
    void LogUserAttribute(const std::string& key, const char* value) { LogUserAttribute(key, std::string(value)); }
    void LogUserAttribute(const std::string& key, bool value) { Send(key, value, value); }
    void LogUserAttribute(const std::string& key, int value) { Send(key, value, value); }
    void LogUserAttribute(const std::string& key, float value) { Send(key, static_cast<double>(value), value); }
    void LogAllUserAttributes();
    void ResetUserAttributes(eGameMode mode);

    void LogCustomEvent(const std::string& eventName, const nlohmann::ordered_json& properties = nullptr);
    void SetState(const std::string& stateName);
    void LogIAP(eGameMode mode, const std::string& productId, double price);
    void Flush() { _service.Flush(); }

    // The service shows a message over the game, which it tells as JSON.
    void InAppMessageReceivedHandler(const std::string& message);

    void OnCreate() override;

private:
    void Send(const std::string& key, AnyValue value, const nlohmann::ordered_json& sent);
    void PausedHandler(bool isPaused);
    void LogInAppMessage(const char* step);

    MessagingService& _service;
    bool _isAllowed = false;
    bool _isCacheNew = false;  // and not saved yet
    std::string _inAppMessageJSON, _lastInAppMessageDismissed;
};
