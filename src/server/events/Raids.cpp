#include "server/events/Raids.h"

static const Service<Raids> service;

Raids::Raids(GameServer& server) {
    server.Answer(this, &Raids::OnGetPendingRaidRewards);
}

ReceiveRaidRewardsResponse Raids::OnGetPendingRaidRewards(Session&, const GetPendingRaidRewards&) { return {}; }
