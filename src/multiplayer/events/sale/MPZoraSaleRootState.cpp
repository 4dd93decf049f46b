/*
 * Runs the entrance to the open sale, from which the menu leads to the goods or back. A newcomer
 * gets an explanation in two parts: the first sends them to the goods, the second, after the shop
 * battle, sends them out again. Flags in the save data tell which part is due, and they are
 * written only when the speech is over. When the phase ends, a farewell comes before the way back.
 */
#include "multiplayer/events/sale/MPZoraSaleRootState.h"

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

REGISTER_COMPONENT(MPZoraSaleRootState);
REGISTER_COMPONENT(MPZoraSaleRootUI);

void MPZoraSaleRootState::OnCreate() {
    SaleScreen::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPZoraSale/MPZoraSaleRoot";
}

void MPZoraSaleRootState::AddEvents() {
    SaleScreen::AddEvents();
    Listen(static_cast<MPZoraSaleRootUI&>(stage()).ItemsEvent, &MPZoraSaleRootState::UIItemsHandler);
}

void MPZoraSaleRootState::TransitionInComplete() {
    SaleScreen::TransitionInComplete();
    const MultiplayerSaveData& saved = App::saveData->multiplayer;
    // The base class may just have begun the farewell, and a lesson about a closing sale would
    // only queue up behind it.
    if (stage().IsSpeaking() || saved.hasPlayerCompletedZoraSaleActiveFTUE) return;
    LTEFTUE::SaleFoundEvent();
    static_cast<MPZoraSaleRootUI&>(stage()).Explain(saved.hasPlayerCompletedZoraSaleShopBattleFTUE,
                                                    {this, &MPZoraSaleRootState::ExplainedHandler});
}

void MPZoraSaleRootState::ExplainedHandler() {
    MultiplayerSaveData& saved = App::saveData->multiplayer;
    saved.hasPlayerStartedZoraSaleActiveFTUE = true;
    // Before the shop battle this stays false, so the first part is told again on the next visit.
    // After the battle the closing page has been heard, and both flags end up true.
    saved.hasPlayerCompletedZoraSaleActiveFTUE = saved.hasPlayerCompletedZoraSaleShopBattleFTUE;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
}

void MPZoraSaleRootState::LeaveFor(eLTEPhase) {
    // With no sale there is nothing to say goodbye to. Otherwise GoBack waits for the end of the
    // farewell. If the explanation is still running, Speak drops its callback in favour of this
    // one, so no arrow appears and its flags aren't saved.
    if (!sale()) return GoBack();
    stage().Speak(DialogueData({LTEFTUE::CreateZoraSaleFTUEDialogueEntry(MPTextDefs::ZORA_SALE_CLOSING())}),
                  {this, &MPZoraSaleRootState::GoBack});
}

void MPZoraSaleRootState::UIItemsHandler() { App::states->GoTo("MPZoraSaleActiveState"); }

void MPZoraSaleRootUI::AddEvents() { Listen(_menu->BtnPressedEvent, &MPZoraSaleRootUI::MenuBtnPressedHandler); }

void MPZoraSaleRootUI::SetLabels() {
    Part<Label>("Title/Label").SetText(MPTextDefs::ZORA_SALE_TITLE());
    // Button 0 is the one that MenuBtnPressedHandler takes for the goods. Both menu references
    // come from SaleStageUI::LateAwake, which must have run before.
    _menu->SetBtnTitle(0, ToText(TextDefs::SALESMAN_ZORV_BTN_ITEMS()));
    _menuDialogue->SetText(ToText(MPTextDefs::ZORA_SALE_ACTIVE_ROOT_DIAL.Varied()));
}

void MPZoraSaleRootUI::MenuBtnPressedHandler(int index) {
    if (index == 0) ItemsEvent();
    else BackEvent();
}

void MPZoraSaleRootUI::Explain(bool isFinishing, Callback<> then) {
    std::vector<DialogueDataEntry> pages;
    if (isFinishing) {
        pages = {LTEFTUE::CreateZoraSaleFTUEDialogueEntry(MPTextDefs::ZORA_SALE_FTUE_ACTIVE_QUENNA_SHOP_4())};
    } else {
        pages = {LTEFTUE::CreateZoraSaleFTUEDialogueEntry(MPTextDefs::ZORA_SALE_FTUE_ACTIVE_QUENNA_1()),
                 LTEFTUE::CreateZoraSaleFTUEDialogueEntry(MPTextDefs::ZORA_SALE_FTUE_ACTIVE_QUENNA_2())};
    }
    Speak(DialogueData(std::move(pages)), {this, [this, isFinishing, then = std::move(then)] {
                                               // Runs when the menu is visible again. PointAt
                                               // leaves only the named button enabled, so the
                                               // newcomer can't miss the next step, and then()
                                               // records that the part was told.
                                               PointAt(isFinishing ? "Back" : "Items");
                                               then();
                                           }});
}
