#pragma once

#include "app/SharedStatInfo.h"
#include "app/UIBase.h"

class CellBase;
class ComponentType;
class KibboCell;
class MenuBase;
class MenuDialogue;
class ScrollMenu;
class SortButton;
struct LocalizedText;

// One list: who goes to camp, in five places, and below everybody else in the order that the player likes.
class StorageEditBootcampUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<std::shared_ptr<KibboData>> SelectedEvent;  // none: the selection is cleared
    Event<std::shared_ptr<KibboData>> StatsEvent;
    Event<> MembersChangedEvent, BackEvent;

    void SetUp(int bootcampIndex, const std::shared_ptr<KibboData>& startingKibboData);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    using SortBy = eStorageBootcampSortyBy;

    KibboList OtherKibboies() const;
    // Brings the list up to date with the camp and the order.
    void Refresh();
    KibboCell& CellAt(int position);
    // Why it can't go to camp now, or null.
    const LocalizedText* Refusal(const KibboData& kibboData) const;
    void Withdraw();
    void Deposit();
    void RefreshButtons();
    void ShowSortOrder();
    void Sort(SortBy key);
    void SortBtnNamePressedHandler() { Sort(SortBy::NAME); }
    void SortBtnTypePressedHandler() { Sort(SortBy::TYPE); }
    void SortBtnLevelPressedHandler() { Sort(SortBy::LEVEL); }
    void TopBtnPressedHandler();
    void CellSelectedHandler(CellBase& cell, int index);
    void CellUnselectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);

    static constexpr int _kKibboMenuMinimumCellCount = 5;
    static constexpr int kFirstOther = _kKibboMenuMinimumCellCount + 2;  // below two headings
    static constexpr float _kKibboMenuPaddingTop = 85, _kKibboMenuPaddingBottom = 100, _kKibboMenuCellGap = 14;

    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<SortButton> _sortBtnName, _sortBtnType, _sortBtnLevel;
    Ref<ScrollMenu> _kibboMenu;
    int _bootcampIndex = -1;
    Ref<KibboCell> _selectedCell;
};
