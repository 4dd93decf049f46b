#pragma once

#include "content/multiplayer/MPRewardData.h"
#include "server/accounts/Players.h"

// Everything that players are given comes from here: it knows what there is room for, and what stands in for the rest.
class Rewards {
public:
    explicit Rewards(GameServer& server) : _players(server.Get<Players>()) {}

    // Answers with what the player really received, as it is told.
    MPRewardData Give(const std::string& playerId, MPRewardData reward);
    std::vector<Wire::Value> Give(const std::string& playerId, const RewardList& rewards);
    // Tells again of what was given before: nothing is given, and the totals are those of now.
    Wire::Value Recall(const std::string& playerId, const Wire::Value& given);
    std::vector<Wire::Value> Recall(const std::string& playerId, const std::vector<Wire::Value>& given);
    // This very one, while there is room in the storage.
    MPRewardData GiveKibbo(const std::string& playerId, eRewardSource source, OwnedKibbo kibbo);

private:
    void GiveItem(PlayerRecord& player, MPRewardData& reward);
    void Substitute(PlayerRecord& player, MPRewardData& reward, int coins);

    Players& _players;
};
