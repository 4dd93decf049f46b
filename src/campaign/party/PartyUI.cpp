/*
 * Shows the party's rows, decides what each Kibbo can be chosen for, and plays out the use of an
 * item. Nearly everything depends on _selectedItemID: while it is empty, rows are judged by
 * whether they can be switched to, otherwise by whether they can take the item. Selecting a row
 * refreshes buttons, portrait and dialogue and then raises an event. HatchEgg must be assigned
 * before SetUp, because SetUp may start using an item.
 */
#include "campaign/party/PartyUI.h"

#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/MenuDialogue.h"
#include "ui/Taps.h"
#include "ui/attacks/AttackLearning.h"
#include "ui/attacks/BattleAttackMenu.h"
#include "ui/cells/KibboCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(PartyUI);

void PartyUI::LateAwake() {
    PartyUIBase::LateAwake();
    // Found first, because AttackLearning is given a reference to it on the next line.
    _attackMenu = &Part<BattleAttackMenu>("MenuBar/AttackMenu");
    _attackLearning = &object().Add<AttackLearning>(*_dialogue, *_attackMenu, Part("AttackLearnContainer"));
}

// Call only with a row selected. The cast holds because AddRows creates nothing but KibboCells.
KibboCell& PartyUI::selected() const { return static_cast<KibboCell&>(*_selectedCell); }

void PartyUI::SetUp(const KibboList& kibboDatas, std::shared_ptr<KibboData> startingKibboData,
                    std::shared_ptr<KibboData> currentBattleKibbo, ItemCounts* items, std::string selectedItemID,
                    bool isBattleForceSwitch) {
    _items = items;
    _selectedItemID = std::move(selectedItemID);
    _isBattle = currentBattleKibbo != nullptr;
    _isForceSwitch = isBattleForceSwitch;
    SetUpMenus(_kKibboMenuCellGap);
    _attackMenu->SetPositionOut();
    AddRows(kibboDatas, currentBattleKibbo.get());
    SetLabels();
    if (!kibboDatas.empty()) ShowPortrait(*kibboDatas.front());
    // Compares pointers, not IDs, so two Kibbos of the same kind are told apart. Rows are added in
    // list order, so the position in the list is also the row's index.
    const auto start = std::ranges::find(kibboDatas, startingKibboData);
    if (startingKibboData && start != kibboDatas.end()) {
        _kibboMenu->TrySetCellSelected(_kibboMenu->GetCellAtIndex(static_cast<int>(start - kibboDatas.begin())));
    }

    // The item came with its recipient already selected, so it is used at once. The exchange
    // empties the choice, and UseItemFinishedEvent will report that the item is not kept. The menu
    // then waits until UseItemCo brings it in.
    if (!_selectedItemID.empty() && _selectedCell && !_isBattle) {
        Start(UseItemCo(&selected(), std::exchange(_selectedItemID, {})));
    } else {
        menuForNow().SetPositionIn();
    }
}

void PartyUI::SelectFirst() {
    if (!_selectedCell || !IsOfUse(*_selectedCell)) SelectForNow();
}

void PartyUI::SelectForNow() {
    KibboCellBase* cell = FirstOfUse();
    // If the best row is already selected, or no row is of use, the selection stays. The buttons
    // are still refreshed, since the last item used may have changed what is possible.
    if (cell && cell != _selectedCell.get()) _kibboMenu->TrySetCellSelected(cell);
    else if (_selectedCell) RefreshButtons(*selected().data());
}

bool PartyUI::IsOfUse(KibboCellBase& cell) const {
    const auto& kibbo = static_cast<KibboCell&>(cell);
    std::optional<std::string> refusal;
    return _selectedItemID.empty() ? CanSwitchTo(kibbo) : CanUseItemOn(*kibbo.data(), refusal);
}

bool PartyUI::CanSwitchTo(const KibboCell& cell) const {
    // Outside a battle anyone will do. In one, neither the Kibbo on the field nor a fainted one
    // can go in.
    return !_isBattle || (&cell != _currentBattleCell.get() && !cell.data()->isFainted());
}

bool PartyUI::CanUseItemOn(const KibboData& kibboData, std::optional<std::string>& refusal) const {
    const auto held = _items->find(_selectedItemID);
    // An item that stays chosen can run out, so a missing entry and a count of 0 are both refused,
    // with a line saying that it is gone.
    if (held != _items->end() && held->second > 0) {
        return ItemDefs::CheckCanApplyItemToKibbo(_selectedItemID, kibboData, refusal);
    }
    refusal = Format(TextDefs::PARTY_DIAL_ITEM_GONE(), ItemDefs::Name(_selectedItemID));
    return false;
}

void PartyUI::AddRows(const KibboList& kibboDatas, const KibboData* currentBattleKibbo) {
    // The number of rows is fixed; those beyond the end of the party are set up with null.
    for (std::size_t row = 0; row < _kKibboCellMax; ++row) {
        auto& cell = _kibboMenu->AddNewCell<KibboCell>("UI/Campaign/Menu/Cells/KibboCell");
        const auto kibboData = row < kibboDatas.size() ? kibboDatas[row] : nullptr;
        KibboCellDisplayParams params;
        // The null check matters: outside a battle currentBattleKibbo is null too, and an empty
        // row would otherwise match it and be tagged as out.
        if (kibboData && kibboData.get() == currentBattleKibbo) {
            params.tag = eKibboCellTagType::OUT;
            _currentBattleCell = &cell;
        }
        cell.SetUp(kibboData, params);
    }
}

void PartyUI::SetLabels() {
    PartyUIBase::SetLabels();
    // With a row selected the dialogue belongs to RefreshButtons, and the opening line must not
    // replace it.
    if (_selectedCell) return;
    _dialogue->SetText(_selectedItemID.empty()
                           ? ToText(TextDefs::PARTY_DIAL_SET_UP.Varied())
                           : Format(TextDefs::PARTY_DIAL_SET_UP_BAG(), ItemDefs::Name(_selectedItemID)));
}

// --- selecting -------------------------------------------------------------------------------------------------------

void PartyUI::RowSelected() {
    RefreshButtons(*selected().data());
    ShowPortrait(*selected().data());
    KibboSelectedEvent(selected().data());
}

void PartyUI::RefreshButtons(const KibboData& kibboData) {
    const bool canSwitch = CanSwitchTo(selected());
    std::optional<std::string> refusal;
    bool canUseItem = true;
    std::string line = ToText(canSwitch ? TextDefs::PARTY_DIAL_SELECTED() : TextDefs::PARTY_DIAL_SORT());
    // A chosen item replaces the switching line with its own, or with the reason why this Kibbo
    // can't take it.
    if (!_selectedItemID.empty()) {
        canUseItem = CanUseItemOn(kibboData, refusal);
        line = canUseItem ? Format(TextDefs::PARTY_DIAL_USE_BAG(), ItemDefs::Name(_selectedItemID),
                                   KibboDefs::Name(kibboData.id))
                          : ToText(refusal);
    }
    EnableButtons(canSwitch, canUseItem);
    _dialogue->TweenText(line);
}

void PartyUI::ShowPortrait(const KibboData& kibboData) {
    PartyUIBase::ShowPortrait(KibboDefs::AssetID(kibboData.id), KibboDefs::Description(kibboData.id));
}

Steps PartyUI::Sort(Ref<KibboCellBase> first, Ref<KibboCellBase> second) {
    ActivateInput(false);
    // The indices are read before SwapRows moves the rows, so the listener gets the old positions.
    SwitchEvent(_kibboMenu->GetIndexFromCell(*first), _kibboMenu->GetIndexFromCell(*second));
    KibboSelectedEvent(static_cast<KibboCell&>(*first).data());
    co_await SwapRows(first, second);
    EndSorting();
    ActivateInput(true);
}

// --- items -----------------------------------------------------------------------------------------------------------

void PartyUI::ItemPressed() {
    if (_selectedItemID.empty()) return UseItemNotYetSetEvent();
    // In battle the item is not applied here; the event leads back to the battle with the choice
    // still set.
    if (_isBattle) return UseItemInBattleEvent();
    Start(UseItemCo(&selected(), _selectedItemID));
}

// An item from the bag stays chosen, for the next one who needs it.
Steps PartyUI::UseItemCo(Ref<KibboCell> cell, std::string itemID) {
    ShowMenu(nullptr);
    // SetUp can start this before the screen is in view, and the messages should not play unseen.
    co_await UntilSeen(*this);
    const std::shared_ptr<KibboData> kibboData = cell->data();
    _dialogue->TweenText(Format(TextDefs::PARTY_DIAL_USE(), ItemDefs::Name(itemID), KibboDefs::Name(kibboData->id)));

    // The data changes here, before anything is shown; the rest only presents the outcome.
    const ItemOutcome outcome = ItemDefs::ApplyItemToKibbo(itemID, *_items, *kibboData, nullptr);
    const auto message = outcome.Text(ToText(TextDefs::PRONOUN_PLAYERS()), KibboDefs::Name(kibboData->id));
    // Takes a level-up, the egg's ID and a level of at least kEggHatchAtLevel; a level above it
    // hatches too.
    const bool isHatching = outcome.isLevelUp() && kibboData->id == KibboDefs::kKibboEggID &&
                            kibboData->level >= KibboDefs::kEggHatchAtLevel;
    const std::shared_ptr<KibboData> hatched = isHatching ? HatchEgg(kibboData) : nullptr;
    // Noted before ItemUsedEvent, whose listener saves, so the lessons due are in that save even
    // though learning comes later.
    if (outcome.isLevelUp() && !hatched) PlayerDefs::AddLessonsDue(*kibboData, kibboData->level);
    if (outcome.isSuccess) {
        ItemUsedEvent();
        co_await ShowItemEffect(cell.get(), outcome, kibboData->hp);
    }
    cell->Refresh(kibboData, true);
    if (message) co_await _dialogue->TweenTextCo(*message, kReadDelay, true);
    // What has just hatched is introduced instead of being taught attacks for the egg's level.
    if (hatched) co_await ShowHatched(cell, hatched);
    else if (outcome.isLevelUp()) co_await _attackLearning->LearnForLevel(kibboData, kibboData->level);
    UseItemFinishedEvent(outcome.isSuccess, !_selectedItemID.empty());
    SelectForNow();
    ShowMenu(&menuForNow());
}

Steps PartyUI::ShowHatched(Ref<KibboCell> cell, std::shared_ptr<KibboData> hatched) {
    // Fetched before Refresh puts the newcomer into the cell, because the message names both.
    const std::shared_ptr<KibboData> egg = cell->data();
    cell->Refresh(hatched, false);
    ShowPortrait(*hatched);
    co_await _dialogue->TweenTextCo(
        Format(TextDefs::KIBBO_EGG_HATCHED(), KibboDefs::Name(egg->id), KibboDefs::Name(hatched->id)), kReadDelay,
        true);
}
