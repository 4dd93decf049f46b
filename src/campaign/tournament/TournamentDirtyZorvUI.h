/*
 * Declares the vendor's screen, which reports presses through events and leaves coins and saving
 * to its listener. SetUp gives it the cost to show, and Buy plays the answer to a decision already
 * made.
 */
#pragma once

#include "app/UIBase.h"
#include "ui/CurrencyBar.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

class TournamentDirtyZorvUI : public UIBase {
public:
    Event<> BuyEvent, BuyCompleteEvent, BackEvent, GetCoinsEvent;

    void SetUp(int cost);
    // What the vendor answers; after a purchase also the farewell.
    Steps Buy(bool success);

    void SetLabels() override;
    void LateAwake() override;
    void AddEvents() override;

private:
    void MainMenuBtnPressedHandler(int index);
    void GetCoinsPressedHandler();

    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<CoinBar> _coinBar;
    int _currentCost = 0;
};
