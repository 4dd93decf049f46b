#pragma once

#include <nlohmann/json.hpp>
#include <string>

#include "app/App.h"

// The game-wide place for events about how the game is played. They are not delivered anywhere.
class AnalyticsController : public Component {
public:
    static inline std::string otIdentifier;  // among the partners of the consent service

    // What the player lets us learn.
    struct Switches {
        bool isEnabled = true, deviceStatistics = false, performanceReporting = true, limitUserTracking = true;
    };
    const Switches& switches() const { return _switches; }

    void SetUp(const std::string& apiKey);
    void LogEvent(const std::string& eventName, nlohmann::ordered_json properties = nullptr);
    void LogIAP(eGameMode mode, const std::string& productId, const std::string& receipt,
                const std::string& receiptSignature, double price, const std::string& currencyCode) {}
    void LogFailedIAP(const std::string& productId, const std::string& currencyCode) {}
    void ResetUserProperties(eGameMode mode) {}

    // Hears each event, for tests.
    Event<const std::string&, const nlohmann::ordered_json&> EventLoggedEvent;

private:
    void ConsentHandler(const std::string& sdkId, bool consent);
    Switches _switches;
};
