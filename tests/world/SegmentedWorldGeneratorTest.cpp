/*
 * Generates many small worlds and checks that neighbouring segments open to each other, that
 * nothing opens to the outside, and that there is one gym and one spawn. Openings turns a
 * segment's joint type and rotation into four sides, which the first test compares across the
 * grid. The second looks at the border alone.
 */
#include <gtest/gtest.h>

#include "campaign/world/land/SegmentedWorldGenerator.h"
#include "engine/core/Random.h"

using enum eSegmentJointType;

// The sides to which a template opens when it is not turned: right, down, left, up.
static std::array<bool, 4> Openings(const SegmentedSegmentInfo& info) {
    std::array<bool, 4> open{};
    switch (info.jointType) {
        case ONE_WAY: open = {true, false, false, false}; break;
        case TWO_WAY: open = {true, false, true, false}; break;
        case CORNER: open = {true, true, false, false}; break;
        case THREE_WAY: open = {true, true, true, false}; break;
        case FOUR_WAY: open = {true, true, true, true}; break;
        default: break;
    }
    // Shifts to the right by one place for each 90 degrees: a corner open right and down becomes,
    // at 90, open down and left.
    std::rotate(open.rbegin(), open.rbegin() + static_cast<int>(info.rotation) / 90, open.rend());
    return open;
}

TEST(SegmentedWorldGenerator, JoinsEverythingWithoutLoops) {
    for (unsigned seed = 0; seed < 10'000; ++seed) {
        Random::Seed(seed);
        // Even seeds give 3 x 3, the others 2 x 2 or 2 x 3 in turn.
        const int width = seed % 2 ? 2 : 3, depth = seed % 4 == 1 ? 2 : 3;
        const auto grid = SegmentedWorldGenerator().Generate(width, depth, false);
        int joints = 0, gyms = 0, spawns = 0;
        for (int x = 0; x < width; ++x) {
            for (int z = 0; z < depth; ++z) {
                const auto& info = grid[x][z];
                const auto open = Openings(info);
                // False outside the grid, so an opening in the outer edge fails too. The last
                // number is the neighbour's side that faces back.
                const auto leadsTo = [&](int toX, int toZ, int back) {
                    return toX >= 0 && toZ >= 0 && toX < width && toZ < depth && Openings(grid[toX][toZ])[back];
                };
                ASSERT_EQ(open[0], leadsTo(x + 1, z, 2)) << seed;
                ASSERT_EQ(open[1], leadsTo(x, z + 1, 3)) << seed;
                ASSERT_EQ(open[2], leadsTo(x - 1, z, 0)) << seed;
                ASSERT_EQ(open[3], leadsTo(x, z - 1, 1)) << seed;
                // Right and down only, so that each joint is counted once. Nine segments joined
                // without loops have eight.
                joints += open[0] + open[1];
                spawns += info.type == eSegmentType::SPAWN;
                if (info.type != eSegmentType::GYM) continue;
                ++gyms;
                ASSERT_EQ(info.jointType, ONE_WAY) << seed;
                const int side = static_cast<int>(std::ranges::find(open, true) - open.begin());
                static constexpr int kX[] = {1, 0, -1, 0}, kZ[] = {0, 1, 0, -1};
                // The offsets follow the order of Openings. The neighbour exists, as the checks
                // above have shown that an open side leads to a segment.
                ASSERT_NE(grid[x + kX[side]][z + kZ[side]].type, eSegmentType::SPAWN) << seed;
            }
        }
        ASSERT_EQ(joints, width * depth - 1) << seed;
        ASSERT_EQ(gyms, 1) << seed;
        ASSERT_EQ(spawns, 1) << seed;
    }
}

TEST(SegmentedWorldGenerator, PutsABorderAround) {
    // The border makes 4 x 4 of 2 x 2. Its four corners are checked and one piece of each side,
    // which turn by 90 from one to the next.
    const auto grid = SegmentedWorldGenerator().Generate(2, 2, true);
    const struct { int x, z; eSegmentJointType type; float rotation; } cases[] = {
        {0, 0, EDGE_CORNER, 0}, {3, 0, EDGE_CORNER, 90}, {3, 3, EDGE_CORNER, 180}, {0, 3, EDGE_CORNER, 270},
        {0, 1, EDGE, 0},        {2, 0, EDGE, 90},        {3, 2, EDGE, 180},        {1, 3, EDGE, 270}};
    for (const auto& c : cases) {
        EXPECT_EQ(grid[c.x][c.z].jointType, c.type) << c.x << " " << c.z;
        EXPECT_EQ(grid[c.x][c.z].rotation, c.rotation) << c.x << " " << c.z;
    }
}
