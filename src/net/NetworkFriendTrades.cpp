/*
 * Keeps the trades and offers of the player and their friends, with snapshots of the Kibbos in
 * them, and works out what became of the player's earlier offers. GetTradeData replaces the lists
 * with what the server tells; between such replies the single operations adjust them once their
 * own answer is there. Offers the player made are also remembered in the saved data, so that their
 * outcome can be told after a restart. CheckUpdateTradeOffers compares those with the open and the
 * completed ones, so it has to run after the lists have changed. Server events arrive at
 * TradeHandler, which asks for everything anew.
 */
#include "app/App.h"
#include "app/ServerTimeController.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkFriendAPI.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "net/wire/Trades.h"
#include "profile/SaveDataController.h"

// The trades of NetworkFriendAPI.

template <class T>
static const T* FindIn(const std::vector<T>& list, std::string T::*key, const std::string& id) {
    // The result points into the list and is lost once that list grows, shrinks or is replaced.
    const auto found = std::ranges::find(list, id, key);
    return found == list.end() ? nullptr : &*found;
}
template <class T>
static void RemoveFrom(std::vector<T>& list, std::string T::*key, const std::string& id) {
    // The id is read by reference during the erasing, so it must not belong to an entry of this
    // same list.
    std::erase_if(list, [&](const T& entry) { return entry.*key == id; });
}

// Offers by their id, for all accounts that have played on this device. A change outlasts the game
// only if Save follows it.
static auto& RememberedOffers() { return SaveDataController::Get().multiplayer.trade_offer_made_ids; }

const MPTradeKibboData* NetworkFriendAPI::TradeKibbo(const std::string& netId) const {
    return FindIn(tradeKibbos, &MPTradeKibboData::net_id, netId);
}

int NetworkFriendAPI::CountOffersOn(const std::string& tradeID) const {
    return static_cast<int>(std::ranges::count(friendOffersOnOwnTrades, tradeID, &MPTradeOfferData::trade_id));
}

bool NetworkFriendAPI::isFreeTradeInCooldown() const {
    // The fraction of the last second doesn't count: with an expiry of 1000.9 the cooldown is over
    // at 1000, as 1000 > 1000 is false. Without cooldown data there is none.
    return tradeCooldownData && std::floor(tradeCooldownData->expiry.seconds) > App::serverTime->now();
}

// ---- All that is known of trades

void NetworkFriendAPI::GetTradeConfig(Callback<eGetTradeConfig> callback) {
    _http.Send<eGetTradeConfig>(::GetTradeConfig{}, [this, callback](auto error, const Wire::Value* config) {
        if (config) tradeConfig = Wire::As<TradeConfig>(*config);
        callback(error);
    });
}

void NetworkFriendAPI::GetTradeData(Callback<eTradeGetTradeDataError> callback) {
    const auto& player = object().Get<NetworkPlayerAPI>()->data;
    // Without a player there is no id to ask for, so the callback hears FAILED at once.
    if (!player) return callback(eTradeGetTradeDataError::FAILED);
    _http.Send<eTradeGetTradeDataError>(GetTrades{player->netId}, [=, this](auto error, const auto* told) {
        if (told) TakeTradeData(*told);
        callback(error);
    });
}

void NetworkFriendAPI::TakeTradeData(const TradeDataResponse& told) {
    // Looked up again, since the player's data may have gone while the answer was on its way.
    const auto& player = object().Get<NetworkPlayerAPI>()->data;
    if (!player) return;
    // Sorts by who made the entry and empties both targets first. If the player is p1, entries by
    // p1, p2 and p1 give two of their own and one of others.
    const auto split = [&player](const auto& all, auto& own, auto& others) {
        own.clear();
        others.clear();
        for (const auto& entry : all) (entry.player_id == player->netId ? own : others).push_back(entry);
    };
    split(told.trade_offers, ownTradeOffers, friendOffersOnOwnTrades);
    split(told.trade_requests, ownTrades, friendTrades);
    tradeKibbos = told.trade_kibbos;
    // Attacks come as one flat list for all Kibbos; each goes to the snapshot with the same
    // net_id.
    for (MPTradeKibboData& kibbo : tradeKibbos)
        for (const MPTradeKibboAttackData& attack : told.trade_attacks)
            if (attack.net_id == kibbo.net_id) kibbo.owned_attacks.push_back(attack);
    tradeCooldownData = told.player_cooldown_data;
    completedTrades = told.competed_trades;
    // Both calls need the lists from above: the first reads ownTradeOffers, and the second judges
    // an offer by its absence there. Run earlier, they would work on the previous reply. The
    // events come last, so that listeners find everything in place.
    RememberOffers();
    CheckUpdateTradeOffers();
    OnTradeDataUpdated();
    OnTradesUpdated();
    OnTradeOffersUpdated();
    OnTradeCooldownUpdated();
}

// Also one whose answer never came, as the game was closed at that moment: its outcome is told like any other's.
void NetworkFriendAPI::RememberOffers() {
    bool isNew = false;
    // try_emplace leaves a known offer as it was saved and reports true only for a new one. The |=
    // doesn't stop at the first new offer, so the rest are still added.
    for (const MPTradeOfferData& offer : ownTradeOffers)
        isNew |= RememberedOffers().try_emplace(offer.trade_offer_id, offer).second;
    if (isNew) SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
}

void NetworkFriendAPI::TradeHandler() {
    if (!object().Get<NetworkPlayerAPI>()->data) return;
    GetTradeData();
    // Trades are asked for at each event, but while one refresh of the Kibbos still waits for the
    // room, no second is started.
    if (!_kibboRefresh) _kibboRefresh = Start(RefreshKibbos());
}

// Those that fight are as the battle's turns have left them, until the player is back in the room.
Steps NetworkFriendAPI::RefreshKibbos() {
    co_await Until([room = object().Get<NetworkRoomAPI>()] { return !room->isPaused; });
    // The wait can be long, so the player is checked afterwards.
    if (object().Get<NetworkPlayerAPI>()->data)
        object().Get<NetworkPlayerAPI>()->GetDetails(ePlayerDataParams::DONATED_KIBBO);
}

void NetworkFriendAPI::SetTradeLocked(const std::string& netId, bool isLocked) {
    const auto& player = object().Get<NetworkPlayerAPI>()->data;
    if (const auto kibbo = player ? player->GetKibboData(netId) : nullptr) kibbo->isTradeLocked = isLocked;
}

void NetworkFriendAPI::AddSnapshot(const std::string& netId) {
    const auto& player = object().Get<NetworkPlayerAPI>()->data;
    // Copies from the player's own Kibbos; for an id that isn't among them nothing is added.
    if (const auto kibbo = player ? player->GetKibboData(netId) : nullptr) tradeKibbos.emplace_back(*kibbo);
}

void NetworkFriendAPI::RemoveSnapshot(const std::string& netId) {
    RemoveFrom(tradeKibbos, &MPTradeKibboData::net_id, netId);
}

void NetworkFriendAPI::RemoveOffersOn(const std::string& tradeID) {
    // The snapshots go first, because only the offers tell which Kibbos they were. After the
    // erasing nobody could find them.
    for (const MPTradeOfferData& offer : friendOffersOnOwnTrades)
        if (offer.trade_id == tradeID) RemoveSnapshot(offer.kibbo_offer_id);
    RemoveFrom(friendOffersOnOwnTrades, &MPTradeOfferData::trade_id, tradeID);
}

// ---- The player's own trades

void NetworkFriendAPI::RequestKibboTrade(const std::string& ownedKibboID, const std::string& requestedKibboID,
                                         KibboVariant variant, bool isFreeTrade,
                                         Callback<eSubmitTradeRequestError> callback) {
    auto& player = *object().Get<NetworkPlayerAPI>();
    const std::string ownId = player.data ? player.data->netId : "";
    _http.Send<eSubmitTradeRequestError>(
        ::RequestKibboTrade{ownId, ownedKibboID, requestedKibboID, variant, isFreeTrade},
        [=, this, &player](auto error, const TradeRequestCreateResponse* reply) {
            // Without a player nothing is entered here, but the callback still hears the outcome.
            if (reply && player.data) {
                ownTrades.push_back(reply->trade);
                // Locked before the snapshot is taken, so that the copy is made from a Kibbo
                // already marked. Both look the Kibbo up in the player's data.
                SetTradeLocked(reply->trade.kibbo_trade_id, true);
                AddSnapshot(reply->trade.kibbo_trade_id);
                tradeCooldownData = reply->cooldown;
                if (!isFreeTrade) player.data->SetCoupons(reply->coupons);
                CheckUpdateTradeOffers();
                player.GetDetails(ePlayerDataParams::DONATED_KIBBO);
            }
            callback(error);
        });
}

void NetworkFriendAPI::TradeOfferResponse(const std::string& tradeRequestID, const std::string& tradeOfferID,
                                          bool requestAccepted, Callback<eTradeOfferResponseError> callback) {
    _http.Send<eTradeOfferResponseError>(
        AnswerTradeOffer{tradeRequestID, tradeOfferID, requestAccepted}, [=, this](auto error, const Nothing* reply) {
            callback(error);
            if (!reply) return;
            object().Get<NetworkPlayerAPI>()->GetDetails(ePlayerDataParams::DONATED_KIBBO);
            // Looked up only after the callback, which may itself have changed the lists.
            const auto* trade = FindIn(ownTrades, &MPTradeData::trade_id, tradeRequestID);
            const auto* offer = FindIn(friendOffersOnOwnTrades, &MPTradeOfferData::trade_offer_id, tradeOfferID);
            // Accepting one offer ends the trade with all offers on it, while a refusal removes
            // just that offer. Of three offers, none are left after a yes and two after a no.
            if (requestAccepted && trade) {
                Complete(*trade);
            } else if (!requestAccepted && offer) {
                RemoveSnapshot(offer->kibbo_offer_id);
                RemoveFrom(friendOffersOnOwnTrades, &MPTradeOfferData::trade_offer_id, tradeOfferID);
            }
            CheckUpdateTradeOffers();
        });
}

void NetworkFriendAPI::Complete(const MPTradeData& done) {
    // A copy, because the caller passes an entry of ownTrades, and the last line erases that entry
    // while its id is still being compared.
    const MPTradeData trade = done;
    if (trade.is_free_trade && tradeConfig) {
        if (!tradeCooldownData) tradeCooldownData.emplace();
        // Reckoned here so that the cooldown holds at once: at 1000 with 30 minutes it ends at
        // 1000 + 30 * 60 = 2800. The next trade data overwrites it.
        tradeCooldownData->expiry.seconds = App::serverTime->now() + tradeConfig->trade_cooldown_minutes * 60;
    }
    RemoveOffersOn(trade.trade_id);
    if (const auto& player = object().Get<NetworkPlayerAPI>()->data) player->RemoveKibbos({trade.kibbo_trade_id});
    RemoveSnapshot(trade.kibbo_trade_id);
    RemoveFrom(ownTrades, &MPTradeData::trade_id, trade.trade_id);
}

void NetworkFriendAPI::CancelTrade(const std::string& tradeRequestID, Callback<eTradeRequestCancelError> callback) {
    _http.Send<eTradeRequestCancelError>(
        CancelTradeRequest{tradeRequestID}, [=, this](auto error, const Nothing* reply) {
            // Asked for even if the cancelling failed.
            object().Get<NetworkPlayerAPI>()->GetDetails(ePlayerDataParams::DONATED_KIBBO);
            if (reply) {
                RemoveOffersOn(tradeRequestID);
                // Has to come before the trade is removed, as the trade names the Kibbo to unlock.
                // Its snapshot stays until GetTradeData replaces them all.
                if (const auto* trade = FindIn(ownTrades, &MPTradeData::trade_id, tradeRequestID))
                    SetTradeLocked(trade->kibbo_trade_id, false);
                RemoveFrom(ownTrades, &MPTradeData::trade_id, tradeRequestID);
                CheckUpdateTradeOffers();
                GetTradeData();
            }
            callback(error);
        });
}

// ---- The player's offers

void NetworkFriendAPI::SubmitKibboTradeOffer(const std::string& ownedKibboID, const std::string& tradeID,
                                             Callback<eSubmitTradeOfferError> callback) {
    auto& player = *object().Get<NetworkPlayerAPI>();
    const std::string ownId = player.data ? player.data->netId : "";
    _http.Send<eSubmitTradeOfferError>(
        OfferKibboTrade{ownId, ownedKibboID, tradeID},
        [=, this, &player](auto error, const TradeOfferCreateResponse* reply) {
            if (reply) {
                const MPTradeOfferData& offer = reply->offer;
                // Entered before the two calls below: RememberOffers saves only what is in this
                // list, and CheckUpdateTradeOffers would take a remembered offer that is missing
                // from it for a rejected one.
                ownTradeOffers.push_back(offer);
                SetTradeLocked(offer.kibbo_offer_id, true);
                AddSnapshot(offer.kibbo_offer_id);
                RememberOffers();
                player.GetDetails(ePlayerDataParams::DONATED_KIBBO);
                CheckUpdateTradeOffers();
            }
            callback(error);
        });
}

// Forgotten before the answer comes: else a player whose game ends in between is told that the friend didn't want it.
void NetworkFriendAPI::CancelTradeOffer(const std::string& tradeOfferID, Callback<eTradeOfferCancelError> callback) {
    // The copy travels with the request, so that the offer can be put back if the cancelling
    // fails.
    const auto remembered = RememberedOffers();
    RememberedOffers().erase(tradeOfferID);
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    _http.Send<eTradeOfferCancelError>(::CancelTradeOffer{tradeOfferID}, [=, this](auto error, const Nothing* reply) {
        if (reply) {
            if (const auto* offer = FindIn(ownTradeOffers, &MPTradeOfferData::trade_offer_id, tradeOfferID))
                SetTradeLocked(offer->kibbo_offer_id, false);
            RemoveFrom(ownTradeOffers, &MPTradeOfferData::trade_offer_id, tradeOfferID);
            // Erases it a second time: trade data that came in the meantime may still have listed
            // the offer as open, and RememberOffers would then have stored it again.
            ForgetTradeOffer(tradeOfferID);
        } else if (const auto offer = remembered.find(tradeOfferID); offer != remembered.end()) {
            // Only this one offer is put back, not the whole copy, so whatever else was remembered
            // or forgotten while waiting stays that way.
            RememberedOffers().insert(*offer);
            SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
            CheckUpdateTradeOffers();
        }
        callback(error);
    });
}

void NetworkFriendAPI::ForgetTradeOffer(const std::string& tradeOfferID) {
    RememberedOffers().erase(tradeOfferID);
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    // The id isn't read any more from here on, so it may come from one of the two lists that this
    // call empties.
    CheckUpdateTradeOffers();
    OnTradesUpdated();  // a shelf that waited for the news says now whether it is empty
}

// Builds both lists anew from the remembered offers, so pointers into them don't outlast a call.
void NetworkFriendAPI::CheckUpdateTradeOffers() {
    updatedRejectedTrades.clear();
    updateCompletedTrades.clear();
    const auto& player = object().Get<NetworkPlayerAPI>()->data;
    // Without the completed trades, each offer that is no longer open would look rejected.
    if (!player || !completedTrades) return;  // nobody knows yet
    for (const auto& [id, offer] : RememberedOffers()) {
        if (offer.player_id != player->netId) continue;  // of another account on this device
        if (FindIn(ownTradeOffers, &MPTradeOfferData::trade_offer_id, id)) continue;  // still open
        // What is neither open nor completed counts as rejected. Of A, B and C, with A still open
        // and B among the completed, A is passed over, B goes to updateCompletedTrades and C to
        // updatedRejectedTrades. They are listed again at each call until ForgetTradeOffer removes
        // them.
        const bool isCompleted = FindIn(*completedTrades, &CompleteTradeData::trade_offer_id, id) != nullptr;
        (isCompleted ? updateCompletedTrades : updatedRejectedTrades).push_back(offer);
    }
}
