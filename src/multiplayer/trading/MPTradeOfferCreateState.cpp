/*
 * Puts together an offer for a friend's trade: the player picks a Kibbo in a state opened above
 * this one and confirms, or cancels an offer that already stands. CreateUI looks for that standing
 * offer, and Show draws the draft from _trade, _offer and _offeredKibbo. The picker's result is
 * taken up in Uncache. Success, going back and the loss of the trade all end in Leave.
 */
#include "multiplayer/trading/MPTradeOfferCreateState.h"

#include "app/App.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/trading/MPTradeKibboSelectState.h"
#include "multiplayer/trading/TradeDraftUI.h"
#include "net/NetworkController.h"

REGISTER_COMPONENT(MPTradeOfferCreateState);

void MPTradeOfferCreateState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPTrading/MPTradeOfferCreate";
}

TradeDraftUI* MPTradeOfferCreateState::tradeUI() const { return static_cast<TradeDraftUI*>(ui()); }

void MPTradeOfferCreateState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // A newly built screen waits for no picker, so Uncache won't take up a choice from an earlier
    // visit.
    _isChoosing = false;
    const auto& offers = App::net->friends->ownTradeOffers;
    const auto standing = std::ranges::find(offers, _trade.trade_id, &MPTradeOfferData::trade_id);
    // A copy, so that it outlasts changes to the network list while the screen is open.
    _offer = standing == offers.end() ? std::nullopt : std::optional(*standing);
    if (_offer)
        if (const auto* kibbo = App::net->friends->TradeKibbo(_offer->kibbo_offer_id)) _offeredKibbo = *kibbo;
    Show();
}

void MPTradeOfferCreateState::Show() {
    // Looked up afresh on each call; a Kibbo that isn't known is shown as an empty side.
    const MPTradeKibboData* theirs = App::net->friends->TradeKibbo(_trade.kibbo_trade_id);
    tradeUI()->SetUp({.yours = _offeredKibbo,
                      .theirs = theirs ? std::optional(*theirs) : std::nullopt,
                      .isMade = _offer.has_value(),
                      .canChooseTheirs = false});
}

void MPTradeOfferCreateState::AddEvents() {
    Listen(tradeUI()->StatsEvent, &MPTradeOfferCreateState::UIStatsHandler);
    Listen(tradeUI()->SelectEvent, &MPTradeOfferCreateState::UISelectHandler);
    Listen(tradeUI()->ConfirmEvent, &MPTradeOfferCreateState::UIConfirmHandler);
    Listen(tradeUI()->CancelEvent, &MPTradeOfferCreateState::UICancelHandler);
    Listen(tradeUI()->BackEvent, &MPTradeOfferCreateState::Leave);
    Listen(App::net->friends->OnTradesUpdated, &MPTradeOfferCreateState::TradesUpdatedHandler);
}

// The friend may have changed their mind while the player was choosing.
void MPTradeOfferCreateState::SetAsCurrentComplete() {
    const auto& trades = App::net->friends->friendTrades;
    // Matched by id alone, so a trade whose other data has changed still counts as there.
    if (std::ranges::find(trades, _trade.trade_id, &MPTradeData::trade_id) == trades.end()) Leave();
}

// Or while they were looking at this. Without input, an answer is on its way that leads on.
void MPTradeOfferCreateState::TradesUpdatedHandler() {
    if (IsActiveAndNotTransitioning() && isInputActive) SetAsCurrentComplete();
}

void MPTradeOfferCreateState::Leave() { App::states->Replace("MPTradeBrowseState"); }

void MPTradeOfferCreateState::UIStatsHandler(const MPTradeKibboData& kibbo) {
    ShowStats(kibbo, eStateAction::DEACTIVATE_CURRENT);
}

void MPTradeOfferCreateState::UISelectHandler(bool) {
    auto& picker = *App::states->Get<MPTradeKibboSelectState>();
    // This must come before Open, which uses up the limit. For a trade that takes any Kibbo no
    // limit is set, and the one from an earlier opening is already gone.
    if (_trade.kibbo_request != MPTradeData::kAnyKibbo) picker.LimitTo(_trade.kibbo_request, _trade.request_variant);
    // Tells the next Uncache that it is the picker that has closed.
    _isChoosing = true;
    picker.Open(true, MPTextDefs::MP_TRADE_SHOP_MESSAGE);
}

void MPTradeOfferCreateState::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    if (!std::exchange(_isChoosing, false)) return;  // only a popup has closed
    // Taking the choice also clears it in the picker. Whoever backs out brings back an empty
    // value, so an earlier pick is dropped and Show draws that side empty.
    _offeredKibbo = std::exchange(App::states->Get<MPTradeKibboSelectState>()->lastSelected, std::nullopt);
    Show();
}

void MPTradeOfferCreateState::UIConfirmHandler() {
    // Input goes off before the request, so a second press can't send it twice and
    // TradesUpdatedHandler holds back until the answer. A Kibbo must have been chosen by now,
    // since its net_id is read.
    ActivateInput(false);
    App::net->friends->SubmitKibboTradeOffer(_offeredKibbo->net_id, _trade.trade_id,
                                             {this, [this](eSubmitTradeOfferError error) {
                                                  if (error == eSubmitTradeOfferError::NONE) Leave();
                                                  else TellRefusal(NameOf(error));
                                              }});
}

void MPTradeOfferCreateState::UICancelHandler() {
    ActivateInput(false);
    // Needs a standing offer; its id comes from the copy made in CreateUI.
    App::net->friends->CancelTradeOffer(_offer->trade_offer_id, {this, [this](eTradeOfferCancelError error) {
                                                                     if (error == eTradeOfferCancelError::NONE) Leave();
                                                                     else TellRefusal(NameOf(error));
                                                                 }});
}
