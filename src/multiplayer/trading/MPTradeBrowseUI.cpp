/*
 * Builds one cell for each friend's trade whose owner and Kibbo are known, and decides which cells
 * can be chosen and which line is shown. SetUp rebuilds the list first and only then may speak, as
 * the message for an empty list depends on the cell count. An own offer is matched to a trade by
 * its id; it makes the trade selectable and changes the line.
 */
#include "multiplayer/trading/MPTradeBrowseUI.h"

#include "app/App.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "ui/lists/ScrollMenu.h"
#include "ui/multiplayer/MPTradeCell.h"

REGISTER_COMPONENT(MPTradeBrowseUI);

static constexpr LocalizedText kNothingFits{"TRADE_NOTHING_FITS"}, kOfferWaits{"TRADE_OFFER_WAITS"};

static const MPTradeOfferData* OwnOfferOn(const std::string& tradeId) {
    const auto& offers = App::net->friends->ownTradeOffers;
    const auto found = std::ranges::find(offers, tradeId, &MPTradeOfferData::trade_id);
    // Points into ownTradeOffers, so it holds only until that list changes.
    return found == offers.end() ? nullptr : &*found;
}

template <class T>
static std::optional<T> Copy(const T* value) {
    return value ? std::optional(*value) : std::nullopt;
}

void MPTradeBrowseUI::SetUp() {
    Refresh();
    // What became of an offer is told first.
    const NetworkFriendAPI& known = *App::net->friends;
    // Returning here also leaves the tutorial flag unset, so a later SetUp can still start the
    // tutorial.
    if (!known.updateCompletedTrades.empty() || !known.updatedRejectedTrades.empty()) return;
    // The order matters: TryTradingFtue changes saved data and must not run during other speech,
    // and when it speaks, the message for an empty list is left out.
    if (IsSpeaking() || TryTradingFtue() || list().count() > 0) return;
    Speak({MPTextDefs::MP_TRADE_EMPTY_OFFER_SCREEN}, {this, [this] { BackEvent(); }});
}

bool MPTradeBrowseUI::TryTradingFtue() {
    auto& known = SaveDataController::Get().multiplayer;
    if (known.hasPlayerCompletedBrowseScreenFTUE) return false;
    // Set and saved before the lines are spoken, so that another SetUp doesn't start them again.
    known.hasPlayerCompletedBrowseScreenFTUE = true;
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    Speak({MPTextDefs::TRADE_FTUE_BROWSE_SCREEN_1, MPTextDefs::TRADE_FTUE_BROWSE_SCREEN_2,
           MPTextDefs::TRADE_FTUE_BROWSE_SCREEN_3},
          {this, [this] { BackEvent(); }});
    return true;
}

// A trade whose friend or Kibbo isn't known any more has nothing to show.
void MPTradeBrowseUI::AddCells() {
    const NetworkFriendAPI& known = *App::net->friends;
    for (const MPTradeData& trade : known.friendTrades) {
        const MPFriendData* owner = known.FindFriend(trade.player_id);
        const MPTradeKibboData* kibbo = known.TradeKibbo(trade.kibbo_trade_id);
        if (owner && kibbo) AddCell().SetUp(*owner, trade, *kibbo, Copy(OwnOfferOn(trade.trade_id)), 0, false);
    }
}

bool MPTradeBrowseUI::CanSelect(const MPTradeCell& cell) const {
    const MPTradeData& trade = *cell.trade();
    // One of three reasons is enough: any Kibbo will do, an own offer already stands, or the
    // player has the requested species in the requested variant with neither lock set. A Shiny one
    // doesn't serve a request for Normal.
    return trade.kibbo_request == MPTradeData::kAnyKibbo || OwnOfferOn(trade.trade_id) ||
           std::ranges::any_of(App::net->player->data->kibboies, [&trade](const auto& kibbo) {
               return kibbo->id == trade.kibbo_request && kibbo->variant() == trade.request_variant &&
                      !kibbo->isLocked && !kibbo->isTradeLocked;
           });
}

// A choice that can't be made says why, and who has made an offer hears that it has arrived.
void MPTradeBrowseUI::SelectionChanged(const MPTradeCell* cell) {
    if (!cell || CanSelect(*cell)) {
        // Without a selected cell the question widens from one trade to all of them: a single own
        // offer anywhere brings the waiting line.
        const bool hasOffered =
            cell ? OwnOfferOn(cell->trade()->trade_id) != nullptr : !App::net->friends->ownTradeOffers.empty();
        return ShowLine(hasOffered ? kOfferWaits : MPTextDefs::MP_TRADE_SHOP_MESSAGE);
    }
    const MPFriendData* owner = App::net->friends->FindFriend(cell->trade()->player_id);
    ShowLine(Format(kNothingFits(), owner ? owner->username : "", MPKibboDefs::Name(cell->trade()->kibbo_request)));
}
