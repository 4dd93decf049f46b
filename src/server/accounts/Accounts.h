#pragma once

#include "net/wire/Account.h"
#include "server/accounts/Players.h"

// Who has an account here. A secret that only the player's game knows opens it; of that, a hash is kept.
class Accounts {
public:
    explicit Accounts(GameServer& server);

    // The account's player, or nothing for an unknown secret.
    std::optional<std::string> PlayerOf(const std::string& secret);
    // Whatever the letters' case.
    std::optional<std::string> PlayerNamed(const std::string& username);
    // One more secret for that account, for whoever owns this server; empty if there is none.
    std::string NewKeyFor(const std::string& playerId);

private:
    struct Owner {
        std::string player_id;
        WIRE_FIELDS(player_id)
    };
    struct Gifts {
        int coins = 0, coupons = 0, level = 5, deck_slots = 3, kibbo_slots = 750, random_division = 1;
        std::vector<std::string> kibboies;
        MPItemCounts items;
        std::vector<int> dimensions;
        WIRE_FIELDS(coins, coupons, level, deck_slots, kibbo_slots, random_division, kibboies, items, dimensions)
    };
    struct Config {
        std::vector<std::string> refused_names;
        Gifts gifts;
        WIRE_FIELDS(refused_names, gifts)
    };

    RegisterResponse OnRegister(const HttpRequest& http, const Register& request);
    LoginResponse OnLogin(const HttpRequest& http, const Login& request);
    Nothing OnDelete(const HttpRequest& http, const DeleteAccount& request);
    void CheckName(const std::string& lowerCase);
    void GiveStart(const std::string& playerId);
    // Those whom a newcomer gets, one of them perhaps by chance.
    std::vector<std::string> StartTeam() const;
    // Of the database, in five minutes: nobody waits an hour for the first one.
    void PlanCopy();

    GameServer& _server;
    Players& _players;
    const Config _config;
    Table<Owner> _names;    // by name in lower case
    Table<Owner> _secrets;  // by hash
    Schedule::Plan _copy;
};
