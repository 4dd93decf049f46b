#pragma once

#include "server/accounts/Rewards.h"
#include "server/battle/BattleRules.h"
#include "server/battle/PaidToday.h"
#include "server/battle/RunningBattle.h"

// What players get for a battle: experience and levels, coins, and a longer or a broken row of won battles.
class Prizes {
public:
    Prizes(GameServer& server, const BattleRules& rules, PaidToday& paid);

    // Gives it, and fills in what is told of it.
    void Give(const RunningBattle& battle, const Side& player, eMPBattleTurnResult outcome,
              MPBattleTurnOpponentData& told);

private:
    // Whether the day still pays for it. Nobody who plays for fun wins as often as that.
    bool IsPaid(const Side& player);
    std::shared_ptr<MPPlayerXpData> GiveExperience(const RunningBattle& battle, const Side& player, float worth,
                                                   bool hasWon, bool hasRun);
    RewardList GivePrize(const BattleRules::Prize& prize, const Side& player, float worth);
    RewardList GiveAll(const std::string& playerId, eRewardSource source, const Wire::Value& rewards);

    Players& _players;
    Rewards& _rewards;
    const BattleRules& _rules;
    PaidToday& _paid;
};
