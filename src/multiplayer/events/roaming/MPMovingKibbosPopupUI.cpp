/*
 * Draws the pass shop and turns its clicks into events for MPMovingKibbosPopupState, which makes
 * the decisions. LateAwake must have found the buttons and the dialogue before SetUp or
 * SetInteractables touches them. SetUp keeps a copy of the event, and the click handlers pass on
 * that copy's easy or hard mode. For newcomers PointAtChances adds arrows, which ShowChance
 * removes.
 */
#include "multiplayer/events/roaming/MPMovingKibbosPopupUI.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "multiplayer/events/roaming/MPMovingKibbosModeButton.h"
#include "multiplayer/events/roaming/Percent.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/FTUE.h"
#include "ui/MenuBtnBase.h"
#include "ui/TutorialTipArrowUI.h"

REGISTER_COMPONENT(MPMovingKibbosPopupUI);

void MPMovingKibbosPopupUI::Describe(ComponentType& type) {
    // These three are bound by name, while clicks on the passes arrive through the OnClick events
    // wired up in LateAwake.
    type.Handler("EasyChanceHandler", &MPMovingKibbosPopupUI::EasyChanceHandler);
    type.Handler("HardChanceHandler", &MPMovingKibbosPopupUI::HardChanceHandler);
    type.Handler("BackHandler", &MPMovingKibbosPopupUI::BackHandler);
}

void MPMovingKibbosPopupUI::LateAwake() {
    _easyModeButton = &Part<MPMovingKibbosModeButton>("Box/Easy");
    _hardModeButton = &Part<MPMovingKibbosModeButton>("Box/Hard");
    _dialogue = &Part<DialogueUI>("Dialogue");
    Listen(_easyModeButton->OnClick, &MPMovingKibbosPopupUI::EasyHandler);
    Listen(_hardModeButton->OnClick, &MPMovingKibbosPopupUI::HardHandler);
}

void MPMovingKibbosPopupUI::SetUp(const MPMovingKibbosData& event) {
    // Kept first of all because ModeSelected and ChanceSelected hand out references into this
    // copy.
    _event = event;
    _easyModeButton->SetUp(MPTextDefs::MOVING_KIBBOS_TRAINING_MODE(), event.rewardKibboID, event.easyMode);
    _hardModeButton->SetUp(MPTextDefs::MOVING_KIBBOS_HARD_MODE(), event.rewardKibboID, event.hardMode);
    // Each label shows a different chance: Shiny for the easy pass, Pulsing for the hard one. An
    // easy ShinyChance of 0.05 reads as 5 percent.
    Part<Label>("Box/EasyChance/Face/Label").SetText(Percent(event.easyMode.ShinyChance));
    Part<Label>("Box/HardChance/Face/Label").SetText(Percent(event.hardMode.PulsingChance));
    ShowMoney();
}

void MPMovingKibbosPopupUI::SetLabels() {
    Part<Label>("Box/Title/Label").SetText(MPTextDefs::MOVING_KIBBOS_POPUP_TOP_TEXT());
    Part<Label>("Box/Question").SetText(MPTextDefs::MOVING_KIBBOS_POPUP_BOTTOM_TEXT());
}

void MPMovingKibbosPopupUI::ShowMoney() {
    // Needs the player's data to be loaded. The labels don't follow the balance by themselves, so
    // the state calls this again after a purchase and on its return.
    const MPPlayerData& player = *App::net->player->data;
    Part<Label>("Box/Coins/Label").SetText(std::to_string(player.coins));
    Part<Label>("Box/Coupons/Label").SetText(std::to_string(player.coupons));
}

void MPMovingKibbosPopupUI::SetInteractables(bool isInteractable) {
    _easyModeButton->SetInteractable(isInteractable);
    _hardModeButton->SetInteractable(isInteractable);
    SetChancesInteractable(isInteractable);
    // The close button is switched too, so whoever turns all this off must turn it on again or
    // close the popup.
    Part<MenuBtnBase>("Box/Close").SetEnabled(isInteractable);
}

void MPMovingKibbosPopupUI::SetChancesInteractable(bool isInteractable) {
    for (const char* chance : {"Box/EasyChance", "Box/HardChance"})
        Part<MenuBtnBase>(chance).SetEnabled(isInteractable);
}

void MPMovingKibbosPopupUI::PointAtChances() {
    // Runs after SetInteractables(false), so the passes and the close button remain off and a
    // chance is the only way on.
    SetChancesInteractable(true);
    _easyArrow = FTUE::SetUpFTUEArrow(Part("Box"), Part("Box/EasyChance"));
    _hardArrow = FTUE::SetUpFTUEArrow(Part("Box"), Part("Box/HardChance"));
}

void MPMovingKibbosPopupUI::ShowChance(const MPMovingKibbosModeData& mode) {
    PlayButtonSound();
    // Emptying the references along with the arrows keeps a second click from destroying them
    // twice. Without a tour both are null already.
    FTUE::DestroyFtueArrow(std::exchange(_easyArrow, nullptr).get());
    FTUE::DestroyFtueArrow(std::exchange(_hardArrow, nullptr).get());
    ChanceSelected(mode);
}

void MPMovingKibbosPopupUI::Say(DialogueData speech, Callback<> callback) {
    _dialogue->DisplaySpeech(std::move(speech), {}, std::move(callback));
}

void MPMovingKibbosPopupUI::BackHandler() {
    PlayButtonSound();
    BackEvent();
}
