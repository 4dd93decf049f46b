#pragma once

#include <array>
#include <memory>

#include "app/UIBase.h"
#include "content/KibboSort.h"
#include "engine/core/Event.h"
#include "ui/filter/IKibboFilter.h"

class FilterButtonGroup;
class FilterSearch;
class KibboSortingUI;
class SortButtonGroup;

// Sorts, filters and searches the creatures of a list, as the player chooses in a menu above it. Choices live in the
// arguments of the screen that has the list, so they last while the player looks at other screens from there.
//
// Use the template UI/Shared/Filter/SortFilter; put the screen's arguments in place, call Setup, and get each list that
// is to show from here.
class KibboSorting : public BaseLocalizationUI {
public:
    using MPKibboList = IKibboFilter::MPKibboList;

    enum class MenuOption {
        SP_Storage,
        SP_KibboGames,
        MP_Storage,
        MP_SwapStop_TradeRequest,  // a kind of creature, not one of the player's own
        MP_SwapStop_TradeOffer,
        Other
    };
    enum class FilterType { ElementType, LevelRange, EvolutionStatus, Rarity, Variant, Locked };

    // The player wants everything back. A host that does more than to show its list anew listens; then that is up to
    // it.
    Event<> ClearFiltersCallback;

    KibboSorting();
    ~KibboSorting() override;

    // The first callback shows the list anew. The other one tells whether the screen's own menu may be used.
    void Setup(MenuOption currentMenuUsingSortFilterSystem, Callback<> refreshKibboCellsCallback,
               Callback<bool> mainMenuCallback);

    KibboList GetSPKibbosFromSortsAndFilters(const KibboList& kibboDatas);
    MPKibboList GetMPKibbosFromSortsAndFilters(const MPKibboList& kibboDatas);
    bool IsAnyFilterApplied() const;  // a search is none

    void HandleFilter(FilterType type, int mode);
    void HandleSort(int sortModeIdx);
    void HandleResetAllSortsFilterAndSearch();

    void SetLabels() override;

private:
    struct Filter {
        FilterType type;
        std::unique_ptr<IKibboFilter> filter;
        Ref<FilterButtonGroup> group;
    };

    bool IsOffered(FilterType type) const;
    bool IsTradeRequest() const { return _currentMenu == MenuOption::MP_SwapStop_TradeRequest; }
    bool ShowsEveryKind() const;
    Filter& FilterOf(FilterType type);
    void LoadSort();
    void LoadFilters();
    void SaveSort() const;
    void ResetFilters();
    void CountShown(std::size_t shown, std::size_t total);
    void ModePressedHandler(FilterButtonGroup& group, int mode);

    MenuOption _currentMenu = MenuOption::Other;
    std::array<Filter, 6> _filterLut;  // in the order in which they are applied
    KibboSort _sort;
    Ref<FilterSearch> _search;
    Ref<KibboSortingUI> _sortFilterUI;
    Ref<SortButtonGroup> _sortButtonGroup;
    Callback<> RefreshKibboListAction;
    int _numberOfCurrentlyDisplayedKibbos = 0;
};
