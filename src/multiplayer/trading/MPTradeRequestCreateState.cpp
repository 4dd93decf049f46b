/*
 * Drafts a new trade, or shows one that is already up so that it can be cancelled. The draft lives
 * in _yourKibbo and _theirKibbo, which the picker fills through Uncache, and Show passes it to the
 * UI whenever it changes. Confirming goes straight to SubmitRequest if the trade costs nothing.
 * Otherwise it takes the way through OfferPurchase and Pay, with a detour to the store if coupons
 * are short. Destroy clears the draft, so it must last through the picker and the stats by way of
 * the cache.
 */
#include "multiplayer/trading/MPTradeRequestCreateState.h"

#include "app/App.h"
#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/trading/MPTradeKibboSelectState.h"
#include "multiplayer/trading/TradeDraftUI.h"
#include "multiplayer/trading/TradeableKibboies.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "services/store/MPIAPPurchasePopupState.h"

REGISTER_COMPONENT(MPTradeRequestCreateState);

// A wish names a species and a variant but no particular Kibbo, so net_id stays as it was
// constructed.
static MPTradeKibboData Wish(const std::string& species, KibboVariant variant) {
    MPTradeKibboData wish;
    wish.kibbo_id = species;
    wish.variant = variant;
    return wish;
}

void MPTradeRequestCreateState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPTrading/MPTradeRequestCreate";
}

TradeDraftUI* MPTradeRequestCreateState::tradeUI() const { return static_cast<TradeDraftUI*>(ui()); }

int MPTradeRequestCreateState::Cost() const {
    // A trade that is already up costs nothing more, and neither does a free one. Until the
    // server's configuration has arrived, the default of TradeConfig sets the price.
    return trade || isFreeTrade ? 0 : App::net->friends->tradeConfig.value_or(TradeConfig()).premium_trade_cost;
}

void MPTradeRequestCreateState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // For a trade that is up, both sides come from the trade itself. The player's Kibbo may be
    // unknown, which leaves that side empty; the wish can be built in any case.
    if (trade) {
        const MPTradeKibboData* given = App::net->friends->TradeKibbo(trade->kibbo_trade_id);
        _yourKibbo = given ? std::optional(*given) : std::nullopt;
        _theirKibbo = Wish(trade->kibbo_request, trade->request_variant);
    }
    Show();
}

void MPTradeRequestCreateState::Show() {
    // No choice yet means that any Kibbo will do. The UI therefore gets a filled wish side here,
    // and only the player's own side decides whether Confirm is enabled.
    const auto wanted = _theirKibbo.value_or(Wish(MPTradeData::kAnyKibbo, KibboVariant::Normal));
    tradeUI()->SetUp({.yours = _yourKibbo,
                      .theirs = wanted,
                      .isMade = trade.has_value(),
                      .isPaid = trade && !trade->is_free_trade,
                      .cost = Cost()});
    ExplainLackOfKibbos();
}

// Who looks at a trade may have nothing left for another one.
void MPTradeRequestCreateState::ExplainLackOfKibbos() {
    // A reference, so that setting it below changes the saved data itself. Show runs after each
    // pick, and this flag keeps the speech from being repeated.
    bool& isExplained = SavedOnline().hasPlayerCompletedNoTradeableKibboiesFTUE;
    if (isExplained || !GetTradeableKibbos().empty()) return;
    isExplained = true;
    App::saveData->Save(eSaveDataType::MULTIPLAYER);
    tradeUI()->Speak({MPTextDefs::TRADE_FTUE_TRADE_SCREEN_NO_KIBBOS}, {});
}

void MPTradeRequestCreateState::AddEvents() {
    Listen(tradeUI()->StatsEvent, &MPTradeRequestCreateState::UIStatsHandler);
    Listen(tradeUI()->SelectEvent, &MPTradeRequestCreateState::UISelectHandler);
    Listen(tradeUI()->ConfirmEvent, &MPTradeRequestCreateState::UIConfirmHandler);
    Listen(tradeUI()->CancelEvent, &MPTradeRequestCreateState::UICancelHandler);
    Listen(tradeUI()->BackEvent, &MPTradeRequestCreateState::Leave);
}

void MPTradeRequestCreateState::Leave() { App::states->Replace("MPTradeManageState"); }

// However the player leaves, the next trade begins anew.
void MPTradeRequestCreateState::Destroy() {
    SwapShopState::Destroy();
    _yourKibbo.reset();
    _theirKibbo.reset();
    trade.reset();
    _isAtStore = false;
}

// ---- Choosing

void MPTradeRequestCreateState::UIStatsHandler(const MPTradeKibboData& kibbo) {
    // The state goes to the cache rather than away, because Destroy would throw the draft out.
    ShowStats(kibbo, eStateAction::ADD_CURRENT_TO_CACHE);
}

void MPTradeRequestCreateState::UISelectHandler(bool ofOwn) {
    App::states->Get<MPTradeKibboSelectState>()->Open(ofOwn, MPTextDefs::MP_TRADE_REQUEST_TICKER_TEXT);
}

void MPTradeRequestCreateState::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    auto& picker = *App::states->Get<MPTradeKibboSelectState>();
    // Taking the choice out of the picker keeps an old one from being applied on a later return.
    // After a look at the stats, or a picker closed without a choice, there is nothing here and
    // the draft stays as it is.
    const auto picked = std::exchange(picker.lastSelected, std::nullopt);
    if (!picked) return;
    (picker.usingOwnedKibboList ? _yourKibbo : _theirKibbo) = picked;
    Show();
}

// ---- Putting up

void MPTradeRequestCreateState::UIConfirmHandler() {
    // Pay runs only once the player has accepted the price.
    if (Cost() > 0) tradeUI()->OfferPurchase({this, &MPTradeRequestCreateState::Pay});
    else SubmitRequest();
}

void MPTradeRequestCreateState::Pay() {
    // With a cost of 3, a player who has 3 coupons submits at once, and one who has 2 is sent to
    // the store. The flag has to be set before the store opens, since TransitionInComplete looks
    // at it on the way back.
    if (App::net->player->data->coupons >= Cost()) return SubmitRequest();
    _isAtStore = true;
    MPIAPPurchasePopupState::Open(eAmplitudeIAPStoreOpenSource::DECK_SELECTION);
}

// Who comes back from the store is asked again.
void MPTradeRequestCreateState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    // The flag is cleared as it is read, so other returns don't bring up the purchase. The price
    // is asked again, and Pay checks the coupons anew, as the player may have bought none.
    if (std::exchange(_isAtStore, false)) UIConfirmHandler();
}

void MPTradeRequestCreateState::SubmitRequest() {
    ActivateInput(false);
    const auto wanted = _theirKibbo.value_or(Wish(MPTradeData::kAnyKibbo, KibboVariant::Normal));
    // _yourKibbo must be set here. The UI sees to that by enabling Confirm only when both sides
    // are filled.
    App::net->friends->RequestKibboTrade(_yourKibbo->net_id, wanted.kibbo_id, wanted.variant, isFreeTrade,
                                         {this, [this](eSubmitTradeRequestError error) {
                                              if (error == eSubmitTradeRequestError::NONE) Leave();
                                              else TellRefusal(NameOf(error));
                                          }});
}

void MPTradeRequestCreateState::UICancelHandler() {
    ActivateInput(false);
    // Cancel is visible only for a trade that is up, so trade has a value here.
    App::net->friends->CancelTrade(trade->trade_id, {this, [this](eTradeRequestCancelError error) {
                                                         if (error == eTradeRequestCancelError::NONE) Leave();
                                                         else TellRefusal(NameOf(error));
                                                     }});
}
