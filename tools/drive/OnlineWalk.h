#pragma once

#include <optional>
#include <string>

#include "content/Coord.h"

class Driver;

// The key that leads there.
const char* WalkKey(eDirection way);

// Leads the online player to a cell by the direction keys. The answer tells where that ended: at the goal, or where
// something stopped the player. Without a goal it tells where they stand.
std::string WalkOnline(Driver& driver, std::optional<Coord> goal);
