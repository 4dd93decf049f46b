/*
 * Finds the wording of a campaign note by its id, and asks the player now and then to switch on
 * the device's notifications. The two parts share no state. The prompt is held back by a count in
 * the player's save data and by a time that the caller owns and passes by reference, and both are
 * updated when the popup is asked for.
 */
#include "app/NotificationDefs.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/ItemDefs.h"
#include "content/TrainerDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

std::optional<std::string> NotificationDefs::GetText(std::string_view id) {
    // The table holds functions, not finished strings, so the wording is fetched anew on each
    // call.
    static constexpr std::pair<std::string_view, LocalizedText> kTexts[] = {
        {kAlertTutorialUseVPadID, TextDefs::NOTIFICATIONS_ALERT_1},
        {kAlertTutorialUseItemID, TextDefs::NOTIFICATIONS_ALERT_2},
        {kAlertTutorialFindZorvID, TextDefs::NOTIFICATIONS_ALERT_3},
        {kAlertTutorialGoThroughPortalID, TextDefs::NOTIFICATIONS_ALERT_4},
        {kAlertZenholdFirstTimeID, TextDefs::NOTIFICATIONS_ALERT_5},
        {kAlertFirstSegmentedWorldID, TextDefs::NOTIFICATIONS_ALERT_6},
        {kAlertSegmentedFirstCouncilMemberID, TextDefs::NOTIFICATIONS_ALERT_7},
        {kAlertZenholdFirstCouncilMemberID, TextDefs::NOTIFICATIONS_ALERT_8},
        {kAlertBadgesRequiredID, TextDefs::NOTIFICATIONS_ALERT_9},
        {kAlertCouncilMemberReadyID, TextDefs::NOTIFICATIONS_ALERT_10},
        {kAlertEndGameID, TextDefs::NOTIFICATIONS_ALERT_11},
        {kAlertAlbumFullID, TextDefs::NOTIFICATIONS_ALERT_12},
        {kInfoCombineID, TextDefs::NOTIFICATIONS_INFO_1},
        {kInfoCouponID, TextDefs::NOTIFICATIONS_INFO_2},
        {kInfoUnlockKibboLabsID, TextDefs::NOTIFICATIONS_INFO_3},
        {kInfoUnlockTournamentsID, TextDefs::NOTIFICATIONS_INFO_4},
    };
    for (const auto& [known, text] : kTexts) {
        if (known != id) continue;
        if (id == kInfoCouponID && PlayerDefs::CouponCount() == 0) return {};  // spent before the note could be read
        if (id == kAlertTutorialUseItemID) return Format(text(), ItemDefs::Name("ItemSerum"));
        if (id == kAlertTutorialFindZorvID) return Format(text(), TrainerDefs::Name(TrainerDefs::kTutorialGymLeaderID));
        if (id == kAlertBadgesRequiredID) return Format(text(), PlayerDefs::CurrentBadgesRequired());
        return text();
    }
    // An id without a row ends here, and so does kAlertAllDoneID, which is left out of the table.
    return {};
}

// The gap must be longer than the cooldown: after a prompt at 1,000 the next is due past 87,400,
// not at it. A count of 3 blocks it whatever the time.
bool NotificationDefs::ShouldShowNotificationPrompt(double lastPromptedTimestamp, double currentTimestamp) {
    return !AreNotificationsEnabled() && currentTimestamp - lastPromptedTimestamp > kPromptCooldown &&
           SaveDataController::Get().player.notificationPromptCount < kPromptMaxCount;
}

bool NotificationDefs::TryDisplayNotificationPrompt(double& lastPromptedTimestamp, double timestamp,
                                                    const std::string& message) {
    if (!ShouldShowNotificationPrompt(lastPromptedTimestamp, timestamp)) return false;
    auto& saveData = SaveDataController::Get();
    // Count and time are written before the player answers, so a popup that is ignored uses up one
    // of the three too.
    ++saveData.player.notificationPromptCount;
    lastPromptedTimestamp = timestamp;
    auto* popup = App::states->Get<GenericPopupState>();
    popup->Ask(
        message,
        {TextDefs::NOTIFICATION_PROMPT_BTN_YES().value_or(""), TextDefs::NOTIFICATION_PROMPT_BTN_LATER().value_or("")},
        false, {App::states, [](int button) {
                    SharedStatInfo::telemetryInfo->notificationPopupSource = "other";
                    if (button == 1) LaunchSettingsScreen();
                }});
    saveData.Save(eSaveDataType::PLAYER);
    // True means that the question was put, not that the player agreed.
    return true;
}
