/*
 * Draws the two Kibbos of an offer through TradePairUI and turns menu presses into the events that
 * the state listens to. It decides nothing itself.
 */
#include "multiplayer/trading/MPTradeOfferManageUI.h"

#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"

REGISTER_COMPONENT(MPTradeOfferManageUI);

void MPTradeOfferManageUI::SetLabels() {
    TradePairUI::SetLabels();
    // These indexes must match the cases in MenuBtnPressedHandler, or a button would do what
    // another one says.
    menu().SetBtnTitle(1, ToText(MPTextDefs::MP_TRADE_ACCEPT_BTN()));
    menu().SetBtnTitle(2, ToText(MPTextDefs::MP_TRADE_REJECT_BTN()));
    menu().SetBtnTitle(3, ToText(MPTextDefs::MP_TRADE_CANCEL_BTN()));
}

void MPTradeOfferManageUI::SetUp(const Kibbo& yours, const Kibbo& theirs, bool isPaid) {
    ShowLine(isPaid ? MPTextDefs::MP_TRADE_PAID_MESSAGE : MPTextDefs::MP_TRADE_SHOP_MESSAGE);
    ShowKibbos(yours, theirs);
}

void MPTradeOfferManageUI::MenuBtnPressedHandler(int index) {
    switch (index) {
        case kStatsButton: return PressStats();
        case 1: return AcceptEvent();
        case 2: return DeclineEvent();
        case 3: return CancelEvent();
        // Whatever index isn't handled above counts as going back.
        default: return BackEvent();
    }
}
