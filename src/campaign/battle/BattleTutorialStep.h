#pragma once

#include <cstdint>

// The lessons of the first four battles: T_<battle>_<step>.
enum class eBattleTutorialStep : std::int32_t {
    NONE,
    T_1_0,
    T_1_1,
    T_1_2,
    T_2_0,
    T_2_1,
    T_2_2,
    T_3_0,
    T_3_1,
    T_3_2,
    T_3_3,
    T_4_0,
    T_4_1,
    T_4_2,
};
