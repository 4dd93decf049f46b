/*
 * Runs the part of the party screen that both game modes share: the rows, the portrait and five
 * menus that take turns. A selected row goes to RowSelected, or in sort mode, together with the
 * row chosen before, to Sort. Button presses become events or calls of the virtual methods, in
 * which a mode decides what happens. _selectedItemID, _isForceSwitch and _isBattle determine which
 * menu fits, and _selectedCell is the row that the choices are about.
 */
#include "ui/screens/PartyUIBase.h"

#include <cmath>

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/ui/Label.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/KibboCellBase.h"
#include "ui/kibbo/KibboImage.h"
#include "ui/lists/ScrollMenu.h"

static constexpr LocalizedText kTitle{"PARTY_TITLE"};

void PartyUIBase::LateAwake() {
    _kibboMenu = &Part<ScrollMenu>("KibboMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _mainMenuItem = &Part<MenuBase>("MenuBar/MainMenuItem");
    _mainMenuSwitch = &Part<MenuBase>("MenuBar/MainMenuSwitch");
    _mainMenuBattleSwitch = &Part<MenuBase>("MenuBar/MainMenuBattleSwitch");
    _mainMenuBattleForceSwitch = &Part<MenuBase>("MenuBar/MainMenuBattleForceSwitch");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void PartyUIBase::AddEvents() {
    Listen(_kibboMenu->SelectedEvent, &PartyUIBase::CellSelectedHandler);
    Listen(_mainMenu->BtnPressedEvent, &PartyUIBase::MainMenuBtnPressedHandler);
    Listen(_mainMenuItem->BtnPressedEvent, &PartyUIBase::MainMenuItemBtnPressedHandler);
    Listen(_mainMenuSwitch->BtnPressedEvent, &PartyUIBase::MainMenuSwitchBtnPressedHandler);
    Listen(_mainMenuBattleSwitch->BtnPressedEvent, &PartyUIBase::MainMenuBattleSwitchBtnPressedHandler);
    // Both battle menus share a handler, so their buttons have to keep the same order: switch,
    // stats, back.
    Listen(_mainMenuBattleForceSwitch->BtnPressedEvent, &PartyUIBase::MainMenuBattleSwitchBtnPressedHandler);
}

void PartyUIBase::SetLabels() {
    const std::string switchTitle = ToText(TextDefs::PARTY_BTN_SWITCH()), stats = ToText(TextDefs::PARTY_BTN_STATS());
    const std::string item = ToText(TextDefs::PARTY_BTN_ITEM());
    Part<Label>("Ribbon/Label").SetText(kTitle());
    _mainMenu->SetBtnTitle(0, switchTitle);
    _mainMenu->SetBtnTitle(1, item);
    _mainMenu->SetBtnTitle(2, stats);
    _mainMenuItem->SetBtnTitle(0, item);
    for (const auto& menu : {_mainMenuBattleSwitch, _mainMenuBattleForceSwitch}) {
        menu->SetBtnTitle(0, switchTitle);
        menu->SetBtnTitle(1, stats);
    }
}

// --- menus -----------------------------------------------------------------------------------------------------------

void PartyUIBase::SetUpMenus(float cellGap) {
    _kibboMenu->SetUp(1, false, _kKibboMenuPadding, _kKibboMenuPadding, cellGap, false);
    // These buttons need a chosen Kibbo, and EnableButtons turns them on later. The ones that go
    // back, such as index 3 of _mainMenu, are not touched here.
    for (const auto& [menu, button] : {std::pair(_mainMenu, 0), {_mainMenu, 1}, {_mainMenu, 2}, {_mainMenuItem, 0},
                                       {_mainMenuBattleSwitch, 0}, {_mainMenuBattleSwitch, 1},
                                       {_mainMenuBattleForceSwitch, 0}, {_mainMenuBattleForceSwitch, 1}}) {
        menu->SetBtnEnabled(button, false);
    }
    for (const auto& menu :
         {_mainMenu, _mainMenuItem, _mainMenuSwitch, _mainMenuBattleSwitch, _mainMenuBattleForceSwitch}) {
        menu->SetPositionOut();
    }
}

// The order of the checks is the priority: an item in hand wins even in a battle, and a forced
// switch wins over the ordinary battle menu.
MenuBase& PartyUIBase::menuForNow() const {
    if (!_selectedItemID.empty()) return *_mainMenuItem;
    if (_isForceSwitch) return *_mainMenuBattleForceSwitch;
    return _isBattle ? *_mainMenuBattleSwitch : *_mainMenu;
}

// The list can't be used until the new menu has come in, so no row is chosen halfway through a
// change. The ref is taken by value because the coroutine still needs it after it has been
// suspended.
Steps PartyUIBase::ShowMenuCo(Ref<MenuBase> menu) {
    _kibboMenu->SetInteractable(false);
    for (const auto& other :
         {_mainMenu, _mainMenuItem, _mainMenuSwitch, _mainMenuBattleSwitch, _mainMenuBattleForceSwitch}) {
        // The other menus leave at the same time; none of them is waited for.
        if (other != menu) Start(other->TweenOut());
    }
    // Without a menu all five leave, and the list stays locked until a later call brings one in.
    if (!menu) co_return;
    co_await menu->TweenIn();
    _kibboMenu->SetInteractable(true);
}

// Stats are available for whichever Kibbo is selected; switching and items depend on what the mode
// allows.
void PartyUIBase::EnableButtons(bool canSwitch, bool canUseItem) {
    for (const auto& menu : {_mainMenu, _mainMenuBattleSwitch, _mainMenuBattleForceSwitch}) {
        menu->SetBtnEnabled(0, canSwitch);
    }
    _mainMenu->SetBtnEnabled(2, true);
    _mainMenuBattleSwitch->SetBtnEnabled(1, true);
    _mainMenuBattleForceSwitch->SetBtnEnabled(1, true);
    _mainMenu->SetBtnEnabled(1, canUseItem);
    _mainMenuItem->SetBtnEnabled(0, canUseItem);
}

void PartyUIBase::ShowPortrait(const std::string& assetId, const std::optional<std::string>& description) {
    SceneObject& kibbo = Part("Portrait/Window/Kibbo");
    kibbo.Get<KibboImage>()->SetKibbo(assetId);
    Part<Label>("Portrait/Label").SetText(description);
    // Ends a punch that is still running, so that quick changes of the portrait don't add up their
    // scaling.
    KillTweens(&kibbo, true);
    PunchScale(kibbo, {-.06f, .09f, 0}, .4f, 3);
}

KibboCellBase* PartyUIBase::FirstOfUse() const {
    // The selected row comes first. Without one, the search starts at the Kibbo on the field if an
    // item is in hand, and otherwise at the top.
    const auto& first = _selectedCell || _selectedItemID.empty() ? _selectedCell : _currentBattleCell;
    const int start = first ? _kibboMenu->GetIndexFromCell(*first) : 0;
    for (int i = 0; i < _kKibboCellMax; ++i) {
        // Goes round the list once: from row 3 it looks at 3, 4, 0, 1 and 2. The list must hold
        // _kKibboCellMax cells, as the result is dereferenced at once; rows without a Kibbo have
        // an empty id and are passed over.
        auto& cell = static_cast<KibboCellBase&>(*_kibboMenu->GetCellAtIndex((start + i) % _kKibboCellMax));
        if (!cell.id().empty() && IsOfUse(cell)) return &cell;
    }
    return nullptr;
}

void PartyUIBase::CellSelectedHandler(CellBase& cell, int) {
    auto& selected = static_cast<KibboCellBase&>(cell);
    if (_isSortMode) {
        // _selectedCell is still the row from before sorting began, as sort mode doesn't change it
        // here. Pressing that same row again does nothing.
        if (_selectedCell && _selectedCell != &selected) Start(Sort(_selectedCell, &selected));
        return;
    }
    _selectedCell = &selected;
    RowSelected();
}

// The indexes follow the titles set in SetLabels; 3 goes back.
void PartyUIBase::MainMenuBtnPressedHandler(int index) {
    switch (index) {
        case 0: return StartSorting();
        case 1: return ItemPressed();
        case 2: return StatsEvent();
        case 3: return BackEvent();
    }
}

void PartyUIBase::MainMenuItemBtnPressedHandler(int index) {
    if (index == 0) ItemPressed();
    if (index == 1) BackEvent();
}

void PartyUIBase::MainMenuBattleSwitchBtnPressedHandler(int index) {
    if (index == 0) SwitchInPressed();
    if (index == 1) StatsEvent();
    if (index == 2) BackEvent();
}

// --- putting the party in order --------------------------------------------------------------------------------------

void PartyUIBase::StartSorting() {
    _isSortMode = true;
    // Two rows may be selected now: the one chosen already and the one to change places with.
    _kibboMenu->SetUpSelectMax(2);
    ShowMenu(_mainMenuSwitch);
    _dialogue->TweenText(ToText(TextDefs::PARTY_DIAL_SORT()));
}

// Ends sorting both after a swap, when a mode's Sort calls it, and without one, when a button of
// _mainMenuSwitch is pressed.
void PartyUIBase::EndSorting() {
    _isSortMode = false;
    _kibboMenu->SetUpSelectMax(1);
    ShowMenu(_mainMenu);
    _dialogue->TweenText(ToText(TextDefs::PARTY_DIAL_SELECTED()));
}

Steps PartyUIBase::SwapRows(Ref<KibboCellBase> first, Ref<KibboCellBase> second) {
    _kibboMenu->SwapCellsIndex(*first, *second);
    _kibboMenu->SetUpSelectMax(1);
    SceneObject &a = first->object(), &b = second->object();
    b.SetSiblingIndex(-1);
    a.SetSiblingIndex(-1);
    // Both heights are read before either row moves, since each one's start is the other's goal.
    const float from = a.transform().anchoredPosition().y, to = b.transform().anchoredPosition().y;
    // The time grows with the distance: rows 125 units apart take 125 / 500 = a quarter of a
    // second.
    const float seconds = std::abs(to - from) / _kSortTweenSpeed;
    MoveAnchoredTo(b, Axis::Y, from, seconds);
    // Both moves take equally long, so waiting for one is enough.
    co_await MoveAnchoredTo(a, Axis::Y, to, seconds).Done();
}

// --- items -----------------------------------------------------------------------------------------------------------

Steps PartyUIBase::ShowItemEffect(Ref<KibboCellBase> cell, ItemOutcome outcome, int hp) {
    App::sound->PlaySFX(AudioDefs::SFX_USE_ITEM, AudioDefs::SFX_USE_ITEM_V);
    if (outcome.isLevelUp()) {
        cell->PulseLevelBar();
        App::sound->PlaySFX(AudioDefs::SFX_LEVEL_UP, AudioDefs::SFX_LEVEL_UP_V);
    }
    // Only healing is waited for. After a level-up without healing this ends at once, while the
    // sound and the pulse may go on.
    if (outcome.isHealing()) co_await cell->TweenToHP(static_cast<float>(hp));
}
