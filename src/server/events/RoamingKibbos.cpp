#include "server/events/RoamingKibbos.h"

static const Service<RoamingKibbos> service;

RoamingKibbos::RoamingKibbos(GameServer& server) {
    server.Answer(this, &RoamingKibbos::OnGetMovingKibbos);
}

EventListResponse RoamingKibbos::OnGetMovingKibbos(const HttpRequest&, const GetMovingKibbos&) { return {}; }
