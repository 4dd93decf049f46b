/*
 * Checks a tilted camera's way from world to pixels and back, what it counts as visible, and which
 * of several cameras is the main one. The display is opened first, as its size decides the pixels.
 */
#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/world/Camera.h"

TEST(CameraTest, TakesPlacesToThePictureAndBack) {
    Engine engine;
    Display::OpenBlind({1920, 1080});
    SceneObject& object = SceneObject::New("Camera");
    object.transform().SetLocalPosition({7, 20, -15 + 3});
    object.transform().SetLocalEuler({52, 0, 0});
    auto& camera = object.Add<Camera>();
    // The camera looks 52° down from a height of 20, so its axis meets the ground 20 / tan 52° =
    // 15.626 ahead: -12 + 15.626 = 3.626.
    const glm::vec2 middle = camera.ToPixel({7, 0, 3.626f});
    EXPECT_NEAR(middle.x, 960, .1f);
    EXPECT_NEAR(middle.y, 540, 1);
    EXPECT_NEAR(camera.ToPixel({8, 0, 3.626f}).x - middle.x, 136, 3) << "a cell's width";
    EXPECT_NEAR(camera.ToPixel({7, 1, 3.626f}).y - middle.y, 136, 3) << "heights are not shortened";
    for (const glm::vec3 place : {glm::vec3(7, 0, 3), glm::vec3(2, 0, 9), glm::vec3(9, 1.5f, 1)}) {
        // A pixel fixes a line of sight, not a place, so the height has to be given back.
        const glm::vec3 back = camera.ToWorld(camera.ToPixel(place), place.y);
        EXPECT_NEAR(glm::distance(back, place), 0, .01f);
    }
    EXPECT_TRUE(camera.Sees({7, 0, 3}));
    // 20 to the right of the middle, while half the picture spans 960 / 136, about 7. A radius of
    // 2 doesn't reach in, one of 15 does.
    EXPECT_FALSE(camera.Sees({27, 0, 3}, 2));
    EXPECT_TRUE(camera.Sees({27, 0, 3}, 15));
    EXPECT_FALSE(camera.Sees({7, 0, -60}, 2));
}

TEST(CameraTest, ShowsTheWorldThroughTheLastOneChosen) {
    Engine engine;
    auto& first = SceneObject::New("First").Add<Camera>();
    auto& second = SceneObject::New("Second").Add<Camera>();
    EXPECT_EQ(Camera::main(), &second);
    first.MakeMain();
    EXPECT_EQ(Camera::main(), &first);
    first.object().SetActive(false);
    EXPECT_EQ(Camera::main(), &second);
}
