#pragma once

#include "app/UIBase.h"
#include "engine/core/Tween.h"

class CellBase;
class CoinBar;
class InvestmentCell;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

// The widgets of the investments. What the player can do follows from the state of the one that is selected.
class InvestmentUI : public UIBase {
public:
    Event<int> BeginEvent, ResultsEvent;  // with the number of the investment
    Event<> BackEvent, GetMoreCoinEvent;

    void SetUp();
    void ShowMessage(const std::string& text);
    // Counts up or down to it.
    void ShowCoins(int count);
    void ShowCollected(int payout);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    int selectedIndex() const;
    std::string DialogueText() const;
    void Refresh();
    void ShowMenu(Ref<MenuBase> menu);
    void CellSelectedHandler(CellBase& cell, int index);
    void CellUnselectedHandler(CellBase& cell, int index);
    void CellStateChangedHandler(InvestmentCell& cell);
    void GetMorePressedHandler() { GetMoreCoinEvent(); }
    void IdleMenuBtnPressedHandler(int index);
    void ResultMenuBtnPressedHandler(int index);

    static constexpr float _kScrollMenuPaddingTop = 16, _kScrollMenuPaddingBottom = 0, _kScrollMenuCellGap = 14;

    Ref<MenuBase> _idleMenu, _resultMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _scrollMenu;
    Ref<CoinBar> _coinBar;
    Ref<InvestmentCell> _selectedCell;
    int _coinValue = 0;
    Tween _coinTween;
};
