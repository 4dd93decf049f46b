#pragma once

#include <string>

class Archive;

// What a newer pack lacks, or "". It must have every table and text of the game's own pack, with every entry:
// the game and its saves ask for them by name.
std::string MissingIn(const Archive& newer, const Archive& own);
