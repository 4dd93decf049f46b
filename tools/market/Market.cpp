#include "tools/market/Market.h"

#include <cstdio>

#include "net/wire/Collection.h"
#include "net/wire/Friends.h"
#include "net/wire/Trades.h"

static std::mt19937& Chance() { return MortalServer::Chance(); }

template <class List>
static auto Any(const List& list) {
    return *std::next(list.begin(), static_cast<long>(Chance()() % list.size()));
}

void Market::Complain(const std::string& fault) {
    std::printf("%s\n", fault.c_str());
    ++_faults;
}

int Market::Check() {
    std::set<std::string> ids;
    std::map<std::string, int> species;
    for (const Trader& trader : _traders) {
        for (const auto& [id, kind] : trader.kibbos) {
            if (!ids.insert(id).second) Complain(id + " exists twice");
            ++species[kind];
        }
        if (trader.kibbos.size() != trader.first.size()) Complain("a trader has another number of Kibbos");
        for (const std::string& given : trader.given)
            if (trader.kibbos.contains(given)) Complain(given + " was given away and is still there");
        for (const auto& [id, kind] : trader.first) --species[kind];
    }
    for (const auto& [kind, more] : species)
        if (more != 0) Complain(std::to_string(more) + " " + kind + " too many");
    std::printf("%d trades among %d players, %d faults\n", _done.load(), size(), _faults);
    return _faults;
}

Market::Task<Market::Kibbos> Market::KibbosOf(CrowdPlayer& player) {
    Kibbos kibbos;
    const Wire::Value told = co_await player.Ask(GetPlayerDetails{{"kibboies"}});
    for (const Wire::Value& kibbo : told["owned_kibboies"]) kibbos[kibbo["owned_kibbo_id"]] = kibbo["kibbo_id"];
    co_return kibbos;
}

Market::Task<void> Market::SignIn(Visitor& player, int number) {
    Trader& trader = _traders[static_cast<std::size_t>(number)];
    if (trader.secret.empty()) {
        co_await player.Register("Trader" + std::to_string(number));
        trader.secret = player.secret;
        trader.playerId = player.playerId;
    }
    player.secret = trader.secret;
    player.playerId = trader.playerId;
    co_await player.SignIn();
    if (trader.first.empty()) trader.first = co_await KibbosOf(player);
}

Market::Task<void> Market::Look(Visitor& player, int number) {
    co_await SignIn(player, number);
    _traders[static_cast<std::size_t>(number)].kibbos = co_await KibbosOf(player);
}

Market::Task<void> Market::Live(Visitor& player, int number) {
    co_await SignIn(player, number);
    while (!_server.isOver) {
        try {
            co_await Trade(player, number);
        } catch (const Refused&) {  // somebody was quicker
        }
        co_await MortalServer::Walk(player, MortalServer::Rest(size()));
    }
}

Market::Task<void> Market::Trade(CrowdPlayer& player, int number) {
    Trader& trader = _traders[static_cast<std::size_t>(number)];
    const Trader& other = _traders[static_cast<std::size_t>(MortalServer::NeighbourOf(number, size()))];
    if (Chance()() % 4 == 0 && !other.playerId.empty()) co_await player.Ask(SendFriendRequest{other.playerId});
    const Kibbos kibbos = co_await KibbosOf(player);
    co_await player.Ask(EditDeck{0, {kibbos.begin()->first}});
    const auto known = co_await player.Ask(GetTrades{});
    const auto place = static_cast<long>(1 + Chance()() % (kibbos.size() - 1));
    const std::string spare = std::next(kibbos.begin(), place)->first;
    std::vector<MPTradeData> own, theirs;
    for (const auto& trade : known.trade_requests) (trade.player_id == trader.playerId ? own : theirs).push_back(trade);
    std::vector<MPTradeOfferData> made, got;
    for (const auto& offer : known.trade_offers) (offer.player_id == trader.playerId ? made : got).push_back(offer);
    switch (Chance()() % 8) {
        case 0:
        case 1:
            co_await player.Ask(RequestKibboTrade{"", spare, MPTradeData::kAnyKibbo, KibboVariant::Normal, own.empty()});
            break;
        case 2:
        case 3:
            if (!theirs.empty()) co_await player.Ask(OfferKibboTrade{"", spare, Any(theirs).trade_id});
            break;
        case 4:
            if (Chance()() % 4 == 0 && !own.empty()) co_await player.Ask(CancelTradeRequest{Any(own).trade_id});
            if (Chance()() % 4 == 0 && !made.empty()) co_await player.Ask(CancelTradeOffer{Any(made).trade_offer_id});
            break;
        default:
            if (got.empty()) break;
            const MPTradeOfferData offer = Any(got);
            const bool isAccepted = Chance()() % 3 != 0;
            co_await player.Ask(AnswerTradeOffer{offer.trade_id, offer.trade_offer_id, isAccepted});
            if (!isAccepted) break;
            ++_done;
            for (const auto& trade : own)
                if (trade.trade_id == offer.trade_id) trader.given.insert(trade.kibbo_trade_id);
    }
    const auto circle = co_await player.Ask(GetFriends{});
    for (const Wire::Value& request : circle.requests_received)
        co_await player.Ask(RespondToFriendRequest{request["player_id"], true});
}
