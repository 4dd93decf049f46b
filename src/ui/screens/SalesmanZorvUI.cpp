/*
 * Offers the choice between the salesman's items and his avatars. LateAwake finds the menu and the
 * dialogue, which AddEvents and SetLabels then use, and each button press goes out as an event for
 * the owner to act on.
 */
#include "ui/screens/SalesmanZorvUI.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(SalesmanZorvUI);

void SalesmanZorvUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void SalesmanZorvUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &SalesmanZorvUI::MainMenuBtnPressedHandler); }

void SalesmanZorvUI::SetLabels() {
    Part<Label>("Title/Label").SetText(TextDefs::PAUSE_MENU_BTN_SALESMAN());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::SALESMAN_ZORV_BTN_ITEMS()));
    _mainMenu->SetBtnTitle(1, ToText(TextDefs::SALESMAN_ZORV_BTN_CUSTOMIZATION()));
    _dialogue->SetText(ToText(TextDefs::SALESMAN_ZORV_DIAL.Varied()));
}

// Buttons 0 and 1 match the titles given in SetLabels. Button 2 leads back and gets no title
// there.
void SalesmanZorvUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) ItemsEvent();
    if (index == 1) CustomizationEvent();
    if (index == 2) BackEvent();
}
