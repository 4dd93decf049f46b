#pragma once

#include <functional>
#include <map>
#include <string>

// Plays short films for which the player gets something. What happens comes through the handlers, on the main thread.
class AdvertService {
public:
    struct Handlers {
        std::function<void()> opened, closed;
        std::function<void(const std::string& placement)> rewarded;
        std::function<void(bool)> availabilityChanged;
        std::function<void(const std::string& error)> showFailed;
    } handlers;

    virtual ~AdvertService() = default;
    virtual void Initialise(const std::string& applicationKey) = 0;
    virtual bool IsAvailable() const = 0;
    virtual void SetConsent(bool isGiven) = 0;
    virtual void SetMetaData(const std::string& key, const std::string& value) = 0;
    // What the service passes on to the game server with a reward; replaces what was set before.
    virtual void SetServerParameters(const std::map<std::string, std::string>& parameters) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetPaused(bool isPaused) = 0;
    // "" for the default placement.
    virtual void Show(const std::string& placement) = 0;
    virtual void LoadConsentView(const std::string& type) = 0;
};
