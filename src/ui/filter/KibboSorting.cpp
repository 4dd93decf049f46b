/*
 * Turns a list of creatures into the one to show, and changes it as the player presses sort,
 * filter and clear buttons. A press updates the sort or a filter and the look of the buttons, then
 * has the host show the list anew. Filters write straight into lists that they share with the
 * screen's record, while the sort is a copy that SaveSort has to write back. Setup comes first: it
 * finds the child components, loads the choices and stores the callbacks that the handlers need.
 */
#include "ui/filter/KibboSorting.h"

#include "app/MPSharedStateInfo.h"
#include "app/SharedStatInfo.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "engine/core/EnumName.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/filter/FilterButtonGroup.h"
#include "ui/filter/FilterElementType.h"
#include "ui/filter/FilterKibboEvolution.h"
#include "ui/filter/FilterKibboLocked.h"
#include "ui/filter/FilterKibboRarity.h"
#include "ui/filter/FilterKibboVariant.h"
#include "ui/filter/FilterLevelRange.h"
#include "ui/filter/FilterSearch.h"
#include "ui/filter/KibboSortingUI.h"
#include "ui/filter/SortButtonGroup.h"

REGISTER_COMPONENT(KibboSorting);

// The order here is that of filtering, not that of the enum, so entries are found by type and
// never by index. The groups stay empty until Setup.
KibboSorting::KibboSorting()
    : _filterLut{{{FilterType::Variant, std::make_unique<FilterKibboVariant>(), {}},
                  {FilterType::ElementType, std::make_unique<FilterElementType>(), {}},
                  {FilterType::LevelRange, std::make_unique<FilterLevelRange>(), {}},
                  {FilterType::EvolutionStatus, std::make_unique<FilterKibboEvolution>(), {}},
                  {FilterType::Rarity, std::make_unique<FilterKibboRarity>(), {}},
                  {FilterType::Locked, std::make_unique<FilterKibboLocked>(), {}}}} {}
KibboSorting::~KibboSorting() = default;

// --- the screen's arguments, where the choices live ------------------------------------------------------------------

namespace {

struct Choices {
    KibboSort::SortType* sortBy = nullptr;
    bool* sortByAscending = nullptr;
    std::shared_ptr<FilterSavedState>* filterStates = nullptr;
};

template <class Info>
Choices ChoicesIn(Info& info) {
    return {&info.sortBy, &info.sortByAscending, &info.filterStates};
}

// Answers pointers into the screen's arguments, so that callers can both read and write them. A
// null member means that this choice is not kept.
Choices ChoicesOf(KibboSorting::MenuOption menu) {
    switch (menu) {
        case KibboSorting::MenuOption::SP_Storage: return ChoicesIn(*SharedStatInfo::storageDecksInfo);
        case KibboSorting::MenuOption::SP_KibboGames: {
            TournamentSetUpInfo& info = *SharedStatInfo::tournamentSetUpInfo;
            // The filters stay null: on this screen only the sort is kept.
            return {&info.sortBy, &info.sortByAscending};
        }
        case KibboSorting::MenuOption::MP_Storage: return ChoicesIn(*MPSharedStateInfo::storageDecksInfo);
        // Both sides of a trade use one record, so a choice made for one is there for the other.
        case KibboSorting::MenuOption::MP_SwapStop_TradeRequest:
        case KibboSorting::MenuOption::MP_SwapStop_TradeOffer: return ChoicesIn(*MPSharedStateInfo::tradeInfo);
        default: return {};
    }
}

}  // namespace

void KibboSorting::LoadSort() {
    const Choices choices = ChoicesOf(_currentMenu);
    // Without a record only the direction is set; the sort mode stays as it is.
    if (choices.sortBy) _sort = KibboSort{*choices.sortBy, *choices.sortByAscending};
    else _sort.isAscending = true;
    if (IsTradeRequest()) _sort.sortMode = KibboSort::SortType::Name;
}

void KibboSorting::SaveSort() const {
    const Choices choices = ChoicesOf(_currentMenu);
    if (!choices.sortBy) return;
    *choices.sortBy = _sort.sortMode;
    *choices.sortByAscending = _sort.isAscending;
}

void KibboSorting::LoadFilters() {
    std::shared_ptr<FilterSavedState> unsaved;
    const Choices choices = ChoicesOf(_currentMenu);
    // A reference, so that a record made below lands in the screen's arguments. Without a place
    // there it goes into the local one, whose lists live on in the filters that share them.
    auto& record = choices.filterStates ? *choices.filterStates : unsaved;
    if (!record) record = std::make_shared<FilterSavedState>();
    // A request needs a variant, so an empty choice becomes normal before the filters take over
    // the list.
    if (IsTradeRequest() && record->_variant->empty()) record->_variant->push_back(FilterKibboVariant::normal);
    for (const Filter& entry : _filterLut) {
        entry.filter->SetCurrentFilterModesFromSavedData(*record);
        entry.group->UpdateFilterButtons(entry.filter->currentFilterModes());
    }
}

// --- set-up ----------------------------------------------------------------------------------------------------------

void KibboSorting::Setup(MenuOption currentMenuUsingSortFilterSystem, Callback<> refreshKibboCellsCallback,
                         Callback<bool> mainMenuCallback) {
    _currentMenu = currentMenuUsingSortFilterSystem;
    _search = object().Get<FilterSearch>();
    _sortFilterUI = object().Get<KibboSortingUI>();
    _sortButtonGroup = object().GetInChildren<SortButtonGroup>(true);
    for (Filter& entry : _filterLut) {
        // The child has the name of the enumerator, so renaming only one of the two breaks the
        // lookup.
        entry.group = FindChild<FilterButtonGroup>(*this, NameOf(entry.type));
        entry.group->ModePressedEvent.Add(this, &KibboSorting::ModePressedHandler);
    }
    _sortButtonGroup->object().Get<MenuBase>()->BtnPressedEvent.Add(this, &KibboSorting::HandleSort);
    _sortFilterUI->ClearPressedEvent.Add(this, &KibboSorting::HandleResetAllSortsFilterAndSearch);
    // Has to be set before the menu's own Setup below, which closes the menu and thereby calls it.
    _sortFilterUI->mainMenuCallback = std::move(mainMenuCallback);

    LoadSort();
    LoadFilters();
    _sortFilterUI->Setup();
    SetLabels();
    // Takes a copy, and so has to come before the move below, which gives the callback away.
    _search->Setup(refreshKibboCellsCallback);
    RefreshKibboListAction = std::move(refreshKibboCellsCallback);
}

bool KibboSorting::IsOffered(FilterType type) const {
    switch (type) {
        case FilterType::LevelRange: return !IsTradeRequest();
        case FilterType::Variant:
            return _currentMenu == MenuOption::MP_Storage || _currentMenu == MenuOption::MP_SwapStop_TradeOffer ||
                   IsTradeRequest();
        case FilterType::Locked: return _currentMenu == MenuOption::MP_Storage;
        default: return true;
    }
}

void KibboSorting::SetLabels() {
    if (!_sortButtonGroup) return;  // not set up yet
    for (const Filter& entry : _filterLut) {
        entry.group->Setup(entry.filter->GetDisplayStrings(), entry.filter->GetLocalisedTitle(), IsOffered(entry.type));
    }
    _sortButtonGroup->Setup(_sort, !IsTradeRequest());
    _search->SetLocalisedPromptText();
}

// --- the list --------------------------------------------------------------------------------------------------------

KibboList KibboSorting::GetSPKibbosFromSortsAndFilters(const KibboList& kibboDatas) {
    KibboList list = kibboDatas;
    // Each filter gets what the one before let through. They group their result by mode, so
    // sorting has to come after them; the search keeps the order it is given and can come last.
    for (const Filter& entry : _filterLut) list = entry.filter->FilterSPKibboData(list);
    list = _search->FilterSPKibboData(_sort.SortSPKibboData(list));
    CountShown(list.size(), kibboDatas.size());
    return list;
}

KibboSorting::MPKibboList KibboSorting::GetMPKibbosFromSortsAndFilters(const MPKibboList& kibboDatas) {
    MPKibboList list = kibboDatas;
    for (const Filter& entry : _filterLut) list = entry.filter->FilterMPKibboData(list);
    list = _search->FilterMPKibboData(_sort.SortMPKibboData(list));
    CountShown(list.size(), kibboDatas.size());
    return list;
}

void KibboSorting::CountShown(std::size_t shown, std::size_t total) {
    _numberOfCurrentlyDisplayedKibbos = static_cast<int>(shown);
    _sortFilterUI->UpdateKibboUI(_numberOfCurrentlyDisplayedKibbos, static_cast<int>(total), IsAnyFilterApplied());
}

bool KibboSorting::IsAnyFilterApplied() const {
    // Once set up, this holds for a trade request even after a clear, since normal is then chosen.
    return std::ranges::any_of(_filterLut, [](const Filter& entry) { return entry.filter->IsFilterApplied(); });
}

// --- what the player chooses -----------------------------------------------------------------------------------------

KibboSorting::Filter& KibboSorting::FilterOf(FilterType type) {
    // Not checked for a miss: the constructor has an entry for each enumerator, and a new
    // enumerator needs one too.
    return *std::ranges::find(_filterLut, type, &Filter::type);
}

void KibboSorting::ModePressedHandler(FilterButtonGroup& group, int mode) {
    // The event names only the group, so its address has to lead back to the type.
    for (const Filter& entry : _filterLut) {
        if (entry.group == &group) return HandleFilter(entry.type, mode);
    }
}

void KibboSorting::HandleFilter(FilterType type, int mode) {
    const Filter& entry = FilterOf(type);
    // SetFilterMode gives up a mode that is already chosen. With {1} chosen, pressing 1 would
    // leave none; emptied first, the list ends as {1} again.
    if (IsTradeRequest() && type == FilterType::Variant) entry.filter->ResetFilterMode();  // always exactly one
    entry.group->UpdateFilterButtons(entry.filter->SetFilterMode(mode));
    RefreshKibboListAction();
}

void KibboSorting::HandleSort(int sortModeIdx) {
    _sort.SetSortMode(static_cast<KibboSort::SortType>(sortModeIdx));
    SaveSort();
    _sortButtonGroup->SetSortButtonArrows(_sort);
    RefreshKibboListAction();
}

void KibboSorting::ResetFilters() {
    for (const Filter& entry : _filterLut) {
        entry.filter->ResetFilterMode();
        entry.group->UpdateFilterButtons({});
    }
}

// Whether a trade request already offers every kind of creature there is.
bool KibboSorting::ShowsEveryKind() const {
    const auto& variants =
        std::ranges::find(_filterLut, FilterType::Variant, &Filter::type)->filter->currentFilterModes();
    // The count is that of the last list made, after filters and search. The test for an empty
    // choice has to come before front().
    return _numberOfCurrentlyDisplayedKibbos >= MPKibboDefs::idCount() && !variants.empty() &&
           variants.front() == FilterKibboVariant::normal;
}

void KibboSorting::HandleResetAllSortsFilterAndSearch() {
    if (IsTradeRequest() && ShowsEveryKind()) return;
    ResetFilters();
    _search->ResetSearchTerm();
    _sort = {};
    if (IsTradeRequest()) {
        _sort = KibboSort{KibboSort::SortType::Name, true};
        const Filter& variant = FilterOf(FilterType::Variant);
        // ResetFilters has emptied the list, so this call adds normal; were normal still chosen,
        // it would be removed.
        variant.group->UpdateFilterButtons(variant.filter->SetFilterMode(FilterKibboVariant::normal));
    }
    SaveSort();
    _sortButtonGroup->SetSortButtonArrows(_sort);
    // Just one of the two runs, so a listener has to show the list anew itself.
    if (ClearFiltersCallback.HasListeners()) ClearFiltersCallback();
    else RefreshKibboListAction();
}
