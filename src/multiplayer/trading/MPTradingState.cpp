/*
 * Runs the entrance to trading: it asks the server for fresh data, shows how much waits behind
 * each door and leads on to friends' trades or the player's own. Activate sends the requests,
 * CreateUI shows the counts that are already held, and OnTradeDataUpdated corrects them when news
 * arrives. Going through a door also saves that the player has found it, which moves the UI's
 * tutorial on.
 */
#include "multiplayer/trading/MPTradingState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/trading/MPTradingUI.h"
#include "multiplayer/trading/TradePopups.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPTradingState);

void MPTradingState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPTrading/MPTrading";
    object().Add<TradePopups>();
}

MPTradingUI* MPTradingState::tradeUI() const { return static_cast<MPTradingUI*>(ui()); }

void MPTradingState::Activate(SceneObject& container, Transition transInInfo) {
    App::net->friends->RefreshData();  // who trades with the player may be new among them
    App::net->friends->GetTradeData();
    // The configuration is asked for only while there is none; friends and trades are asked for on
    // each activation.
    if (!App::net->friends->tradeConfig) App::net->friends->GetTradeConfig();
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_TRADE_SHOP, AudioDefs::ST_TRADE_SHOP_V);
}

void MPTradingState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // The counts must come before the tutorial, which points at Browse only if they show no
    // offers.
    OnTradeDataUpdated();
    tradeUI()->TryTradingFtue();
}

void MPTradingState::AddEvents() {
    Listen(tradeUI()->BrowseEvent, &MPTradingState::UIBrowseHandler);
    Listen(tradeUI()->TradesEvent, &MPTradingState::UITradesHandler);
    Listen(tradeUI()->BackEvent, &MPTradingState::UIBackHandler);
    Listen(App::net->friends->OnTradeDataUpdated, &MPTradingState::OnTradeDataUpdated);
}

void MPTradingState::OnTradeDataUpdated() {
    const NetworkFriendAPI& known = *App::net->friends;
    tradeUI()->SetCounters(static_cast<int>(known.friendTrades.size()),
                           static_cast<int>(known.friendOffersOnOwnTrades.size()));
}

void MPTradingState::UIBrowseHandler() {
    // Saved before leaving, so that the tutorial doesn't point at this door again on the next
    // visit.
    App::saveData->multiplayer.hasPlayerCompletedEnterBrowseFTUE = true;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
    App::states->Replace("MPTradeBrowseState");
}
void MPTradingState::UITradesHandler() {
    App::saveData->multiplayer.hasPlayerCompletedEnterTradeFTUE = true;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
    App::states->Replace("MPTradeManageState");
}
void MPTradingState::UIBackHandler() {
    // The soundtrack was started in Activate, so it is stopped when the player leaves trading, but
    // not when moving on to its other rooms.
    App::sound->StopSoundtrack(.5f);
    App::states->GoBack();
}
