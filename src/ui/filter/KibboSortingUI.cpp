/*
 * Opens and closes the sort and filter menu and shows whether filters are at work. SetMenusActive
 * handles both directions, so that the menu, the button that opens it and the host's own menu stay
 * in step. mainMenuCallback must be set before Setup, which calls it by closing the menu.
 */
#include "ui/filter/KibboSortingUI.h"

#include "content/text/StorageReworkDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/ScrollView.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"

REGISTER_COMPONENT(KibboSortingUI);

void KibboSortingUI::Describe(ComponentType& type) {
    type.Field("menu", &KibboSortingUI::_menu);
    type.Field("buttons", &KibboSortingUI::_buttons);
    type.Field("openMenu", &KibboSortingUI::_openMenu);
    type.Field("count", &KibboSortingUI::_shownKibboCountBackground);
    type.Field("icons", &KibboSortingUI::_filterIcons);
    type.Field("unselectedSprite", &KibboSortingUI::_filterButtonUnselectedSprite);
    type.Field("selectedSprite", &KibboSortingUI::_filterButtonSelectedSprite);
}

void KibboSortingUI::Setup() {
    _openMenu->BtnPressedEvent.Add(this, &KibboSortingUI::OpenPressedHandler);
    _buttons->BtnPressedEvent.Add(this, &KibboSortingUI::MenuPressedHandler);
    SetMenusActive(false);
    SetLabels();
}

void KibboSortingUI::SetLabels() {
    _buttons->SetBtnTitle(_kClearButtonIndex, StorageReworkDefs::CLEAR_ALL_SORTS_FILTERS_SEARCH());
}

void KibboSortingUI::SetMenusActive(bool active) {
    _menu->SetActive(active);
    _openMenu->SetInteractable(!active);
    for (const auto& icon : _filterIcons) icon->color = active ? _greyedOutColour : Color::White;
    mainMenuCallback(!active);
    // Done at each opening, so the menu does not come up where it was last scrolled to.
    if (active) _menu->GetInChildren<ScrollView>()->SetVerticalPosition(1);
}

void KibboSortingUI::UpdateKibboUI(int shownKibboCount, int totalOwnedKibbos, bool areAnyFiltersApplied) {
    // A search alone leaves the count hidden, as KibboSorting does not report it as a filter.
    _shownKibboCountBackground->SetActive(areAnyFiltersApplied);
    _shownKibboCountBackground->Find("Label")->Get<Label>()->SetText(
        StorageReworkDefs::KIBBO_STORAGE_CURRENT_KIBBO_COUNT(shownKibboCount, totalOwnedKibbos));
    for (const auto& icon : _filterIcons) {
        icon->SetSprite(areAnyFiltersApplied ? _filterButtonSelectedSprite : _filterButtonUnselectedSprite);
    }
}

void KibboSortingUI::MenuPressedHandler(int index) {
    // Clearing leaves the menu open; an index other than these two does nothing here.
    if (index == _kClearButtonIndex) ClearPressedEvent();
    if (index == _kCloseButtonIndex) SetMenusActive(false);
}
