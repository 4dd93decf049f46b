/*
 * Hands game events to the listeners of EventLoggedEvent, and keeps switches that follow the
 * player's consent once SetUp has subscribed.
 */
#include "services/AnalyticsController.h"

#include "services/OneTrustController.h"

void AnalyticsController::SetUp(const std::string&) {
    App::oneTrustController->OnSDKConsentChange.Add(this, &AnalyticsController::ConsentHandler);
    _switches = {};
}

void AnalyticsController::LogEvent(const std::string& eventName, nlohmann::ordered_json properties) {
    // Callers who give no properties pass null; listeners then get an object that holds just
    // game_mode.
    if (properties.is_null()) properties = nlohmann::ordered_json::object();
    if (!properties.contains("game_mode")) properties["game_mode"] = App::currentModeStr();
    EventLoggedEvent(eventName, properties);
}

void AnalyticsController::ConsentHandler(const std::string& sdkId, bool consent) {
    if (sdkId != otIdentifier) return;
    _switches.isEnabled = _switches.deviceStatistics = consent;
    _switches.limitUserTracking = !consent;
}
