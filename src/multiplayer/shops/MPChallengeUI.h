/*
 * Declares the challenge screen as its owner sees it: calls go in, and three events come out.
 * SetUp comes before SetScrollMenu, which may be called again for each new list, and SetClaiming
 * is taken back by DisplayClaimError.
 */
#pragma once

#include "app/UIBase.h"
#include "content/multiplayer/MPChallengeData.h"
#include "content/text/LocalizedText.h"

class CellBase;
class MenuBase;
class MenuDialogue;
class MPChallengeCell;
class ScrollMenu;

// The week's challenges and today's.
class MPChallengeUI : public UIBase {
public:
    Event<const std::string&> ClaimEvent;  // the challenge's id
    Event<> ExpiredEvent;                  // there are others by now
    Event<> BackEvent;

    void SetUp();
    void SetScrollMenu(const std::vector<MPChallengeData>& challenges);
    void DisplayGetError();
    void SetClaiming();
    void DisplayClaimError(const LocalizedText& why);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    void AddCells(const std::vector<MPChallengeData>& challenges, bool isDaily, const LocalizedText& header);
    Steps AwaitEnd(double time);
    void ScrollCellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);

    static constexpr float _kScrollMenuPaddingTop = 16, _kScrollMenuPaddingBottom = 8, _kScrollMenuCellGap = 14;

    // Null until a challenge is chosen, and again after each SetScrollMenu.
    Ref<MPChallengeCell> _selectedCell;
    Ref<ScrollMenu> _scrollMenu;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<SceneObject> _waitingWheel;
    // The running AwaitEnd, kept so that SetScrollMenu can stop it before starting the next.
    Running _waiting;
};
