#pragma once

// What kind of thing stands on a node of the world, and how it faces at first.
enum class eNodeType {
    NONE = 0,
    ITEM = 1,
    KIBBO = 2,
    NPC = 3,
    TRAINER = 4,
    PORTAL = 5,
    SIGN_POST = 6,
    GYM = 7,
    GACHA_MACHINE = 8,
    DIALOGUE_TRIGGER = 9,
    QUEST_GIVER = 10,
    CRAFT_TABLE = 11,
    ITEM_CRATE = 12,
    TOURNAMENT_TRAINER = 13,
    STORAGE_ZORV = 14,
};
enum class eNodeInitialDirection { FIXED_DOWN = 0, UP = 1, DOWN = 2, RIGHT = 3, LEFT = 4, RANDOM = 5 };
