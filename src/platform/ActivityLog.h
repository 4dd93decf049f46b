#pragma once

#include <filesystem>

#include "platform/MessagingService.h"

// Writes what a messaging service would be sent into a file that the player can read. Nothing leaves the machine.
class ActivityLog : public MessagingService {
public:
    explicit ActivityLog(const std::filesystem::path& folder) : _file(folder / "activity.log") {}
    ~ActivityLog() override { Flush(); }

    void Allow(bool isAllowed) override;
    void ChangeUser(const std::string& userId) override { Add("user", userId, nullptr); }
    void SetAttribute(const std::string& key, const nlohmann::ordered_json& value) override {
        Add("attribute", key, value);
    }
    void UnsetAttribute(const std::string& key) override { Add("attribute", key, nullptr); }
    void LogEvent(const std::string& name, const nlohmann::ordered_json& properties) override {
        Add("event", name, properties);
    }
    void LogPurchase(const std::string& productId, const std::string& currency, double price) override;
    void Flush() override;

private:
    void Add(const char* kind, const std::string& name, const nlohmann::ordered_json& value);

    static constexpr std::uintmax_t kLargest = 1 << 20;  // bytes; then it begins anew
    static constexpr std::size_t kWaiting = 1 << 14;

    std::filesystem::path _file;
    bool _isAllowed = false;
    std::string _waiting;
};
