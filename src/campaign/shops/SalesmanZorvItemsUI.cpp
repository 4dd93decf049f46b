/*
 * Lists the items for sale and keeps track of the one selected, which is what the buy button
 * refers to. Presses leave as events, and the owner answers a purchase with PurchaseComplete,
 * whether it succeeded or not. Coins are read from the profile each time, so the profile has to be
 * up to date before that call.
 */
#include "campaign/shops/SalesmanZorvItemsUI.h"

#include "content/ItemDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "ui/CurrencyBar.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/GachaCell.h"
#include "ui/cells/SalesmanZorvItemCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(SalesmanZorvItemsUI);

void SalesmanZorvItemsUI::LateAwake() {
    _itemMenu = &Part<ScrollMenu>("ItemMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _coinBar = &Part<CoinBar>("MenuBar/MainMenu/CoinBar");
}

void SalesmanZorvItemsUI::AddEvents() {
    Listen(_itemMenu->SelectedEvent, &SalesmanZorvItemsUI::ItemCellSelectedHandler);
    Listen(_mainMenu->BtnPressedEvent, &SalesmanZorvItemsUI::MainMenuBtnPressedHandler);
}

void SalesmanZorvItemsUI::SetLabels() {
    Part<Label>("Title/Label").SetText(TextDefs::SALESMAN_ZORV_BTN_ITEMS());
    _mainMenu->SetBtnTitle(1, ToText(TextDefs::SALESMAN_ZORV_BTN_BUY()));
    _dialogue->SetText(ToText(TextDefs::SALESMAN_ZORV_ITEMS_DIAL.Varied()));
}

void SalesmanZorvItemsUI::SetUp() {
    _selectedItemID.clear();
    _itemMenu->SetUp(1, false, _kItemMenuPaddingTop, _kItemMenuPaddingBottom, _kItemMenuCellGap, false);
    CreateItemCells();
    _mainMenu->SetPositionIn();
    // Buying stays disabled until an item is selected, as _selectedItemID was cleared above.
    _mainMenu->SetBtnEnabled(1, false);
    _coinBar->SetUp(PlayerDefs::CoinCount());
}

void SalesmanZorvItemsUI::CreateItemCells() {
    // The cell for the capsule machines heads the list, and is left out when removeAds is set.
    if (!SaveDataController::Get().settings.removeAds) {
        _itemMenu->AddNewCell<GachaCell>("UI/Campaign/Menu/Cells/GachaCell").SetUsed(true);
    }
    ItemIDListParams onSale;
    onSale.purchaseBadgeLock = true;
    auto ids = ItemDefs::GetIDs(onSale);
    // Pads a short list with empty IDs and never cuts a long one. With 3 items and a minimum of 5,
    // two cells are set up without an item.
    ids.resize(std::max(ids.size(), _kItemMenuMinimumCellCount));
    for (const auto& id : ids) {
        _itemMenu->AddNewCell<SalesmanZorvItemCell>("UI/Campaign/Menu/Cells/SalesmanZorvItemCell").SetUp(id);
    }
}

void SalesmanZorvItemsUI::ItemCellSelectedHandler(CellBase& cell, int) {
    // Tested first, so going to the capsule machines leaves the selected item and the buy button
    // as they were.
    if (dynamic_cast<GachaCell*>(&cell)) return GachaSelectedEvent();
    _mainMenu->SetBtnEnabled(1, true);
    _selectedItemID = cell.id();
    _dialogue->TweenText(Format(TextDefs::ITEM_BUY(), ItemDefs::Name(_selectedItemID)));
}

// 1 is the buy button, as titled in SetLabels; 0 asks for more coins and 2 goes back.
void SalesmanZorvItemsUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) GetCoinsEvent();
    if (index == 1) BuyEvent(_selectedItemID);
    if (index == 2) BackEvent();
}

void SalesmanZorvItemsUI::PurchaseComplete(const std::string& outcomeText) {
    _coinBar->TweenCount(PlayerDefs::CoinCount());
    // The selection is kept after a purchase, so the same item can be bought again straight away.
    // The pointer cast gives null when no item cell matches, and the update is then skipped.
    if (auto* cell = dynamic_cast<SalesmanZorvItemCell*>(_itemMenu->GetCellForID(_selectedItemID))) cell->ShowHeld();
    _dialogue->TweenText(outcomeText);
}
