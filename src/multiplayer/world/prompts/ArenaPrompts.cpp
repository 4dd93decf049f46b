#include "multiplayer/world/prompts/ArenaPrompts.h"

bool ArenaPrompts::IsOpeningFromCampaign() const { return false; }
Steps ArenaPrompts::OpenFromCampaign() { co_return; }
void ArenaPrompts::OpenAfterBattle() { }
void ArenaPrompts::ShowHints() { }
bool ArenaPrompts::IsCompassDue() const { return false; }
