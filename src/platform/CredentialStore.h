#pragma once

#include <optional>
#include <string>

// Keeps one secret for the player's account on this device, where other programs and people don't find it.
class CredentialStore {
public:
    virtual ~CredentialStore() = default;
    // Nothing if there is none, or if the store is locked, can't be asked, or hasn't answered yet. Never asks the player
    // for anything.
    virtual std::optional<std::string> Load() = 0;
    virtual void Store(const std::string& secret) = 0;
    virtual void Remove() = 0;

    // Whether Load() found nothing although there may be a secret.
    virtual bool IsLocked() const { return false; }
    // Asks the player to unlock the store, which takes as long as they take. The game goes on meanwhile.
    virtual void Unlock() {}
    // Whether the store or the player still has to answer.
    virtual bool IsAsking() const { return false; }
};
