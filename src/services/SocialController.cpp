/*
 * Signs the player in at the games service, reports achievements and shares a text with or without
 * a screenshot. A successful sign-in loads the completed achievements into _completedAchievements,
 * which SubmitAchievement consults and extends so that a finished one isn't reported again.
 * Sharing runs as a coroutine, one at a time.
 */
#include "services/SocialController.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/display/Display.h"

void SocialController::OnStart() {
    // Clears away a screenshot left by an earlier run; the error code keeps a failed removal from
    // throwing.
    std::error_code ignored;
    std::filesystem::remove(_screenshotPath, ignored);
}

std::optional<std::string> SocialController::localUser() const {
    return IsAuthenticated() ? std::optional(_service.UserName()) : std::nullopt;
}

void SocialController::Authenticate() {
    // The answer may come when this component is gone, so the callback holds a Ref and tests it.
    _service.Authenticate([self = Ref(this)](bool isSuccess) {
        if (self) self->AuthenticateHandler(isSuccess);
    });
}

void SocialController::AuthenticateHandler(bool isSuccess) {
    if (isSuccess) {
        _service.LoadAchievements([self = Ref(this)](const std::vector<Achievement>& achievements) {
            if (!self) return;
            self->_completedAchievements.clear();
            for (const Achievement& achievement : achievements) {
                if (achievement.isCompleted()) self->_completedAchievements.push_back(achievement.id);
            }
        });
    }
    // Also tells of failure, and doesn't wait for the achievements to arrive.
    AuthenticateEvent(isSuccess);
}

void SocialController::SubmitAchievement(const std::string& achievementID, float percentComplete) {
    if (std::ranges::find(_completedAchievements, achievementID) != _completedAchievements.end()) return;
    // A value of 120 is reported as 100, and -5 as 0.
    const Achievement achievement{achievementID, std::clamp(percentComplete, 0.0f, 100.0f)};
    _service.ReportAchievement(achievement);
    if (achievement.isCompleted()) _completedAchievements.push_back(achievementID);
}

void SocialController::ShowAchievementUIOverlay() { IsAuthenticated() ? _service.ShowAchievements() : Authenticate(); }

void SocialController::Share(std::string text, bool withScreenshot) {
    // The flag stays set until ShareSteps ends, so a second request in the meantime is dropped.
    if (isProcessingShare) return;
    isProcessingShare = true;
    Start(ShareSteps(std::move(text), withScreenshot));
}

Steps SocialController::ShareSteps(std::string text, bool withScreenshot) {
    // Lets the frame finish drawing before the screenshot is taken.
    co_await EndOfFrame();
    if (withScreenshot) Display::Shot().SavePng(_screenshotPath);
    const auto picture = withScreenshot ? _screenshotPath : std::filesystem::path();
    if (!_shareSheet.Show("Share Via", text, picture)) {
        App::states->Get<GenericPopupState>()->Ask(ToText(TextDefs::SOCIAL_SHARE_NO_PROGRAM()), {}, true, {});
    }
    isProcessingShare = false;
}
