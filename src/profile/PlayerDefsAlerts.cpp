// What the world tells the player: notifications, and the chain of alerts that leads through the story.
#include "content/Surroundings.h"
#include "content/WorldDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/PlayerRecord.h"
#include "profile/SaveDataController.h"

// Queues notifications for display and moves the story alert forward one step at a time. The id of
// the current alert lives in the player's save data and works as the state of a small state
// machine: CheckForNextAlert reads it, tests where the player is and what has been beaten, and
// stores the next id through DisplayNotification. The same call puts the note on the waiting list
// and raises an event for it. Plain information takes that route without the save, and is
// remembered only once SetNotificationRead has been told of it.
std::optional<std::string> PlayerDefs::CurrentAlertNotificationID() {
    return SaveDataController::Get().player.notificationAlertID;
}

void PlayerDefs::DisplayNotification(eNotificationType type, std::string_view id) {
    if (id.empty()) return;
    if (type == eNotificationType::ALERT) {
        // What was true before isn't any more.
        std::erase_if(notificationsWaitingToDisplay, [](const auto& old) { return old.second == eNotificationType::ALERT; });
        SaveDataController::Get().player.notificationAlertID = id;
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
    }
    AddNotificationToWaitingList(type, id);
    NewNotificationSetEvent();
}

// A note counts as a duplicate only when both id and type match. It can be queued again once it
// has left the list.
void PlayerDefs::AddNotificationToWaitingList(eNotificationType type, std::string_view id) {
    auto& waiting = notificationsWaitingToDisplay;
    const std::pair note(std::string(id), type);
    if (!Contains(waiting, note)) waiting.push_back(note);  // one reads it once
}

void PlayerDefs::ReDisplayCurrentAlertNotification() {
    const auto alert = CurrentAlertNotificationID();
    if (!alert) return;
    AddNotificationToWaitingList(eNotificationType::ALERT, *alert);
    NewNotificationSetEvent();
}

void PlayerDefs::RemoveAllNotificationsFromWaitingList() { notificationsWaitingToDisplay.clear(); }

// The coupon note hangs on the same check as the unlock note, so reading the unlock note silences
// both. At any other count of members the id stays empty and DisplayNotification drops it.
void PlayerDefs::DisplayNewsOfCouncil() {
    const int members = DefeatedCouncilMembers();
    const std::string_view opened = members == 1   ? "InfoUnlockKibboLabsKey"
                                    : members == 2 ? "InfoUnlockTournamentsKey"
                                                   : "";
    if (Contains(SaveDataController::Get().player.newsRead, opened)) return;
    if (members == 1) DisplayNotification(eNotificationType::INFO, "InfoCouponKey");
    DisplayNotification(eNotificationType::INFO, opened);
}

void PlayerDefs::SetNotificationRead(eNotificationType type, std::string_view id) {
    auto& read = SaveDataController::Get().player.newsRead;
    if (type != eNotificationType::INFO || Contains(read, id)) return;
    read.emplace_back(id);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

// Moves at most one step per call, since the id is copied before the branches and only one branch
// runs. Conditions that already hold for a later step wait for the next call. An id that no branch
// knows changes nothing.
void PlayerDefs::CheckForNextAlert() {
    Surroundings& game = Surroundings::Get();
    const std::string alert = CurrentAlertNotificationID().value_or("");
    const bool isInZenhold = game.IsWorldActive() && game.WorldID() == WorldDefs::kZenholdID;
    const bool isInGeneratedWorld = game.IsWorldActive() && WorldDefs::IsSegmented(game.WorldID());
    const bool hasEnoughBadges = CurrentBadgesRequired() <= 0;
    const auto hasBeaten = [&game](eTrainerType type) {
        return game.BattleOutcome() == eBattleOutcomeType::PLAYER_WON && game.OpponentType() == type;
    };
    const auto show = [](std::string_view id) { DisplayNotification(eNotificationType::ALERT, id); };

    if (alert == "AlertTutorialGoThroughPortalIDKey") {
        if (!isInZenhold) return;
        show("AlertZenholdFirstTimeID");
        game.SetUpNavigationArrow();
    } else if (alert == "AlertZenholdFirstTimeID") {
        if (isInGeneratedWorld) {
            show("AlertFirstSegmentedWorldID");
        } else {
            game.SetUpNavigationArrow();
        }
    } else if (alert == "AlertFirstSegmentedWorldID") {
        if (hasBeaten(eTrainerType::GYM_LEADER) || hasEnoughBadges) show("AlertSegmentedFirstCouncilMemberID");
    } else if (alert == "AlertSegmentedFirstCouncilMemberID") {
        if (isInZenhold) show("AlertZenholdFirstCouncilMemberID");
    } else if (alert == "AlertZenholdFirstCouncilMemberID") {
        if (hasEnoughBadges) {
            show("AlertCouncilMemberReadyID");
        } else if (hasBeaten(eTrainerType::COUNCIL_MEMBER) || DefeatedCouncilMembers() > 0) {
            // Notes of every type are dropped here, while DisplayNotification alone would drop
            // only the waiting alerts.
            RemoveAllNotificationsFromWaitingList();
            show("AlertBadgesRequiredID");
        }
    } else if (alert == "AlertBadgesRequiredID") {
        if (hasEnoughBadges) {
            show("AlertCouncilMemberReadyID");
        } else if (hasBeaten(eTrainerType::GYM_LEADER)) {
            // The id stays the same, but showing it again queues the note once more after a gym
            // win that still leaves badges missing.
            show("AlertBadgesRequiredID");
        }
    } else if (alert == "AlertCouncilMemberReadyID") {
        if (IsCouncilStoryComplete()) {
            show("AlertEndGameID");
        } else if (!hasEnoughBadges) {
            // The chain can step back here: beating a council member makes the next one's
            // requirement count, which may be higher than the badges held.
            show("AlertBadgesRequiredID");
        }
    } else if (alert == "AlertEndGameID") {
        if (IsAlbumFull()) show("AlertAlbumFullID");
    }
}
