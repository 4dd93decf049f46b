/*
 * Builds a path corner by corner in two lists, start and loop, and turns them into the form in
 * which paths are drawn and saved.
 */
#include "tools/paths/BotPathDraft.h"

#include <cstdlib>

void BotPathDraft::Place(Coord cell) {
    const std::vector<Coord>& before = isEditingStart && !start.empty() ? start : loop;
    if (!before.empty()) {
        const Coord last = before.back();
        // After (2, 3) a press at (7, 5) gives (7, 3), since x moved further. On a tie the new z
        // is kept.
        if (std::abs(cell.z - last.z) < std::abs(cell.x - last.x)) cell.z = last.z;
        else cell.x = last.x;
    }
    (isEditingStart ? start : loop).push_back(cell);
}

void BotPathDraft::RemoveLast() {
    std::vector<Coord>& cells = isEditingStart && !start.empty() ? start : loop;
    if (!cells.empty()) cells.pop_back();
}

MPBotPath BotPathDraft::ToPath(bool isJoined) const {
    MPBotPath path;
    for (const Coord cell : start) path.start.push_back({cell});
    for (const Coord cell : loop) path.loop.push_back({cell});
    if (isJoined && !start.empty() && !loop.empty()) path.start.push_back({loop.front()});
    return path;
}
