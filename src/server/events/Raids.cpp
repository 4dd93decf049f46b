#include "server/events/Raids.h"

static const Service<Raids> service;

Raids::Raids(GameServer& server) {
    server.Answer(this, &Raids::OnCheckEvents);
    server.Answer(this, &Raids::OnGetRewardBrackets);
    server.Answer(this, &Raids::OnGetPendingRaidRewards);
}

ReceiveRaidRewardsResponse Raids::OnGetPendingRaidRewards(Session&, const GetPendingRaidRewards&) { return {}; }

Nothing Raids::OnCheckEvents(Session&, const CheckEvents&) { return {}; }

RewardBracketResponse Raids::OnGetRewardBrackets(Session&, const GetRewardBrackets&) { return {}; }
