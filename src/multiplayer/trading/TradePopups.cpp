/*
 * Looks at each update for an outcome of the player's offers and shows the first one in a popup,
 * provided that the current screen is one of those listed and is at rest. The outcome stays in the
 * network's list while the popup is open. AnswerHandler has it forgotten, and so a later update
 * comes to the next one.
 */
#include "multiplayer/trading/TradePopups.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "multiplayer/trading/SwapShopUI.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"

// Compared with the state's name letter for letter. On a screen that isn't here, outcomes wait.
static constexpr auto kScreens = std::to_array<std::string_view>(
    {"MPWorldState", "MPTradingState", "MPTradeBrowseState", "MPTradeManageState", "MPTradeRequestCreateState",
     "MPTradeOfferBrowseState", "MPTradeOfferCreateState", "MPTradeKibboSelectState"});

void TradePopups::TryPushTradeUpdateState() {
    const NetworkFriendAPI& known = *App::net->friends;
    const StateBase* screen = App::states->currentState();
    // Rejections go first: with one outcome in each list, the accepted offer shows after the
    // rejected one is forgotten.
    const bool isRejected = !known.updatedRejectedTrades.empty();
    const auto& outcomes = isRejected ? known.updatedRejectedTrades : known.updateCompletedTrades;
    if (outcomes.empty() || !screen || std::ranges::find(kScreens, screen->name()) == kScreens.end() ||
        !screen->IsActiveAndNotTransitioning() || !screen->isInputActive)
        return;
    // Null for a screen that is no shop, which then has no speech to wait for.
    const auto* shop = dynamic_cast<const SwapShopUI*>(screen->ui());
    if (shop && shop->IsSpeaking()) return;
    const MPTradeOfferData offer = outcomes.front();
    // The answer comes later, when the lists may have changed, so the id is kept and no reference.
    _shownOfferId = offer.trade_offer_id;
    const LocalizedText& text =
        isRejected ? MPTextDefs::TRADE_OFFER_REJECTED_POPUP : MPTextDefs::TRADE_OFFER_ACCEPTED_POPUP;
    App::states->Get<GenericPopupState>()->Ask(
        Format(text(), MPKibboDefs::Name(offer.offering_kibbo_id), MPKibboDefs::Name(offer.request_kibbo_id),
               offer.request_user_name),
        {ToText(MPTextDefs::MP_TRADE_ACCEPT_BTN())}, false, {this, &TradePopups::AnswerHandler});
}

void TradePopups::AnswerHandler(int) { App::net->friends->ForgetTradeOffer(_shownOfferId); }
