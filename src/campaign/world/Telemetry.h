#pragma once

#include <nlohmann/json.hpp>
#include <string>

// Tells how far players of the campaign get.
class Telemetry {
public:
    static void Log(const std::string& event, nlohmann::ordered_json properties = nullptr);
};
