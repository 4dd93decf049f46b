#pragma once

#include <string>

#include "content/Coord.h"

class Driver;

// Leads the online player to a cell by the direction keys. The answer tells where that ended: at the goal, or where
// something stopped the player.
std::string WalkOnline(Driver& driver, Coord goal);
