/*
 * Lists the party in a scroll menu and reports what is pressed. SetUp fills the rows, a pressed
 * row raises KibboSelectedEvent with the Kibbo of its cell, and the menu bar raises BackEvent.
 */
#include "multiplayer/collection/MPKibboLabPartyUI.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPKibboCell.h"

REGISTER_COMPONENT(MPKibboLabPartyUI);

void MPKibboLabPartyUI::LateAwake() {
    _kibboMenu = &Part<ScrollMenu>("KibboMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
}

void MPKibboLabPartyUI::AddEvents() {
    Listen(_kibboMenu->SelectedEvent, &MPKibboLabPartyUI::KibboCellSelectedHandler);
    Listen(_mainMenu->BtnPressedEvent, &MPKibboLabPartyUI::MainMenuBtnPressedHandler);
}

void MPKibboLabPartyUI::SetLabels() {
    Part<Label>("Ribbon/Label").SetText(TextDefs::PAUSE_MENU_BTN_PARTY());
    Part<MenuDialogue>("MenuBar/Dialogue").SetText(ToText(TextDefs::PARTY_DIAL_SET_UP.Varied()));
}

void MPKibboLabPartyUI::SetUp(const MPKibboList& party) {
    _kibboMenu->SetUp(1, false, _kKibboMenuPaddingTop, _kKibboMenuPaddingBottom, _kKibboMenuCellGap, false);
    // The number of rows doesn't depend on the party: with three Kibbos, rows 0 to 2 get them and
    // rows 3 and 4 get null.
    for (std::size_t row = 0; row < _kKibboCellMax; ++row) {
        _kibboMenu->AddNewCell<MPKibboCell>("UI/Multiplayer/Menu/Cells/MPKibboCell")
            .SetUp(row < party.size() ? party[row] : nullptr);
    }
}

void MPKibboLabPartyUI::KibboCellSelectedHandler(CellBase& cell, int) {
    // The cast holds because SetUp adds no other type of cell to this menu.
    KibboSelectedEvent(static_cast<MPKibboCell&>(cell).data());
}
