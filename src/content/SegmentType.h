#pragma once

// What a segment is for in a generated world, and on which sides it opens.
enum class eSegmentType { NONE = 0, DEFAULT = 1, SPAWN = 2, GYM = 3 };
enum class eSegmentJointType {
    NONE = 0,
    BASE = 1,
    CORNER = 2,
    ONE_WAY = 3,
    TWO_WAY = 4,
    THREE_WAY = 5,
    FOUR_WAY = 6,
    EDGE = 7,
    EDGE_CORNER = 8,
};
