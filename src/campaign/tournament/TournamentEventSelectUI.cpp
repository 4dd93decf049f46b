/*
 * Shows one tournament per page and offers to enter or unlock its open event.
 * SetTournamentComponents builds a page: it loads the pictures, fills the list of cells and then
 * lets ShowState pick the dialogue and the menu. The page's state comes from its cells, while the
 * lock and the countdown come from the listener and are kept from page to page. Changing pages
 * slides the parts out, rebuilds them out of sight and slides them back in.
 */
#include "campaign/tournament/TournamentEventSelectUI.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/LocalizationDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Tween.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "profile/TournamentDefs.h"

REGISTER_COMPONENT(TournamentEventSelectUI);

using enum eTournamentEventSelectState;

void TournamentEventSelectUI::LateAwake() {
    UIBase::LateAwake();
    _background = &Part<Image>("Background/Layer1");
    _backgroundFade = &Part<Image>("Background/LayerFade");
    // Needed only while one background fades into another, so it stays off until then.
    _backgroundFade->object().SetActive(false);
    _title = &Part<Image>("Title");
    _antagonist = &Part<Image>("Antagonist");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _unlockMenu = &Part<MenuBase>("MenuBar/UnlockMenu");
    _pageMenu = &Part<MenuBase>("MenuBar/PageMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _scrollMenu = &Part<ScrollMenu>("ScrollMenu");
}

void TournamentEventSelectUI::AddEvents() {
    Listen(_mainMenu->BtnPressedEvent, &TournamentEventSelectUI::MainMenuBtnPressedHandler);
    Listen(_unlockMenu->BtnPressedEvent, &TournamentEventSelectUI::UnlockMenuBtnPressedHandler);
    Listen(_pageMenu->BtnPressedEvent, &TournamentEventSelectUI::PageMenuBtnPressedHandler);
}

void TournamentEventSelectUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) EnterEvent();
    if (index == 1) BackEvent();
}

void TournamentEventSelectUI::UnlockMenuBtnPressedHandler(int index) {
    if (index == 0) UnlockEvent();
    if (index == 1) BackEvent();
}

// Index 1 goes forward and any other index back. At either end there is no tournament to go to,
// and the press does nothing.
void TournamentEventSelectUI::PageMenuBtnPressedHandler(int index) {
    const auto next = index == 1 ? TournamentDefs::GetNextTournamentID(_currentTournamentID)
                                 : TournamentDefs::GetPreviousTournamentID(_currentTournamentID);
    if (next) Start(SetNewTournament(*next));
}

void TournamentEventSelectUI::SetLabels() {
    UIBase::SetLabels();
    _mainMenu->SetBtnTitle(0, TextDefs::TOURNAMENT_EVENT_SELECT_BTN_ENTER().value_or(""));
    _unlockMenu->SetBtnTitle(0, TextDefs::TOURNAMENT_EVENT_SELECT_BTN_UNLOCK().value_or(""));
}

void TournamentEventSelectUI::SetUp(const std::string& startingTournamentID, bool isLocked, double countdown) {
    // Both values have to be stored before the page is built, because ShowState reads them at the
    // end of it.
    _isTimeStampLocked = isLocked;
    _lastCountdown = countdown;
    _scrollMenu->SetUp(0, false, _kScrollMenuPaddingTop, _kScrollMenuPaddingBottom, _kScrollMenuCellGap, false);
    SetTournamentComponents(startingTournamentID);
}

// ---- A page

void TournamentEventSelectUI::SetTournamentComponents(const std::string& tournamentID) {
    _currentTournamentID = tournamentID;
    const std::string asset = TournamentDefs::TournamentAssetID(tournamentID);
    const std::string folder = "UI/Campaign/TournamentEventSelect/Sprites/" + asset + "/";
    // The old picture moves to the fade layer before the new one takes its place. In the other
    // order both layers would hold the new picture, and there would be nothing to fade.
    _backgroundFade->SetSprite(_background->sprite);
    _background->SetSprite(Resources::GetSprite(folder + "background"));
    _title->SetSprite(Resources::GetSprite(folder + "Title/" + LocalizationDefs::GetCurrentLanguageCode()));
    _antagonist->SetSprite(Resources::GetSprite(folder + "antagonist"));
    Part<Image>("ScrollMenu/Prize")
        .SetSprite(Resources::GetSprite("UI/Campaign/TrophyCollection/Sprites/Trophies/" + asset + "_large"));
    // Follows the change of sprites, as the native size is that of the picture now set.
    _title->SetNativeSize();
    _antagonist->SetNativeSize();
    // An arrow is hidden where there is no neighbour, so the first page has no way back and the
    // last none forward.
    _pageMenu->SetBtnVisible(0, TournamentDefs::GetPreviousTournamentID(tournamentID).has_value());
    _pageMenu->SetBtnVisible(1, TournamentDefs::GetNextTournamentID(tournamentID).has_value());
    // The cells have to exist before ShowState runs, since an open cell decides what the page
    // offers.
    SetScrollMenu();
    ShowState(true);
}

void TournamentEventSelectUI::SetScrollMenu() {
    _scrollMenu->RemoveAllCells(true);
    // The cells are gone, so the reference must not outlive them; a page without an open event
    // leaves it null.
    _openCell = nullptr;
    int index = 0;
    for (const std::string& id : TournamentDefs::TournamentEventIDs(_currentTournamentID)) {
        const TournamentEventData* event = TournamentDefs::GetEventData(_currentTournamentID, id, false);
        // No data means locked. Take three events, of which the first is complete, the second has
        // data but is not complete and the third has none: their cells become COMPLETE, OPEN and
        // LOCKED with indices 0, 1 and 2, and the list is centred on the second.
        const auto state = !event              ? eTournamentEventCellState::LOCKED
                           : event->isComplete ? eTournamentEventCellState::COMPLETE
                                               : eTournamentEventCellState::OPEN;
        const bool isOpen = state == eTournamentEventCellState::OPEN;
        auto& cell = _scrollMenu->AddNewCell<TournamentEventCell>(
            isOpen ? "UI/Campaign/Menu/Cells/TournamentNextEventCell" : "UI/Campaign/Menu/Cells/TournamentEventCell");
        cell.SetUp(id, index++, state);
        if (isOpen) _openCell = &cell;
    }
    if (_openCell) _scrollMenu->CenterToCell(*_openCell);
}

// Without an open cell the last event speaks for the page: if it is complete, so is the
// tournament, otherwise the page is still locked. A tournament without events counts as locked.
eTournamentEventSelectState TournamentEventSelectUI::PageState() const {
    if (_openCell) return OPEN;
    const auto events = TournamentDefs::TournamentEventIDs(_currentTournamentID);
    const auto* last =
        events.empty() ? nullptr : TournamentDefs::GetEventData(_currentTournamentID, events.back(), false);
    return last && last->isComplete ? ALL_COMPLETE : ALL_LOCKED;
}

void TournamentEventSelectUI::ShowState(bool isNewPage) {
    const eTournamentEventSelectState state = PageState();
    const bool isWaiting = state == OPEN && _isTimeStampLocked;
    const auto text = isWaiting               ? TextDefs::TOURNAMENT_EVENT_SELECT_DIAL_TIME_LOCKED
                      : state == OPEN         ? TextDefs::TOURNAMENT_EVENT_SELECT_DIAL_OPEN
                      : state == ALL_COMPLETE ? TextDefs::TOURNAMENT_EVENT_SELECT_DIAL_ALL_COMPLETE
                                              : TextDefs::TOURNAMENT_EVENT_SELECT_DIAL_ALL_LOCKED;
    // The text is written out only when it differs from the one shown, so a repeated call or a
    // page in the same state does not start it afresh.
    if (const std::string shown = text().value_or(""); _shownText != shown) {
        _shownText = shown;
        _dialogue->TweenText(shown);
    }
    // On a page without an open event the main menu stays, for the way back, with its enter button
    // disabled.
    _mainMenu->SetBtnEnabled(0, state == OPEN);
    ShowMenu(*_mainMenu, !isWaiting);
    ShowMenu(*_unlockMenu, isWaiting);
    if (!_openCell) return;
    _openCell->EnableCountdown(isWaiting);
    // A new cell knows no countdown yet, so it gets the last one received instead of staying blank
    // until the next update.
    if (isWaiting) _openCell->SetCountdown(_lastCountdown);
}

void TournamentEventSelectUI::ShowMenu(MenuBase& menu, bool isShown) {
    // A menu has to be active before it can slide in. One that is already inactive is not asked to
    // slide out.
    if (isShown) menu.object().SetActive(true);
    if (menu.object().isActive()) menu.Start(isShown ? menu.TweenIn() : menu.TweenOut());
}

void TournamentEventSelectUI::SetTimestampLocked(bool isLocked) {
    // The exchange returns the old value, so menus and dialogue are touched only when the lock
    // really changes. Setting true on a locked page does nothing.
    if (std::exchange(_isTimeStampLocked, isLocked) != isLocked) ShowState(false);
}

void TournamentEventSelectUI::SetCountdown(double countdown) {
    _lastCountdown = countdown;
    // At 0 or less the lock is lifted here, with no separate call from the listener. A value such
    // as 12 goes to the open cell, if this page has one.
    if (countdown <= 0) SetTimestampLocked(false);
    else if (_openCell) _openCell->SetCountdown(countdown);
}

// ---- From page to page

Steps TournamentEventSelectUI::SetNewTournament(std::string tournamentID) {
    ActivateInput(false);
    ShowMenu(*_mainMenu, false);
    ShowMenu(*_unlockMenu, false);
    co_await TweenUIOut();
    SetTournamentComponents(tournamentID);
    // Started but not awaited, so the background fades while the parts slide in.
    Start(FadeInNewBackground());
    co_await TweenUIIn();
    ActivateInput(true);
}

static void Slide(Component& part, Axis axis, float place, float seconds) {
    // A slide still under way is ended first, or the two would pull the same part to different
    // places.
    KillTweens(&part.object());
    MoveAnchoredTo(part.object(), axis, place, seconds);
}

Steps TournamentEventSelectUI::TweenUIOut() {
    // The way out depends on the canvas, so that the parts clear its edge at any width. With a
    // width of 1920 the edge is 960: the antagonist goes to -1360 and the list to 1460.
    const float edge = App::states->mainCanvasWidth() / 2;
    Slide(*_title, Axis::Y, _kTitleOutY, _kTweenDuration);
    Slide(*_antagonist, Axis::X, -edge + _kAntagonistOutRelativeX, _kTweenDuration);
    Slide(*_scrollMenu, Axis::X, edge + _kScrollMenuOutRelativeX, _kTweenDuration);
    // The wait of .45 seconds outlasts the slide of .35, so the page is rebuilt only when the
    // parts have arrived outside.
    co_await Seconds(_kTweenWait);
}

Steps TournamentEventSelectUI::TweenUIIn() {
    Slide(*_title, Axis::Y, _kTitleInY, _kTweenDuration);
    Slide(*_antagonist, Axis::X, _kAntagonistInX, _kTweenDuration);
    Slide(*_scrollMenu, Axis::X, _kScrollMenuInX, _kTweenDuration);
    co_await Seconds(_kTweenWait);
}

Steps TournamentEventSelectUI::FadeInNewBackground() {
    _backgroundFade->object().SetActive(true);
    co_await FadeTo(*_backgroundFade, 0, _kTweenDuration).Done();
    // The layer is made opaque again for the next change, which starts by showing it over the new
    // background.
    _backgroundFade->color.a = 1;
    _backgroundFade->object().SetActive(false);
}
