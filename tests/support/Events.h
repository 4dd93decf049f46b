#pragma once

#include <ctime>
#include <fstream>
#include <functional>
#include <map>

#include "content/Json.h"

// Events come by the date, and tests must not. This says which run at a server that starts now with this folder: each so
// many minutes after its beginning, the others not at all.
inline void SetEvents(const std::filesystem::path& serverData, const std::map<std::string, double>& minutes = {},
                      const std::function<void(Json::Value&)>& adjust = {},
                      double now = static_cast<double>(std::time(nullptr))) {
    static constexpr double kLater = 100'000'000;  // seconds
    std::ifstream file("server/config/events.json");
    Json::Value events = Json::Value::parse(file);
    for (const auto& [name, event] : events.items()) {
        const auto running = minutes.find(name);
        const auto first = static_cast<std::time_t>(now + (running == minutes.end() ? kLater : -running->second * 60));
        char text[32];
        std::strftime(text, sizeof text, "%FT%TZ", std::gmtime(&first));
        event["calendar"]["first"] = text;
    }
    if (adjust) adjust(events);
    std::filesystem::create_directories(serverData / "config");
    std::ofstream(serverData / "config/events.json") << events;
}
