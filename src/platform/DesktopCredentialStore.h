#pragma once

#include "platform/CredentialStore.h"

// The desktop's own credential store. Where there is none, the secret is kept in memory until the game ends.
class DesktopCredentialStore : public CredentialStore {
public:
    // Each device id has an entry of its own.
    explicit DesktopCredentialStore(std::string deviceId) : deviceId_(std::move(deviceId)) {}

    std::optional<std::string> Load() override;
    void Store(const std::string& secret) override;
    void Remove() override;

private:
    const std::string deviceId_;
    std::optional<std::string> known_;
    bool isReported_ = false;
};
