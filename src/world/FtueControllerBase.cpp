#include "world/FtueControllerBase.h"

#include "content/text/TextDefs.h"
#include "profile/SaveDataController.h"
#include "world/WorldScreenUI.h"
#include "world/walking/StepCounter.h"

void FtueControllerBase::RemindToRun() {
    if (!worldUI().IsDialogueActive()) return ShowReminder();
    worldUI().DialogueFinishedEvent.Remove(this, &FtueControllerBase::DialogueFinishedHandler);
    worldUI().DialogueFinishedEvent.Add(this, &FtueControllerBase::DialogueFinishedHandler);
}

void FtueControllerBase::DialogueFinishedHandler() {
    worldUI().DialogueFinishedEvent.Remove(this, &FtueControllerBase::DialogueFinishedHandler);
    ShowReminder();
}

void FtueControllerBase::ShowReminder() {
    worldUI().DisplayDialogueSpeech(
        {TextDefs::FAST_SHOES_BRAZE(), TextDefs::PLAYER_NAME(), playerAssetID(), eDirection::LEFT}, {},
        {this, &FtueControllerBase::CountSteps});
}

void FtueControllerBase::CountSteps() {
    playerSteps().SetStepCounter(_stepsToReminder);
    playerSteps().StepCounterReachedEvent.Add(this, &FtueControllerBase::StepCounterReachedHandler);
    playerSteps().RunActivatedEvent.Add(this, &FtueControllerBase::RunActivatedHandler);
    _fastShoesFtueActive = _fastShoesAllowAButton = _fastShoesStepCounterActive = true;
}

void FtueControllerBase::StopListeningToSteps() {
    playerSteps().StepCounterReachedEvent.Remove(this, &FtueControllerBase::StepCounterReachedHandler);
    playerSteps().RunActivatedEvent.Remove(this, &FtueControllerBase::RunActivatedHandler);
}

void FtueControllerBase::StepCounterReachedHandler() {
    StopListeningToSteps();
    _stepsToReminder *= 2;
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
