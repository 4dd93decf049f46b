/*
 * Checks the conversions between positions, cells, directions and angles, above all at negative
 * numbers, ties and the borders between directions.
 */
#include <gtest/gtest.h>

#include "content/Coord.h"

using enum eDirection;

TEST(Grid, CellsAndPositions) {
    // Positions round down, not toward zero, so -0.5 lies in cell -1, and the height is ignored.
    // The way back gives the centre of the cell.
    EXPECT_EQ(Coord::GetCoordFromPosition({-0.5f, 7, 2.99f}), Coord(-1, 2));
    EXPECT_EQ(Coord::GetCoordFromPosition({3, 0, -0.0001f}), Coord(3, -1));
    EXPECT_EQ(Coord::GetPositionFromCoord({-1, 2}), glm::vec3(-0.5f, 0, 2.5f));
    EXPECT_EQ(Coord(0, -7).ToString(), "Coord (x: 0, z: -7)");
    // The sum has to wrap around, although plain signed addition would be undefined here.
    EXPECT_EQ(Coord(INT32_MAX, 0) + Coord(1, 0), Coord(INT32_MIN, 0));
    EXPECT_TRUE(Coord(0, 0).IsEdgeAdjacent({0, 1}));
    for (const Coord far : {Coord(1, 1), Coord(0, 0), Coord(0, 2)}) EXPECT_FALSE(Coord::zero.IsEdgeAdjacent(far));
}

TEST(Grid, DirectionOfAnOffset) {
    // The longer axis decides, and z wins a tie: {-3, 2} is LEFT, but {-2, 2} is UP. INT32_MIN is
    // the hard case, because its absolute value doesn't fit an int.
    const struct { Coord offset; eDirection direction;
    } cases[] = {
        {{0, 0}, DOWN},  {{2, 2}, UP},    {{-2, 2}, UP},          {{-3, 2}, LEFT},
        {{2, -2}, DOWN}, {{5, 0}, RIGHT}, {{INT32_MIN, 5}, LEFT},
    };
    for (const auto& c : cases) EXPECT_EQ(Coord::GetDirectionFromCoord(c.offset), c.direction) << c.offset.ToString();
}

TEST(Grid, Angles) {
    // UP reaches to just below 315, and 315 itself belongs to no direction, although -45 counts as
    // RIGHT.
    const struct { float angle; eDirection direction; } cases[] = {
        {-45, RIGHT}, {45, DOWN}, {180, LEFT}, {-180, LEFT}, {270, UP}, {314.9f, UP}, {315, NONE}, {315.1f, RIGHT},
        {360, RIGHT}, {720, RIGHT}, {NAN, NONE},
    };
    for (const auto& c : cases) EXPECT_EQ(HelperMethods::GetDirectionFromAngle(c.angle), c.direction) << c.angle;
    for (const auto direction : {RIGHT, LEFT, UP, DOWN}) {
        const Coord step = Coord::GetCoordFromDirection(direction);
        EXPECT_EQ(Coord::GetCoordFromDirection(HelperMethods::GetOppositeDirection(direction)), Coord::zero - step);
        EXPECT_NE(HelperMethods::GetRandomDirection(direction), direction);
    }
    EXPECT_EQ(HelperMethods::GetNextDirection(UP, true), RIGHT);
    EXPECT_EQ(HelperMethods::GetNextDirection(UP, false), LEFT);
}
