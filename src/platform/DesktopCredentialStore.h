#pragma once

#include <atomic>
#include <filesystem>
#include <memory>

#include "platform/CredentialStore.h"

// The desktop's own credential store. Where there is none, the secret lies in a file that only its owner can read.
class DesktopCredentialStore : public CredentialStore {
public:
    // Each entry of the store has a name of its own.
    DesktopCredentialStore(std::string name, std::filesystem::path file)
        : _name(std::move(name)), _file(std::move(file)) {}

    std::optional<std::string> Load() override;
    void Store(const std::string& secret) override;
    void Remove() override;
    bool IsLocked() const override { return _isLocked; }
    void Unlock() override;
    bool IsUnlocking() const override { return *_isUnlocking; }

private:
    bool IsTakenByStore(const std::string& secret) const;

    const std::string _name;
    const std::filesystem::path _file;
    std::optional<std::string> _known;
    bool _isLocked = false;
    const std::shared_ptr<std::atomic<bool>> _isUnlocking = std::make_shared<std::atomic<bool>>(false);
};
