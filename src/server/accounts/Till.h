#pragma once

#include "content/Currency.h"
#include "server/accounts/Deeds.h"
#include "server/accounts/Players.h"

// Where players pay, whatever it is for. Challenges count what they spend and buy.
class Till {
public:
    explicit Till(GameServer& server) : _players(server.Get<Players>()), _deeds(server.Get<Deeds>()) {}

    // Throws the refusal if the player has less.
    void Take(const std::string& playerId, eCurrencyType currency, int price, const char* refusal);
    // One more of an item that the player buys. Throws Refusal if there is no room for it. Answers how many it makes.
    int HandOver(const std::string& playerId, const std::string& itemId);

private:
    Players& _players;
    Deeds& _deeds;
};
