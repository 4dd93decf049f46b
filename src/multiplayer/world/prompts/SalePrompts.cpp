#include "multiplayer/world/prompts/SalePrompts.h"

bool SalePrompts::AttemptToShowLTEFTUE() { return false; }
bool SalePrompts::AttemptToOpenZoraSalePopup() { return false; }
