#pragma once

#include <nlohmann/json.hpp>
#include <string>

// Tells the analytics service, if there is one, what players do and how far they get.
class Telemetry {
public:
    static void Log(const std::string& event, nlohmann::ordered_json properties = nullptr);
};
