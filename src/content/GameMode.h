/*
 * Names the game modes; NONE is the default of a product without one.
 */
#pragma once

#include <cstdint>

enum class eGameMode : std::int32_t { NONE, CAMPAIGN, MULTIPLAYER };
