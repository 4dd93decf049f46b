/*
 * Shows the player's active deck as a menu of cells and turns choices into events for whoever owns
 * the screen. SetUp comes first, as it stores the origin, the kibbo that is out and the item in
 * question, which decide later what a row allows and what the dialogue says. A switch, a sort or
 * the use of an item locks the screen, raises its event and waits; the answer comes back through
 * EndSwitching, UseItem, UseItemFail or UseItemFinished. Cells are filled from the player's own
 * data, so they are refreshed after an answer instead of being patched.
 */
#include "multiplayer/party/MPPartyUI.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "content/KibboDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/LocalNumbers.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPKibboCell.h"

REGISTER_COMPONENT(MPPartyUI);

MPKibboCell& MPPartyUI::selected() const { return static_cast<MPKibboCell&>(*_selectedCell); }

// Finds the cell by netId, so it works only after RefreshCells has filled the cells. No kibbo
// gives null, which callers must expect.
MPKibboCell* MPPartyUI::GetCellForData(const MPKibbo& kibbo) const {
    return kibbo ? static_cast<MPKibboCell*>(_kibboMenu->GetCellForID(kibbo->netId)) : nullptr;
}

void MPPartyUI::SetUp(const MPPartyInfo& info) {
    _battleOutKibboData = info.battleOutKibboData;
    _selectedItemID = info.selectedItemId;
    _isFromBag = info.IfOrigin(eStateOrigin::BAG);
    _isBattle = info.IfOrigin(eStateOrigin::BATTLE);
    _isForceSwitch = info.forceSwitch;
    SetUpMenus(_kKibboMenuCellGap);
    RefreshCells();
    // With nobody out this is null, and CanSwitchTo then rules out no cell for being the current
    // one.
    _currentBattleCell = GetCellForData(_battleOutKibboData);
    if (MPKibboCell* cell = GetCellForData(info.selectedKibboData)) _kibboMenu->TrySetCellSelected(cell);
    // Without a selection the portrait would have nobody to show, so the front of the deck stands
    // in; an empty deck shows none.
    const auto deck = App::net->player->data->GetActiveDeck();
    if (!_selectedCell && !deck.empty() && deck.front())
        ShowPortrait(MPKibboDefs::AssetID(deck.front()->id), KibboDefs::Description(deck.front()->id));
    SetLabels();
    // An item was used from the bag: its answer is due.
    if (!_selectedItemID.empty() && !_isFromBag) _kibboMenu->SetInteractable(false);
    else menuForNow().SetPositionIn();
}

void MPPartyUI::RefreshCells() {
    const MPKibboList deck = App::net->player->data->GetActiveDeck();
    // Goes over all places, not just the filled ones: with four in the deck, place 4 and any after
    // it are set up with null and so lose whoever stood there before.
    for (int place = 0; place < _kKibboCellMax; ++place) {
        const MPKibbo kibbo = place < std::ssize(deck) ? deck[static_cast<std::size_t>(place)] : nullptr;
        auto* cell = static_cast<MPKibboCell*>(_kibboMenu->GetCellAtIndex(place));
        // Cells are made once and then reused, so _selectedCell and _currentBattleCell still point
        // to live cells after a refresh.
        if (!cell) cell = &_kibboMenu->AddNewCell<MPKibboCell>("UI/Multiplayer/Menu/Cells/MPKibboCell");
        MPKibboCellDisplayParams params;
        // Without the first test an empty place would get the tag whenever nobody is out, as null
        // equals null.
        if (kibbo && kibbo == _battleOutKibboData) params.tag = eKibboCellTagType::OUT;
        params.isInArena = _isBattle && MPSharedStateInfo::battleInfo->battleType == NetworkBattleAPI::kBattleTypePVA;
        cell->SetUp(kibbo, params);
    }
    if (_selectedCell) _selectedCell->SetSelect(true);  // as before it was set up
}

void MPPartyUI::SetLabels() {
    PartyUIBase::SetLabels();
    _dialogue->SetText(OpeningLine());
}

std::string MPPartyUI::OpeningLine() const {
    // No item gives the general line and one from the bag gives its name. An item without the bag
    // as origin is already used, so the line stays blank until UseItemCo writes it.
    if (_selectedItemID.empty()) return ToText(TextDefs::PARTY_DIAL_SET_UP.Varied());
    return _isFromBag ? Format(TextDefs::PARTY_DIAL_SET_UP_BAG(), MPItemDefs::Name(_selectedItemID)) : "";
}

// --- selecting -------------------------------------------------------------------------------------------------------

void MPPartyUI::SelectFirst() {
    if (!_selectedCell) _kibboMenu->TrySetCellSelected(FirstOfUse());
}

bool MPPartyUI::CanSwitchTo(const MPKibboCell& cell) const {
    // Fainting matters only while somebody is out to be replaced; otherwise a fainted kibbo may
    // still change its place in the deck.
    return &cell != _currentBattleCell.get() && !(_battleOutKibboData && cell.data()->isFainted());
}

bool MPPartyUI::IsOfUse(KibboCellBase& cell) const {
    const auto& kibbo = static_cast<MPKibboCell&>(cell);
    std::optional<std::string> refusal;
    // The refusal's text is dropped here, since only a yes or no is needed; RowSelected asks again
    // and shows it.
    return _isFromBag ? MPItemDefs::CanItemBeApplyedToKibbo(_selectedItemID, *kibbo.data(), refusal) : CanSwitchTo(kibbo);
}

// Needs a selected cell that holds a kibbo, as both are used unchecked. Sort also calls it to
// bring buttons, portrait and line up to date.
void MPPartyUI::RowSelected() {
    const MPKibbo kibbo = selected().data();
    const bool canSwitch = CanSwitchTo(selected());
    MoveCooldowns& cooldowns = App::net->battle->moveCooldowns;
    const int pause = cooldowns.future[eMPBattleMoveType::SWITCH];
    bool canUseItem = true;
    std::string line = ToText(TextDefs::PARTY_DIAL_SELECTED());
    if (_isFromBag) {
        std::optional<std::string> refusal;
        canUseItem = MPItemDefs::CanItemBeApplyedToKibbo(_selectedItemID, *kibbo, refusal);
        line = canUseItem ? Format(TextDefs::PARTY_DIAL_USE_BAG(), MPItemDefs::Name(_selectedItemID),
                                   MPKibboDefs::Name(kibbo->id))
                          : ToText(refusal);
    } else if (_isBattle && pause >= 1) {
        // The count covers the switches so far, so one is added for the coming one: with 1 counted
        // and a pause of 3, the line gets the ordinal of 2 and the number 3.
        line = Format(MPTextDefs::MP_PARTY_USE_SWITCH_IN_BATTLE(),
                      Ordinal(cooldowns.counts[eMPBattleMoveType::SWITCH] + 1), pause);
    }
    EnableButtons(canSwitch, canUseItem);
    ShowPortrait(MPKibboDefs::AssetID(kibbo->id), KibboDefs::Description(kibbo->id));
    _dialogue->TweenText(line);
    KibboSelectedEvent(kibbo);
}

void MPPartyUI::Lock() {
    ActivateInput(false);
    ShowMenu(nullptr);
}

// --- changing places -------------------------------------------------------------------------------------------------

void MPPartyUI::SwitchInPressed() {
    Lock();
    SwitchEvent(_battleOutKibboData, selected().data());
}

// Runs the animation and the request side by side and goes on when both are done. If the answer
// comes during SwapRows it is kept in _isOrderKept, and the wait after it ends at once.
Steps MPPartyUI::Sort(Ref<KibboCellBase> first, Ref<KibboCellBase> second) {
    Lock();
    _dialogue->SetText("");
    // Must be emptied before the event goes out: an old answer would end the wait too early, and
    // emptying it later could lose a quick new one.
    _isOrderKept.reset();
    SwitchEvent(static_cast<MPKibboCell&>(*first).data(), static_cast<MPKibboCell&>(*second).data());
    co_await SwapRows(first, second);
    co_await Until([this] { return _isOrderKept.has_value(); });
    RefreshCells();
    EndSorting();
    RowSelected();  // after a refusal somebody else stands there again
    // Comes after RowSelected, which writes a line of its own and would replace this one.
    if (!*_isOrderKept) _dialogue->TweenText(ToText(MPTextDefs::MP_KIBBO_STORAGE_EDIT_DECK_ERROR_DIAL()));
    ActivateInput(true);
}

void MPPartyUI::EndSwitching(bool isKept) { _isOrderKept = isKept; }

// --- items -----------------------------------------------------------------------------------------------------------

void MPPartyUI::ItemPressed() {
    Lock();
    UseItemEvent();
}

// Takes the response by value because the steps go on after the caller has returned. If the kibbo
// isn't found, the effect on the cell is left out, but the lines and the closing event still come.
Steps MPPartyUI::UseItemCo(PlayerUseItemResponse used) {
    _selectedItemID.clear();
    const MPKibbo kibbo = App::net->player->data->GetKibboData(used.owned_kibbo_id);
    const std::string species = kibbo ? kibbo->id : "";
    const ItemOutcome outcome = MPItemDefs::OutcomeOf(used.item_id, used.is_success, used.effect_value);
    const Ref<MPKibboCell> cell = GetCellForData(kibbo);
    co_await _dialogue->TweenTextCo(
        Format(TextDefs::PARTY_DIAL_USE(), MPItemDefs::Name(used.item_id), MPKibboDefs::Name(species)), kReadDelay, true);
    if (cell) {
        co_await ShowItemEffect(cell.get(), outcome, kibbo->hp);
        cell->Refresh(kibbo, true);
    }
    const auto result = MPItemDefs::GetItemUsedResultText(used.item_id, used.is_success, used.effect_value, species, {},
                                                          ToText(TextDefs::PRONOUN_PLAYERS()));
    // Not each item has a result to tell; without one the steps go straight on to the refresh.
    if (result) co_await _dialogue->TweenTextCo(*result, kReadDelay, true);
    RefreshCells();
    UseItemFinishedEvent();
}

// The text is held by value for the same reason as in UseItemCo, and the closing event is raised
// here too, so the owner needs just one way to go on.
Steps MPPartyUI::UseItemFailCo(LocalizedText why) {
    _selectedItemID.clear();
    co_await _dialogue->TweenTextCo(ToText(why()), kReadDelay, true);
    UseItemFinishedEvent();
}

// Undoes Lock after an item: the menu is back before input is allowed again.
void MPPartyUI::UseItemFinished() {
    ShowMenu(&menuForNow());
    _dialogue->TweenText(ToText(TextDefs::PARTY_DIAL_SELECTED()));
    ActivateInput(true);
}
