#pragma once

#include "net/wire/ZoraSale.h"
#include "server/core/GameServer.h"

// Sales that a host holds in one of the worlds.
class Sales {
public:
    explicit Sales(GameServer& server);

private:
    MPZoraSaleListResponse OnGetZoraSales(Session&, const GetZoraSales&);
};
