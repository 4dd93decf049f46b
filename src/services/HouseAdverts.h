#pragma once

#include "platform/AdvertService.h"

// Plays short films of our own when the player asks for an advert.
class HouseAdverts : public AdvertService {
public:
    void Initialise(const std::string&) override { handlers.availabilityChanged(true); }
    bool IsAvailable() const override { return true; }
    void SetConsent(bool) override {}
    void SetMetaData(const std::string&, const std::string&) override {}
    void SetServerParameters(const std::map<std::string, std::string>&) override {}
    void SetUserId(const std::string&) override {}
    void SetPaused(bool) override {}
    void Show(const std::string& placement) override;
    void LoadConsentView(const std::string&) override {}
};
