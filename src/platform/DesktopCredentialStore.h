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
        : name_(std::move(name)), file_(std::move(file)) {}

    std::optional<std::string> Load() override;
    void Store(const std::string& secret) override;
    void Remove() override;
    bool IsLocked() const override { return isLocked_; }
    void Unlock() override;
    bool IsUnlocking() const override { return *isUnlocking_; }

private:
    bool IsTakenByStore(const std::string& secret) const;

    const std::string name_;
    const std::filesystem::path file_;
    std::optional<std::string> known_;
    bool isLocked_ = false;
    const std::shared_ptr<std::atomic<bool>> isUnlocking_ = std::make_shared<std::atomic<bool>>(false);
};
