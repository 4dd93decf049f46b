#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "content/KibboData.h"

// What a Kibbo became by experience. All of it holds at once, and is told level by level afterwards: whoever leaves
// while it is told has neither lost nor doubled anything.
struct KibboGrowth {
    struct Level {
        KibboData before, after;
        std::string text;
    };

    std::shared_ptr<KibboData> kibboData;
    KibboData before;
    int xp = 0;  // what it was given
    std::vector<Level> levels;

    // New attacks take the free slots. Whoever has none is asked when the level is told.
    static KibboGrowth Book(std::shared_ptr<KibboData> kibboData, int xp, std::string_view userPronounYours);
};
