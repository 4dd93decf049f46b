/*
 * Renders a small scene in a hidden window and judges by the pixels of a shot whether a thing has
 * become see-through. The tests put pictures around the player, give InSight a second to fade what
 * it wants to, and look at the middle of the pictures. Things under a parent with an
 * InteractionPoint are expected to fade together, even those that hide nobody themselves.
 */
#include "world/InSight.h"

#include <gtest/gtest.h>

#include "engine/display/Display.h"
#include "engine/runtime/Runtime.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/world/BoxCollider.h"
#include "engine/world/Camera.h"
#include "engine/world/SpriteRenderer.h"
#include "world/walking/NodeMoveAnimatorModule.h"

// Somebody on a bare land where everything is blue.
class InSightTest : public testing::Test {
protected:
    InSightTest() {
        // The view meets the ground close to the player: 20 / tan 52° is about 15.6, and from z =
        // -5 that leads to 10.6.
        _camera.object().transform().SetLocalPosition({10, 20, -5});
        _camera.object().transform().SetLocalEuler({52, 0, 0});
        _player.transform().SetLocalPosition({10.5f, 0, 10.5f});
        _player.Add<InSight>();
    }

    // So many cells to the right of the player and in front.
    SceneObject& Put(glm::vec2 place, glm::ivec2 size, SceneObject* parent = nullptr) {
        SceneObject& thing = SceneObject::New("Thing", parent ? parent : &_world);
        // Half its height above the ground, so that it stands on it. A positive y brings it nearer
        // to the camera.
        thing.transform().SetPosition({10.5f + place.x, static_cast<float>(size.y) / 2, 10.5f - place.y});
        thing.Add<SpriteRenderer>().sprite = Sprite::FromPicture(Picture::Filled(size * 100, 0, 0, 255));
        return thing;
    }
    bool IsSeeThrough(const SceneObject& thing) const {
        const glm::ivec2 pixel = _camera.ToPixel(thing.transform().position());
        // The pictures have no green of their own, so green here has to come from what is behind
        // them. Rows are turned round because ToPixel counts them from the bottom and the shot
        // from the top.
        return Display::Shot().At(pixel.x, Display::size().y - pixel.y)[1] > 50;
    }
    void Wait() {
        for (int frame = 0; frame < 60; ++frame) _runtime.Frame(1 / 60.0f);
    }

    // Declared first, since members are made in this order and the camera and the objects below
    // are created while it runs.
    Runtime _runtime{{.resources = std::filesystem::temp_directory_path(),
                      .window = Window::Options{.size = {640, 360}, .visible = false}}};
    Camera& _camera = SceneObject::New("Camera").Add<Camera>();
    SceneObject& _world = SceneObject::New("World");
    SceneObject& _player = SceneObject::New("Player", &_world);
};

TEST_F(InSightTest, OnlyWhatHidesThePlayerIsSeeThroughUntilItNoLongerDoes) {
    SceneObject& tree = Put({0, 1}, {1, 2});
    SceneObject& machine = SceneObject::New("Machine", &_world);
    SceneObject::New("InteractionPoint", &machine);
    SceneObject& front = Put({.4f, 1.2f}, {1, 2}, &machine);
    SceneObject& sign = Put({1.4f, 1.2f}, {1, 1}, &machine);
    // Has a collider of his own, and so doesn't fade along with the machine he is under.
    SceneObject& keeper = SceneObject::New("Keeper", &machine);
    keeper.Add<BoxCollider>();
    // None of these hides the player. {0, 3} is right in front, but the line from the player's
    // feet to the camera is almost 4 high there, and the picture only 1.
    const SceneObject* others[] = {&Put({2.6f, 1.2f}, {1, 2}, &keeper), &Put({-2, 1}, {1, 2}), &Put({0, 3}, {1, 1}),
                                   &Put({-1, -1}, {1, 2})};
    Wait();
    EXPECT_TRUE(IsSeeThrough(tree));
    EXPECT_TRUE(IsSeeThrough(front));
    EXPECT_TRUE(IsSeeThrough(sign)) << "it belongs to the machine";
    for (const SceneObject* other : others) EXPECT_FALSE(IsSeeThrough(*other));

    _player.transform().SetLocalPosition({10.5f, 0, 13.5f});
    Wait();
    EXPECT_FALSE(IsSeeThrough(tree));
    EXPECT_FALSE(IsSeeThrough(sign));
}

TEST_F(InSightTest, AThingOfSeveralPicturesFadesAsOne) {
    SceneObject& house = SceneObject::New("House", &_world);
    SceneObject::New("InteractionPoint", &house);
    const SceneObject& wall = Put({0, 1}, {3, 2}, &house);
    const SceneObject& door = Put({0, 1.1f}, {1, 2}, &house);
    Wait();
    ASSERT_TRUE(IsSeeThrough(door));
    const auto colorAt = [&](glm::vec3 place) {
        const glm::ivec2 pixel = _camera.ToPixel(place);
        const Picture shot = Display::Shot();
        const std::uint8_t* color = shot.At(pixel.x, Display::size().y - pixel.y);
        return std::vector<int>(color, color + 3);
    };
    const glm::vec3 middle = wall.transform().position();
    // The door covers the middle, while one cell to the right there is only wall. Fading each by
    // itself would leave the middle less see-through.
    EXPECT_EQ(colorAt(middle), colorAt(middle + glm::vec3(1, 0, 0)));
}

TEST_F(InSightTest, WhoeverLeavesIsGoneBehindTheFirstWall) {
    _player.Get<InSight>()->isLeaving = true;
    Wait();
    EXPECT_FALSE(_player.Get<CanvasGroup>());
    const SceneObject& house = Put({0, 1}, {2, 2});
    _player.transform().SetLocalPosition({10.5f, 0, 11.2f});
    Wait();
    EXPECT_FALSE(IsSeeThrough(house));
    ASSERT_TRUE(_player.Get<CanvasGroup>());
    EXPECT_EQ(_player.Get<CanvasGroup>()->alpha, 0);
}

TEST_F(InSightTest, HighGrassAndPassersByStayAsTheyAre) {
    SceneObject& grass = Put({0, .25f}, {1, 1});
    SceneObject& somebody = SceneObject::New("Somebody", &_world);
    somebody.Add<NodeMoveAnimatorModule>();
    SceneObject& figure = Put({0, .8f}, {1, 2}, &somebody);
    Wait();
    EXPECT_FALSE(IsSeeThrough(grass));
    EXPECT_FALSE(IsSeeThrough(figure));
}
