#pragma once

#include "net/wire/Trades.h"
#include "server/accounts/PlayerTable.h"
#include "server/accounts/Till.h"
#include "server/collection/Storage.h"
#include "server/friends/Friends.h"

// Friends swap Kibbos. A Kibbo that is put up or offered is locked, so that nothing else can happen to it, until the
// trade is done or off. A traded Kibbo gets a new id: what was meant for the old one can't touch it.
class Trades {
public:
    explicit Trades(GameServer& server);

private:
    struct Trade {
        MPTradeData data;
        std::vector<std::string> offers;
        WIRE_FIELDS(data, offers)
    };
    struct Completed {
        CompleteTradeData data;
        double time = 0;
        WIRE_FIELDS(data, time)
    };
    struct FreeTrades {
        double next = 0;  // there is none before
        WIRE_FIELDS(next)
    };

    Wire::Value OnGetTradeConfig(const HttpRequest&, const GetTradeConfig&);
    TradeDataResponse OnGetTrades(Session& session, const GetTrades&);
    TradeRequestCreateResponse OnRequest(Session& session, const RequestKibboTrade& request);
    TradeOfferCreateResponse OnOffer(Session& session, const OfferKibboTrade& request);
    Nothing OnAnswer(Session& session, const AnswerTradeOffer& request);
    Nothing OnCancelTrade(Session& session, const CancelTradeRequest& request);
    Nothing OnCancelOffer(Session& session, const CancelTradeOffer& request);

    bool IsTradeable(const std::string& playerId, const std::string& kibboId);
    void SetLocked(const std::string& kibboId, bool isLocked);
    void HandOver(const std::string& kibboId, const std::string& from, const std::string& to);
    void DropOffer(const std::string& offerId);
    void DropTrade(const std::string& tradeId, const std::string& exceptOfferId = {});
    void Forget(const std::string& playerId);
    void Part(const std::string& playerId, const std::string& otherId);
    void TellFriends(const std::string& playerId);
    void AddTrades(const std::string& playerId, TradeDataResponse& told);
    void AddKibbo(const std::string& kibboId, TradeDataResponse& told);
    TradeCooldownData Cooldown(const std::string& playerId);

    static constexpr double kMemory = 30 * 24 * 3600;  // seconds that completed trades are told of

    GameServer& _server;
    Players& _players;
    Friends& _friends;
    Storage& _storage;
    Till& _till;
    const TradeConfig _config;
    Table<Trade> _trades;                 // held by who put the Kibbo up
    Table<MPTradeOfferData> _offers;      // held by who offers
    PlayerTable<Completed> _completed;    // held by who had offered
    PlayerTable<FreeTrades> _freeTrades;  // by player
};
