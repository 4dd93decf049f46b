/*
 * Runs the engine second by second and counts remarks, with the player hidden in between.
 */
#include "world/walking/Remarks.h"

#include <gtest/gtest.h>

#include "engine/core/SceneObject.h"

TEST(Remarks, ComeEveryMinuteAlsoAfterTheWorldWasHidden) {
    Engine engine;
    SceneObject& player = SceneObject::New("Player");
    int said = 0;
    player.Add<Remarks>().say = [&] { ++said; };
    const auto walk = [&](int seconds) {
        for (int second = 0; second < seconds; ++second) engine.Frame(1);
    };
    walk(70);
    EXPECT_EQ(said, 2);
    player.SetActive(false);
    walk(200);
    EXPECT_EQ(said, 2);
    player.SetActive(true);
    // One more, not the three that 200 hidden seconds would have saved up.
    walk(60);
    EXPECT_EQ(said, 3);
}
