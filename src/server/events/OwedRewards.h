#pragma once

#include "server/accounts/PlayerTable.h"
#include "server/accounts/Rewards.h"

// What an event owes its players. It waits for them, however long they stay away, and is given once; who asks again is
// told the same.
class OwedRewards {
public:
    // `table`: a name of its own for what this event keeps.
    OwedRewards(GameServer& server, const std::string& table, eRewardSource source);

    // `told`: the event as the list of unclaimed rewards tells it; the rewards as records {type, amount, item_id ...}.
    void Owe(const std::string& playerId, const std::string& eventId, Wire::Value told, Wire::Value rewards);
    // Of all events whose rewards the player hasn't taken, the oldest first.
    std::vector<Wire::Value> ToldTo(const std::string& playerId);
    // Throws Refusal, also if there is no room for a Kibbo.
    std::vector<Wire::Value> Claim(const std::string& playerId, const std::string& eventId);

private:
    struct Owed {
        Wire::Value told, rewards;
        std::vector<Wire::Value> given;
        bool isPaid = false;
        WIRE_FIELDS(told, rewards, given, isPaid)
    };
    static std::string IdOf(const std::string& playerId, const std::string& eventId) { return playerId + " " + eventId; }
    void ForgetPaid(const std::string& playerId);

    Players& _players;
    Rewards& _rewards;
    const eRewardSource _source;
    PlayerTable<Owed> _owed;  // held by their player
};
