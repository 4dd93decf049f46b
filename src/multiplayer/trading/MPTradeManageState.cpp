/*
 * Shows the player's own trades and sends a selected cell down one of three paths: a trade with
 * offers opens those offers, an empty place without a tradeable Kibbo gets an explanation, and the
 * rest open the request screen. The list is set up in CreateUI and again whenever the trade data
 * changes.
 */
#include "multiplayer/trading/MPTradeManageState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/trading/MPTradeManageUI.h"
#include "multiplayer/trading/MPTradeOfferBrowseState.h"
#include "multiplayer/trading/MPTradeRequestCreateState.h"
#include "multiplayer/trading/TradeableKibboies.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "ui/multiplayer/MPTradeCell.h"

REGISTER_COMPONENT(MPTradeManageState);

void MPTradeManageState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPTrading/MPTradeManage";
}

MPTradeManageUI* MPTradeManageState::tradeUI() const { return static_cast<MPTradeManageUI*>(ui()); }

void MPTradeManageState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    tradeUI()->SetUp();
    if (App::net->friends->tradeConfig) return;  // without it there is one place
    // The screen doesn't wait for the answer. Whatever the result, Refresh draws the places again
    // without going through the speech and tutorial that SetUp would add.
    App::net->friends->GetTradeConfig({this, [this](eGetTradeConfig) {
                                           tradeUI()->Refresh();
                                       }});
}

void MPTradeManageState::AddEvents() {
    Listen(tradeUI()->SelectEvent, &MPTradeManageState::UISelectHandler);
    Listen(tradeUI()->BackEvent, &MPTradeManageState::UIBackHandler);
    Listen(App::net->friends->OnTradeDataUpdated, &MPTradeManageState::OnTradeDataUpdated);
}

void MPTradeManageState::OnTradeDataUpdated() { tradeUI()->SetUp(); }

void MPTradeManageState::UISelectHandler(const MPTradeCell& cell) {
    const auto& trade = cell.trade();
    // The trade is empty for an unused place, so it is tested before its id is read.
    if (trade && App::net->friends->CountOffersOn(trade->trade_id) > 0) {
        App::states->Get<MPTradeOfferBrowseState>()->tradeID = trade->trade_id;
        return App::states->Replace("MPTradeOfferBrowseState");
    }
    // A standing trade passes even when no Kibbo is left, since only a new one needs something to
    // put up.
    if (!trade && GetTradeableKibbos().empty()) return tradeUI()->HandleNoTradeableKibbos();
    auto& request = *App::states->Get<MPTradeRequestCreateState>();
    // Both are filled in before the switch. For an unused place the trade is empty, and
    // isFreeTrade still tells which kind of place it was.
    request.trade = trade;
    request.isFreeTrade = cell.isFreeTrade();
    App::states->Replace("MPTradeRequestCreateState");
}

void MPTradeManageState::UIBackHandler() { App::states->Replace("MPTradingState"); }
