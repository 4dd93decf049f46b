#pragma once

#include <optional>

#include "app/UIBase.h"
#include "engine/ui/Image.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/TournamentEventCell.h"
#include "ui/lists/ScrollMenu.h"

enum class eTournamentEventSelectState : std::int32_t { ALL_LOCKED, OPEN, ALL_COMPLETE };

// The tournaments, a page each, with their events. What can be done with the event that is open depends on the page
// and on the time that it still stays locked.
class TournamentEventSelectUI : public UIBase {
public:
    Event<> EnterEvent, UnlockEvent, BackEvent;

    void SetUp(const std::string& startingTournamentID, bool isTimeStampLocked, double countdown);
    void SetTimestampLocked(bool isLocked);
    void SetCountdown(double countdown);
    bool isTimeStampLocked() const { return _isTimeStampLocked; }

    void SetLabels() override;
    void LateAwake() override;
    void AddEvents() override;

private:
    void MainMenuBtnPressedHandler(int index);
    void UnlockMenuBtnPressedHandler(int index);
    void PageMenuBtnPressedHandler(int index);

    // ---- A page
    void SetTournamentComponents(const std::string& tournamentID);
    void SetScrollMenu();
    eTournamentEventSelectState PageState() const;
    void ShowState(bool isNewPage);
    void ShowMenu(MenuBase& menu, bool isShown);

    // ---- From page to page
    Steps SetNewTournament(std::string tournamentID);
    Steps TweenUIOut();
    Steps TweenUIIn();
    Steps FadeInNewBackground();

    static constexpr float _kScrollMenuPaddingTop = 85, _kScrollMenuPaddingBottom = 200, _kScrollMenuCellGap = 14;
    static constexpr float _kTweenDuration = .35f, _kTweenWait = .45f;
    static constexpr float _kTitleInY = 0, _kTitleOutY = 230;
    static constexpr float _kAntagonistInX = -530, _kAntagonistOutRelativeX = -400;
    static constexpr float _kScrollMenuInX = 290, _kScrollMenuOutRelativeX = 500;

    Ref<Image> _background, _backgroundFade, _title, _antagonist;
    Ref<MenuBase> _mainMenu, _unlockMenu, _pageMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _scrollMenu;
    Ref<TournamentEventCell> _openCell;  // of the event that can be entered, if it is on this page
    std::string _currentTournamentID;
    bool _isTimeStampLocked = false;
    double _lastCountdown = 0;
    std::string _shownText;
};
