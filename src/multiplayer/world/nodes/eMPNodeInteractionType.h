#pragma once

#include <cstdint>

// What it means to deal with a node of an online world. Templates say it.
enum class eMPNodeInteractionType : std::int32_t {
    NONE,
    USER,
    TRAINER,
    WILD_KIBBO,
    NPC,
    ITEM,
    SIGN_POST,
    PORTAL,
    SALESMAN_ZORV,
    STORAGE,
    KIBBO_LAB,
    CRAFT_TABLE,
    GACHA_MACHINE,
    HEALING_CENTER,
    VIDEO_REWARD_GLIMMET,
    BOT,
    RAID_BOSS,
    ARENA_KIOSK,
    TRADE_KIOSK,
    ZORA_SALE,
    MOVING_KIBBOS_NPC,
    MOVING_KIBBO,
    STORAGE_ZORV,
    DIMENSIONS_ZORV,
    BRAMBLEVOX_FTUE_POI,
};
