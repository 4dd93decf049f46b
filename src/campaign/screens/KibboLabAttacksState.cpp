#include "campaign/screens/KibboLabAttacksState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/screens/KibboLabAttacksUI.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(KibboLabAttacksState);

void KibboLabAttacksState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/KibboLabAttacks/KibboLabAttacks";
}

KibboLabAttacksUI* KibboLabAttacksState::attacks() const { return static_cast<KibboLabAttacksUI*>(ui()); }

void KibboLabAttacksState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    attacks()->SetUp(SharedStatInfo::labsInfo->selectedKibboData);
}

void KibboLabAttacksState::AddEvents() { attacks()->BackEvent.Add(this, &KibboLabAttacksState::UIBackHandler); }

void KibboLabAttacksState::UIBackHandler() {
    if (!attacks()->HasAttack()) return DisplayNoLearnedAttacksPopup();
    const bool hasNewAttack = attacks()->HasNewAttack();
    SaveChosenUIAttacksToSelectedKibbo();
    if (hasNewAttack) attacks()->ShowMessage(ToText(TextDefs::KIBBO_LAB_SAVE_CHANGES_CONFIRMATION()));
    else App::states->GoBack();
}

void KibboLabAttacksState::SaveChosenUIAttacksToSelectedKibbo() {
    KibboData& kibbo = *SharedStatInfo::labsInfo->selectedKibboData;
    for (int slot = 0; const auto& attackID : attacks()->tempAttackIDs()) {
        if (attackID) kibbo.AddAttackToSlot(slot++, *attackID);
        else kibbo.RemoveAttackFromSlot(slot++);
    }
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

void KibboLabAttacksState::DisplayNoLearnedAttacksPopup() {
    auto& popup = *App::states->Get<GenericPopupState>();
    popup.AskAndStay(ToText(TextDefs::KIBBO_LAB_NO_ATTACKS_LEARNED()),
                     {ToText(TextDefs::KIBBO_LAB_NO_ATTACKS_LEARNED_BTN_CONTINUE()),
                      ToText(TextDefs::KIBBO_LAB_NO_ATTACKS_LEARNED_BTN_DISCARD())},
                     false, {this, &KibboLabAttacksState::NoLearnedAttacksButtonClickedHandler});
    popup.MarkDangerous(2);
}

void KibboLabAttacksState::NoLearnedAttacksButtonClickedHandler(int buttonIndex) {
    if (buttonIndex == 1) App::states->ClosePopup();
    else Start(App::states->SetBackFromPopup(Fade(), Fade()));
}
