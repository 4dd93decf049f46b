/*
 * Lets the player swap a Kibbo's attacks between its slots and a list of those it could use at its
 * level. SetUp copies the Kibbo's attack IDs into _tempAttackIDs, and presses change just that
 * copy, so nothing here writes to the KibboData. A press on a list cell fills a free slot, a press
 * on a filled slot empties it, and both then rebuild list, buttons and dialogue from the copy.
 * LateAwake has to run before SetUp, since it finds the parts that SetUp uses.
 */
#include "campaign/screens/KibboLabAttacksUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuDialogue.h"
#include "ui/attacks/BattleAttackMenu.h"
#include "ui/cells/AttackCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(KibboLabAttacksUI);

void KibboLabAttacksUI::LateAwake() {
    _attackScrollMenu = &Part<ScrollMenu>("AttackScrollMenu");
    _battleAttackMenu = &Part<BattleAttackMenu>("MenuBar/AttackMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void KibboLabAttacksUI::AddEvents() {
    _attackScrollMenu->SelectedEvent.Add(this, &KibboLabAttacksUI::KibboCellSelectedHandler);
    _battleAttackMenu->BtnPressedEvent.Add(this, &KibboLabAttacksUI::MainMenuBtnPressedHandler);
}

void KibboLabAttacksUI::SetUp(std::shared_ptr<KibboData> kibboData) {
    _kibboData = std::move(kibboData);
    _tempAttackIDs = _kibboData->attackIDs;
    // An ID that AttackDefs doesn't know becomes an empty slot. Otherwise it would still count in
    // HasAttack and keep TryLearnAttack from using the slot.
    for (auto& attackID : _tempAttackIDs) {
        if (attackID && !AttackDefs::GetData(*attackID)) attackID.reset();
    }
    Part<Image>("Kibbo").SetSprite(
        App::assetBundle->LoadSprite(KibboDefs::AssetID(_kibboData->id), eSpriteAssetType::FRONT_FLIPPED));
    _attackScrollMenu->SetUp(1, false, _kAttackMenuPaddingTop, _kAttackMenuPaddingBottom, _kAttackMenuCellGap, false);
    SetLabels();
}

void KibboLabAttacksUI::SetLabels() {
    if (!_kibboData) return;
    Part<Label>("Name/Label").SetText(KibboDefs::Name(_kibboData->id));
    RefreshAttacks();
}

void KibboLabAttacksUI::RefreshAttacks() {
    // The list has to be rebuilt before the dialogue, which picks its line by the number of cells.
    RefreshForgotAttacks();
    RefreshLearnedAttacks();
    RefreshDialogue();
}

void KibboLabAttacksUI::RefreshForgotAttacks() {
    _attackScrollMenu->RemoveAllCells(true);
    _attackScrollMenu->AddHeaderCell(ToText(TextDefs::KIBBO_LAB_TITLE_FORGOT_ATTACKS()));
    for (const auto& [level, attackID] : KibboDefs::Attacks(_kibboData->id)) {
        const AttackData* attack = AttackDefs::GetData(attackID);
        const bool isInSlot = std::ranges::find(_tempAttackIDs, attackID) != _tempAttackIDs.end();
        // At level 12, an attack of level 12 is listed and one of level 15 isn't. One that sits in
        // a slot is left out, too.
        if (!attack || level > _kibboData->level || isInSlot) continue;
        _attackScrollMenu->AddNewCell<AttackCell>("UI/Campaign/Menu/Cells/AttackCell").SetUp(*attack);
    }
}

void KibboLabAttacksUI::RefreshLearnedAttacks() {
    for (int slot = 0; const auto& attackID : _tempAttackIDs) {
        const AttackData* attack = attackID ? AttackDefs::GetData(*attackID) : nullptr;
        _battleAttackMenu->SetBtnEnabled(slot, attack != nullptr);
        if (attack) _battleAttackMenu->SetUpBtn(slot, {*attack, attack->pp}, false);
        ++slot;
    }
}

void KibboLabAttacksUI::RefreshDialogue() {
    // The header is a cell as well, so a count of 1 means an empty list and 3 means two attacks.
    const bool isAnyForgotten = _attackScrollMenu->count() > 1;
    const auto line = isAnyForgotten ? TextDefs::KIBBO_LAB_PICK_ATTACK_DIAL() : TextDefs::KIBBO_LAB_NO_ATTACKS();
    _dialogue->SetText(ToText(line));
}

bool KibboLabAttacksUI::HasAttack() const {
    return std::ranges::any_of(_tempAttackIDs, [](const auto& attackID) { return attackID.has_value(); });
}

bool KibboLabAttacksUI::HasNewAttack() const {
    // Compares with the Kibbo's own set and ignores the order: forgetting an attack and learning
    // it again in another slot is nothing new.
    return std::ranges::any_of(_tempAttackIDs, [this](const auto& attackID) {
        return attackID && std::ranges::find(_kibboData->attackIDs, attackID) == _kibboData->attackIDs.end();
    });
}

void KibboLabAttacksUI::ShowMessage(const std::string& text) { _dialogue->TweenText(text); }

void KibboLabAttacksUI::KibboCellSelectedHandler(CellBase& cell, int) {
    _attackScrollMenu->SetCellUnselected(cell);
    TryLearnAttack(cell.id());
}

void KibboLabAttacksUI::TryLearnAttack(const std::string& attackID) {
    // A default value is an empty optional, so this finds the first empty slot: index 1 in {A,
    // none, B, none}.
    const auto freeSlot = std::ranges::find(_tempAttackIDs, AttackIDs::value_type());
    if (freeSlot == _tempAttackIDs.end()) return ShowMessage(ToText(TextDefs::KIBBO_LAB_NO_SLOTS()));
    *freeSlot = attackID;
    // The ID is already copied into the slot here. That matters because the refresh removes the
    // cell that it came from.
    RefreshAttacks();
}

void KibboLabAttacksUI::MainMenuBtnPressedHandler(int index) {
    // The slots come first in the menu. With a maximum of four, 0 to 3 forget an attack and 4 goes
    // back.
    if (index < KibboDefs::kAttacksPerKibboMax) ForgetAttackAtIndex(index);
    else BackEvent();
}

void KibboLabAttacksUI::ForgetAttackAtIndex(int index) {
    const auto forgotten = std::exchange(_tempAttackIDs.at(static_cast<std::size_t>(index)), std::nullopt);
    if (!forgotten) return;
    // Only after this refresh can the list have a cell for the forgotten attack, which is then
    // scrolled to and tweened in.
    RefreshAttacks();
    auto* cell = static_cast<AttackCell*>(_attackScrollMenu->GetCellForID(*forgotten));
    if (!cell) return;  // it came from elsewhere, and the species can't learn it again at this level
    _attackScrollMenu->TweenToCell(*cell);
    cell->TweenIn();
}
