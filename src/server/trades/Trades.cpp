/*
 * Lets friends swap Kibbos: a player puts up a trade, friends attach offers to it, and the owner
 * turns offers down or accepts one. A trade lists the ids of its offers and an offer names its
 * trade, so both records have to change together; DropOffer and DropTrade see to that however an
 * offer or trade ends. Until then the Kibbos in it stay locked and out of their owners' decks.
 * Clients learn of changes by a notice and fetch the new state through OnGetTrades.
 */
#include "server/trades/Trades.h"

#include "content/multiplayer/MPKibboDefs.h"
#include "server/core/Secret.h"

static const Service<Trades> tradesService;

Trades::Trades(GameServer& server)
    : _server(server),
      _players(server.Get<Players>()),
      _friends(server.Get<Friends>()),
      _storage(server.Get<Storage>()),
      _till(server.Get<Till>()),
      _config(server.Config("trades").As<TradeConfig>()),
      _trades(server.store, "trade"),
      _offers(server.store, "trade_offer"),
      _completed(server, "completed_trade"),
      _freeTrades(server, "free_trade") {
    server.Answer(this, &Trades::OnGetTradeConfig);
    server.Answer(this, &Trades::OnGetTrades);
    server.Answer(this, &Trades::OnRequest);
    server.Answer(this, &Trades::OnOffer);
    server.Answer(this, &Trades::OnAnswer);
    server.Answer(this, &Trades::OnCancelTrade);
    server.Answer(this, &Trades::OnCancelOffer);
    _players.OnRemoved([this](const std::string& playerId) { Forget(playerId); });
    _friends.OnParted([this](const std::string& playerId, const std::string& otherId) { Part(playerId, otherId); });
}

Wire::Value Trades::OnGetTradeConfig(const HttpRequest&, const GetTradeConfig&) { return Wire::Write(_config); }

// ---- What a player sees

void Trades::AddKibbo(const std::string& kibboId, TradeDataResponse& told) {
    const OwnedKibbo* kibbo = _players.kibbos.Find(kibboId);
    // A Kibbo that is already in the list is skipped, so neither it nor its attacks are told
    // twice.
    if (!kibbo || std::ranges::find(told.trade_kibbos, kibboId,
                                    &MPTradeKibboData::net_id) != told.trade_kibbos.end()) return;
    MPTradeKibboData& added = told.trade_kibbos.emplace_back(*kibbo->Told(kibboId));
    // Each attack is taken by value: the copy for the flat list gets the Kibbo's id, while the one
    // in owned_attacks stays as it was.
    for (MPTradeKibboAttackData attack : added.owned_attacks) {
        attack.net_id = kibboId;
        told.trade_attacks.push_back(std::move(attack));
    }
}

void Trades::AddTrades(const std::string& playerId, TradeDataResponse& told) {
    for (const std::string& id : _trades.Of(playerId)) {
        const MPTradeData& trade = told.trade_requests.emplace_back(_trades.Find(id)->data);
        AddKibbo(trade.kibbo_trade_id, told);
    }
}

TradeDataResponse Trades::OnGetTrades(Session& session, const GetTrades&) {
    const std::string& self = session.playerId;
    TradeDataResponse told;
    AddTrades(self, told);
    for (const std::string& id : _trades.Of(self))
        for (const std::string& offer : _trades.Find(id)->offers) told.trade_offers.push_back(*_offers.Find(offer));
    // Friends' trades come without the offers that others made on them; of those only the player's
    // own follow.
    for (const std::string& friendId : _friends.Of(self)) AddTrades(friendId, told);
    for (const std::string& id : _offers.Of(self)) told.trade_offers.push_back(*_offers.Find(id));
    for (const MPTradeOfferData& offer : told.trade_offers) AddKibbo(offer.kibbo_offer_id, told);

    // The ids are copied, since removing one in the loop would change the list being walked. Old
    // entries go only here, when the player asks, so this request may write too.
    for (const std::string& id : std::vector(_completed.Of(self))) {
        const Completed& completed = *_completed.Find(id);
        if (completed.time + kMemory < _server.schedule.Now()) _completed.Remove(id);
        else told.competed_trades.push_back(completed.data);
    }
    told.player_cooldown_data = Cooldown(self);
    return told;
}

TradeCooldownData Trades::Cooldown(const std::string& playerId) {
    // There is a record only once a free trade of the player's has been accepted. Without one the
    // time counts as 0. In the answer 1 means that a free trade may be put up, 0 that the cooldown
    // still runs.
    const FreeTrades* freeTrades = _freeTrades.Find(playerId);
    const double next = freeTrades ? freeTrades->next : 0;
    return {_server.schedule.IsToCome(next, _config.trade_cooldown_minutes * 60) ? 0 : 1, Wire::Moment(next)};
}

// ---- Putting up and offering

bool Trades::IsTradeable(const std::string& playerId, const std::string& kibboId) {
    const PlayerRecord& player = *_players.records.Find(playerId);
    const auto& team = player.ActiveDeck();
    // Only the active deck stands in the way. A Kibbo in another deck passes, and OnRequest and
    // OnOffer then take it out of all decks.
    return _storage.CanGo(playerId, {kibboId}) && std::ranges::find(team, kibboId) == team.end();
}

void Trades::SetLocked(const std::string& kibboId, bool isLocked) {
    // A Kibbo that no longer exists is passed over: when Forget() runs, those of the removed
    // player may be gone already.
    if (_players.kibbos.Find(kibboId)) _players.kibbos.Change(kibboId).isTradeLocked = isLocked;
}

TradeRequestCreateResponse Trades::OnRequest(Session& session, const RequestKibboTrade& request) {
    const std::string &self = session.playerId, &kibbo = request.owned_kibbo_id;
    if (!_players.Owns(self, kibbo)) throw Refusal{"TRADE_REQUEST_KIBBO_DOES_NOT_BELONG_TO_PLAYER"};
    if (!IsTradeable(self, kibbo)) throw Refusal{"TRADE_KIBBO_LOCKED"};
    if (request.requested_kibbo_id != MPTradeData::kAnyKibbo && !MPKibboDefs::Name(request.requested_kibbo_id))
        throw Refusal{"FAILED"};

    const auto isFree = [this](const std::string& id) { return _trades.Find(id)->data.is_free_trade; };
    const std::vector<std::string>& open = _trades.Of(self);
    const auto free = std::ranges::count_if(open, isFree);
    // One place is kept for the free trade. With max_trades at 3, a third paid one is refused (2
    // >= 3 - 1), even if no free one is open. A second free one is refused too, as is any during
    // the cooldown.
    if (request.is_free_trade ? free > 0 || Cooldown(self).trades == 0
        : std::ssize(open) - free >= _config.max_trades - 1)
        throw Refusal{"FAILED"};
    // Held by reference, so that the coupons in the answer are read at the end, after the till has
    // taken the price.
    PlayerRecord& player = _players.records.Change(self);
    if (!request.is_free_trade) _till.Take(self, eCurrencyType::COUPON, _config.premium_trade_cost, "FAILED");

    for (auto& deck : player.decks) std::erase(deck, kibbo);
    SetLocked(kibbo, true);
    const std::string id = Secret::NewId();
    // For any Kibbo the requested variant is ignored; OnOffer doesn't compare variants then.
    const bool isAny = request.requested_kibbo_id == MPTradeData::kAnyKibbo;
    const MPTradeData trade{id, self, kibbo, request.requested_kibbo_id,
                            isAny ? KibboVariant::Normal : request.request_variant, request.is_free_trade};
    _trades.Add(id, {trade, {}}, self);
    TellFriends(self);
    return {trade, Cooldown(self), player.coupons};
}

TradeOfferCreateResponse Trades::OnOffer(Session& session, const OfferKibboTrade& request) {
    const std::string &self = session.playerId, &kibbo = request.offered_kibbo_id;
    const Trade* trade = _trades.Find(request.trade_request_id);
    // A trade of somebody who isn't a friend is answered like one that doesn't exist.
    if (!trade || !_friends.AreFriends(self, trade->data.player_id)) throw Refusal{"TRADE_NO_TRADE_EXISTS"};
    if (!_players.kibbos.Find(kibbo)) throw Refusal{"TRADE_NO_SUCH_KIBBO"};
    if (!_players.Owns(self, kibbo)) throw Refusal{"TRADE_OFFER_KIBBO_DOES_NOT_BELONG_TO_OFFERING_PLAYER"};
    const OwnedKibbo& offered = *_players.kibbos.Find(kibbo);
    // What is compared is the kind of Kibbo, data.id, and its variant; `kibbo` is the id of this
    // single one.
    const bool isWanted = trade->data.kibbo_request == MPTradeData::kAnyKibbo ||
                          (trade->data.kibbo_request == offered.data.id &&
                           trade->data.request_variant == offered.variant);
    if (!isWanted || !IsTradeable(self, kibbo)) throw Refusal{"TRADE_KIBBO_NOT_MATCH_CRITERIA"};
    // Once an offer is dropped its id leaves this list, and the player may offer again.
    for (const std::string& other : trade->offers)
        if (_offers.Find(other)->player_id == self) throw Refusal{"FAILED"};  // one offer each

    for (auto& deck : _players.records.Change(self).decks) std::erase(deck, kibbo);
    SetLocked(kibbo, true);
    const std::string id = Secret::NewId();
    const MPTradeData& data = trade->data;
    // The owner's name and both kinds are copied as they are now; later changes to those records
    // don't reach the offer.
    const MPTradeOfferData offer{id, self, kibbo, data.trade_id, _players.records.Find(data.player_id)->username,
                                 offered.data.id, _players.kibbos.Find(data.kibbo_trade_id)->data.id};
    _offers.Add(id, offer, self);
    _trades.Change(data.trade_id).offers.push_back(id);
    _server.Notify(data.player_id, ES_TRADE_OFFER_SUBMIT);
    return {offer};
}

// ---- The end of a trade

Nothing Trades::OnAnswer(Session& session, const AnswerTradeOffer& request) {
    const Trade* trade = _trades.Find(request.trade_request_id);
    if (!trade || trade->data.player_id != session.playerId) throw Refusal{"TRADE_NO_TRADE_EXISTS"};
    if (std::ranges::find(trade->offers, request.trade_offer_id) == trade->offers.end())
        throw Refusal{"TRADE_NO_OFFER_EXISTS"};
    // A copy, as DropOffer removes the record and the offerer still has to be notified.
    const MPTradeOfferData offer = *_offers.Find(request.trade_offer_id);
    if (!request.request_accepted) {
        DropOffer(offer.trade_offer_id);
        _server.Notify(offer.player_id, ES_TRADE_OFFER_REJECTED);
        return {};
    }
    const MPTradeData data = trade->data;
    // Comes before the handing over: it unlocks both Kibbos. HandOver copies the whole record, so
    // a lock still set would go along to the new owner. `data` and `offer` are copies because
    // their records end here.
    DropTrade(data.trade_id, offer.trade_offer_id);
    HandOver(data.kibbo_trade_id, data.player_id, offer.player_id);
    HandOver(offer.kibbo_offer_id, offer.player_id, data.player_id);
    const std::string id = Secret::NewId();
    // Kept under the offerer, who finds it in their next OnGetTrades.
    _completed.Add(id,
                   {{id, data.player_id, offer.player_id, data.kibbo_trade_id, offer.kibbo_offer_id,
                     offer.trade_offer_id,
                     data.trade_id, data.is_free_trade},
                    _server.schedule.Now()},
                   offer.player_id);
    if (data.is_free_trade) {
        // The cooldown starts with the acceptance, so a cancelled free trade costs none. At time
        // 1000 with 30 minutes, next becomes 1000 + 30 * 60 = 2800.
        _freeTrades.ChangeOrAdd(data.player_id).next = _server.schedule.Now() + _config.trade_cooldown_minutes * 60;
    }
    _server.Notify(offer.player_id, ES_TRADE_OFFER_ACCEPTED);
    return {};
}

void Trades::HandOver(const std::string& kibboId, const std::string& from, const std::string& to) {
    // Copied first, since the giver's Kibbo is removed before the other player gets theirs.
    const OwnedKibbo kibbo = *_players.kibbos.Find(kibboId);
    _storage.Remove(from, {kibboId});
    _players.GiveKibbo(to, kibbo);
}

// Reverses what OnOffer has linked, but doesn't put the Kibbo back into any deck. Notifying is
// left to the caller.
void Trades::DropOffer(const std::string& offerId) {
    const MPTradeOfferData offer = *_offers.Find(offerId);
    SetLocked(offer.kibbo_offer_id, false);
    // offerId must not be a reference into this very list: erasing shifts the elements, and the id
    // is needed once more below.
    std::erase(_trades.Change(offer.trade_id).offers, offerId);
    _offers.Remove(offerId);
}

// All offers but the one that was accepted are turned down.
void Trades::DropTrade(const std::string& tradeId, const std::string& exceptOfferId) {
    // A copy, because each DropOffer shortens the list in the stored trade. That trade has to stay
    // until the loop is done, as DropOffer changes it.
    const Trade trade = *_trades.Find(tradeId);
    for (const std::string& id : trade.offers) {
        const std::string offerer = _offers.Find(id)->player_id;
        DropOffer(id);
        // The accepted offer is dropped like the others, but its player hears of it from OnAnswer.
        if (id != exceptOfferId) _server.Notify(offerer, ES_TRADE_OFFER_REJECTED);
    }
    SetLocked(trade.data.kibbo_trade_id, false);
    _trades.Remove(tradeId);
    TellFriends(trade.data.player_id);
}

Nothing Trades::OnCancelTrade(Session& session, const CancelTradeRequest& request) {
    const Trade* trade = _trades.Find(request.trade_id);
    if (!trade || trade->data.player_id != session.playerId) throw Refusal{"FAILED"};
    DropTrade(request.trade_id);
    return {};
}

Nothing Trades::OnCancelOffer(Session& session, const CancelTradeOffer& request) {
    const MPTradeOfferData* offer = _offers.Find(request.trade_offer_id);
    if (!offer || offer->player_id != session.playerId) throw Refusal{"TRADE_NO_SUCH_OFFER"};
    // Read before the drop, after which `offer` no longer points to a usable record.
    const std::string requester = _trades.Find(offer->trade_id)->data.player_id;
    DropOffer(request.trade_offer_id);
    // The owner gets the same notice as for a new offer: either way the offers have changed.
    _server.Notify(requester, ES_TRADE_OFFER_SUBMIT);
    return {};
}

// The player is gone, and the Kibbos with them.
void Trades::Forget(const std::string& playerId) {
    // Both lists are copied, as dropping takes ids out of them. Dropping the player's trades also
    // frees the Kibbos that others had offered there.
    for (const std::string& id : std::vector(_offers.Of(playerId))) DropOffer(id);
    for (const std::string& id : std::vector(_trades.Of(playerId))) DropTrade(id);
}

// Neither of them sees the other's trades any more: an offer left there could never be taken back.
void Trades::Part(const std::string& playerId, const std::string& otherId) {
    // Runs once each way: first the offers of playerId on trades of otherId, then the reverse.
    // Offers to other owners stay, and so do the trades themselves.
    for (const auto& [offerer, owner] : {std::pair(playerId, otherId), std::pair(otherId, playerId)}) {
        for (const std::string& id : std::vector(_offers.Of(offerer)))
            if (_trades.Find(_offers.Find(id)->trade_id)->data.player_id == owner) DropOffer(id);
        // Sent even if no offer was dropped, since the other's trades vanish from view in any
        // case.
        _server.Notify(offerer, ES_TRADE_REQUEST_SUBMIT);
    }
}

void Trades::TellFriends(const std::string& playerId) {
    // OnGetTrades shows a player's trades to their friends, so they are told when one appears or
    // goes.
    for (const std::string& friendId : _friends.Of(playerId)) _server.Notify(friendId, ES_TRADE_REQUEST_SUBMIT);
}
