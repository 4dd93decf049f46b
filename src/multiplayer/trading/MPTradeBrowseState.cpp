/*
 * Shows friends' open trades and hands the chosen one to the offer screen. CreateUI fills the list
 * once, and each trade update from the network data fills it again through the same SetUp.
 * Selecting and going back both replace this state instead of opening something above it.
 */
#include "multiplayer/trading/MPTradeBrowseState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/trading/MPTradeBrowseUI.h"
#include "multiplayer/trading/MPTradeOfferCreateState.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "ui/multiplayer/MPTradeCell.h"

REGISTER_COMPONENT(MPTradeBrowseState);

void MPTradeBrowseState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPTrading/MPTradeBrowse";
}

MPTradeBrowseUI* MPTradeBrowseState::tradeUI() const { return static_cast<MPTradeBrowseUI*>(ui()); }

void MPTradeBrowseState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    tradeUI()->SetUp();
}

void MPTradeBrowseState::AddEvents() {
    Listen(tradeUI()->SelectEvent, &MPTradeBrowseState::UISelectHandler);
    Listen(tradeUI()->BackEvent, &MPTradeBrowseState::UIBackHandler);
    Listen(App::net->friends->OnTradesUpdated, &MPTradeBrowseState::OnFriendTradesUpdated);
}

void MPTradeBrowseState::OnFriendTradesUpdated() { tradeUI()->SetUp(); }

void MPTradeBrowseState::UISelectHandler(const MPTradeCell& cell) {
    // Handed over before the switch, because the offer screen looks up its data by this trade in
    // CreateUI.
    App::states->Get<MPTradeOfferCreateState>()->SetTrade(*cell.trade());
    App::states->Replace("MPTradeOfferCreateState");
}

void MPTradeBrowseState::UIBackHandler() { App::states->Replace("MPTradingState"); }
