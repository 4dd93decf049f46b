#pragma once

#include "platform/AdvertService.h"

// Plays short films of our own when the player asks for an advert. Online it tells the game server who has watched one, as
// an advert service would.
class HouseAdverts : public AdvertService {
public:
    void Initialise(const std::string&) override { handlers.availabilityChanged(true); }
    bool IsAvailable() const override { return true; }
    void SetConsent(bool) override {}
    void SetMetaData(const std::string&, const std::string&) override {}
    void SetServerParameters(const std::map<std::string, std::string>& parameters) override { _parameters = parameters; }
    void SetUserId(const std::string&) override {}
    void SetPaused(bool) override {}
    void Show(const std::string& placement) override;
    void LoadConsentView(const std::string&) override {}

private:
    void TellServer(const std::string& placement) const;

    std::map<std::string, std::string> _parameters;
};
