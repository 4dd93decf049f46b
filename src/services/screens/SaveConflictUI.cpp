/*
 * Shows either a turning wheel or a list of saves, never both. SetContainers fills the list and
 * reveals it; selecting a cell raises SaveSelectedEvent with that cell's save, and the owner
 * switches back to the wheel or clears the selection.
 */
#include "services/screens/SaveConflictUI.h"

#include "app/Spinner.h"
#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/SaveDataCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(SaveConflictUI);

void SaveConflictUI::LateAwake() {
    _loading = &Part("Loading");
    _scrollMenu = &Part<ScrollMenu>("ScrollMenu");
    _scrollMenu->SetUp(1, false, _kScrollMenuPaddingTop, _kScrollMenuPaddingBottom, _kScrollMenuCellGap, false);
    _scrollMenu->AddHeaderCell(TextDefs::SAVE_SELECT_TITLE().value_or(""));
    Listen(_scrollMenu->SelectedEvent, &SaveConflictUI::CellSelectedHandler);
    // The list has only its title at first, so the wheel shows until SetContainers is called.
    ShowLoading(true);
}

void SaveConflictUI::SetLabels() {
    Part<MenuDialogue>("MenuBar/Dialogue").SetText(TextDefs::SAVE_SELECT_DIAL().value_or(""));
    Part<Label>("Loading/Label").SetText(TextDefs::SAVE_SELECT_LOADING());
}

void SaveConflictUI::ShowLoading(bool isLoading) {
    _loading->SetActive(isLoading);
    Part("MenuBar").SetActive(!isLoading);
    _scrollMenu->object().SetActive(!isLoading);
}

void SaveConflictUI::SetContainers(const ContainerList& containers) {
    // Clears the save cells of an earlier list, so that a second conflict replaces them instead of
    // adding to them.
    _scrollMenu->RemoveAllCellsOfType<SaveDataCell>(true);
    for (const ContainerRef& container : containers) {
        _scrollMenu->AddNewCell<SaveDataCell>("UI/Shared/Menu/Cells/SaveDataCell").SetUp(container);
    }
    ShowLoading(false);
}

void SaveConflictUI::Unselect() { _scrollMenu->SetAllCellsUnselected(); }

void SaveConflictUI::CellSelectedHandler(CellBase& cell, int) {
    // The cast throws for another type of cell, so only save cells may raise the selection.
    SaveSelectedEvent(dynamic_cast<SaveDataCell&>(cell).saveContainer);
}

void SaveConflictUI::ManualUpdate(float deltaTime) { Spin(Part("Loading/Wheel"), deltaTime); }
