#include "multiplayer/world/prompts/RoamingPrompts.h"

void RoamingPrompts::AttemptToShowMovingKibbosFTUE() { }
bool RoamingPrompts::CheckIfMovingKibbosRewardHasBeenClaimed() { return false; }
