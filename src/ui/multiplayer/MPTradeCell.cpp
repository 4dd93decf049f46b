/*
 * Shows a trade, an offer for one or an empty place in a single cell. The shorter SetUp calls
 * gather records from the network lists and end in the longest one, which stores copies and calls
 * SetUsed; SetUsed picks the parts to show and leaves a trade to ShowTrade. While the free trade
 * cools down, OnUpdate keeps the remaining time up to date and restores the cell at the end.
 */
#include "ui/multiplayer/MPTradeCell.h"

#include "app/App.h"
#include "app/FernwickUtils.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/PipUI.h"
#include "ui/multiplayer/FreeTradeCounter.h"
#include "ui/multiplayer/MPFriendBars.h"
#include "ui/multiplayer/MPTradeBar.h"

REGISTER_COMPONENT(MPTradeCell);

// Where the trade bar stands with and without the free trade counter, and the space between it and
// the name.
static constexpr float kBarBesideCounter = 386, kBarAtEdge = 496, kGap = 18;

// Finds the first element whose key equals id and returns a copy, so the cell doesn't depend on
// the list afterwards; no match gives nullopt.
template <class T>
static std::optional<T> Find(const std::vector<T>& all, std::string T::*key, const std::string& id) {
    const auto found = std::ranges::find(all, id, key);
    return found == all.end() ? std::nullopt : std::optional(*found);
}

static std::optional<MPTradeKibboData> KibboOf(const std::string& netId) {
    return Find(App::net->friends->tradeKibbos, &MPTradeKibboData::net_id, netId);
}

// In the middle of the cell, or above or below something else.
static void PlaceChild(const Component& cell, const char* part, float height) {
    Transform& place = FindChild(cell, part)->transform();
    place.SetAnchoredPosition({place.anchoredPosition().x, height});
}

void MPTradeCell::Describe(ComponentType& type) {
    CellBase::Describe(type);
    type.Field("freeTradeCell", &MPTradeCell::freeTradeCell);
    type.Field("freeTradeSelectedCell", &MPTradeCell::freeTradeSelectedCell);
    type.Field("paidTradeCell", &MPTradeCell::paidTradeCell);
    type.Field("paidTradeSelectedCell", &MPTradeCell::paidTradeSelectedCell);
}

// The fields must be stored before SetUsed, which reads them to choose what to show.
void MPTradeCell::SetUp(const std::optional<MPFriendData>& friendData, const std::optional<MPTradeData>& trade,
                        const std::optional<MPTradeKibboData>& kibbo, const std::optional<MPTradeOfferData>& offer,
                        int offerCount, bool isFreeTrade) {
    CellBase::SetUp(friendData ? friendData->netId : "empty");
    _friend = friendData;
    _trade = trade;
    _kibbo = kibbo;
    _offer = offer;
    _isFreeTrade = isFreeTrade;
    FindChild<PipUI>(*this, "Pip")->SetPipCount(offerCount);
    _defaultSpr = unusedSpr = isFreeTrade ? freeTradeCell : paidTradeCell;
    selectedSpr = isFreeTrade ? freeTradeSelectedCell : paidTradeSelectedCell;
    ShowChild(*this, "FreeTradeHolder", isFreeTrade);
    // Where there is no counter, names may be longer.
    const float place = isFreeTrade ? kBarBesideCounter : kBarAtEdge;
    Transform& name = FindChild(*this, "PlayerName")->transform();
    Transform& bar = FindChild(*this, "TradeBar")->transform();
    bar.SetAnchoredPosition({place, bar.anchoredPosition().y});
    // The name gets the width left before the bar. For a name at x 100 that is 386 - 100 - 18 =
    // 268 beside the counter and 378 without it.
    name.SetSize({place - name.anchoredPosition().x - kGap, name.size().y});
    SetUsed(true);
    ShowCooldown(isFreeTrade && FreeTradeCounter::CooldownLeft() > 0);
    // Writes the remaining time now, so the text isn't stale until the next update.
    OnUpdate();
}

void MPTradeCell::SetUp(const std::optional<MPTradeData>& trade, const std::optional<MPTradeKibboData>& kibbo,
                        int offerCount, bool isFreeTrade) {
    // The player stands in as the "friend" who posted the trade. Only the MPUserData part is
    // copied; what MPFriendData adds keeps its defaults.
    MPFriendData player;
    static_cast<MPUserData&>(player) = *App::net->player->data;
    SetUp(player, trade, kibbo, {}, offerCount, isFreeTrade);
}

// The player's own offer is for a friend's trade, and another's offer is for one of the player's,
// so the list to search depends on who made it.
void MPTradeCell::SetUp(const MPTradeOfferData& data) {
    const NetworkFriendAPI& known = *App::net->friends;
    const bool isOwn = data.player_id == App::net->player->data->netId;
    const auto trade = Find(isOwn ? known.friendTrades : known.ownTrades, &MPTradeData::trade_id, data.trade_id);
    const auto kibbo = trade ? KibboOf(trade->kibbo_trade_id) : std::nullopt;
    // The player's own offer is shown as a plain trade under the player's name, and offer() stays
    // empty.
    if (isOwn) return SetUp(trade, kibbo, 0, false);
    const auto bidder = std::ranges::find(known.friends, data.player_id, &MPFriendData::netId);
    // If the bidder isn't among the friends, or the trade wasn't found, the cell falls back to the
    // look of a new trade.
    SetUp(bidder == known.friends.end() ? std::nullopt : std::optional(*bidder), trade, kibbo, data, 0, false);
}

// The count is kept only in the pip, not in a field here.
int MPTradeCell::offerCount() const { return FindChild<PipUI>(*this, "Pip")->pipCount(); }

void MPTradeCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    // A used cell still counts as a place for a new trade until it has both a person and a trade.
    const bool hasTrade = value && _friend && _trade;
    for (const char* part : {"PlayerIcon", "PlayerName", "OnlineBar", "TradeBar"}) ShowChild(*this, part, hasTrade);
    ShowChild(*this, "NewTrade", !hasTrade);
    // Hidden first; ShowTrade turns it on again where it applies.
    ShowChild(*this, "Tick", false);
    ShowChild(*this, "CouponCostHolder", !hasTrade && !_isFreeTrade);
    // Uses the default price while no trade settings have been received.
    const int price = App::net->friends->tradeConfig.value_or(TradeConfig()).premium_trade_cost;
    SetChildText(*this, "CouponCostHolder/Label", std::to_string(price));
    if (hasTrade) ShowTrade();
}

// Call this only with _friend and _trade set, as both are read without a check; SetUsed makes sure
// of it.
void MPTradeCell::ShowTrade() {
    const std::string& playerId = App::net->player->data->netId;
    SetChildIcon(*this, "PlayerIcon", MPPlayerAvatarDefs::AssetID(_friend->avatarId));
    SetChildText(*this, "PlayerName", _friend->username);
    FindChild<MPFriendCellOnlineBar>(*this, "OnlineBar")->SetUp(_friend->isOnline);
    const bool isOwn = _friend->netId == playerId;
    ShowChild(*this, "OnlineBar", !isOwn);
    // The name is centred only if nothing stands below it. Others have the online bar there, and a
    // cooling free trade has its countdown at -36, so the name moves up to 36.
    PlaceChild(*this, "PlayerName", isOwn && !(_isFreeTrade && FreeTradeCounter::CooldownLeft() > 0) ? 5 : 36);

    const bool isTheirs = _trade->player_id != playerId;
    ShowChild(*this, "Tick", isTheirs && _offer);
    auto* bar = FindChild<MPTradeBar>(*this, "TradeBar");
    const MPTradeKibboData posted = _kibbo.value_or(MPTradeKibboData());
    if (!_offer) {
        // Without an offer, the first side is what the poster asks for, which has no level, and
        // the second is the Kibbo posted. If that Kibbo wasn't found, an empty record takes its
        // place.
        bar->SetFromTradeData(_trade->kibbo_request, posted.kibbo_id, -1, posted.level, false);
        return bar->SetVariants(_trade->request_variant, posted.variant);
    }
    const MPTradeKibboData offered = KibboOf(_offer->kibbo_offer_id).value_or(MPTradeKibboData());
    // On the player's own trade the posted Kibbo comes first and the offered one second; on
    // someone else's trade they change places. Levels and variants follow the same order.
    const MPTradeKibboData& first = isTheirs ? offered : posted;
    const MPTradeKibboData& second = isTheirs ? posted : offered;
    bar->SetFromTradeData(first.kibbo_id, second.kibbo_id, first.level, second.level, true);
    bar->SetVariants(first.variant, second.variant);
}

void MPTradeCell::ShowCooldown(bool isCoolingDown) {
    _isCoolingDown = isCoolingDown;
    _backgroundImage->color = isCoolingDown ? FreeTradeCounter::kCoolingDownTint : Color::White;
    ShowChild(*this, "FreeTradeText", isCoolingDown);
    // Below the trade if there is one, otherwise in the middle of the empty place.
    PlaceChild(*this, "FreeTradeText", _trade ? -36 : 5);
}

void MPTradeCell::OnUpdate() {
    if (!_isCoolingDown) return;
    const double left = FreeTradeCounter::CooldownLeft();
    if (left > 0)
        return SetChildText(
            *this, "FreeTradeText",
            Format(MPTextDefs::TRADE_FREE_TRADE_UNLOCKED(), FernwickUtils::GetPrettyStringTimeLeftUntilTimeSpan(left)));
    // The time is up, so SetUsed lays the cell out again and the player's name returns from 36 to
    // 5. ShowCooldown then clears the flag, and later updates stop at the first line.
    SetUsed(true);
    ShowCooldown(false);
}
