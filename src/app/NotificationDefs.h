#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

// Notifications of the device, and the campaign's notes: alerts tell what to do next, hints what is new.
class NotificationDefs {
public:
    static constexpr std::string_view kAlertTutorialUseVPadID = "AlertTutorialUseVPadID";
    static constexpr std::string_view kAlertTutorialUseItemID = "AlertTutorialUseItemIDKey";
    static constexpr std::string_view kAlertTutorialFindZorvID = "AlertTutorialFindZorvIDKey";
    static constexpr std::string_view kAlertTutorialGoThroughPortalID = "AlertTutorialGoThroughPortalIDKey";
    static constexpr std::string_view kAlertZenholdFirstTimeID = "AlertZenholdFirstTimeID";
    static constexpr std::string_view kAlertFirstSegmentedWorldID = "AlertFirstSegmentedWorldID";
    static constexpr std::string_view kAlertSegmentedFirstCouncilMemberID = "AlertSegmentedFirstCouncilMemberID";
    static constexpr std::string_view kAlertZenholdFirstCouncilMemberID = "AlertZenholdFirstCouncilMemberID";
    static constexpr std::string_view kAlertBadgesRequiredID = "AlertBadgesRequiredID";
    static constexpr std::string_view kAlertCouncilMemberReadyID = "AlertCouncilMemberReadyID";
    static constexpr std::string_view kAlertEndGameID = "AlertEndGameID";
    static constexpr std::string_view kAlertAlbumFullID = "AlertAlbumFullID";
    static constexpr std::string_view kAlertAllDoneID = "AlertAllDoneID";  // has nothing more to say
    static constexpr std::string_view kInfoCombineID = "InfoCombineKey";
    static constexpr std::string_view kInfoCouponID = "InfoCouponKey";
    static constexpr std::string_view kInfoUnlockKibboLabsID = "InfoUnlockKibboLabsKey";
    static constexpr std::string_view kInfoUnlockTournamentsID = "InfoUnlockTournamentsKey";

    static constexpr double kPromptCooldown = 86'400;  // seconds
    static constexpr int kPromptMaxCount = 3;

    // What a note says. Nothing for an unknown one, or one that isn't true any more.
    static std::optional<std::string> GetText(std::string_view id);

    // The device's side: whether it lets the game notify the player, and its page to change that.
    static inline std::function<bool()> AreNotificationsEnabled = [] { return true; };
    static inline std::function<void()> LaunchSettingsScreen = [] {};

    static bool ShouldShowNotificationPrompt(double lastPromptedTimestamp, double currentTimestamp);
    // Asks the player to allow notifications, if it is time to. True if it asked; then the profile remembers when.
    static bool TryDisplayNotificationPrompt(double& lastPromptedTimestamp, double timestamp,
                                             const std::string& message);
};
