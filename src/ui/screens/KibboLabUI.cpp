/*
 * Greets the player at the lab and turns the two buttons of the main menu into ModifyEvent and
 * BackEvent.
 */
#include "ui/screens/KibboLabUI.h"

#include "content/InteractionDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

REGISTER_COMPONENT(KibboLabUI);

void KibboLabUI::LateAwake() { _mainMenu = &Part<MenuBase>("MenuBar/MainMenu"); }
void KibboLabUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &KibboLabUI::MainMenuBtnPressedHandler); }

// Only button 0 gets its title here; button 1, which goes back, is left as it is.
void KibboLabUI::SetLabels() {
    Part<MenuDialogue>("MenuBar/Dialogue").SetText(ToText(TextDefs::KIBBO_LAB_DIAL()));
    Part<Label>("Speaker/Label").SetText(InteractionDefs::Name("BuildingKibboLab"));
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::KIBBO_LAB_BTN_SELECT()));
}

void KibboLabUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) ModifyEvent();
    if (index == 1) BackEvent();
}
