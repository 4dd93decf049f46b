/*
 * Gives the first-time hints of the world screen, which OnWorldEntered tries one after the other,
 * each behind its own conditions. The longest is the lesson in running, a chain of events and
 * steps: counted steps lead to a spoken thought, then to the A button, then to the pad, and the
 * first step taken ends it. That chain works on _playerNode, which TryTeachToRun must have set.
 * During the lesson showUIAfterDialogue is switched off before a speech, so that the controls can
 * come in singly, and on again afterwards.
 */
#include "campaign/world/WorldFtueController.h"

#include "app/App.h"
#include "app/GachaCatalogue.h"
#include "app/GenericPopupState.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "content/InteractionDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/QuestDefs.h"
#include "content/WorldDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

static PlayerSaveData& Profile() { return SaveDataController::Get().player; }

void WorldFtueController::SetUp(WorldState* worldState) {
    _worldState = worldState;
    _worldUI = worldState->worldUI();
}

WorldScreenUI& WorldFtueController::worldUI() const { return *_worldUI; }
StepCounter& WorldFtueController::playerSteps() const { return *_playerNode; }
std::string WorldFtueController::playerAssetID() const { return PlayerDefs::AssetID(); }

bool WorldFtueController::InTutorialWorld() { return SharedStatInfo::worldInfo->worldID == WorldDefs::kTutorialID; }

// True throughout the tutorial world. Elsewhere it holds as long as the running hint is due, until
// ShowAButton allows the button within the running lesson.
bool WorldFtueController::CanDisableAButton() const {
    return InTutorialWorld() ||
           (PlayerDefs::CanShowFastShoesFtue() && !(_fastShoesFtueActive && _fastShoesAllowAButton));
}

void WorldFtueController::OnWorldEntered(const std::string& entranceId, PlayerNode* playerNode) {
    TryShowKibboChipsWorldFTUE();
    TryShowStorageUpgradeFTUE();
    if (playerNode) TryTeachToRun(entranceId, *playerNode);
    // Last, so that TellOfCoupons can wait for the speeches which the hints before it may have
    // begun.
    TryShowGatchaWorldFTUE();
}

void WorldFtueController::TryTeachToRun(const std::string& entranceId, PlayerNode& playerNode) {
    // _fastShoesStepCounterActive keeps a second entry from starting the lesson again while its
    // steps are being counted.
    if (!PlayerDefs::CanShowFastShoesFtue() || InTutorialWorld() || _fastShoesStepCounterActive) return;
    _playerNode = &playerNode;
    const bool isNewPlayer = entranceId == WorldDefs::kZenholdChambersEntranceID &&
                             PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertZenholdFirstTimeID;
    isNewPlayer ? StartNewPlayerHint(playerNode) : RemindToRun();
}

void WorldFtueController::OnWorldLeft(PlayerNode*) {
    // The lesson may be left while the switch is off, and the controls would then stay away after
    // the next dialogue.
    if (_fastShoesFtueActive) _worldState->showUIAfterDialogue = true;
}

void WorldFtueController::SayAsPlayer(const std::vector<std::optional<std::string>>& texts, Callback<> callback) {
    std::vector<DialogueDataEntry> pages;
    for (const auto& text : texts) {
        pages.emplace_back(text, TextDefs::PLAYER_NAME(), PlayerDefs::AssetID(), eDirection::LEFT);
    }
    _worldUI->DisplayDialogueSpeech(DialogueData(std::move(pages)), {}, std::move(callback));
}

// ---- A new player learns to run: a few steps, a thought, then button and pad one after the other

void WorldFtueController::StartNewPlayerHint(PlayerNode& playerNode) {
    playerNode.SetStepCounter(PlayerDefs::kFastShoesInitialFtueStepCount);
    playerNode.StepCounterReachedEvent.Add(this, &WorldFtueController::NewPlayerStepsHandler);
    _fastShoesFtueActive = _fastShoesDisableInteraction = _fastShoesStepCounterActive = true;
}

void WorldFtueController::NewPlayerStepsHandler() {
    // Removed at once because the same event later reports the first run to FirstRunHandler, and
    // this thought must not be spoken again then.
    _playerNode->StepCounterReachedEvent.Remove(this, &WorldFtueController::NewPlayerStepsHandler);
    _worldState->showUIAfterDialogue = false;
    SayAsPlayer({TextDefs::FAST_SHOES_FTUE_1(), TextDefs::FAST_SHOES_FTUE_2()},
                {this, [this] { Start(ShowAButton()); }});
}

Steps WorldFtueController::ShowAButton() {
    _fastShoesAllowAButton = true;
    // This runs again after each reminder. Without the removal the handler could be registered
    // twice, and a single release would count as two.
    _worldUI->InputFaceBtnAPressedEvent.Remove(this, &WorldFtueController::AButtonHandler);
    _worldUI->InputFaceBtnAPressedEvent.Add(this, &WorldFtueController::AButtonHandler);
    co_await _worldUI->TweenInInputACo();
    _worldUI->SetInputFaceButtonTip(true);
    _worldUI->SetInputForPlayerInteract(true);
    _worldState->showUIAfterDialogue = true;
}

void WorldFtueController::AButtonHandler(eAButtonTouchType touchType, float) {
    _worldState->showUIAfterDialogue = true;  // also if the button is quicker than its arrival
    if (touchType == eAButtonTouchType::PRESSED) {
        _reminder.Stop();
        // Compared when the button is let go: the same coordinate means that no step was taken in
        // between.
        _lastPlayerPosition = _playerNode->moveModule->coord;
        _worldUI->SetInputFaceButtonTip(false);
        _worldUI->SetInputDPadButtonTip(true);
        Start(ShowDPad());
    } else if (touchType == eAButtonTouchType::RELEASED && _playerNode->moveModule->coord == _lastPlayerPosition) {
        // Halts a ShowDPad that may still be bringing in the pad. It must come before the reminder
        // is started, or it would stop that as well.
        StopAllSteps();
        // With a mouse one has to drag from the button to the pad. Nobody needs to find that out to go on.
        if (++_releasesWithoutSteps == kReleasesUntilLearnt) return FirstRunHandler();
        _worldUI->SetInputFaceButtonTip(true);
        _worldUI->SetInputDPadButtonTip(false);
        _worldUI->SetDPadInteractable(false);
        // Kept so that a new press, or a step that still arrives, can call the reminder off.
        _reminder = Start(RemindToHoldButton());
    }
}

// Whoever only taps the button hears that it has to be held.
Steps WorldFtueController::RemindToHoldButton() {
    co_await _worldUI->TweenOutInputDPadCo();
    _worldState->showUIAfterDialogue = false;
    SayAsPlayer({TextDefs::FAST_SHOES_BRAZE()}, {this, [this] { Start(ShowAButton()); }});
}

Steps WorldFtueController::ShowDPad() {
    co_await _worldUI->TweenInInputDPadCo();
    _worldUI->SetDPadInteractable(true);
    // Each press of the button starts these steps again, so the handler is taken off before it is
    // added.
    _playerNode->StepCounterReachedEvent.Remove(this, &WorldFtueController::FirstRunHandler);
    _playerNode->StepCounterReachedEvent.Add(this, &WorldFtueController::FirstRunHandler);
    // One step is enough to finish the lesson. The counter is set after the handler is in place,
    // so that the step can't go unheard.
    _playerNode->SetStepCounter(1);
}

// Reached by the first step or, from AButtonHandler, by enough releases without one. Either way
// both handlers must go, or later presses would bring the tips back.
void WorldFtueController::FirstRunHandler() {
    _reminder.Stop();  // the step had begun before the button was let go
    _playerNode->StepCounterReachedEvent.Remove(this, &WorldFtueController::FirstRunHandler);
    _worldUI->InputFaceBtnAPressedEvent.Remove(this, &WorldFtueController::AButtonHandler);
    _worldUI->SetInputDPadButtonTip(false);
    _worldUI->SetInputFaceButtonTip(false);
    _worldUI->Show(true);
    CompleteFastShoes();
}

void WorldFtueController::CompleteFastShoes() {
    _worldState->showUIAfterDialogue = true;
    _fastShoesDisableInteraction = false;
    FtueControllerBase::CompleteFastShoes();
}

// ---- The hub's hints

void WorldFtueController::PointAtButton(const PlayerNode& playerNode) {
    if (playerNode.lastCollisionNodeID != WorldDefs::kZenholdHealingCenterEntranceID ||
        PlayerDefs::CurrentAlertNotificationID() != NotificationDefs::kAlertZenholdFirstTimeID ||
        PlayerDefs::GetPartyHPToRegain() == 0)
        return;
    // The running lesson uses the same tip. The flag lets StopPointingAtButton switch off only a
    // tip that was switched on here.
    _isPointingAtButton = true;
    _worldUI->SetInputFaceButtonTip(true);
}

void WorldFtueController::StopPointingAtButton() {
    if (std::exchange(_isPointingAtButton, false)) _worldUI->SetInputFaceButtonTip(false);
}

void WorldFtueController::TryShowGatchaWorldFTUE() {
    if (Profile().hasPlayerOpenedGatchaMenuFTUE || !SharedStatInfo::IsInHub() ||
        PlayerDefs::DefeatedCouncilMembers() < 1 || !GachaCatalogue::CanPayOne(GachaCatalogue::Known()))
        return;
    // At step 0 the popup is prepared, and TellOfCoupons raises the step to 1 once it really
    // shows. The next call finds 1, points at the Kibbo pad and leaves 2; the one after finds 2,
    // leaves 3 and shows nothing. The check of _gachaHint keeps a second wait from starting beside
    // the first.
    if (_gachaHintStep == 0) {
        if (!_gachaHint) _gachaHint = Start(TellOfCoupons());
    } else if (_gachaHintStep++ == 1) {
        _worldUI->TweenOut();
        _worldUI->SetKibboPadButtonTip(true);
        _worldUI->TweenInOnlyPause();
    }
}

// Once nobody speaks any more. Whoever has gone elsewhere by then hears of it at their return.
Steps WorldFtueController::TellOfCoupons() {
    while (_worldUI->IsDialogueActive()) {
        co_await Until([this] { return !_worldUI->IsDialogueActive(); });
        for (int frame = 0; frame < 3; ++frame) co_await NextFrame();  // one speech may lead to the next
    }
    // Leaving here keeps the step at 0, so that a later entry into the hub can try again.
    if (App::states->currentState() != _worldState.get() || !_worldState->IsActiveAndNotTransitioning()) co_return;
    ++_gachaHintStep;
    auto* popup = App::states->Get<GenericPopupState>();
    popup->Ask(TextDefs::GATCHA_FTUE_COUPONS_TO_SPEND().value_or(""), {}, true, {this, [](int) {}});
}

void WorldFtueController::TryShowKibboChipsWorldFTUE() {
    auto& profile = Profile();
    const bool isDue = !profile.hasPlayerKibboChipsNotifedFTUE && profile.hasPlayerSeenFinalGatchaMenuFTUE &&
                       SharedStatInfo::IsInHub() && !PlayerDefs::IsQuestComplete(QuestDefs::kFTUEQUest);
    // The navigation is also prepared when no speech is due, as long as the player hasn't used the
    // chips yet.
    if (isDue || !profile.hasPlayerKibboChipsHasInteractedFTUE) _worldState->TryInitializeNavigationUI();
    if (!isDue) return;
    const std::string president = "AvatarThePresident";
    _worldUI->DisplayDialogueSpeech({TextDefs::KIBBO_CHIPS_FTUE_STARTUP(), PlayerAvatarDefs::Name(president),
                                     PlayerAvatarDefs::AssetID(president), eDirection::LEFT},
                                    {}, {this, [this] {
                                             // Noted only in the callback after the speech, so a
                                             // speech that never gets that far stays due. Saving
                                             // comes before the navigation dialogue that follows
                                             // on from it.
                                             Profile().hasPlayerKibboChipsNotifedFTUE = true;
                                             SaveDataController::Get().Save(eSaveDataType::PLAYER);
                                             _worldUI->TryTriggerNavigationDialogue();
                                         }});
}

void WorldFtueController::TryShowStorageUpgradeFTUE() {
    auto& profile = Profile();
    if (profile.hasPlayerFirstSeenStorageUpgradeFTUE || !SharedStatInfo::IsInHub() ||
        PlayerDefs::DefeatedCouncilMembers() < 2)
        return;
    _worldUI->DisplayDialogueSpeech({StorageReworkDefs::FTUE_QUEST_COME_TO_STORAGE(),
                                     InteractionDefs::Name("BuildingStorage"), "CharacterZorvStorage",
                                     eDirection::LEFT},
                                    {}, {this, [] {
                                             // Set and saved before KibboSlotsDefs is told, so
                                             // that it finds the hint already marked as seen.
                                             Profile().hasPlayerFirstSeenStorageUpgradeFTUE = true;
                                             SaveDataController::Get().Save(eSaveDataType::PLAYER);
                                             KibboSlotsDefs::OnFTUEUpdate();
                                         }});
}
