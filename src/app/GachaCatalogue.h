#pragma once

#include "content/GachaData.h"

// What the campaign's capsule machines hold as far as the game knows without asking a server.
class GachaCatalogue {
public:
    // What the server sent last, or else the game's own table.
    static GachaData Known();
    // Whether the player has the coupons for the cheapest capsule.
    static bool CanPayOne(const GachaData& catalogue);
};
