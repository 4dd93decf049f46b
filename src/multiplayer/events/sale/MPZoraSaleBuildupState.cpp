/*
 * Shows the time before the sale opens. SaleScreen watches the phase and calls LeaveFor once it is
 * no longer BUILD_UP: ACTIVE puts the open sale in this screen's place, other phases lead back.
 * The UI gives the stage its title, its clock text and a menu whose buttons all lead back. A
 * newcomer also hears one speech when the screen has come in.
 */
#include "multiplayer/events/sale/MPZoraSaleBuildupState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "multiplayer/hints/LTEFTUE.h"
#include "profile/SaveDataController.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(MPZoraSaleBuildupState);
REGISTER_COMPONENT(MPZoraSaleBuildupUI);

void MPZoraSaleBuildupState::OnCreate() {
    SaleScreen::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPZoraSale/MPZoraSaleBuildup";
}

void MPZoraSaleBuildupState::TransitionInComplete() {
    SaleScreen::TransitionInComplete();
    if (!sale() || LTEFTUE::isZoraSaleBuildupFTUEFinished()) return;
    stage().Speak(DialogueData({LTEFTUE::CreateZoraSaleFTUEDialogueEntry(MPTextDefs::ZORA_SALE_FTUE_BUILDUP_QUENNA())}));
    LTEFTUE::SaleFoundEvent();
    MultiplayerSaveData& saved = App::saveData->multiplayer;
    // Set as the speech starts and not at its end, so whoever leaves in the middle has both flags
    // saved all the same.
    saved.hasPlayerStartedZoraSaleBuildupFTUE = saved.hasPlayerCompletedZoraSaleBuildupFTUE = true;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
}

void MPZoraSaleBuildupState::LeaveFor(eLTEPhase next) {
    if (next == eLTEPhase::ACTIVE) App::states->Replace("MPZoraSaleRootState");
    else GoBack();
}

void MPZoraSaleBuildupUI::LateAwake() {
    // The base class finds _menuDialogue, so it has to go first.
    SaleStageUI::LateAwake();
    _menuDialogue->TweenText(ToText(MPTextDefs::ZORA_SALE_BUILDUP_DIAL.Varied()));
}

void MPZoraSaleBuildupUI::AddEvents() { Listen(_menu->BtnPressedEvent, &MPZoraSaleBuildupUI::MenuBtnPressedHandler); }

void MPZoraSaleBuildupUI::SetLabels() { Part<Label>("Title/Label").SetText(MPTextDefs::ZORA_SALE_POPUP_BUILDUP_TITLE()); }

LocalizedText MPZoraSaleBuildupUI::clockText() const { return TextDefs::RAID_BUILDUP_TIMER; }
