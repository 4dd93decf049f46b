#pragma once

#include <nlohmann/json.hpp>
#include <string>

// Tells the game's makers how it is played, if the player's platform has such a service and the player agrees.
class MessagingService {
public:
    virtual ~MessagingService() = default;
    // Until the player allows it, nothing is taken. Once they no longer do, what was kept is forgotten.
    virtual void Allow(bool isAllowed) = 0;
    virtual void ChangeUser(const std::string& userId) = 0;
    virtual void SetAttribute(const std::string& key, const nlohmann::ordered_json& value) = 0;
    virtual void UnsetAttribute(const std::string& key) = 0;
    virtual void LogEvent(const std::string& name, const nlohmann::ordered_json& properties) = 0;
    virtual void LogPurchase(const std::string& productId, const std::string& currency, double price) = 0;
    virtual void Flush() = 0;
};
