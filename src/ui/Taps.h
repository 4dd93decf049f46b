#pragma once

#include "engine/core/Steps.h"

// Whether the player touched the screen or pressed Space or Enter in this frame while the current screen listens.
bool PlayerTaps();
// Whether the player holds a finger on the screen, or one of those keys.
bool PlayerHolds();
// The keys alone.
bool PlayerPressesEnter();
bool PlayerHoldsEnter();

// Whether this belongs to the screen on top, which listens to the player.
bool IsOnTopScreen(const Component& component);
// A screen comes out of the dark when it opens, and after each visit to another one. What it tells waits for that.
Wait UntilSeen(const Component& component);
