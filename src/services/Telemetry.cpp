/*
 * Hands events to App::analytics and drops them while that is null.
 */
#include "services/Telemetry.h"

#include "app/App.h"
#include "services/AnalyticsController.h"

void Telemetry::Log(const std::string& event, nlohmann::ordered_json properties) {
    if (App::analytics) App::analytics->LogEvent(event, std::move(properties));
}
