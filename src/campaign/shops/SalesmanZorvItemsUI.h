/*
 * Declares a shop screen that reports the player's choices as events and leaves the consequences
 * to its listeners, who answer through PurchaseComplete. BuyEvent alone carries a value.
 */
#pragma once

#include "app/UIBase.h"

class CellBase;
class CoinBar;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

class SalesmanZorvItemsUI : public UIBase {
public:
    Event<> GachaSelectedEvent, BackEvent, GetCoinsEvent;
    Event<const std::string&> BuyEvent;

    void SetUp();
    // Tells how it went and counts the coins anew.
    void PurchaseComplete(const std::string& outcomeText);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void CreateItemCells();
    void ItemCellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);

    static constexpr std::size_t _kItemMenuMinimumCellCount = 5;
    static constexpr float _kItemMenuPaddingTop = 16, _kItemMenuPaddingBottom = 8, _kItemMenuCellGap = 14;

    Ref<ScrollMenu> _itemMenu;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<CoinBar> _coinBar;
    // MainMenuBtnPressedHandler receives only a number, so the chosen item has to be remembered
    // here.
    std::string _selectedItemID;
};
