#pragma once

#include "net/wire/Shops.h"
#include "server/accounts/PlayerTable.h"
#include "server/accounts/Rewards.h"

// What the first quests of the dimensions hand out: once to each player, but whoever asks again is told the same, as
// interrupted quests do.
class QuestGifts {
public:
    explicit QuestGifts(GameServer& server);

private:
    struct Gifts {
        int dimension = 0;
        Wire::Value rewards;
        WIRE_FIELDS(dimension, rewards)
    };
    struct Rules {
        std::vector<std::string> items;  // handed out on the way
        std::vector<Gifts> dimensions;   // at the end of each
        WIRE_FIELDS(items, dimensions)
    };
    struct Received {
        std::vector<std::string> items;
        std::vector<Gifts> dimensions;
        WIRE_FIELDS(items, dimensions)
    };

    PlayerDispenseFTUEItemResponse OnDispenseItem(Session& session, const DispenseFTUEItem& request);
    PlayerCheckIfFTUERewardsDispensedResponse OnCheckRewards(Session& session, const CheckFTUERewards& request);
    PlayerDispenseFTUERewardsResponse OnDispenseRewards(Session& session, const DispenseFTUERewards& request);

    Received& ReceivedBy(const std::string& playerId);

    Players& _players;
    Rewards& _rewards;
    const Rules _rules;
    PlayerTable<Received> _received;  // by player
};
