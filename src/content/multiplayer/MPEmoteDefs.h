#pragma once

#include <algorithm>
#include <array>
#include <string_view>

// The feelings that players show each other, in a world and in battle.
struct MPEmoteDefs {
    static constexpr auto p2pEmoteIds = std::to_array<std::string_view>(
        {"busy", "laughing", "mad", "sad", "scared", "sleeping", "smug", "trauma"});
    static constexpr float kWorldEmoteDuration = 3;  // seconds above somebody's head

    static bool IsKnown(std::string_view id) { return std::ranges::find(p2pEmoteIds, id) != p2pEmoteIds.end(); }
};
