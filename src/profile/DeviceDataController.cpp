/*
 * Reuses the stored identifier, and makes and stores a new one only when none exists.
 */
#include "profile/DeviceDataController.h"

#include "engine/core/Guid.h"

void DeviceDataController::Load(Preferences& preferences) {
    if (const auto known = preferences.Get(kDeviceIdKey)) {
        deviceId = *known;
        return;
    }
    deviceId = NewGuid();
    preferences.Set(kDeviceIdKey, deviceId);
}
