#pragma once

#include <string_view>

#include "content/WorldDefs.h"

// The ways from a tournament's screens back to the lobby.
class TournamentLobby {
public:
    static void GoToOrganiser() { GoTo(WorldDefs::kTournamentLobbyOrganiserPortalEntranceID); }
    // The event is over, and the player has their own party and bag again.
    static void LeaveEvent(bool isWon, std::string_view entranceID);

private:
    static void GoTo(std::string_view entranceID);
};
