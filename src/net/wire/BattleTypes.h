#pragma once

// The kinds of battles, as game and server name them to each other.
struct BattleTypes {
    static constexpr const char* kBattleTypePVP = "PvP";    // a player in the room
    static constexpr const char* kBattleTypePVF = "PvF";    // a friend
    static constexpr const char* kBattleTypePVB = "PvB";    // a bot
    static constexpr const char* kBattleTypePVWM = "PvWK";  // a wild Kibbo
    static constexpr const char* kBattleTypePVCB = "PvCB";  // a tutorial's
    static constexpr const char* kBattleTypePVRB = "PvRB";  // a raid boss
    static constexpr const char* kBattleTypePVA = "PvA";    // in the arena
    static constexpr const char* kBattleTypePVS = "PvS";    // the sale's host
    static constexpr const char* kBattleTypePvMK = "PvMK";  // a roaming Kibbo
};
