/*
 * Lets the player rearrange a Kibbo's attacks on a working copy, _tempAttacks, while _volunteer
 * keeps the original slots. A press on a slot empties it, and a press in the list fills the first
 * empty slot. After either change RefreshAttacks rebuilds both sides from the copy, so list and
 * slots can't disagree. Leaving through BackEvent needs at least one attack; otherwise a popup
 * asks what to do.
 */
#include "ui/screens/KibboLabAttacksUI.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuDialogue.h"
#include "ui/attacks/BattleAttackMenu.h"
#include "ui/cells/AttackCell.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"
#include "ui/kibbo/KibboImage.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(KibboLabAttacksUI);

static bool Contains(const std::vector<const AttackData*>& attacks, const AttackData* attack) {
    return std::ranges::find(attacks, attack) != attacks.end();
}

void KibboLabAttacksUI::LateAwake() {
    _attackScrollMenu = &Part<ScrollMenu>("AttackScrollMenu");
    _battleAttackMenu = &Part<BattleAttackMenu>("MenuBar/AttackMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void KibboLabAttacksUI::AddEvents() {
    Listen(_attackScrollMenu->SelectedEvent, &KibboLabAttacksUI::KibboCellSelectedHandler);
    Listen(_battleAttackMenu->BtnPressedEvent, &KibboLabAttacksUI::MainMenuBtnPressedHandler);
}

// The list has to be set up before SetLabels, which fills it through RefreshAttacks. A volunteer
// whose species has an empty id stops there, and no attacks are shown.
void KibboLabAttacksUI::SetUp(LabVolunteer volunteer) {
    _volunteer = std::move(volunteer);
    _tempAttacks = _volunteer.slots;
    auto& picture = Part<KibboImage>("Kibbo");
    picture.SetKibbo(_volunteer.species.assetID, eSpriteAssetType::FRONT_FLIPPED);
    KibboIconMaterialHandler::ShowVariant(_volunteer.variant, picture);
    _attackScrollMenu->SetUp(1, false, _kAttackMenuPaddingTop, _kAttackMenuPaddingBottom, _kAttackMenuCellGap, false);
    SetLabels();
}

void KibboLabAttacksUI::SetLabels() {
    if (_volunteer.species.id.empty()) return;
    Part<Label>("Name/Label").SetText(_volunteer.species.Name());
    RefreshAttacks();
}

// RefreshDialogue counts the cells of the list, so it has to come after RefreshForgotAttacks.
void KibboLabAttacksUI::RefreshAttacks() {
    RefreshForgotAttacks();
    RefreshLearnedAttacks();
    RefreshDialogue();
}

void KibboLabAttacksUI::RefreshForgotAttacks() {
    _attackScrollMenu->RemoveAllCells(true);
    _attackScrollMenu->AddHeaderCell(ToText(TextDefs::KIBBO_LAB_TITLE_FORGOT_ATTACKS()));
    for (const AttackData* attack : _volunteer.learnable) {
        if (!Contains(_tempAttacks, attack))
            _attackScrollMenu->AddNewCell<AttackCell>("UI/Campaign/Menu/Cells/AttackCell").SetUp(*attack);
    }
}

// An empty slot only has its button disabled. A filled one shows the attack's full pp as its uses
// left.
void KibboLabAttacksUI::RefreshLearnedAttacks() {
    for (int slot = 0; const AttackData* attack : _tempAttacks) {
        _battleAttackMenu->SetBtnEnabled(slot, attack != nullptr);
        if (attack) _battleAttackMenu->SetUpBtn(slot, {*attack, attack->pp}, false);
        ++slot;
    }
}

void KibboLabAttacksUI::RefreshDialogue() {
    // The header is a cell too: a count of 1 means that no attack is listed, and 2 means that
    // there is one.
    const bool isAnyForgotten = _attackScrollMenu->count() > 1;
    const auto line = isAnyForgotten ? TextDefs::KIBBO_LAB_PICK_ATTACK_DIAL() : TextDefs::KIBBO_LAB_NO_ATTACKS();
    _dialogue->SetText(ToText(line));
    Part("NothingForgotten").SetActive(!isAnyForgotten);
}

bool KibboLabAttacksUI::HasAttack() const {
    return std::ranges::any_of(_tempAttacks, [](const AttackData* attack) { return attack != nullptr; });
}

void KibboLabAttacksUI::ShowMessage(const std::string& text) { _dialogue->TweenText(text); }

void KibboLabAttacksUI::KibboCellSelectedHandler(CellBase& cell, int) {
    // This comes before TryLearnAttack, which may rebuild the list and remove this very cell.
    _attackScrollMenu->SetCellUnselected(cell);
    TryLearnAttack(*static_cast<AttackCell&>(cell).data());
}

// Takes the lowest empty slot: with slots {A, null, B, null} the attack goes to index 1. With no
// empty slot nothing changes, and since no refresh follows, the message stays in the dialogue.
void KibboLabAttacksUI::TryLearnAttack(const AttackData& attack) {
    const auto freeSlot = std::ranges::find(_tempAttacks, nullptr);
    if (freeSlot == _tempAttacks.end()) return ShowMessage(ToText(TextDefs::KIBBO_LAB_NO_SLOTS()));
    *freeSlot = &attack;
    RefreshAttacks();
}

void KibboLabAttacksUI::MainMenuBtnPressedHandler(int index) {
    // The slots come first and any higher index means back: with four slots, 0 to 3 forget an
    // attack and 4 leaves.
    if (index < std::ssize(_tempAttacks)) ForgetAttackAtIndex(index);
    else if (HasAttack()) BackEvent();
    else AskAboutNoAttacks();
}

void KibboLabAttacksUI::AskAboutNoAttacks() {
    auto& popup = *App::states->Get<GenericPopupState>();
    popup.AskAndStay(ToText(TextDefs::KIBBO_LAB_NO_ATTACKS_LEARNED()),
                     {ToText(TextDefs::KIBBO_LAB_NO_ATTACKS_LEARNED_BTN_CONTINUE()),
                      ToText(TextDefs::KIBBO_LAB_NO_ATTACKS_LEARNED_BTN_DISCARD())},
                     false, {this, &KibboLabAttacksUI::NoLearnedAttacksButtonClickedHandler});
    popup.MarkDangerous(2);
}

// Whoever gives up leaves the Kibbo as it was.
void KibboLabAttacksUI::NoLearnedAttacksButtonClickedHandler(int buttonIndex) {
    if (buttonIndex == 1) App::states->ClosePopup();
    else App::states->Start(App::states->SetBackFromPopup(Fade(), Fade()));
}

void KibboLabAttacksUI::ForgetAttackAtIndex(int index) {
    // Empties the slot and keeps what was in it in one step. A slot that was already empty needs
    // no refresh.
    const AttackData* forgotten = std::exchange(_tempAttacks.at(static_cast<std::size_t>(index)), nullptr);
    if (!forgotten) return;
    RefreshAttacks();
    // The cell exists only since the refresh above, so it can't be looked up any earlier.
    auto* cell = static_cast<AttackCell*>(_attackScrollMenu->GetCellForID(forgotten->id));
    if (!cell) return;  // it came from elsewhere, and the species can't learn it again at this level
    _attackScrollMenu->TweenToCell(*cell);
    cell->TweenIn();
}
