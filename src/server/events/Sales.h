#pragma once

#include "content/multiplayer/MPLTEEventData.h"
#include "net/wire/ZoraSale.h"
#include "server/accounts/PlayerTable.h"
#include "server/accounts/Till.h"
#include "server/battle/Battles.h"
#include "server/events/Calendar.h"

// What is on offer, sale by sale: sales.json. After the last one they begin again.
struct SaleRules {
    struct Offer {
        std::string item_id;
        int cost = 0;  // coupons
        WIRE_FIELDS(item_id, cost)
    };
    struct Pack {
        int cost = 0;  // coupons
        Wire::Value contents;
        WIRE_FIELDS(cost, contents)
    };
    struct Sale {
        std::vector<Offer> items;
        Pack pack;
        std::string prize;              // the Kibbo for those who beat the host
        std::vector<std::string> team;  // the host's own
        WIRE_FIELDS(items, pack, prize, team)
    };
    struct Host {
        float intelligence = 0;
        std::vector<float> levels;  // of her team, as parts of the level of the player's best
        int coins = 0, coins_per_level = 0;  // for beating her again
        WIRE_FIELDS(intelligence, levels, coins, coins_per_level)
    };

    std::vector<int> dimensions;  // one after the other
    Host host;
    std::vector<Sale> sales;
    WIRE_FIELDS(dimensions, host, sales)
};

// The sale that Quenna holds in one of the worlds. Who buys something may fight her for a prize.
class Sales {
public:
    explicit Sales(GameServer& server);

    const SaleRules rules;
    const SaleRules::Sale& running() const;

    // A battle against the host is over, which a purchase had paid for. Answers with what the player has won.
    RewardList Fought(const std::string& playerId, bool hasWon, int hostLevel);
    // The sale as it is for this player now.
    void Tell(const std::string& playerId);

private:
    // What a player has done at the latest sale that they visited.
    struct Visit {
        std::string event;
        int battles = 0;  // bought and not fought yet
        bool hasPack = false, hasPrize = false;
        WIRE_FIELDS(event, battles, hasPack, hasPrize)
    };

    MPZoraSaleListResponse OnGetZoraSales(Session& session, const GetZoraSales&);
    MPZoraSaleCurrencyPurchaseResponse OnBuyItem(Session& session, const BuyZoraSaleItem& request);
    MPZoraSaleIAPPackPurchaseResponse OnBuyPack(Session& session, const BuyZoraSalePack& request);
    Nothing OnFightQuenna(Session& session, const FightQuenna& request);

    void BeginPhase(const Calendar::Stage& stage);
    // Throws Refusal unless that sale is open.
    void CheckIsOpen(const std::string& event) const;
    Visit VisitOf(const std::string& playerId) const;
    Visit& ChangeVisit(const std::string& playerId);
    void Pay(const std::string& playerId, int coupons);
    Wire::Value ToldTo(const std::string& playerId) const;

    GameServer& _server;
    Players& _players;
    Rewards& _rewards;
    Till& _till;
    Battles& _battles;
    mutable PlayerTable<Visit> _visits;  // by player
    std::vector<std::weak_ptr<RunningBattle>> _fights;
    Calendar _calendar;
};
