/*
 * Shows the items for sale, the money and the salesman's line, and turns touches into events for
 * the state that owns the shop. Choosing an item remembers its id and enables the buy button,
 * which then sends that id. The capsule cell is no item and has an event of its own.
 */
#include "multiplayer/shops/MPSalesmanZorvItemsUI.h"

#include "content/multiplayer/MPItemDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/CurrencyBar.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/GachaCell.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPSalesmanZorvItemCell.h"

REGISTER_COMPONENT(MPSalesmanZorvItemsUI);

// The parts are looked up once and kept, and the other methods rely on them being there.
void MPSalesmanZorvItemsUI::LateAwake() {
    _itemMenu = &Part<ScrollMenu>("ItemMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _coinBar = &Part<CurrencyBar>("MenuBar/CoinBar");
    _couponBar = &Part<CurrencyBar>("MenuBar/CouponBar");
}

void MPSalesmanZorvItemsUI::AddEvents() {
    Listen(_itemMenu->SelectedEvent, &MPSalesmanZorvItemsUI::ItemCellSelectedHandler);
    Listen(_mainMenu->BtnPressedEvent, &MPSalesmanZorvItemsUI::MainMenuBtnPressedHandler);
}

void MPSalesmanZorvItemsUI::SetLabels() {
    Part<Label>("Title/Label").SetText(TextDefs::SALESMAN_ZORV_BTN_ITEMS());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::SALESMAN_ZORV_BTN_BUY()));
    _dialogue->SetText(ToText(TextDefs::SALESMAN_ZORV_ITEMS_DIAL.Varied()));
}

void MPSalesmanZorvItemsUI::SetUp(int playerLevel, bool showsCapsules) {
    // The selection is emptied together with switching off the buy button below, so that a
    // purchase needs a fresh choice.
    _selectedItemID.clear();
    _itemMenu->SetUp(1, false, _kItemMenuPaddingTop, _kItemMenuPaddingBottom, _kItemMenuCellGap, false);
    if (showsCapsules) _itemMenu->AddNewCell<GachaCell>("UI/Campaign/Menu/Cells/GachaCell").SetUsed(true);
    for (const auto& [order, id] : MPItemDefs::GetPurchaseableItems(playerLevel))
        _itemMenu->AddNewCell<MPSalesmanZorvItemCell>("UI/Multiplayer/Menu/Cells/MPSalesmanZorvItemCell").SetUp(id);
    _mainMenu->SetPositionIn();
    _mainMenu->SetBtnEnabled(0, false);
}

void MPSalesmanZorvItemsUI::SetMoney(int coins, int coupons) {
    _coinBar->TweenCount(coins);
    _couponBar->TweenCount(coupons);
}

void MPSalesmanZorvItemsUI::Say(const std::string& line) { _dialogue->TweenText(line); }

void MPSalesmanZorvItemsUI::SetWaiting(const std::string& line) {
    // Only the menu leaves. The item list stays as it is, so another item can be chosen during the
    // wait.
    Start(_mainMenu->TweenOut());
    Say(line);
}

void MPSalesmanZorvItemsUI::SetReady(const std::string& line) {
    // The selection is still there, so the same item can be bought again straight away.
    Start(_mainMenu->TweenIn());
    Say(line);
}

void MPSalesmanZorvItemsUI::ItemCellSelectedHandler(CellBase& cell, int) {
    // Returns before the selection is touched: the item chosen earlier stays chosen, and the buy
    // button keeps its state.
    if (dynamic_cast<GachaCell*>(&cell)) return GachaSelectedEvent();
    _mainMenu->SetBtnEnabled(0, true);
    _selectedItemID = cell.id();
    Say(Format(TextDefs::ITEM_BUY(), MPItemDefs::Name(_selectedItemID)));
}

void MPSalesmanZorvItemsUI::MainMenuBtnPressedHandler(int index) {
    // Button 0 is the one that SetLabels titles and ItemCellSelectedHandler enables.
    if (index == 0) BuyEvent(_selectedItemID);
    if (index == 1) BackEvent();
}
