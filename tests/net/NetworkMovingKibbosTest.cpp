/*
 * Checks that -1 as dimension or timestamp in a pushed teleport keeps the value held before, while
 * the location is still taken over.
 */
#include "net/NetworkMovingKibbosAPI.h"

#include "tests/support/Session.h"

using NetworkMovingKibbosTest = SessionTest;

TEST_F(NetworkMovingKibbosTest, MinusOneLeavesWorldAndTimeAsTheyAre) {
    SignIn();
    Push("moving-kibbos:post-teleport", R"({"dimension": 3, "timestamp": 5000, "location": {"x": 4, "z": 5}})");
    ASSERT_EQ(net->movingKibbos->CurrentEventKibboDimension, 3);
    // The stored time is compared with itself later, so the test doesn't depend on how 5000 is
    // kept.
    const auto time = net->movingKibbos->NextTeleportTimestamp;
    Push("moving-kibbos:post-teleport", R"({"dimension": -1, "timestamp": -1, "location": {"x": 6, "z": 7}})");
    EXPECT_EQ(net->movingKibbos->CurrentEventKibboDimension, 3);
    EXPECT_EQ(net->movingKibbos->NextTeleportTimestamp, time);
    EXPECT_EQ(net->movingKibbos->CurrentEventKibboCoord, (Coord{6, 7}));
}
