#pragma once

#include "net/wire/Arena.h"
#include "server/core/GameServer.h"

// The arena: seasons in which players fight the decks of others.
class Arenas {
public:
    explicit Arenas(GameServer& server);

private:
    MPArenaListResponse OnGetArenas(Session&, const GetArenas&);
    ArenaPendingRewardsResponse OnGetPendingArenaRewards(Session&, const GetPendingArenaRewards&);
};
