/*
 * Lists the player's Kibbos, lets two of a kind be picked and plays how they become one. A pick or
 * its undoing changes _selectedCells first, then the chamber, the enabled cells and the dialogue,
 * which are all derived from it. With two picked, the main button raises CombineEvent, and the
 * outcome comes back through ShowMessage or CombineDatasComplete. The latter starts an animation
 * that calls AnimatorCombineFlashedHandler midway, where the list is rebuilt and the new Kibbo
 * appears.
 */
#include "campaign/storage/StorageCombineUI.h"

#include <algorithm>

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "campaign/storage/StorageCombineChamber.h"
#include "content/AudioDefs.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/animation/Animator.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/KeyChoices.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/KibboCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(StorageCombineUI);

void StorageCombineUI::Describe(ComponentType& type) {
    // The animation finds the method by this name, so the two have to stay the same.
    type.Handler("AnimatorCombineFlashedHandler", &StorageCombineUI::AnimatorCombineFlashedHandler);
}

void StorageCombineUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _chamber = &Part<StorageCombineChamber>("Chamber/Shaken/Guests");
    _kibboMenu = &Part<ScrollMenu>("ScrollMenu");
    _animator = object().Get<Animator>();
    // Stays off until PlayCombining turns it on, so that nothing moves before there is something
    // to combine.
    _animator->SetEnabled(false);
}

void StorageCombineUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &StorageCombineUI::MainMenuBtnPressedHandler);
    Listen(_kibboMenu->SelectedEvent, &StorageCombineUI::CellSelectedHandler);
    Listen(_kibboMenu->UnselectedEvent, &StorageCombineUI::CellUnselectedHandler);
}

// A kind qualifies if it has a next kind to become and PlayerDefs counts at least one combination
// for it. Both are needed: a fully grown kind is out however many of it the player owns.
static bool HasPartner(const std::string& kind) {
    return !KibboDefs::Evolution(kind).empty() && PlayerDefs::GetKibboCombineCountForID(kind) > 0;
}

void StorageCombineUI::SetUp() {
    _mainMenu->SetBtnEnabled(0, false);
    _kibboMenu->SetUp(2, true, _kKibboMenuPaddingTop, _kKibboMenuPaddingBottom, _kKibboMenuCellGap, false);
    CreateKibboCells();
    const auto cells = _kibboMenu->GetCellListCopy();  // those on top may all be fully grown
    // Takes the first match in list order. If no kind can be combined, the list stays where it is.
    const auto pair = std::ranges::find_if(cells, [](const auto& cell) { return HasPartner(cell->id()); });
    if (pair != cells.end()) _kibboMenu->CenterToCell(**pair);
}

void StorageCombineUI::SetLabels() {
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::KIBBO_STORAGE_COMBINE_BTN_COMBINE()));
    _dialogue->SetText(ToText(TextDefs::KIBBO_STORAGE_COMBINE_DIAL_SELECTED_0()));
}

void StorageCombineUI::ShowMessage(const std::string& text) { _dialogue->TweenText(text); }

// --- picking ---------------------------------------------------------------------------------------------------------

// Kinds stay together, those with most Kibbos first, and within a kind the lowest level comes first.
static KibboList InOrder(KibboList kibboies) {
    // Sorting by level comes first, because the grouping below keeps this order within each kind.
    std::ranges::stable_sort(kibboies, {}, &KibboData::level);
    std::vector<KibboList> kinds;
    for (const auto& kibboData : kibboies) {
        // Each group is known by the id of its first Kibbo. Groups are never empty, as one is
        // created together with its first member, so front() is valid.
        const auto kind =
            std::ranges::find(kinds, kibboData->id, [](const KibboList& known) { return known.front()->id; });
        if (kind == kinds.end()) kinds.push_back({kibboData});
        else kind->push_back(kibboData);
    }
    // Being stable, this leaves kinds of equal size in the order of their lowest level. Example:
    // A1, B2, B3, B4, A5 by level gives the groups A1 A5 and B2 B3 B4; B has three and goes first,
    // so the result is B2 B3 B4 A1 A5.
    std::ranges::stable_sort(kinds, std::greater(), &KibboList::size);
    kibboies.clear();
    for (const KibboList& kind : kinds) kibboies.insert(kibboies.end(), kind.begin(), kind.end());
    return kibboies;
}

void StorageCombineUI::CreateKibboCells() {
    // Unselecting comes before removing, as _selectedCells and the chamber still refer to the
    // picked cells.
    _kibboMenu->SetAllCellsUnselected();
    _kibboMenu->RemoveAllCells(true);
    KibboList kibboies = InOrder(PlayerDefs::GetAllPlayerKibboies());
    // Fills up with null pointers, which become empty cells: three Kibbos get two empty cells to
    // make five, while seven stay seven. Whoever walks the cells therefore has to expect data() to
    // be null.
    kibboies.resize(std::max<std::size_t>(kibboies.size(), _kKibboMenuMinimumCellCount));
    for (const auto& kibboData : kibboies) {
        // Compares pointers, not kinds, so a Kibbo is marked as new only if it is the very one
        // made on this visit. Earlier results keep their mark when the list is rebuilt.
        const bool isNew =
            kibboData && std::ranges::find(newlyCombinedKibboDatas, kibboData) != newlyCombinedKibboDatas.end();
        auto& cell = _kibboMenu->AddNewCell<KibboCell>("UI/Campaign/Menu/Cells/KibboCell");
        cell.SetUp(kibboData, {.tag = isNew ? eKibboCellTagType::NEW : eKibboCellTagType::NONE,
                               .showHP = false,
                               .divisionSize = eDivisionUISize::SMALL});
        // Keeps the key choice from starting at a cell that can't be combined.
        if (!HasPartner(cell.id())) cell.object().Add<NoFirstChoice>();
    }
}

void StorageCombineUI::CellSelectedHandler(CellBase& cell, int) {
    auto& picked = static_cast<KibboCell&>(cell);
    // Has to come before the two refreshes, which count the picks.
    _selectedCells.emplace_back(&picked);
    _chamber->SelectKibbo(picked);
    RefreshKibboCellsStates();
    RefreshDialogue(picked.data()->id);
}

void StorageCombineUI::CellUnselectedHandler(CellBase& cell, int) {
    auto& picked = static_cast<KibboCell&>(cell);
    std::erase_if(_selectedCells, [&](const auto& known) { return known == &picked; });
    _chamber->UnselectKibbo(picked);
    RefreshKibboCellsStates();
    // The name is that of the Kibbo just let go. If another one is still picked it is of the same
    // kind, so the text fits it too.
    RefreshDialogue(picked.data()->id);
}

// Only what can still be picked stays enabled.
void StorageCombineUI::RefreshKibboCellsStates() {
    // The first pick decides the kind; the second can't differ, as cells of other kinds are
    // disabled by then.
    const std::string kind = _selectedCells.empty() ? "" : _selectedCells.front()->data()->id;
    const bool isComplete = _selectedCells.size() == 2;
    const bool canAdd = !isComplete && !KibboDefs::Evolution(kind).empty();
    for (const auto& cell : _kibboMenu->GetCellListCopy()) {
        const auto& kibboData = static_cast<KibboCell&>(*cell).data();
        // Picked cells are left alone so that they can be unpicked again, and empty ones have no
        // kind to compare.
        if (!kibboData || cell->state() == eScrollMenuCellState::SELECTED) continue;
        // With no pick all Kibbos are open, even fully grown ones, which then get their own text
        // in RefreshDialogue. With one pick its kind stays open if it can evolve; with two, canAdd
        // is false and the rest closes.
        cell->SetEnabled(_selectedCells.empty() || (canAdd && kibboData->id == kind));
    }
    _mainMenu->SetBtnEnabled(0, isComplete);
}

void StorageCombineUI::RefreshDialogue(const std::string& kibboID) {
    const LocalizedText* text = &TextDefs::KIBBO_STORAGE_COMBINE_DIAL_SELECTED_0;
    if (_selectedCells.size() == 2) {
        text = &TextDefs::KIBBO_STORAGE_COMBINE_DIAL_SELECTED_2;
    } else if (_selectedCells.size() == 1) {
        // Being fully grown is tested before the lack of a partner, so that the player isn't told
        // to look for a second one that wouldn't help.
        text = KibboDefs::Evolution(kibboID).empty() ? &TextDefs::KIBBO_STORAGE_COMBINE_DIAL_SELECTED_FALSE
               : PlayerDefs::GetKibboCombineCountForID(kibboID) < 1
                   ? &TextDefs::KIBBO_STORAGE_COMBINE_DIAL_SELECTED_1_FAIL
                   : &TextDefs::KIBBO_STORAGE_COMBINE_DIAL_SELECTED_1;
    }
    _dialogue->TweenText(Format((*text)(), KibboDefs::Name(kibboID)));
}

// --- combining -------------------------------------------------------------------------------------------------------

void StorageCombineUI::MainMenuBtnPressedHandler(int index) {
    // The size check guards the two accesses, and the first pick is passed first.
    if (index == 0 && _selectedCells.size() == 2) CombineEvent(_selectedCells[0]->data(), _selectedCells[1]->data());
    if (index == 1) BackEvent();
}

void StorageCombineUI::CombineDatasComplete(std::shared_ptr<KibboData> combined) {
    // Must be in the list before the animation starts, since AnimatorCombineFlashedHandler takes
    // the last entry as the one to show.
    newlyCombinedKibboDatas.push_back(std::move(combined));
    Start(_mainMenu->TweenOut());
    _dialogue->TweenText(ToText(TextDefs::KIBBO_STORAGE_COMBINE_DIAL_COMBINING()));
    Start(PlayCombining());
}

Steps StorageCombineUI::PlayCombining() {
    // Input stays off until the last line, so the picks can't change while the list is being
    // replaced. With an animation of 3 seconds that makes at least 5, plus the time the menu takes
    // to come back in.
    App::states->currentState()->ActivateInput(false);
    App::sound->PlaySFX(AudioDefs::SFX_COMBINE_KIBBOIES, AudioDefs::SFX_COMBINE_KIBBOIES_V);
    _chamber->ShowOverlays();
    _animator->SetEnabled(true);
    _animator->Play("Combine");
    co_await EndOfFrame();
    co_await Seconds(_animator->length());
    co_await Seconds(2);
    // Brings back the menu that CombineDatasComplete sent out, and waits for it before input is
    // allowed again.
    co_await _mainMenu->TweenIn();
    _dialogue->TweenText(ToText(TextDefs::KIBBO_STORAGE_COMBINE_DIAL_SELECTED_0()));
    _animator->SetEnabled(false);
    App::states->currentState()->ActivateInput(true);
}

// The animation calls it when nobody can see the chamber's inside.
void StorageCombineUI::AnimatorCombineFlashedHandler() {
    // Not empty here, as CombineDatasComplete adds the new Kibbo before it starts the animation.
    const std::shared_ptr<KibboData> combined = newlyCombinedKibboDatas.back();
    CreateKibboCells();
    // The cells have just been made anew, so the right one is found by the Kibbo it holds.
    for (const auto& cell : _kibboMenu->GetCellListCopy()) {
        if (static_cast<KibboCell&>(*cell).data() == combined) _kibboMenu->TweenToCell(*cell);
    }
    _chamber->SetCombined(*combined);
    _dialogue->TweenText(Format(TextDefs::KIBBO_STORAGE_COMBINE_DIAL_COMBINED(), KibboDefs::Name(combined->id)));
}
