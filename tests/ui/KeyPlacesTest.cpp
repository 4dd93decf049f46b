/*
 * Checks how KeyPlaces ranks buttons when a direction key is pressed. Only the order of two
 * distances counts, not their values, so the measure may change as long as the expected button
 * stays the nearer one.
 */
#include "ui/KeyPlaces.h"

#include <gtest/gtest.h>

TEST(KeyPlaces, GoToTheNearestButtonThatLiesAhead) {
    constexpr glm::vec2 kUp(0, 1), kDown(0, -1), kRight(1, 0);
    struct Case {
        const char* what;
        Rect from;
        glm::vec2 way;
        Rect nearest, other;
    };
    const Case cases[] = {
        {"a small one below the end of two wide ones", {8, 0, 1, 1}, kUp, {3, 2, 6, 1}, {3, 4, 6, 1}},
        {"a wide one below the half of a row", {0, 0, 7, 1}, kUp, {0, 2, 3, 1}, {-4, 8, 1, 1}},
        {"straight ahead, though farther", {0, 0, 1, 1}, kDown, {0, -6, 1, 1}, {2, -2, 1, 1}},
        {"round the corner, if nothing lies ahead", {0, 0, 1, 1}, kDown, {2, -2, 1, 1}, {6, -2, 1, 1}},
        {"the nearer to the middle of two below", {0, 0, 6, 1}, kDown, {2, -2, 2, 1}, {5, -2, 1, 1}},
        {"a button on its own row", {0, 0, 9, 2}, kRight, {7, .5f, 1, 1}, {10, 0, 1, 1}},
        {"not from a row to the button on it", {0, 0, 9, 2}, kUp, {0, 3, 9, 2}, {7, .6f, 1, 1}},
    };
    for (const auto& [what, from, way, nearest, other] : cases)
        EXPECT_LT(KeyPlaces::DistanceAhead(from, nearest, way), KeyPlaces::DistanceAhead(from, other, way)) << what;
    constexpr Rect kHere{0, 0, 1, 1}, kBeside{2, .1f, 1, 1};
    // A button .1 higher but two to the side must not be reached by pressing up. Its distance has
    // to be so large that it stands for no way at all.
    EXPECT_GT(KeyPlaces::DistanceAhead(kHere, kBeside, kUp), 1e9f) << "a little higher isn't above";
}
