#pragma once

#include "multiplayer/trading/SwapShopUI.h"

class CellBase;
class MPTradeCell;
class ScrollMenu;

// A list of trades, one of which leads on. A list that changes while the keeper speaks waits for the end of the speech.
class TradeListUI : public SwapShopUI {
public:
    Event<const MPTradeCell&> SelectEvent;
    Event<> BackEvent;

    // Shows the trades as they are now. None is selected then.
    void Refresh();

    void AddEvents() override;
    void SetLabels() override;

protected:
    virtual void AddCells() = 0;
    virtual bool CanSelect(const MPTradeCell& cell) const = 0;
    virtual void SelectionChanged(const MPTradeCell*) {}  // null: nothing is selected now
    virtual void BackPressed() { BackEvent(); }

    MPTradeCell& AddCell();
    ScrollMenu& list() const;

private:
    void MenuBtnPressedHandler(int index) override;
    void CellSelectedHandler(CellBase& cell, int);
    void CellUnselectedHandler(CellBase&, int);
    void SpeechFinishedHandler();

    bool _isStale = false;
};
