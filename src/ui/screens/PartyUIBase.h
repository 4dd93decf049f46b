#pragma once

#include "app/UIBase.h"
#include "content/ItemOutcome.h"

class CellBase;
class KibboCellBase;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

// What the party looks like in both game modes: a row for each Kibbo, the chosen one's portrait, and one of several menus.
// Which of them shows depends on what the player is here for.
class PartyUIBase : public UIBase {
public:
    Event<> StatsEvent, BackEvent;

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

protected:
    // The list and all menus as they begin: nothing can be pressed, and no menu shows.
    void SetUpMenus(float cellGap);
    MenuBase& menuForNow() const;
    void ShowMenu(Ref<MenuBase> menu) { Start(ShowMenuCo(std::move(menu))); }
    Steps ShowMenuCo(Ref<MenuBase> menu);
    // From the selected row on; an item is first held out to who is on the field. Null: none.
    KibboCellBase* FirstOfUse() const;
    // For the selected Kibbo.
    void EnableButtons(bool canSwitch, bool canUseItem);
    void ShowPortrait(const std::string& assetId, const std::optional<std::string>& description);

    // ---- What a mode makes of the player's choices

    virtual void RowSelected() = 0;
    // Whether the player may want this one right now.
    virtual bool IsOfUse(KibboCellBase& cell) const = 0;
    virtual void ItemPressed() = 0;
    virtual void SwitchInPressed() = 0;  // in a battle
    // Two rows change places. It ends with EndSorting.
    virtual Steps Sort(Ref<KibboCellBase> first, Ref<KibboCellBase> second) = 0;

    // What an item has done to the one in a row, who has these hit points now.
    Steps ShowItemEffect(Ref<KibboCellBase> cell, ItemOutcome outcome, int hp);
    Steps SwapRows(Ref<KibboCellBase> first, Ref<KibboCellBase> second);
    void EndSorting();

    static constexpr int _kKibboCellMax = 5;

    Ref<MenuBase> _mainMenu, _mainMenuItem, _mainMenuSwitch, _mainMenuBattleSwitch, _mainMenuBattleForceSwitch;
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _kibboMenu;
    Ref<KibboCellBase> _currentBattleCell, _selectedCell;  // who is on the field; who was chosen last
    std::string _selectedItemID;                           // in the player's hand
    bool _isBattle = false, _isForceSwitch = false;

private:
    void StartSorting();
    void CellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);
    void MainMenuItemBtnPressedHandler(int index);
    void MainMenuSwitchBtnPressedHandler(int) { EndSorting(); }
    void MainMenuBattleSwitchBtnPressedHandler(int index);

    static constexpr float _kKibboMenuPadding = 8;
    static constexpr float _kSortTweenSpeed = 500;

    bool _isSortMode = false;
};
