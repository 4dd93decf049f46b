#pragma once

#include <filesystem>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "platform/GamesService.h"
#include "platform/ShareSheet.h"

// The player's account at the games service with its achievements, and sharing with friends.
class SocialController : public Component {
public:
    static constexpr const char* kShareLink = "https://glimora.example/play";
    static constexpr const char* _kScreenshotFileName = "tweetScreenShot.png";

    SocialController(GamesService& service, ShareSheet& shareSheet, const std::filesystem::path& folder)
        : _service(service), _shareSheet(shareSheet), _screenshotPath(folder / _kScreenshotFileName) {}

    Event<bool> AuthenticateEvent;  // how an attempt to sign in ended
    bool isProcessingShare = false;

    bool IsAuthenticated() const { return _service.IsAuthenticated(); }
    // The player's name at the service; none while signed out.
    std::optional<std::string> localUser() const;
    void Authenticate();

    void SubmitAchievement(const std::string& achievementID, float percentComplete);
    // Signs in instead while the player is signed out.
    void ShowAchievementUIOverlay();

    void Share(std::string text, bool withScreenshot);

    void OnStart() override;

private:
    void AuthenticateHandler(bool isSuccess);
    Steps ShareSteps(std::string text, bool withScreenshot);

    GamesService& _service;
    ShareSheet& _shareSheet;
    std::filesystem::path _screenshotPath;
    std::vector<std::string> _completedAchievements;
};
