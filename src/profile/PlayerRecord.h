#pragma once

#include "profile/SaveDataController.h"

// For the sources of PlayerDefs, which change the record.
inline PlayerSaveData& Player() { return SaveDataController::Get().player; }

inline bool Contains(const auto& list, const auto& value) {
    return std::find(list.begin(), list.end(), value) != list.end();
}
