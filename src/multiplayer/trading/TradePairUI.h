#pragma once

#include <optional>

#include "content/multiplayer/MPTradeData.h"
#include "multiplayer/trading/SwapShopUI.h"

class CellBase;
class MPKibboTradeCell;

// The two sides of a trade. One of them is selected at a time, to look at it or to choose another Kibbo.
class TradePairUI : public SwapShopUI {
public:
    using Kibbo = std::optional<MPTradeKibboData>;

    Event<const MPTradeKibboData&> StatsEvent;
    Event<> BackEvent;

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

protected:
    static constexpr int kStatsButton = 0;

    void ShowKibbos(const Kibbo& yours, const Kibbo& theirs);
    void SelectOwnSide();
    bool IsOwnSideSelected() const { return _selected == _yours; }
    virtual void SideSelected() {}
    void PressStats();

private:
    const Kibbo& Shown(const MPKibboTradeCell& cell) const { return &cell == _yours.get() ? _yourKibbo : _theirKibbo; }
    static void SetUpCell(MPKibboTradeCell& cell, const Kibbo& kibbo);
    void OnTradeCellSelected(CellBase& cell);

    Ref<MPKibboTradeCell> _yours, _theirs, _selected;
    Kibbo _yourKibbo, _theirKibbo;
};
