/*
 * Shows a friend's offer beside the player's own Kibbo and sends the player's answer to the
 * server. CreateUI looks both Kibbos up by the ids in trade and tradeOffer, and the UI's events
 * lead to the handlers. An answer raises _isAnswering and turns the input off; its callback then
 * ends in Leave, either at once or when a popup is closed. In the meantime, news of the offer list
 * closes the screen if this offer has gone.
 */
#include "multiplayer/trading/MPTradeOfferManageState.h"

#include "app/App.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/trading/MPTradeOfferManageUI.h"
#include "net/NetworkController.h"

REGISTER_COMPONENT(MPTradeOfferManageState);

void MPTradeOfferManageState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPTrading/MPTradeOfferManage";
}

MPTradeOfferManageUI* MPTradeOfferManageState::tradeUI() const { return static_cast<MPTradeOfferManageUI*>(ui()); }

void MPTradeOfferManageState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    _isAnswering = false;
    // An id that the friend API doesn't know gives an empty side instead of a null pointer to
    // follow. A known Kibbo is copied, so the pair drawn doesn't hang on the API's own list.
    const auto kibbo = [](const std::string& id) {
        const MPTradeKibboData* known = App::net->friends->TradeKibbo(id);
        return known ? std::optional(*known) : std::nullopt;
    };
    tradeUI()->SetUp(kibbo(trade.kibbo_trade_id), kibbo(tradeOffer.kibbo_offer_id), !trade.is_free_trade);
}

void MPTradeOfferManageState::AddEvents() {
    tradeUI()->StatsEvent.Add(this, &MPTradeOfferManageState::UIStatsHandler);
    tradeUI()->AcceptEvent.Add(this, &MPTradeOfferManageState::UIAcceptHandler);
    tradeUI()->DeclineEvent.Add(this, &MPTradeOfferManageState::UIDeclineHandler);
    tradeUI()->CancelEvent.Add(this, &MPTradeOfferManageState::UICancelHandler);
    tradeUI()->BackEvent.Add(this, &MPTradeOfferManageState::Leave);
    App::net->friends->OnTradeOffersUpdated.Add(this, &MPTradeOfferManageState::OnTradeOffersUpdated);
}
void MPTradeOfferManageState::RemoveEvents() {
    App::net->friends->OnTradeOffersUpdated.Remove(this, &MPTradeOfferManageState::OnTradeOffersUpdated);
}

void MPTradeOfferManageState::OnTradeOffersUpdated() {
    const auto& offers = App::net->friends->friendOffersOnOwnTrades;
    const bool isThere =
        std::ranges::find(offers, tradeOffer.trade_offer_id, &MPTradeOfferData::trade_offer_id) != offers.end();
    // An offer that is gone from the list can't be answered any more. The player's own answer may
    // remove it too, before its callback runs; _isAnswering keeps the screen open then, so that
    // the result can still be told. A screen on its way out must not be replaced twice.
    if (!isThere && !_isAnswering && !IsTransitioningOut()) Leave();
}

void MPTradeOfferManageState::Leave() {
    // Counted at the moment of leaving: with one more offer on this trade the player goes back to
    // browse them, with 0 to the list of own trades.
    const bool hasMore = App::net->friends->CountOffersOn(trade.trade_id) > 0;
    App::states->Replace(hasMore ? "MPTradeOfferBrowseState" : "MPTradeManageState");
}

void MPTradeOfferManageState::UIStatsHandler(const MPTradeKibboData& kibbo) {
    ShowStats(kibbo, eStateAction::DEACTIVATE_CURRENT);
}

// ---- The answer

void MPTradeOfferManageState::Answer(bool isAccepted) {
    _isAnswering = true;
    ActivateInput(false);
    App::net->friends->TradeOfferResponse(
        trade.trade_id, tradeOffer.trade_offer_id, isAccepted,
        {this, [this, isAccepted](eTradeOfferResponseError error) { OnAnswerResult(isAccepted, error); }});
}

void MPTradeOfferManageState::OnAnswerResult(bool isAccepted, eTradeOfferResponseError error) {
    // The answer can come after the UI has gone, and then there is nobody to tell and nothing to
    // leave.
    if (!tradeUI()) return;
    if (error != eTradeOfferResponseError::NONE) TellRefusal(NameOf(error));
    else TellAndLeave(isAccepted ? Success() : ToText(MPTextDefs::MP_TRADE_REJECTED_MESSAGE()));
}

std::string MPTradeOfferManageState::Success() const {
    const NetworkFriendAPI& known = *App::net->friends;
    const auto species = [&known](const std::string& netId) {
        // Either Kibbo, or the partner below, may be unknown by now. The message is still built,
        // with an empty name in that place.
        const MPTradeKibboData* kibbo = known.TradeKibbo(netId);
        return kibbo ? MPKibboDefs::Name(kibbo->kibbo_id) : std::nullopt;
    };
    const MPFriendData* partner = known.FindFriend(tradeOffer.player_id);
    return Format(MPTextDefs::MP_TRADE_SUCCESSFUL_MESSAGE(), species(trade.kibbo_trade_id),
                  partner ? partner->username : "", species(tradeOffer.kibbo_offer_id));
}

void MPTradeOfferManageState::UICancelHandler() {
    _isAnswering = true;
    ActivateInput(false);
    // This takes back the whole trade, not just the offer on view. Success needs no text and
    // leaves at once, while a refusal is told first.
    App::net->friends->CancelTrade(trade.trade_id, {this, [this](eTradeRequestCancelError error) {
                                                        if (!tradeUI()) return;
                                                        if (error == eTradeRequestCancelError::NONE) Leave();
                                                        else TellRefusal(NameOf(error));
                                                    }});
}
