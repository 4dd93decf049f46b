/*
 * Labels the hub's menu and turns its button indexes into the events that the state listens to.
 * The same index constants serve for titles and presses, so they have to match the order of the
 * buttons in the menu.
 */
#include "multiplayer/collection/MPStorageUI.h"

#include "content/InteractionDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/PipUI.h"

REGISTER_COMPONENT(MPStorageUI);

// AddEvents and SetLabels use this pointer without a check, so LateAwake has to run before them.
void MPStorageUI::LateAwake() { _mainMenu = &Part<MenuBase>("MenuBar/MainMenu"); }
void MPStorageUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &MPStorageUI::MainMenuBtnPressedHandler); }

void MPStorageUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(InteractionDefs::Name(KibboSlotsDefs::_kStorageZorvNameRef));
    _mainMenu->SetBtnTitle(_kDecksButtonIndex, ToText(TextDefs::KIBBO_STORAGE_BTN_DECKS()));
    _mainMenu->SetBtnTitle(_kCombineButtonIndex, ToText(MPTextDefs::MP_KIBBO_STORAGE_BTN_COMBINE()));
    Part<MenuDialogue>("MenuBar/Dialogue").SetText(ToText(TextDefs::KIBBO_STORAGE_DIAL()));
}

void MPStorageUI::SetCombineCountBar(int count) {
    auto& bar = Part<PipUI>("MenuBar/MainMenu/Combine/Count");
    bar.SetPipCount(count);
    // This overwrites the text after SetPipCount, so the order matters. A count of 99 stays as the
    // bar shows it, while 100 or 250 becomes "99+".
    if (count > _kCombineCountMax) SetChildText(bar, "PipNum", std::to_string(_kCombineCountMax) + "+");
}

void MPStorageUI::MainMenuBtnPressedHandler(int index) {
    if (index == _kDecksButtonIndex) DecksEvent();
    if (index == _kCombineButtonIndex) CombineEvent();
    if (index == _kBackButtonIndex) BackEvent();
}
