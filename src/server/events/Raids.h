#pragma once

#include "net/wire/RaidBoss.h"
#include "net/wire/Room.h"
#include "server/core/GameServer.h"

// Raid bosses, whom all players of a shard fight together.
class Raids {
public:
    explicit Raids(GameServer& server);

private:
    Nothing OnCheckEvents(Session&, const CheckEvents&);
    RewardBracketResponse OnGetRewardBrackets(Session&, const GetRewardBrackets&);
    ReceiveRaidRewardsResponse OnGetPendingRaidRewards(Session&, const GetPendingRaidRewards&);
};
