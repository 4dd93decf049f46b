#pragma once

#include "app/UIBase.h"

class CellBase;
class CurrencyBar;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

// The shelves of the online worlds: what the player's level allows, for coins, coupons or both.
class MPSalesmanZorvItemsUI : public UIBase {
public:
    Event<> GachaSelectedEvent, BackEvent;
    Event<const std::string&> BuyEvent;

    void SetUp(int playerLevel, bool showsCapsules);
    void SetMoney(int coins, int coupons);
    void Say(const std::string& line);
    // A purchase is under way, and then it isn't any more. Meanwhile the player can look around.
    void SetWaiting(const std::string& line);
    void SetReady(const std::string& line);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void ItemCellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);

    static constexpr float _kItemMenuPaddingTop = 16, _kItemMenuPaddingBottom = 8, _kItemMenuCellGap = 14;

    Ref<ScrollMenu> _itemMenu;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<CurrencyBar> _coinBar, _couponBar;
    std::string _selectedItemID;
};
