/*
 * Shows trades as cells in a scrolling list and turns the selection into the state of menu button
 * 0 and, on a press, into SelectEvent. Subclasses fill the list in AddCells and decide in
 * CanSelect whether a cell may lead on. Refresh rebuilds the list; during a speech it just leaves
 * a mark in _isStale, and the end of the speech runs it again.
 */
#include "multiplayer/trading/TradeListUI.h"

#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "ui/MenuBase.h"
#include "ui/dialogue/DialogueUI.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPTradeCell.h"

ScrollMenu& TradeListUI::list() const { return Part<ScrollMenu>("Goods/List"); }

void TradeListUI::AddEvents() {
    SwapShopUI::AddEvents();
    list().SetUp(1, false, 8, 8, 14, false);
    Listen(list().SelectedEvent, &TradeListUI::CellSelectedHandler);
    Listen(list().UnselectedEvent, &TradeListUI::CellUnselectedHandler);
    Listen(Part<DialogueUI>("Dialogue").DialogueFinishedEvent, &TradeListUI::SpeechFinishedHandler);
}

void TradeListUI::SetLabels() {
    SwapShopUI::SetLabels();
    menu().SetBtnTitle(0, ToText(MPTextDefs::MP_TRADE_SELECT_BTN()));
    ShowLine(MPTextDefs::MP_TRADE_SHOP_MESSAGE);
}

// What a cell is about, which outlives it; nothing for a place that is free.
static std::string SubjectOf(const CellBase* cell) {
    const auto* shown = static_cast<const MPTradeCell*>(cell);
    // A static_cast of null stays null, so this one test covers both no selection and a free
    // place.
    if (!shown || shown->Empty()) return "";
    // The offer goes first. A cell that is neither empty nor has an offer must have a trade, for
    // that pointer is followed without a test.
    return shown->offer() ? shown->offer()->trade_offer_id : shown->trade()->trade_id;
}

void TradeListUI::Refresh() {
    _isStale = IsSpeaking();
    if (_isStale) return;
    // The id is copied before the cells go, since the selected cell doesn't outlive the next line.
    const std::string selected = SubjectOf(list().GetSelectedCell(0));
    list().RemoveAllCells(true);
    AddCells();
    // The selection is cleared first, so if the old trade is gone from the new list, the button
    // stays off and the subclass knows it.
    menu().SetBtnEnabled(0, false);
    SelectionChanged(nullptr);
    // A free place has an empty id, and without the first test it would match when nothing was
    // selected before.
    for (const auto& cell : list().GetCellListCopy())
        if (!selected.empty() && SubjectOf(cell.get()) == selected) list().SetCellSelected(*cell);
}

void TradeListUI::SpeechFinishedHandler() {
    // Refresh sets _isStale anew: it clears the mark, or keeps it if the keeper speaks again by
    // now.
    if (_isStale) Refresh();
}

MPTradeCell& TradeListUI::AddCell() { return list().AddNewCell<MPTradeCell>("UI/Multiplayer/Menu/Cells/MPTradeCell"); }

void TradeListUI::CellSelectedHandler(CellBase& cell, int) {
    const auto& selected = static_cast<const MPTradeCell&>(cell);
    menu().SetBtnEnabled(0, CanSelect(selected));
    SelectionChanged(&selected);
}

void TradeListUI::CellUnselectedHandler(CellBase&, int) {
    menu().SetBtnEnabled(0, false);
    SelectionChanged(nullptr);
}

void TradeListUI::MenuBtnPressedHandler(int index) {
    if (index == 1) return BackPressed();
    // CanSelect isn't asked here; it has its say through the button's state.
    if (const auto* selected = static_cast<const MPTradeCell*>(list().GetSelectedCell(0))) SelectEvent(*selected);
}
