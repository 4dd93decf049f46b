/*
 * Moves a bot from cell to cell. SetPath chooses where it begins, and each IncrementPath takes one
 * step and stores the new cell as the bot's place. One index serves both lists of cells, and
 * useStartingPath tells which list it belongs to, so the two must change together.
 */
#include "content/multiplayer/MPBotData.h"

#include "engine/core/Random.h"

void MPBotData::SetPath(MPBotPath way, bool startsAtPortal, bool isReverse) {
    pathStart = std::move(way.start);
    path = std::move(way.loop);
    useStartingPath = startsAtPortal && !pathStart.empty();
    isReversePath = isReverse;
    pathCoordIndex = useStartingPath || path.empty() ? 0 : Random::Int(0, static_cast<int>(path.size()));
    // Needs the flag and the index from above. Without cells the bot keeps its present place.
    placementData.coord = GetCurrentPathCoord().coord;
}

MPBotPathCoordData MPBotData::GetCurrentPathCoord() const {
    const auto& cells = useStartingPath ? pathStart : path;
    return cells.empty() ? MPBotPathCoordData{placementData.coord} : cells[static_cast<std::size_t>(pathCoordIndex)];
}

MPBotPathCoordData MPBotData::IncrementPath(bool opposite) {
    if (useStartingPath) {
        const int last = static_cast<int>(pathStart.size()) - 1;
        pathCoordIndex = std::clamp(pathCoordIndex + (opposite ? -1 : 1), 0, last);
        // With three starting cells the index goes from 0 to 1, and the step to 2 already gives
        // the loop's first cell.
        if (pathCoordIndex == last) {  // the round goes on from here
            useStartingPath = false;
            pathCoordIndex = 0;
        }
    } else if (!path.empty()) {
        const int count = static_cast<int>(path.size());
        // Steps forward if both flags agree, else back. Adding count - 1 steps back without going
        // below zero: from 0 of 5 cells, (0 + 4) % 5 is 4.
        pathCoordIndex = (pathCoordIndex + (isReversePath == opposite ? 1 : count - 1)) % count;
    }
    const MPBotPathCoordData next = GetCurrentPathCoord();
    placementData.coord = next.coord;
    return next;
}
