/*
 * Steps an animation of four pictures through eight readings for each kind of loop and compares
 * the indices shown. None stays on the last picture, Repeat starts over, and PingPong turns round
 * without showing an end twice.
 */
#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/ui/Image.h"
#include "ui/UIImageAnimation.h"

// The picture on show at the start and after each second.
struct LoopCase {
    UIImageAnimation::eLoopType loop;
    std::vector<int> indices;
};

TEST(UIImageAnimation, GoesThroughItsPicturesInEveryKindOfLoop) {
    using enum UIImageAnimation::eLoopType;
    for (const auto& [loop, indices] :
         {LoopCase{None, {0, 1, 2, 3, 3, 3, 3, 3}}, LoopCase{Repeat, {0, 1, 2, 3, 0, 1, 2, 3}},
          LoopCase{PingPong, {0, 1, 2, 3, 2, 1, 0, 1}}}) {
        Engine engine;
        SceneObject& object = SceneObject::New("Animation");
        object.Add<Image>();
        auto& animation = object.Add<UIImageAnimation>();
        animation.sprites.resize(4);
        animation.loopType = loop;
        animation.setNativeSize = false;
        std::vector<int> shown{animation.spriteIndex()};
        while (shown.size() < indices.size()) {
            // Ten frames make 1.01 seconds, so rounding can't leave a step short; after seven
            // steps the surplus is only .07.
            for (int frame = 0; frame < 10; ++frame) engine.Frame(.101f);
            shown.push_back(animation.spriteIndex());
        }
        EXPECT_EQ(shown, indices);
    }
}
