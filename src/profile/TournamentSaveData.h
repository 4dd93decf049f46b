#pragma once

#include <map>
#include <string>
#include <vector>

#include "profile/SaveDataBase.h"
#include "profile/TournamentEventData.h"

// The player's tournaments.
struct TournamentSaveData : SaveDataBase {
    TournamentSaveData() : SaveDataBase(1) {}

    // By tournament id, then by event id.
    std::map<std::string, std::map<std::string, TournamentEventData, std::less<>>, std::less<>> eventDatas;
    double timestamp = -1;         // server time that began the wait for the next event
    bool dirtyZorvActive = false;  // the item stash is bought and waits in the arena
    std::vector<std::string> ownedTickets;
    bool hotFixMissingTicketsResolved = false;
};
