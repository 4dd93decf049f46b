#pragma once

#include "app/GameSurroundings.h"

// Also tells the services what the rules report.
class ServiceSurroundings : public GameSurroundings {
public:
    bool IsAdvertReady() const override;
    void SubmitAchievement(std::string_view id, float percent) override;
    void LogUserAttribute(std::string_view name, bool value) override;
    void LogTierEvent(std::string_view event, std::string_view tierName, int tier) override;
};
