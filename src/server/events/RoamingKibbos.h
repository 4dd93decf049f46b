#pragma once

#include "net/wire/MovingKibbos.h"
#include "server/core/GameServer.h"

// Kibbos that roam the worlds and can be fought by holders of a pass.
class RoamingKibbos {
public:
    explicit RoamingKibbos(GameServer& server);

private:
    EventListResponse OnGetMovingKibbos(const HttpRequest&, const GetMovingKibbos&);
};
