#pragma once

#include <filesystem>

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

private:
    const std::string name_;
    const std::filesystem::path file_;
    std::optional<std::string> known_;
};
