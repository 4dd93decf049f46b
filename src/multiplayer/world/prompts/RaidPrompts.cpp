#include "multiplayer/world/prompts/RaidPrompts.h"

void RaidPrompts::OpenAfterBattle() { }
void RaidPrompts::TrySendBrazeRaidUpdateEvent() { }
bool RaidPrompts::TryPushRaidRewardsState() { return false; }
