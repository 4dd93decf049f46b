/*
 * Runs both sides of the combine machine and the show that follows an absorption. A pick on the
 * left sets _evolveKibbo, which decides the text and buttons there; going on pans to the right,
 * where the picks gather in _absorbKibbos until TryAbsorb raises AbsorbEvent. The owner then calls
 * DisplayWaitingToAbsorb, and after the server's reply either DisplayAbsorbError or one of the two
 * result coroutines. Those play the machine, rebuild the left list and finish in EndResult, which
 * makes the screen ready for another round. SetUp has to run before any of this.
 */
#include "multiplayer/collection/machine/MPStorageCombineUI.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "multiplayer/collection/machine/AbsorbChamber.h"
#include "multiplayer/collection/machine/EvolveChamber.h"
#include "multiplayer/collection/machine/MachineLists.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPKibboCell.h"

REGISTER_COMPONENT(MPStorageCombineUI);

void MPStorageCombineUI::LateAwake() {
    _dialogue = &Part<MenuDialogue>("Dialogue");
    _panContainer = &Part("Pan");
    _evolveMenu = &Part<MenuBase>("MenuBar/EvolveMenu");
    _absorbMenu = &Part<MenuBase>("MenuBar/AbsorbMenu");
    _evolveScrollMenu = &Part<ScrollMenu>("Pan/EvolveList");
    _absorbScrollMenu = &Part<ScrollMenu>("Pan/AbsorbList");
    _evolveChamber = &Part<EvolveChamber>("Pan/EvolveChamber");
    _absorbChamber = &Part<AbsorbChamber>("Pan/AbsorbChamber");
    _overlay = &Part<CanvasGroup>("Overlay");
}

void MPStorageCombineUI::AddEvents() {
    Listen(_evolveMenu->BtnPressedEvent, &MPStorageCombineUI::EvolveMenuBtnPressedHandler);
    Listen(_absorbMenu->BtnPressedEvent, &MPStorageCombineUI::AbsorbMenuBtnPressedHandler);
    Listen(_evolveScrollMenu->SelectedEvent, &MPStorageCombineUI::EvolveScrollCellSelectedHandler);
    Listen(_absorbScrollMenu->SelectedEvent, &MPStorageCombineUI::AbsorbScrollCellSelectedHandler);
    Listen(_absorbScrollMenu->UnselectedEvent, &MPStorageCombineUI::AbsorbScrollCellUnselectedHandler);
}

void MPStorageCombineUI::SetLabels() {
    _evolveMenu->SetBtnTitle(_kStatsButtonIndex, ToText(TextDefs::PARTY_BTN_STATS()));
    _evolveMenu->SetBtnTitle(_kGoOnButtonIndex, ToText(MPTextDefs::MP_STORAGE_COMBINE_EVOLVE_BTN()));
    _absorbMenu->SetBtnTitle(_kPanBackButtonIndex, ToText(MPTextDefs::MP_STORAGE_COMBINE_BACK_BTN()));
    _absorbMenu->SetBtnTitle(_kGoOnButtonIndex, ToText(MPTextDefs::MP_STORAGE_COMBINE_ABSORB_BTN()));
}

void MPStorageCombineUI::SetUp() {
    for (ScrollMenu* menu : {_evolveScrollMenu.get(), _absorbScrollMenu.get()}) {
        const bool isAbsorb = menu == _absorbScrollMenu.get();
        // One Kibbo at most can be picked on the left. The right has no fixed limit here, because
        // RefreshAbsorbCellStates closes the list once enough are picked.
        menu->SetUp(isAbsorb ? std::numeric_limits<int>::max() : 1, isAbsorb, _kKibboMenuPaddingTop,
                    _kKibboMenuPaddingBottom, _kKibboMenuCellGap, false);
    }
    // The screen begins on the left, so the right menu waits outside, and its go-on button stays
    // off until somebody is picked.
    _absorbMenu->SetPositionOut();
    _absorbMenu->SetBtnEnabled(_kGoOnButtonIndex, false);
    UpdateMenuForSelectedEvolveKibbo();
    const bool isAnyone = CreateEvolveKibboCells() > 0;
    // Comes after the menu update, which has already asked the player to choose. If the list has
    // no real Kibbo, another text is needed.
    _dialogue->SetText(ToText(isAnyone ? MPTextDefs::MP_STORAGE_COMBINE_CHOOSE_EVOLVE_DIAL()
                                       : MPTextDefs::MP_STORAGE_COMBINE_NO_KIBBOIES()));
    _overlay->object().SetActive(false);
}

void MPStorageCombineUI::Say(const std::optional<std::string>& text) { _dialogue->TweenText(ToText(text)); }

// --- the lists -------------------------------------------------------------------------------------------------------

MPKibboCell& MPStorageCombineUI::AddCell(ScrollMenu& menu, const Kibbo& kibbo) {
    auto& cell = menu.AddNewCell<MPKibboCell>("UI/Multiplayer/Menu/Cells/MPKibboCell");
    cell.SetUp(kibbo, {.showHP = false, .divisionSize = eDivisionUISize::SMALL});
    // A null Kibbo makes an empty cell. Like the locked and the traded ones it is shown but marked
    // as not usable.
    cell.SetUsed(kibbo && !kibbo->isLocked && !kibbo->isTradeLocked);
    return cell;
}

// Adds empty cells up to the minimum: two Kibbos get three fillers, while five or more get none.
void MPStorageCombineUI::FillUp(ScrollMenu& menu) {
    while (menu.count() < _kKibboMenuMinimumCellCount) AddCell(menu, nullptr);
}

int MPStorageCombineUI::CreateEvolveKibboCells() {
    _evolveScrollMenu->RemoveAllCells(true);
    for (const Kibbo& kibbo : MachineLists::WhoCanGrow(App::net->player->data->kibboies, _evolveKibbo))
        AddCell(*_evolveScrollMenu, kibbo);
    // Counted before the fillers come in, so that SetUp can tell an empty storage from a filled
    // one. Two Kibbos give 2, though the list then has five cells.
    const int count = _evolveScrollMenu->count();
    FillUp(*_evolveScrollMenu);
    return count;
}

void MPStorageCombineUI::CreateAbsorbKibboCells() {
    _absorbScrollMenu->SetAllCellsUnselected();
    _absorbScrollMenu->RemoveAllCells(true);
    // Needs a chosen Kibbo, as _evolveKibbo is dereferenced. PanToAbsorb, the only caller, has
    // one.
    for (const Kibbo& kibbo : MachineLists::WhoCanJoin(App::net->player->data->kibboies, *_evolveKibbo))
        AddCell(*_absorbScrollMenu, kibbo);
    FillUp(*_absorbScrollMenu);
    // Reads the picks afresh from the new cells, so that those made for an earlier Kibbo don't
    // linger in _absorbKibbos.
    OnAbsorbListUpdated();
}

void MPStorageCombineUI::RefreshLocks() {
    // Forgetting the id makes the next PanToAbsorb build the right list anew, as its cells may
    // show old locks too.
    _lastEvolveKibboNetId.clear();
    for (const auto& cell : _evolveScrollMenu->GetCellListCopy()) {
        const auto& kibbo = static_cast<MPKibboCell&>(*cell).data();
        const bool isFree = kibbo && !kibbo->isLocked && !kibbo->isTradeLocked;
        const bool isSelected = cell->state() == eScrollMenuCellState::SELECTED;
        // The player's choice outlasts the visit to another screen as long as it is still free.
        if (isSelected && isFree) continue;
        if (isSelected) {
            _evolveScrollMenu->SetCellUnselected(*cell);
            // A chosen Kibbo that has been locked meanwhile must not go on into the machine.
            // Clearing it also turns off the stats and go-on buttons.
            SetEvolveKibbo(nullptr);
        }
        cell->SetUsed(isFree);
    }
}

// --- who grows -------------------------------------------------------------------------------------------------------

void MPStorageCombineUI::EvolveScrollCellSelectedHandler(CellBase& cell, int) {
    // During a result the selection is made by code and _evolveKibbo is already set. Reacting here
    // would show the new form in the chamber and change the text too early.
    if (!_inEvolveAnim) SetEvolveKibbo(static_cast<MPKibboCell&>(cell).data());
}

void MPStorageCombineUI::SetEvolveKibbo(const Kibbo& kibbo) {
    _evolveKibbo = kibbo;
    if (kibbo) _evolveChamber->Start(_evolveChamber->SetKibboCo(kibbo->id, kibbo->variant()));
    UpdateMenuForSelectedEvolveKibbo();
}

// Derives the left side's text and buttons from _evolveKibbo and the cells in the list. Call it
// after either has changed, or when another text has taken the place of this one.
void MPStorageCombineUI::UpdateMenuForSelectedEvolveKibbo() {
    bool canEvolve = false;
    if (_evolveKibbo) {
        const std::string& species = _evolveKibbo->id;
        const bool isGrownUp = _evolveKibbo->evolutionPoints == MPKibboDefs::EvolutionRequirement(species);
        const auto ofKind = std::ranges::count_if(_evolveScrollMenu->GetCellListCopy(), [&](const auto& cell) {
            const auto& kibbo = static_cast<MPKibboCell&>(*cell).data();
            return kibbo && kibbo->id == species;
        });
        // The count includes the chosen Kibbo itself: 1 means that it is alone, and from 2 on
        // there is another of its species. Fillers have no data and don't count.
        canEvolve = !isGrownUp && ofKind > 1;
        // Being fully grown is told before lacking company, so a Kibbo to which both apply gets
        // the text for the fully evolved.
        Say(Format(canEvolve   ? MPTextDefs::MP_STORAGE_COMBINE_EVOLVABLE_KIBBO_SELECTED_DIAL()
                   : isGrownUp ? MPTextDefs::MP_STORAGE_COMBINE_FULLY_EVOLVED_KIBBO_SELECTED_DIAL()
                               : MPTextDefs::MP_STORAGE_COMBINE_NON_EVOLVABLE_KIBBO_SELECTED_DIAL(),
                   MPKibboDefs::Name(species)));
    } else {
        _evolveChamber->SetKibbo("", KibboVariant::Normal);
        Say(MPTextDefs::MP_STORAGE_COMBINE_CHOOSE_EVOLVE_DIAL());
    }
    _evolveMenu->SetBtnEnabled(_kStatsButtonIndex, _evolveKibbo != nullptr);
    _evolveMenu->SetBtnEnabled(_kGoOnButtonIndex, canEvolve);
}

void MPStorageCombineUI::EvolveMenuBtnPressedHandler(int index) {
    if (index == _kStatsButtonIndex) StatsEvent(_evolveKibbo);
    if (index == _kBackButtonIndex) BackEvent();
    // This button is on only while canEvolve holds, which implies a chosen Kibbo. PanToAbsorb
    // relies on that and doesn't check for null.
    if (index == _kGoOnButtonIndex) Start(PanToAbsorb());
}

// --- who becomes part of it ------------------------------------------------------------------------------------------

void MPStorageCombineUI::AbsorbScrollCellSelectedHandler(CellBase& cell, int) {
    // The cell must hold a Kibbo, since its data is dereferenced. A filler would break this.
    _absorbChamber->AddKibbo(*static_cast<MPKibboCell&>(cell).data());
    OnAbsorbListUpdated();
}

void MPStorageCombineUI::AbsorbScrollCellUnselectedHandler(CellBase& cell, int) {
    _absorbChamber->RemoveKibbo(*static_cast<MPKibboCell&>(cell).data());
    OnAbsorbListUpdated();
}

void MPStorageCombineUI::OnAbsorbListUpdated() {
    // The list is rebuilt from the selected cells instead of being changed one by one, so it can't
    // drift away from what the menu shows.
    _absorbKibbos.clear();
    for (const auto& cell : _absorbScrollMenu->selectedCells())
        _absorbKibbos.push_back(static_cast<MPKibboCell&>(*cell).data());
    RefreshAbsorbCellStates();
    _absorbMenu->SetBtnEnabled(_kGoOnButtonIndex, !_absorbKibbos.empty());
    Say(MPTextDefs::MP_STORAGE_COMBINE_CHOOSE_ABSORB_DIAL());
}

// Nobody joins in vain.
void MPStorageCombineUI::RefreshAbsorbCellStates() {
    // One Kibbo is worth one point. With 7 points of 10, 3 are needed: the third pick disables the
    // remaining cells, and taking one back enables them again.
    const int needed = MPKibboDefs::EvolutionRequirement(_evolveKibbo->id) - _evolveKibbo->evolutionPoints;
    const bool isEnough = std::ssize(_absorbKibbos) >= needed;
    for (const auto& cell : _absorbScrollMenu->GetCellListCopy()) {
        // Selected cells are left out, so that a pick can still be undone when the rest is closed.
        // Disabled ones are included, or they would never open again.
        const bool isFree = cell->state() == eScrollMenuCellState::UNSELECTED || cell->state() == eScrollMenuCellState::DISABLED;
        if (isFree) cell->SetEnabled(!isEnough);
    }
}

void MPStorageCombineUI::AbsorbMenuBtnPressedHandler(int index) {
    if (index == _kPanBackButtonIndex) Start(PanToEvolve());
    if (index == _kBackButtonIndex) BackEvent();
    if (index == _kGoOnButtonIndex) TryAbsorb();
}

void MPStorageCombineUI::TryAbsorb() {
    std::vector<std::string> netIds;
    for (const Kibbo& kibbo : _absorbKibbos) netIds.push_back(kibbo->netId);
    // Each joining Kibbo adds a point. With 7 of 10, two others make 9 and the party is checked
    // below; three make 10 and the check is skipped.
    const auto points = _evolveKibbo->evolutionPoints + std::ssize(netIds);
    // A grown-up comes in the best of health and steps in for everybody.
    if (points < MPKibboDefs::EvolutionRequirement(_evolveKibbo->id)) {
        // Looks at the party as it would be without the absorbed ones. If nobody or only the
        // fainted would remain, the player is told at once and no event is raised.
        const ePartyWithout party = App::net->player->data->GetPartyWithout(netIds);
        if (party == ePartyWithout::EMPTY) return Say(MPTextDefs::MP_STORAGE_COMBINE_ABSORB_ERROR_EMPTY_DECK_DIAL());
        if (party == ePartyWithout::FAINTED)
            return Say(MPTextDefs::MP_STORAGE_COMBINE_ABSORB_ERROR_FAINTED_DECK_DIAL());
    }
    AbsorbEvent(_evolveKibbo, netIds);
}

// Blocks input while the server is asked. DisplayAbsorbError lifts the block, and so does
// SetInEvolve when a result arrives; each reply has to lead to one of them or the screen stays
// blocked.
void MPStorageCombineUI::DisplayWaitingToAbsorb() {
    ActivateInput(false);
    Start(_absorbMenu->TweenOut());
    Say(MPTextDefs::MP_STORAGE_COMBINE_WAITING_TO_ABSORB_DIAL());
}

void MPStorageCombineUI::DisplayAbsorbError(const LocalizedText& why) {
    ActivateInput(true);
    // The picks are untouched, so the player can change them or try again.
    Start(_absorbMenu->TweenIn());
    Say(why());
}

// --- along the machine -----------------------------------------------------------------------------------------------

Steps MPStorageCombineUI::PanTo(float x, float seconds) {
    // Waits for the end of the movement, which lets callers bring in a menu or start the next step
    // only on arrival.
    co_await MoveAnchoredTo(*_panContainer, Axis::X, x, seconds).SetEase(Ease::InOutQuad).Done();
}

Steps MPStorageCombineUI::PanToAbsorb() {
    // The choice on the left must stay as it is while the right list, which was made for it, is in
    // use.
    _evolveScrollMenu->SetInteractable(false);
    // Going back and forth with the same Kibbo keeps the list and its picks. Another Kibbo, or an
    // id cleared by RefreshLocks or EndResult, has it rebuilt.
    if (_lastEvolveKibboNetId != _evolveKibbo->netId) CreateAbsorbKibboCells();
    _lastEvolveKibboNetId = _evolveKibbo->netId;
    Start(_evolveMenu->TweenOut());
    co_await PanTo(_kAbsorbX, _kPanSeconds);
    Start(_absorbMenu->TweenIn());
}

Steps MPStorageCombineUI::PanToEvolve() {
    _evolveScrollMenu->SetInteractable(true);
    Start(_absorbMenu->TweenOut());
    co_await PanTo(_kEvolveX, _kPanSeconds);
    // The dialogue still holds the right side's text, so the left side's is said again before its
    // menu returns.
    UpdateMenuForSelectedEvolveKibbo();
    Start(_evolveMenu->TweenIn());
}

// --- growing ---------------------------------------------------------------------------------------------------------

void MPStorageCombineUI::SetInEvolve(bool isInEvolve) {
    _inEvolveAnim = isInEvolve;
    // Input comes back even at the start of a result, ending the block from
    // DisplayWaitingToAbsorb. The lists have their own switch below and stay off until the result
    // is over.
    ActivateInput(true);
    _evolveScrollMenu->SetInteractable(!isInEvolve);
    _absorbScrollMenu->SetInteractable(!isInEvolve);
}

Steps MPStorageCombineUI::PlayMachine() {
    Say("...");
    App::sound->PlaySFX(AudioDefs::SFX_MP_COMBINE_BLENDER);
    // Not awaited: the chamber keeps moving while the view pans, until StopAbsorbAnim ends it.
    _absorbChamber->Start(_absorbChamber->PlayAbsorbAnimCo());
    co_await PanTo(_kMidwayX, _kSlowPanSeconds);
    App::sound->PlaySFX(AudioDefs::SFX_MP_COMBINE_SPRAY);
    co_await _evolveChamber->PlaySprayAnimCo();
    // Runs alongside the pan and is given half its time, 0.65 of 1.3 seconds.
    _absorbChamber->Drain(_kPanSeconds / 2);
    co_await PanTo(_kEvolveX, _kPanSeconds);
    // Emptied only when the view has arrived on the left.
    _absorbChamber->Empty();
    _absorbChamber->StopAbsorbAnim();
}

// On the cell that is selected on the left.
Steps MPStorageCombineUI::TellPoints(std::string species, int gained, int pointsToShow) {
    // A gain of 1 takes the singular text, 2 or more the plural. The species is passed in because
    // after an evolution _evolveKibbo is already the new form.
    Say(Format(gained < 2 ? MPTextDefs::MP_STORAGE_COMBINE_ABSORB_RESULT_POINTS_DIAL()
                          : MPTextDefs::MP_STORAGE_COMBINE_ABSORB_RESULT_POINTS_PLUR_DIAL(),
               MPKibboDefs::Name(species), gained));
    co_await Seconds(1);
    App::sound->PlaySFX(AudioDefs::SFX_MP_COMBINE_EVOLVE_POINT);
    if (auto* cell = static_cast<MPKibboCell*>(_evolveScrollMenu->GetSelectedCell(0)))
        co_await cell->TweenToEvolutionPoints(pointsToShow);
    co_await Seconds(1);
}

Steps MPStorageCombineUI::DisplayAbsorbResultGainedPoints(Kibbo kibbo, int gained) {
    SetInEvolve(true);
    // Set before the list is rebuilt, because WhoCanGrow keeps the chosen Kibbo in it even if its
    // last companion has just been absorbed.
    _evolveKibbo = kibbo;
    CreateEvolveKibboCells();
    co_await EndOfFrame();
    _evolveScrollMenu->TryCenterAndSelectCellWithID(kibbo->netId);
    if (auto* cell = static_cast<MPKibboCell*>(_evolveScrollMenu->GetSelectedCell(0)))
        cell->SetEvolutionPoints(kibbo->evolutionPoints - gained);
    co_await PlayMachine();
    co_await TellPoints(kibbo->id, gained, kibbo->evolutionPoints);
    EndResult();
}

Steps MPStorageCombineUI::DisplayAbsorbResultEvolved(Kibbo newKibbo, std::string preEvolveKibboId, int gained) {
    SetInEvolve(true);
    _evolveKibbo = newKibbo;
    co_await PlayMachine();
    // The old form's cell is still in the list here and fills up to its requirement. That is why
    // the list is rebuilt only afterwards.
    co_await TellPoints(preEvolveKibboId, gained, MPKibboDefs::EvolutionRequirement(preEvolveKibboId));
    CreateEvolveKibboCells();
    _evolveScrollMenu->TryCenterAndSelectCellWithID(newKibbo->netId);
    // Set directly, as the selection handler does nothing while _inEvolveAnim is on.
    _evolveChamber->SetKibbo(newKibbo->id, newKibbo->variant());
    _overlay->object().SetActive(true);
    // The overlay starts opaque over the new form and fades away within a second.
    _overlay->alpha = 1;
    co_await EndOfFrame();
    App::sound->PlaySFX(AudioDefs::SFX_MP_COMBINE_EVOLVED);
    FadeTo(*_overlay, 0, 1).SetEase(Ease::InQuad).OnComplete({this, [this] { _overlay->object().SetActive(false); }});
    // Awaited, because EndResult puts another text into the dialogue and would cut this one short.
    co_await _dialogue->TweenTextCo(Format(MPTextDefs::MP_STORAGE_COMBINE_ABSORB_RESULT_EVOLVED_DIAL(),
                                           MPKibboDefs::Name(preEvolveKibboId), MPKibboDefs::Name(newKibbo->id)),
                                    4, true);
    EndResult();
}

void MPStorageCombineUI::EndResult() {
    UpdateMenuForSelectedEvolveKibbo();
    Start(_evolveMenu->TweenIn());
    // The absorbed Kibbos are gone, so the right list is outdated even when the same Kibbo is
    // chosen again.
    _lastEvolveKibboNetId.clear();
    SetInEvolve(false);
}
