#pragma once

#include "server/core/Schedule.h"
#include "server/transport/Allowance.h"
#include "server/transport/EventStream.h"

// That something has changed, by which a game asks for it anew.
struct Notice {
    double last = 0;  // by Schedule::Elapsed
    bool isPlanned = false;
    Schedule::Plan next;
};

// A player who is signed in. It ends with the event stream; nothing of it outlives the process.
struct Session {
    std::string id, playerId;
    std::string host;     // as the player's game names this server
    std::string address;  // that it came from; empty at home
    std::shared_ptr<EventStream> stream;
    Allowance allowance{200, 20};
    std::map<std::string_view, Notice> notices;  // by event
    std::uint64_t told = 0;                     // the turn of the last request of which the player was told (see Store)
    double nextKeepAlive = 0, heard = 0, silentUntil = 0;  // by PlayTime; without a ping before the last it ends
    bool isSilenceAnnounced = false;            // an advert or a purchase: the stream may break meanwhile
    bool isConnected = true;                    // else the player has gone, and may only end what was being paid
};
