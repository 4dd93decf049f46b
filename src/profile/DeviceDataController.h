#pragma once

#include <string>

#include "engine/core/Component.h"
#include "platform/Preferences.h"

// Knows this device by an identifier that never changes on one installation.
class DeviceDataController : public Component {
public:
    static constexpr const char* kDeviceIdKey = "DeviceId";

    // Takes the identifier from the preferences, or makes one and keeps it there.
    void Load(Preferences& preferences);
    const std::string& GetDeviceId() const { return deviceId; }

    std::string deviceId;
};
