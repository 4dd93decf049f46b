#pragma once

// What the player has reached in one event of a tournament.
struct TournamentEventData {
    bool isComplete = false;
    bool isOpenWithCoupon = false;
    int attempts = 0;
};
