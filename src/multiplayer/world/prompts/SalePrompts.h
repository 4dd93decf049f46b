#pragma once

#include "multiplayer/world/prompts/EventPrompts.h"

// The sale and its host.
class SalePrompts : public EventPrompts {
public:
    // Answers whether the sale had something to explain.
    bool AttemptToShowLTEFTUE();
    // Answers whether the popup opens.
    bool AttemptToOpenZoraSalePopup();
};
