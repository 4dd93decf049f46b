// Lets friends trade at random while their server is killed again and again, and then looks whether every Kibbo exists
// once and is where both sides were told.
#include <cstdio>
#include <random>
#include <set>

#include "net/wire/Collection.h"
#include "net/wire/Friends.h"
#include "net/wire/Trades.h"
#include "tools/market/MortalServer.h"

// Keeps for each trader what they owned at first, what they gave away and what they own in the
// end. The lives with trading come first, and Check() is called once after them. It can judge
// without knowing each trade, because trading only moves Kibbos between people: the total of each
// species must stay the same.
class Market {
public:
    template <class T>
    using Task = CrowdPlayer::Task<T>;

    explicit Market(int traders) : _traders(static_cast<std::size_t>(traders)) {}

    // The server is killed at the end unless Check() asks for a quiet life.
    void Live(double seconds, bool isKilled = true) {
        _server.Live(static_cast<int>(_traders.size()), seconds, isKilled, [this](CrowdPlayer& player, int number) {
            return Live(player, _traders[static_cast<std::size_t>(number)]);
        });
    }

    // What is wrong in the end.
    int Check() {
        // Must be set before the next life starts, as it makes each session look once and leave
        // instead of trading.
        _isChecking = true;
        // Sixty seconds is the limit for everybody to get in. Whoever fails keeps an empty list
        // and shows up below with another number of Kibbos.
        Live(60, false);
        std::set<std::string> ids;
        std::map<std::string, int> species;
        for (const Trader& trader : _traders) {
            for (const auto& [id, kind] : trader.kibbos) {
                // The set spans all traders, so this finds an id that two people hold.
                if (!ids.insert(id).second) Complain(id + " exists twice");
                // Each Kibbo held now counts up and each one held at first counts down. If a
                // species had three at first and has four now, 1 is left over; if one vanished, it
                // is -1. Only the sum over all traders means something, so it is read after the
                // loop.
                ++species[kind];
            }
            // A trade swaps one for one: who began with five must end with five.
            if (trader.kibbos.size() != trader.first.size()) Complain("a trader has another number of Kibbos");
            for (const std::string& given : trader.given)
                if (trader.kibbos.contains(given)) Complain(given + " was given away and is still there");
            for (const auto& [id, kind] : trader.first) --species[kind];
        }
        for (const auto& [kind, more] : species)
            if (more != 0) Complain(std::to_string(more) + " " + kind + " too many");
        std::printf("%d trades among %zu players, %d faults\n", _done, _traders.size(), _faults);
        return _faults;
    }

private:
    using Kibbos = std::map<std::string, std::string>;  // species by id
    struct Trader {
        std::string secret, playerId;
        Kibbos first, kibbos;
        std::set<std::string> given;
        bool isKnown = false;
    };

    void Complain(const std::string& fault) {
        std::printf("%s\n", fault.c_str());
        ++_faults;
    }

    // The map is sorted by id, and Trade() relies on that to tell the Kibbo in the deck from the
    // spare ones.
    Task<Kibbos> Look(CrowdPlayer& player) {
        Kibbos kibbos;
        const Wire::Value told = co_await player.Ask(GetPlayerDetails{{"kibboies"}});
        for (const Wire::Value& kibbo : told["owned_kibboies"]) kibbos[kibbo["owned_kibbo_id"]] = kibbo["kibbo_id"];
        co_return kibbos;
    }

    Task<void> Live(CrowdPlayer& player, Trader& trader) {
        if (trader.secret.empty()) {
            // The distance from the start of the vector is the trader's number, so the third one
            // is called Trader2.
            co_await player.Register("Trader" + std::to_string(&trader - _traders.data()));
            trader.secret = player.secret;
            trader.playerId = player.playerId;
        }
        player.secret = trader.secret;
        player.playerId = trader.playerId;
        co_await player.SignIn();
        // Looked up once, before the first trade. If the connection breaks here it stays empty,
        // and the next session makes up for it.
        if (trader.first.empty()) trader.first = co_await Look(player);
        if (_isChecking) {
            trader.kibbos = co_await Look(player);
            co_return;
        }
        while (!_server.isOver) {
            try {
                // A refusal ends this round only, and the rest of its steps are dropped. A broken
                // connection ends the session.
                co_await Trade(player, trader);
            } catch (const Refused&) {  // somebody was quicker
            }
            co_await MortalServer::Pause(static_cast<int>(_chance() % 200 + 60));
        }
    }

    template <class List>
    auto Any(const List& list) {
        // The list must not be empty. Returns a copy, which stays valid whatever happens to the
        // list.
        return *std::next(list.begin(), static_cast<long>(_chance() % list.size()));
    }

    Task<void> Trade(CrowdPlayer& player, Trader& trader) {
        const Trader& other = _traders[_chance() % _traders.size()];
        // Nobody without a player id is asked, since they haven't registered yet.
        if (_chance() % 4 == 0 && !other.playerId.empty()) co_await player.Ask(SendFriendRequest{other.playerId});
        const Kibbos kibbos = co_await Look(player);
        // The first Kibbo goes into the deck and the spare one is drawn from the others, so the
        // two are never the same. With five Kibbos the place is 1 to 4. It takes at least two, or
        // the remainder would be by zero.
        co_await player.Ask(EditDeck{0, {kibbos.begin()->first}});
        const auto known = co_await player.Ask(GetTrades{});
        const auto place = static_cast<long>(1 + _chance() % (kibbos.size() - 1));
        const std::string spare = std::next(kibbos.begin(), place)->first;
        std::vector<MPTradeData> own, theirs;
        // Splits the requests into the trader's own and those of others; the offers below are
        // split the same way into made and received.
        for (const auto& trade : known.trade_requests)
            (trade.player_id == trader.playerId ? own : theirs).push_back(trade);
        std::vector<MPTradeOfferData> made, got;
        for (const auto& offer : known.trade_offers) (offer.player_id == trader.playerId ? made : got).push_back(offer);
        // Of eight draws, two put up a request, two make an offer, one may cancel something and
        // three answer an offer.
        switch (_chance() % 8) {
            case 0:
            case 1:
                co_await player.Ask(
                    RequestKibboTrade{"", spare, MPTradeData::kAnyKibbo, KibboVariant::Normal, own.empty()});
                break;
            case 2:
            case 3:
                if (!theirs.empty()) co_await player.Ask(OfferKibboTrade{"", spare, Any(theirs).trade_id});
                break;
            case 4:
                if (_chance() % 4 == 0 && !own.empty()) co_await player.Ask(CancelTradeRequest{Any(own).trade_id});
                if (_chance() % 4 == 0 && !made.empty())
                    co_await player.Ask(CancelTradeOffer{Any(made).trade_offer_id});
                break;
            default:
                if (got.empty()) break;
                const MPTradeOfferData offer = Any(got);
                // Accepts two out of three.
                const bool isAccepted = _chance() % 3 != 0;
                co_await player.Ask(AnswerTradeOffer{offer.trade_id, offer.trade_offer_id, isAccepted});
                if (!isAccepted) break;
                // Reached only once the server has answered. A trade whose answer got lost is
                // neither counted nor noted as given.
                ++_done;
                // The offer names only the trade, so the Kibbo given away is found through the
                // trader's own request, from the list fetched before the answer.
                for (const auto& trade : own)
                    if (trade.trade_id == offer.trade_id) trader.given.insert(trade.kibbo_trade_id);
        }
        const auto circle = co_await player.Ask(GetFriends{});
        // Accepts everybody, so that the circle of friends grows from round to round.
        for (const Wire::Value& request : circle.requests_received)
            co_await player.Ask(RespondToFriendRequest{request["player_id"], true});
    }

    std::vector<Trader> _traders;
    MortalServer _server;
    std::mt19937 _chance{1};
    bool _isChecking = false;
    int _done = 0, _faults = 0;
};

// market [TRADERS] [SECONDS] [KILLS]
int main(int count, char** arguments) {
    // With the defaults there are 20 lives of 30 seconds each, then the check.
    const int traders = count > 1 ? std::atoi(arguments[1]) : 50;
    const double seconds = count > 2 ? std::atof(arguments[2]) : 600;
    const int kills = count > 3 ? std::atoi(arguments[3]) : 20;
    Market market(traders);
    for (int i = 0; i < kills; ++i) market.Live(seconds / kills);
    return market.Check() > 0;
}
