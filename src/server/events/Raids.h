#pragma once

#include "net/wire/RaidBoss.h"
#include "server/core/GameServer.h"

// Raid bosses, whom all players of a shard fight together.
class Raids {
public:
    explicit Raids(GameServer& server);

private:
    ReceiveRaidRewardsResponse OnGetPendingRaidRewards(Session&, const GetPendingRaidRewards&);
};
