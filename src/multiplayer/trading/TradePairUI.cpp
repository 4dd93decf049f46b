/*
 * Fills two cells with the sides of a trade and remembers which one is selected. ShowKibbos stores
 * both Kibbos, sets up the cells and clears the selection. A press on a cell and SelectOwnSide
 * both end in OnTradeCellSelected, which moves the highlight, switches the stats button and calls
 * SideSelected. LateAwake has to come first, because the other methods use the cells that it
 * finds.
 */
#include "multiplayer/trading/TradePairUI.h"

#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/ui/Label.h"
#include "ui/MenuBase.h"
#include "ui/multiplayer/MPKibboTradeCell.h"

void TradePairUI::LateAwake() {
    SwapShopUI::LateAwake();
    _yours = &Part<MPKibboTradeCell>("Goods/Pair/Yours/Cell");
    _theirs = &Part<MPKibboTradeCell>("Goods/Pair/Theirs/Cell");
}

void TradePairUI::AddEvents() {
    SwapShopUI::AddEvents();
    for (auto* cell : {_yours.get(), _theirs.get()}) Listen(cell->SelectedEvent, &TradePairUI::OnTradeCellSelected);
}

void TradePairUI::SetLabels() {
    SwapShopUI::SetLabels();
    Part<Label>("Goods/Pair/YoursText").SetText(MPTextDefs::MP_TRADE_OFFER_TEXT());
    Part<Label>("Goods/Pair/TheirsText").SetText(MPTextDefs::MP_TRADE_RECEIVING_TEXT());
    menu().SetBtnTitle(kStatsButton, ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_BTN_STATS()));
}

void TradePairUI::SetUpCell(MPKibboTradeCell& cell, const Kibbo& kibbo) {
    cell.SetUp(kibbo ? kibbo->kibbo_id : "");
    cell.SetSelect(false);
    // Stats are read only if there is a Kibbo, for an empty optional must not be followed.
    if (kibbo) cell.SetAdditionalKibboData(kibbo->variant, kibbo->level, kibbo->hp_stat, kibbo->hp);
}

void TradePairUI::ShowKibbos(const Kibbo& yours, const Kibbo& theirs) {
    // Shown() picks one of these two by the cell's address, so they must change together with the
    // cells.
    _yourKibbo = yours;
    _theirKibbo = theirs;
    // SideSelected isn't called here: a subclass hears nothing of the cleared selection.
    _selected = nullptr;
    SetUpCell(*_yours, yours);
    SetUpCell(*_theirs, theirs);
    menu().SetBtnEnabled(kStatsButton, false);
}

// A wish for a species has no stats yet.
void TradePairUI::OnTradeCellSelected(CellBase& cell) {
    _selected = static_cast<MPKibboTradeCell*>(&cell);
    for (auto* side : {_yours.get(), _theirs.get()}) side->SetSelect(side == _selected.get());
    const Kibbo& shown = Shown(*_selected);
    // An empty side gives false before the level is read. Level 0 leaves the button off, level 1
    // turns it on.
    menu().SetBtnEnabled(kStatsButton, shown && shown->level > 0);
    SideSelected();
}

void TradePairUI::SelectOwnSide() { OnTradeCellSelected(*_yours); }

void TradePairUI::PressStats() {
    // Nothing may be selected, or a side that is empty; then no event goes out.
    if (_selected && Shown(*_selected)) StatsEvent(*Shown(*_selected));
}
