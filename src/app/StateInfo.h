#pragma once

#include <cstdint>

// The screens that can open another one with a record of arguments. A record may name several.
enum class eStateOrigin : std::int32_t {
    NONE = 0,
    WORLD = 1,
    BATTLE = 2,
    BAG = 4,
    PARTY = 8,
    KIBBODEX = 16,
    KIBBODEX_ENTRY = 32,
    KIBBO_STATS = 64,
    CRAFT = 128,
    EDIT_DECK = 256,
    LEARN_ATTACK = 512,
    PLAYER_LEVEL = 1024,
    COUPON_USE = 2048,
    REWARD = 4096,
    COMBINE = 8192,
    FRIEND = 16384,
    CHALLENGE = 32768,
    VIDEO_REWARDS = 65536,
    RAID_BOSS_INFO = 131072,
    RAID_BOSS_FTUE = 262144,
    DEEP_LINK = 524288,
    ARENA_INFO = 1048576,
    IAP = 2097152,
    TRADE = 4194304,
};
constexpr eStateOrigin operator|(eStateOrigin a, eStateOrigin b) {
    return static_cast<eStateOrigin>(static_cast<std::int32_t>(a) | static_cast<std::int32_t>(b));
}
constexpr eStateOrigin operator&(eStateOrigin a, eStateOrigin b) {
    return static_cast<eStateOrigin>(static_cast<std::int32_t>(a) & static_cast<std::int32_t>(b));
}

// Arguments of a screen that asks who opened it.
struct StateInfo {
    eStateOrigin origin = eStateOrigin::NONE;

    explicit StateInfo(eStateOrigin origin) : origin(origin) {}
    // Whether all of these opened it.
    bool IfOrigin(eStateOrigin originCompare) const { return (origin & originCompare) == originCompare; }
};
