#include "server/events/Arenas.h"

static const Service<Arenas> service;

Arenas::Arenas(GameServer& server) {
    server.Answer(this, &Arenas::OnGetArenas);
    server.Answer(this, &Arenas::OnGetPendingArenaRewards);
}

MPArenaListResponse Arenas::OnGetArenas(Session&, const GetArenas&) { return {}; }

ArenaPendingRewardsResponse Arenas::OnGetPendingArenaRewards(Session&, const GetPendingArenaRewards&) { return {}; }
