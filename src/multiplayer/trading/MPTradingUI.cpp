/*
 * Shows the two doors of trading with their counters and walks a newcomer through them. The state
 * calls SetCounters first, which also notes whether offers are waiting, and then TryTradingFtue,
 * which picks the next untold step from the saved flags.
 */
#include "multiplayer/trading/MPTradingUI.h"

#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/PipUI.h"

REGISTER_COMPONENT(MPTradingUI);

void MPTradingUI::SetLabels() {
    SwapShopUI::SetLabels();
    menu().SetBtnTitle(0, ToText(MPTextDefs::MP_TRADING_BROWSE_BTN()));
    menu().SetBtnTitle(1, ToText(MPTextDefs::MP_TRADING_TRADE_BTN()));
    ShowLine(MPTextDefs::MP_TRADE_SHOP_MESSAGE);
}

void MPTradingUI::MenuBtnPressedHandler(int index) {
    if (index == 0) BrowseEvent();
    if (index == 1) TradesEvent();
    if (index == 2) BackEvent();
}

void MPTradingUI::SetCounters(int friendTrades, int friendOffers) {
    SetCounterDetails("Browse", friendTrades);
    SetCounterDetails("Trades", friendOffers);
    _hasOffers = friendOffers > 0;
    // An offer that arrives while the arrow is on Browse takes the arrow away, since the player's
    // own trades now matter more. Before the first visit to those trades the arrow is on Trades
    // and may stay.
    if (_hasOffers && SaveDataController::Get().multiplayer.hasPlayerCompletedEnterTradeFTUE) PointNowhere();
}

void MPTradingUI::SetCounterDetails(const std::string& button, int count) {
    auto& pip = Part<PipUI>("MenuBar/MainMenu/" + button + "/Count");
    pip.SetPipCount(count);
    // Written after SetPipCount so that it replaces the number: 99 is left alone, 100 becomes
    // "99+".
    if (count > _kCountMax) SetChildText(pip, "PipNum", std::to_string(_kCountMax) + "+");
}

// An arrow leads to friends' trades only when no offer waits at home.
void MPTradingUI::TryTradingFtue() {
    auto& known = SaveDataController::Get().multiplayer;
    // The flag is set and saved before the speech. The speech calls TryTradingFtue again at its
    // end, and with the flag still down the same text would come round forever. On a first visit
    // the intro is told, the second call finds its flag set, and the arrow goes to Trades.
    const auto tell = [this](bool& flag, const LocalizedText& text) {
        flag = true;
        SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
        Speak({text}, {this, &MPTradingUI::TryTradingFtue});
    };
    if (!known.hasPlayerCompletedTradingFtue)
        tell(known.hasPlayerCompletedTradingFtue, MPTextDefs::MP_TRADE_FTUE_INTRO);
    else if (!known.hasPlayerCompletedEnterTradeFTUE) PointAt("Trades", eDirection::RIGHT);
    else if (!known.hasPlayerCompletedTradeScreenPipFTUE)
        tell(known.hasPlayerCompletedTradeScreenPipFTUE, MPTextDefs::TRADE_FTUE_PIPS);
    else if (!known.hasPlayerCompletedEnterBrowseFTUE && known.hasPlayerCompletedTradeScreenPart1 &&
             known.hasPlayerCompletedTradeScreenPart2 && !_hasOffers)
        PointAt("Browse", eDirection::LEFT);
}
