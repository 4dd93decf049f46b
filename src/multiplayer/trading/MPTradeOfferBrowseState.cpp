/*
 * Lists the offers on the trade named by tradeID and returns to the player's trades when none is
 * left. The id must be set before the state opens, since CreateUI passes it to the UI. A selected
 * cell's trade and offer are copied into the next state before the switch, so that it has both
 * when it opens.
 */
#include "multiplayer/trading/MPTradeOfferBrowseState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/trading/MPTradeOfferBrowseUI.h"
#include "multiplayer/trading/MPTradeOfferManageState.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "ui/multiplayer/MPTradeCell.h"

REGISTER_COMPONENT(MPTradeOfferBrowseState);

void MPTradeOfferBrowseState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPTrading/MPTradeOfferBrowse";
}

MPTradeOfferBrowseUI* MPTradeOfferBrowseState::tradeUI() const { return static_cast<MPTradeOfferBrowseUI*>(ui()); }

void MPTradeOfferBrowseState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    tradeUI()->SetUp(tradeID);
}

void MPTradeOfferBrowseState::AddEvents() {
    Listen(tradeUI()->SelectEvent, &MPTradeOfferBrowseState::UISelectHandler);
    Listen(tradeUI()->BackEvent, &MPTradeOfferBrowseState::UIBackHandler);
    Listen(App::net->friends->OnTradeOffersUpdated, &MPTradeOfferBrowseState::OnTradeOffersUpdated);
}

void MPTradeOfferBrowseState::OnTradeOffersUpdated() {
    tradeUI()->SetUp(tradeID);
    LeaveIfEmpty();
}

void MPTradeOfferBrowseState::LeaveIfEmpty() {
    // An update may come during a transition or while another state is on top, and replacing the
    // state then would disturb that one. The check is therefore repeated in SetAsCurrentComplete.
    const bool isOnTop = App::states->currentState() == this && !IsTransitioningOut();
    if (isOnTop && App::net->friends->CountOffersOn(tradeID) == 0) UIBackHandler();
}

void MPTradeOfferBrowseState::UISelectHandler(const MPTradeCell& cell) {
    auto& offer = *App::states->Get<MPTradeOfferManageState>();
    offer.trade = *cell.trade();
    offer.tradeOffer = *cell.offer();
    App::states->Replace("MPTradeOfferManageState");
}

void MPTradeOfferBrowseState::UIBackHandler() { App::states->Replace("MPTradeManageState"); }
