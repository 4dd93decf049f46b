#pragma once

#include <string>

// "1st", "2nd" ... as the player's language writes them before a thing.
std::string Ordinal(int number);
