#pragma once

#include <string>

#include "app/UIBase.h"
#include "content/ItemCounts.h"
#include "content/KibboData.h"

class AttackLearning;
class BattleAttackMenu;
class CellBase;
class Image;
class KibboCell;
class Label;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

// The widgets of the party. Which of its menus shows depends on what the player is here for.
class PartyUI : public UIBase {
public:
    Event<int, int> SwitchEvent;
    Event<std::shared_ptr<KibboData>> KibboSelectedEvent;
    Event<> ItemUsedEvent;                   // nothing of it has been shown yet
    Event<bool, bool> UseItemFinishedEvent;  // it worked; the item stays chosen
    Event<> SwitchInBattleEvent, UseItemInBattleEvent, UseItemNotYetSetEvent, StatsEvent, BackEvent;
    // An egg of the party has hatched: who takes the egg's place?
    std::function<std::shared_ptr<KibboData>(const std::shared_ptr<KibboData>& egg)> HatchEgg;

    // The creature on the field is none outside a battle. An item chosen in the bag is used here.
    void SetUp(const KibboList& kibboDatas, std::shared_ptr<KibboData> startingKibboData,
               std::shared_ptr<KibboData> currentBattleKibbo, ItemCounts* items, std::string selectedItemID,
               bool isBattleForceSwitch);

    void LateAwake() override;
    void AddEvents() override;
    // Most often it is the one at the top that the player came for; in battle, whoever could step in; with an item,
    // who needs it.
    void SelectFirst();
    void SetLabels() override;

private:
    void AddRows(const KibboList& kibboDatas, const KibboData* currentBattleKibbo);
    void SelectForNow();
    bool CanSwitchTo(const KibboCell& cell) const;
    bool CanUseItemOn(const KibboData& kibboData, std::optional<std::string>& refusal) const;
    void RefreshButtons(const KibboData& kibboData);
    void ShowPortrait(const KibboData& kibboData);
    MenuBase& menuForNow() const;
    void ShowMenu(Ref<MenuBase> menu) { Start(ShowMenuCo(std::move(menu))); }
    Steps ShowMenuCo(Ref<MenuBase> menu);

    void CellSelectedHandler(CellBase& cell, int index);
    void StartSorting();
    void EndSorting();
    Steps Sort(Ref<KibboCell> first, Ref<KibboCell> second);

    void ItemPressed();
    Steps UseItemCo(Ref<KibboCell> cell, std::string itemID);
    Steps ShowItemEffect(Ref<KibboCell> cell, std::string itemID);
    Steps LevelUpItem(Ref<KibboCell> cell);

    void MainMenuBtnPressedHandler(int index);
    void MainMenuItemBtnPressedHandler(int index);
    void MainMenuSwitchBtnPressedHandler(int index);
    void MainMenuBattleSwitchBtnPressedHandler(int index);

    static constexpr int _kKibboCellMax = 5;
    static constexpr float _kKibboMenuPaddingTop = 8;
    static constexpr float _kKibboMenuPaddingBottom = 8;
    static constexpr float _kKibboMenuCellGap = 14;
    static constexpr float _kSortTweenSpeed = 500;
    static constexpr float kReadDelay = 1.2f;

    Ref<MenuBase> _mainMenu, _mainMenuItem, _mainMenuSwitch, _mainMenuBattleSwitch, _mainMenuBattleForceSwitch;
    Ref<BattleAttackMenu> _attackMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _kibboMenu;
    Ref<AttackLearning> _attackLearning;
    Ref<SceneObject> _portrait;
    Ref<KibboCell> _currentBattleCell, _selectedCell;
    ItemCounts* _items = nullptr;
    std::string _selectedItemID;
    bool _isBattle = false, _isForceSwitch = false, _isSortMode = false;
};
