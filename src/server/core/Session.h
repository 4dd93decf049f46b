#pragma once

#include "server/transport/Allowance.h"
#include "server/transport/EventStream.h"

// A player who is signed in. It ends with the event stream; nothing of it outlives the process.
struct Session {
    std::string id, playerId;
    std::string host;  // as the player's game names this server
    std::shared_ptr<EventStream> stream;
    Allowance allowance{200, 20};
    std::uint64_t told = 0;                     // the turn of the last request of which the player was told (see Store)
    double nextKeepAlive = 0, heard = 0, silentUntil = 0;  // by PlayTime; without a ping before the last it ends
    bool isSilenceAnnounced = false;            // an advert or a purchase: the stream may break meanwhile
};
