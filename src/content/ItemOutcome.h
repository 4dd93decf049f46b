#pragma once

#include <optional>
#include <string>

// What an item has done: for both game modes, and for the server that tells the game of it.
struct ItemOutcome {
    std::string kind, stat;  // ItemDefs::kEffectType..., KibboDefs::kStatID...
    bool isSuccess = false;
    int value = 0;  // hit points, percent, what a stat has gained, or the new level

    bool isCapture() const;
    bool isLevelUp() const;
    // Whether the hit points of the one it was for may be others now.
    bool isHealing() const;
    // What is said of it, if anything. The creatures are told by their names; the first is the one it was for.
    std::optional<std::string> Text(const std::string& pronounYours, const std::optional<std::string>& kibbo,
                                    const std::optional<std::string>& opponent = {}) const;
};
