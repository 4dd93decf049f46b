#pragma once

#include "server/accounts/PlayerTable.h"

// How players were before the battles that still run. A battle that the server doesn't live to see the end of never
// was: whoever was in it finds everything as before when they come again, and gets back what they paid to be let in.
class Unfinished {
public:
    explicit Unfinished(GameServer& server);

    // What a battle has cost before it began.
    struct Entry {
        std::string currency;  // "coupons", "permits", or another for which somebody has said how it comes back
        int amount = 0;
        WIRE_FIELDS(currency, amount)
    };

    void Begins(const std::string& playerId);
    // After the battle has begun.
    void Paid(const std::string& playerId, Entry entry) { _before.Change(playerId).entry = std::move(entry); }
    // What the player has used up in it.
    void Used(const std::string& playerId, const std::string& itemId, int amount);
    // The battle has been worth its entry, whatever happens from here on.
    void KeepEntry(const std::string& playerId);
    void PayBack(const std::string& playerId);
    void Ended(const std::string& playerId) { _before.Remove(playerId); }

    using Giver = std::function<void(const std::string& playerId, int amount)>;
    void OnPayBack(const std::string& currency, Giver giver) { _givers[currency] = std::move(giver); }
    void GiveBack(const std::string& playerId, const Entry& entry) {
        _givers.at(entry.currency)(playerId, entry.amount);
    }

private:
    struct Fighter {
        std::string id;
        OwnedKibbo kibbo;
        WIRE_FIELDS(id, kibbo)
    };
    struct Before {
        std::vector<Fighter> team;
        MPItemCounts used;
        Entry entry;
        WIRE_FIELDS(team, used, entry)
    };

    void Undo(const std::string& playerId);

    Players& _players;
    PlayerTable<Before> _before;  // by player
    std::map<std::string, Giver> _givers;
};
