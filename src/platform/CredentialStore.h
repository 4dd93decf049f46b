#pragma once

#include <optional>
#include <string>

// Keeps one secret for the player's account on this device, where other programs and people don't find it.
class CredentialStore {
public:
    virtual ~CredentialStore() = default;
    // Nothing if there is none or the store can't be asked.
    virtual std::optional<std::string> Load() = 0;
    virtual void Store(const std::string& secret) = 0;
    virtual void Remove() = 0;
};
