#pragma once

#include "content/MPOpponentKibboData.h"
#include "engine/core/Steps.h"

// Letting Kibbos go for good, as the deck editor and the page about a Kibbo do it.
class Releasing {
public:
    // Why the player can't do without them, if so.
    static std::optional<std::string> Refusal(const MPKibboList& kibboies);
    // Asks the player, twice for several of them, and the server before and after. All of it happens in one popup over
    // the screen, which stays open if they are gone: the screen decides how to go on.
    static Steps Ask(MPKibboList kibboies, Reply<bool> areGone);
};
