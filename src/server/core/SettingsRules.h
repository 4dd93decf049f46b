#pragma once

#include "server/core/SettingsFile.h"

// What may stand in the settings, key by key: whatever a server takes at its start can't stop it later. A new setting needs
// a rule here.
namespace SettingsRules {

// Throws at the first value that can't be used, which it names. The definition tables must be there.
void Check(const std::string& name, const SettingsFile& settings);

}  // namespace SettingsRules
