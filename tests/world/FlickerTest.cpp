/*
 * Counts how often a flickering sprite switches on or off in six seconds of frames: before, during
 * and after its object is inactive, and once the flicker is disabled.
 */
#include "world/walking/Flicker.h"

#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/world/SpriteRenderer.h"

TEST(Flicker, GoesOnAfterTheWorldWasHiddenAndStopsWhenToldTo) {
    Engine engine;
    SceneObject& lamp = SceneObject::New("Lamp");
    auto& shine = lamp.Add<SpriteRenderer>();
    auto& flicker = lamp.Add<Flicker>();
    flicker.componentToFlick = &shine;
    const auto changes = [&] {
        int count = 0;
        for (int frame = 0; frame < 300; ++frame) {
            const bool was = shine.isEnabled();
            engine.Frame(.02f);
            count += shine.isEnabled() != was;
        }
        return count;
    };
    EXPECT_GT(changes(), 8);
    lamp.SetActive(false);
    EXPECT_EQ(changes(), 0);
    lamp.SetActive(true);
    EXPECT_GT(changes(), 8);
    while (shine.isEnabled()) engine.Frame(.02f);
    // Disabled right after the lamp went out, since zero changes alone would also fit a lamp left
    // shining.
    flicker.SetEnabled(false);
    EXPECT_EQ(changes(), 0) << "it stays dark";
}
