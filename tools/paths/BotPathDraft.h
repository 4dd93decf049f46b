#pragma once

#include "content/multiplayer/MPBotData.h"

// A way that is being drawn, cell by cell: first from the portal to the round that a bot walks, then the round.
struct BotPathDraft {
    std::vector<Coord> start, loop;
    bool isEditingStart = true;

    // The next corner. It lies straight ahead of the last one, along the longer side.
    void Place(Coord cell);
    void RemoveLast();
    void Clear() { *this = {}; }

    // The way to the round must begin somewhere; one comes back to it only while there is no round.
    bool CanSwitch() const { return isEditingStart ? !start.empty() : loop.empty(); }
    bool CanExport() const { return !start.empty() && loop.size() >= 4; }
    // Joined, the start leads to the round's first cell.
    MPBotPath ToPath(bool isJoined) const;
};
