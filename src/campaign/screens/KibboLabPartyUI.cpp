/*
 * Fills a scroll menu with the party's Kibbos and reports a pressed row through
 * KibboSelectedEvent. LateAwake finds the menus that AddEvents and SetUp need, so it comes first.
 */
#include "campaign/screens/KibboLabPartyUI.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/KibboCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(KibboLabPartyUI);

void KibboLabPartyUI::LateAwake() {
    _kibboMenu = &Part<ScrollMenu>("KibboMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
}

void KibboLabPartyUI::AddEvents() {
    Listen(_kibboMenu->SelectedEvent, &KibboLabPartyUI::KibboCellSelectedHandler);
    Listen(_mainMenu->BtnPressedEvent, &KibboLabPartyUI::MainMenuBtnPressedHandler);
}

void KibboLabPartyUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(TextDefs::PAUSE_MENU_BTN_PARTY());
    Part<MenuDialogue>("MenuBar/Dialogue").SetText(ToText(TextDefs::PARTY_DIAL_SET_UP.Varied()));
}

void KibboLabPartyUI::SetUp() {
    _kibboMenu->SetUp(1, false, _kKibboMenuPaddingTop, _kKibboMenuPaddingBottom, _kKibboMenuCellGap, false);
    // Adds a row for each index from 0 to 4, whatever the size of the party. SetUp doesn't clear
    // the menu itself, so it is meant to run once per screen.
    for (int row = 0; row < _kKibboCellMax; ++row) {
        auto& cell = _kibboMenu->AddNewCell<KibboCell>("UI/Campaign/Menu/Cells/KibboCell");
        cell.SetUp(PlayerDefs::CurrentPartyGetKibbo(row));
    }
}

void KibboLabPartyUI::KibboCellSelectedHandler(CellBase& cell, int) {
    // The cast holds because SetUp fills this menu with KibboCells alone.
    KibboSelectedEvent(static_cast<KibboCell&>(cell).data());
}
