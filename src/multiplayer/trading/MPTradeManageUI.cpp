/*
 * Lays out the player's own trades in a fixed number of places and leads newcomers through a
 * tutorial in two parts. SetUp rebuilds the cells, and GoOn then decides what is said: running
 * speech comes first, then the tutorial, then the notice that nothing can be traded. Two saved
 * flags hold the progress, the first set when the lines start and the second when the player
 * presses back. Until the second is set, AddCells disables every cell.
 */
#include "multiplayer/trading/MPTradeManageUI.h"

#include "app/App.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/trading/TradeableKibboies.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "profile/SaveDataController.h"
#include "ui/MenuBase.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPTradeCell.h"

REGISTER_COMPONENT(MPTradeManageUI);

static NetworkFriendAPI& Known() { return *App::net->friends; }

void MPTradeManageUI::SetLabels() {
    TradeListUI::SetLabels();
    ShowLine(MPTextDefs::MP_TRADE_REQUEST_TICKER_TEXT);
}

void MPTradeManageUI::SetUp() {
    Refresh();
    GoOn();
}

void MPTradeManageUI::GoOn() {
    // GoOn runs again when the tutorial lines end. The first flag is set by then, so this second
    // pass points at the back button instead of speaking.
    if (IsSpeaking() || TryTradingFtue()) return;
    // All three must hold: a standing trade can still be looked at without a Kibbo, and a resting
    // free place shows that a trade was made.
    if (Known().ownTrades.empty() && !Known().isFreeTradeInCooldown() && GetTradeableKibbos().empty())
        HandleNoTradeableKibbos();
}

void MPTradeManageUI::HandleNoTradeableKibbos() {
    Speak({MPTextDefs::TRADE_FTUE_TRADE_SCREEN_NO_KIBBOS}, {this, [this] { BackEvent(); }});
}

// Free trades stand in the first place, whenever they were made.
void MPTradeManageUI::AddCells() {
    // A copy, so that the free trade can be taken out without touching the network data. The rest
    // then fill the other places from index 0.
    std::vector<MPTradeData> trades = Known().ownTrades;
    const auto free = std::ranges::find(trades, true, &MPTradeData::is_free_trade);
    const auto show = [this](const MPTradeData& trade) {
        const MPTradeKibboData* kibbo = Known().TradeKibbo(trade.kibbo_trade_id);
        AddCell().SetUp(trade, kibbo ? std::optional(*kibbo) : std::nullopt, Known().CountOffersOn(trade.trade_id),
                        trade.is_free_trade);
    };
    const auto showPlace = [this](bool isFree) {
        MPTradeCell& cell = AddCell();
        cell.SetUp({}, {}, {}, {}, 0, isFree);
        if (isFree && Known().isFreeTradeInCooldown()) cell.SetEnabled(false);
    };
    if (free != trades.end()) {
        show(*free);
        trades.erase(free);
    } else {
        showPlace(true);
    }
    // The limit includes the free place: 3 leaves two others, and one paid trade then gives that
    // trade and one unused place. The lower bound of 1 keeps a limit of 0 from becoming a huge
    // unsigned number after the subtraction.
    const int most = Known().tradeConfig.value_or(TradeConfig()).max_trades;
    const auto places = static_cast<std::size_t>(std::max(1, most) - 1);
    for (std::size_t place = 0; place < places; ++place) place < trades.size() ? show(trades[place]) : showPlace(false);
    if (SaveDataController::Get().multiplayer.hasPlayerCompletedTradeScreenPart2) return;
    for (const auto& cell : list().GetCellListCopy()) cell->SetEnabled(false);  // whoever is new here goes back first
}

bool MPTradeManageUI::CanSelect(const MPTradeCell& cell) const {
    // Only an unused free place can be refused, and only while it rests; a free trade that stands
    // can be opened even then.
    return cell.trade() || !cell.isFreeTrade() || !Known().isFreeTradeInCooldown();
}

void MPTradeManageUI::SelectionChanged(const MPTradeCell* cell) {
    const bool isForSale = cell && !cell->trade() && !cell->isFreeTrade();
    menu().SetBtnTitle(0, ToText(isForSale ? TextDefs::SALESMAN_ZORV_BTN_BUY() : MPTextDefs::MP_TRADE_SELECT_BTN()));
}

bool MPTradeManageUI::TryTradingFtue() {
    auto& known = SaveDataController::Get().multiplayer;
    // True tells GoOn to say nothing more. Between the two parts each SetUp points at the back
    // button again; with both done the result is false.
    if (known.hasPlayerCompletedTradeScreenPart1) {
        if (!known.hasPlayerCompletedTradeScreenPart2) PointAt("Back");
        return !known.hasPlayerCompletedTradeScreenPart2;
    }
    known.hasPlayerCompletedTradeScreenPart1 = true;
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    Speak({MPTextDefs::TRADE_FTUE_TRADE_SCREEN_3, MPTextDefs::TRADE_FTUE_TRADE_SCREEN_4},
          {this, &MPTradeManageUI::GoOn});
    return true;
}

void MPTradeManageUI::BackPressed() {
    // Saved before the event, which leaves this screen. The next time the cells are built, they
    // stay enabled.
    SaveDataController::Get().multiplayer.hasPlayerCompletedTradeScreenPart2 = true;
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    BackEvent();
}
