#pragma once

#include "content/multiplayer/MPOpponentData.h"

// A cell that a bot goes to, and the seconds that it stands there.
struct MPBotPathCoordData {
    Coord coord;
    float stopDelay = 0;
};

// Where a bot walks: once from the portal, then round and round.
struct MPBotPath {
    std::vector<MPBotPathCoordData> start, loop;
};

// A player who isn't real. Each game walks its bots by itself.
struct MPBotData : MPUserData {
    std::vector<MPBotPathCoordData> pathStart, path;
    int pathCoordIndex = 0;
    bool useStartingPath = false, isReversePath = false;

    using MPUserData::MPUserData;

    // Puts the bot where its way begins: at the portal, or somewhere along its round.
    void SetPath(MPBotPath way, bool useStartingPath, bool isReverse);
    // Where it is going. Without a path it stays where it is.
    MPBotPathCoordData GetCurrentPathCoord() const;
    // Chooses the next cell, or the one before.
    MPBotPathCoordData IncrementPath(bool opposite);
    void ReversePath() { isReversePath = !isReversePath; }
};
