#include "server/events/Sales.h"

static const Service<Sales> service;

Sales::Sales(GameServer& server) {
    server.Answer(this, &Sales::OnGetZoraSales);
}

MPZoraSaleListResponse Sales::OnGetZoraSales(Session&, const GetZoraSales&) { return {}; }
