/*
 * Reminds the player to run, in a loop that lasts until they do, and logs analytics events for a
 * game mode. RemindToRun waits for a running dialogue to finish, then ShowReminder speaks and
 * hands CountSteps over as its callback. From there either the step counter is reached, which
 * shows the reminder again, or a run is noticed, which ends the loop and saves that. The subclass
 * supplies the UI, the step counter and the player's asset.
 */
#include "world/FtueControllerBase.h"

#include "content/text/TextDefs.h"
#include "engine/core/EnumName.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"
#include "world/WorldScreenUI.h"
#include "world/walking/StepCounter.h"

void FtueControllerBase::RemindToRun() {
    if (!worldUI().IsDialogueActive()) return ShowReminder();
    // Removed first, so that a second call during the same dialogue doesn't leave the handler
    // registered twice.
    worldUI().DialogueFinishedEvent.Remove(this, &FtueControllerBase::DialogueFinishedHandler);
    worldUI().DialogueFinishedEvent.Add(this, &FtueControllerBase::DialogueFinishedHandler);
}

void FtueControllerBase::DialogueFinishedHandler() {
    // Has to go before the reminder, which is a dialogue too: its end would otherwise call for
    // another one.
    worldUI().DialogueFinishedEvent.Remove(this, &FtueControllerBase::DialogueFinishedHandler);
    ShowReminder();
}

void FtueControllerBase::ShowReminder() {
    worldUI().DisplayDialogueSpeech(
        {TextDefs::FAST_SHOES_BRAZE(), TextDefs::PLAYER_NAME(), playerAssetID(), eDirection::LEFT}, {},
        {this, &FtueControllerBase::CountSteps});
}

void FtueControllerBase::CountSteps() {
    playerSteps().SetStepCounter(kStepsToReminder);
    playerSteps().StepCounterReachedEvent.Add(this, &FtueControllerBase::StepCounterReachedHandler);
    playerSteps().RunActivatedEvent.Add(this, &FtueControllerBase::RunActivatedHandler);
    _fastShoesFtueActive = _fastShoesAllowAButton = _fastShoesStepCounterActive = true;
}

void FtueControllerBase::StopListeningToSteps() {
    playerSteps().StepCounterReachedEvent.Remove(this, &FtueControllerBase::StepCounterReachedHandler);
    playerSteps().RunActivatedEvent.Remove(this, &FtueControllerBase::RunActivatedHandler);
}

void FtueControllerBase::StepCounterReachedHandler() {
    // CountSteps subscribes afresh after each reminder, so both handlers must be off by then.
    StopListeningToSteps();
    ShowReminder();
}

void FtueControllerBase::RunActivatedHandler() {
    StopListeningToSteps();
    playerSteps().SetStepCounter(0);
    CompleteFastShoes();
}

void FtueControllerBase::CompleteFastShoes() {
    _fastShoesFtueActive = _fastShoesAllowAButton = _fastShoesStepCounterActive = false;
    auto& saveData = SaveDataController::Get();
    saveData.player.hasPlayerCompletedFastShoesFtue = true;
    saveData.Save(eSaveDataType::PLAYER);
}

void FtueControllerBase::MakeAnalyticsDataFromGameMode(const std::string& analyticsKey, eGameMode mode) {
    const auto tell = [&](int decks, std::size_t kibboies) {
        // The id counts from 0: with 3 decks, deck_id is 2 and full_deck_count is 3.
        Telemetry::Log(analyticsKey, {{"deck_id", decks - 1},
                                      {"day_care_count", kibboies},
                                      {"game_mode", NameOf(mode)},
                                      {"error", ""},
                                      {"full_deck_count", decks}});
    };
    if (mode == eGameMode::CAMPAIGN) {
        tell(SaveDataController::Get().player.decksOwned, PlayerDefs::GetAllPlayerKibboies().size());
    } else if (const auto& player = App::net->player->data; mode == eGameMode::MULTIPLAYER && player) {
        tell(player->ownedDeckSlots, player->kibboies.size());
    } else {
        // Other modes, and multiplayer without player data, send the bare event.
        Telemetry::Log(analyticsKey);
    }
}
