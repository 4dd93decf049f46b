/*
 * Decides which widgets of a campaign world's screen come in or go out, and passes their button
 * presses on as events. LateAwake finds the parts that the other methods use unchecked, so it has
 * to run first; SetUp then fills in the objectives. From there ActivateInput drives Show if
 * tweenInputOnActivate is set, and TweenIn picks the widgets by the current alert. The guide
 * stands apart: it is created on demand and may be absent.
 */
#include "campaign/world/WorldUI.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/Sounds.h"
#include "campaign/world/hud/FTUENavigationUIController.h"
#include "campaign/world/hud/WorldHudUI.h"
#include "campaign/world/hud/WorldPauseUI.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "world/hud/PromotionHudUI.h"

REGISTER_COMPONENT(WorldUI);

static constexpr float kPromoPackBesideObjectivesX = 630;

void WorldUI::Describe(ComponentType& type) { type.Field("navigationTemplate", &WorldUI::_navigationTemplate); }

void WorldUI::LateAwake() {
    WorldScreenUI::LateAwake();
    _pause = &Part<WorldPauseUI>("Pause");
    _hud = &Part<WorldHudUI>("Hud");
    _input->WithholdAButtonWhile(PlayerDefs::CanShowFastShoesFtue);  // it first shows up with the hint about running
    _promoPack = &Part<PromotionHudUI>("PromoPack");
}

void WorldUI::AddEvents() {
    WorldScreenUI::AddEvents();
    Listen(_pause->VPadPressedEvent, &WorldUI::PauseVPadPressedHandler);
    Listen(_pause->PortalDevicePressedEvent, &WorldUI::PausePortalDevicePressedHandler);
    Listen(_hud->RaidBossAlertBtnPressedEvent, &WorldUI::HudRaidBossAlertBtnPressedHandler);
}

void WorldUI::SetUp(bool showObjectives, bool itemsComplete, bool trainersComplete, bool gymLeaderComplete,
                    bool tweensInput) {
    _pause->SetUp();
    _hud->SetUp(showObjectives);
    if (showObjectives) _promoPack->object().transform().SetAnchoredPosition({kPromoPackBesideObjectivesX, 0});
    // The second argument is false here, for the state on arrival, and true in the SetHud methods
    // below, for an objective met during play.
    _hud->SetItemsTicked(itemsComplete, false);
    _hud->SetTrainersTicked(trainersComplete, false);
    _hud->SetGymLeaderTicked(gymLeaderComplete, false);
    tweenInputOnActivate = tweensInput;
}

// ---- Coming and going

void WorldUI::Show(bool value) {
    value ? TweenIn() : TweenOut();
    // Only in the hub does the guide follow the other widgets: Show(true) there calls
    // HideNavigation(false). Elsewhere Show leaves it as it was.
    if (SharedStatInfo::IsInHub()) HideNavigation(!value);
}

// Without an alert the pause bar stays out. modeSwitchFtueActive counts only while there is an
// alert: it is cleared by the TweenIn that brings the pause bar alone, and until then it stays
// set.
void WorldUI::TweenIn() {
    const auto alert = PlayerDefs::CurrentAlertNotificationID();
    if (!alert) {
        TweenAllInExcludingPause();
    } else if (alert == NotificationDefs::kAlertTutorialUseVPadID || modeSwitchFtueActive ||
               PlayerDefs::IsShowingExitDimensionFtue()) {
        modeSwitchFtueActive = false;
        TweenInOnlyPause();
    } else {
        TweenAllIn();
    }
}

void WorldUI::TweenAllIn() {
    _pause->TweenIn();
    TweenAllInExcludingPause();
}

void WorldUI::TweenAllInExcludingPause() {
    isTweenedIn = true;
    _hud->TweenIn();
    _input->TweenIn();
    const bool isShopOpen = SaveDataController::Get().IsCampaignTutorialComplete() &&
                            PlayerDefs::GetCurrentLocation() != eCampaignLocationType::TOURNAMENT_ARENA;
    if (isShopOpen) _promoPack->TweenIn();
}

void WorldUI::TweenInOnlyPause() {
    isTweenedIn = true;
    SetKibboPadButtonTip(true);  // there is nothing else to press
    _pause->TweenIn();
}

// Sends everything out, whichever of the ways in was used, so callers needn't remember what was
// shown.
void WorldUI::TweenOut() {
    isTweenedIn = false;
    _pause->TweenOut();
    _hud->TweenOut();
    _input->TweenOut();
    _promoPack->TweenOut();
}

void WorldUI::SetPromoPackActiveOffscreen() { _promoPack->SetPackActiveOffscreen(); }

void WorldUI::ActivateInput(bool isActive) {
    UIBase::ActivateInput(isActive);
    // An open dialogue outweighs activation: ActivateInput(true) while somebody speaks calls
    // Show(false). WorldBattles clears the flag when it wants the input off but the widgets left
    // in place.
    if (tweenInputOnActivate) Show(isActive && !IsDialogueActive());
}

// ---- Pad and button

void WorldUI::SetKibboPadButtonTip(bool isActive) { _pause->showKibboPadTip = isActive; }

// Like the two methods after it, this waits a fixed kTweenDelay of .4 seconds; the widget doesn't
// report when it is done.
Steps WorldUI::TweenInInputACo() {
    _input->TweenInA();
    co_await Seconds(kTweenDelay);
}

Steps WorldUI::TweenInInputDPadCo() {
    _input->TweenInDPad();
    co_await Seconds(kTweenDelay);
}

Steps WorldUI::TweenOutInputDPadCo() {
    _input->TweenOutDPad();
    co_await Seconds(kTweenDelay);
}

// ---- Objectives and offers

void WorldUI::SetHudItemsObjectTicked() { _hud->SetItemsTicked(true, true); }
void WorldUI::SetHudTrainersObjectTicked() { _hud->SetTrainersTicked(true, true); }
void WorldUI::SetHudGymLeadersObjectTicked() { _hud->SetGymLeaderTicked(true, true); }

// ---- The widgets' events

void WorldUI::PauseVPadPressedHandler() {
    PlayButtonSound();
    ResetFaceButtons();
    PausePressedEvent();
}

void WorldUI::PausePortalDevicePressedHandler() {
    App::sound->PlaySFX(AudioDefs::SFX_GENERIC_BUTTON);
    PortalDevicePressedEvent();
}

void WorldUI::HudRaidBossAlertBtnPressedHandler() {
    App::sound->PlaySFX(AudioDefs::SFX_GENERIC_BUTTON);
    RaidBossAlertPressedEvent();
}

// ---- The guide

void WorldUI::TryInitializeAppropriateNavigationUI() {
    const bool isNewInHub = SharedStatInfo::IsInHub() &&
                            PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertZenholdFirstTimeID;
    // There is one guide at most. A player who is new in the hub gets it even with the chips flag
    // set; anyone else gets it only while that flag is unset.
    if (_navigation || (!isNewInHub && SaveDataController::Get().player.hasPlayerKibboChipsHasInteractedFTUE)) return;
    SceneObject* guide = UI::Instantiate(_navigationTemplate.path, &object(), eUISibling::FIRST);
    if (!guide) return;
    _navigation = guide->Get<FTUENavigationUIController>();
    // It starts hidden; in the hub the next Show(true) brings it out.
    HideNavigation(true);
}

void WorldUI::TryTriggerNavigationDialogue() {
    if (_navigation) _navigation->TriggerNavigationDialogue();
}

void WorldUI::HideNavigation(bool value) {
    if (_navigation) _navigation->HideNavigation(value);
}
