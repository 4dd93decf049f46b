#pragma once

#include <map>

// What the newcomers' tutorial of Bramblevox is about.
struct MPBramblevoxFTUEDefs {
    enum class PointOfInterestType {
        BUSH,
        BONEPILE,
        RAINBOWTREE,
        DARKRAINBOWTREE,
        RAINBOWDAISY,
        RAINBOWTULIPS,
        DARKBUSH
    };

    // No point visited yet.
    static std::map<PointOfInterestType, bool> GetDefaultPOICompletedLUT() {
        using enum PointOfInterestType;
        return {{BUSH, false},         {BONEPILE, false},      {RAINBOWTREE, false}, {DARKRAINBOWTREE, false},
                {RAINBOWDAISY, false}, {RAINBOWTULIPS, false}, {DARKBUSH, false}};
    }
};
