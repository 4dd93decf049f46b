/*
 * Casts rays at boxes and ground, examines the triangles that the ground is built of, and walks a
 * body through a trigger. Rays are answered at once, without a frame in between, whereas contacts
 * are reported when a frame runs the handler that the fixture adds to the engine. Boxes are
 * centred on their object, so a unit box reaches half a unit to each side.
 */
#include <gtest/gtest.h>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/Engine.h"
#include "engine/world/Body.h"
#include "engine/world/BoxCollider.h"
#include "engine/world/Ground.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/Physics.h"

class PhysicsTest : public testing::Test {
protected:
    // Without this, frames would not pass through FindContacts by way of this event, and the
    // fixture relies on it for its bodies.
    PhysicsTest() { engine.contacts.Add([] { Physics::FindContacts(); }); }

    static BoxCollider& Box(glm::vec3 place, glm::vec3 size = glm::vec3(1), SceneObject* parent = nullptr) {
        SceneObject& object = SceneObject::New("Box", parent);
        object.transform().SetLocalPosition(place);
        auto& box = object.Add<BoxCollider>();
        box.SetSize(size);
        return box;
    }
    static BoxCollider* Hit(glm::vec3 from, glm::vec3 direction, float distance,
                            unsigned layers = Physics::kAllLayers) {
        const auto hit = Physics::Raycast(from, direction, distance, layers);
        return hit ? hit->collider : nullptr;
    }
    Engine engine;
};

TEST_F(PhysicsTest, RaysHitTheNearestOfTheirLayersButNotWhatTheyStartIn) {
    BoxCollider &around = Box({0, 0, 0}), &near = Box({2, 0, 0}), &far = Box({4, 0, 0});
    near.isTrigger = true;
    near.layer = 8;
    // The direction has a length of 5, yet distances are in world units: the box at 2 begins at 2
    // - .5 = 1.5. Its being a trigger doesn't hide it from rays.
    const auto hit = Physics::Raycast({0, 0, 0}, {5, 0, 0}, 10);
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->collider, &near);
    EXPECT_FLOAT_EQ(hit->distance, 1.5f);
    EXPECT_FLOAT_EQ(hit->point.x, 1.5f);
    EXPECT_EQ(Hit({0, 0, 0}, {1, 0, 0}, 1.4f), nullptr) << "too short";
    // The mask has one bit for each layer; clearing bit 8 makes the ray pass through the nearer
    // box.
    EXPECT_EQ(Hit({0, 0, 0}, {1, 0, 0}, 10, ~(1u << 8)), &far);
    EXPECT_EQ(Hit({-3, 0, 0}, {1, 0, 0}, 10), &around);
    EXPECT_EQ(Hit({0, .7f, 0}, {1, 0, 0}, 10), nullptr) << "above them all";
    EXPECT_EQ(Hit({4.2f, 10, .3f}, {0, -1, 0}, 1e9f), &far);
}

TEST_F(PhysicsTest, RaysSeeEverythingAtItsPlaceOfThisMoment) {
    SceneObject& world = SceneObject::New("World");
    SceneObject& node = SceneObject::New("Node", &world);
    // Three long around z = 1, it reaches from -.5 to 2.5 and so contains z = 2.
    BoxCollider& box = Box({0, 0, 1}, {1, 1, 3}, &node);
    const auto isAt = [&](float x, float z) { return Hit({x, 5, z}, {0, -1, 0}, 10) == &box; };
    EXPECT_TRUE(isAt(0, 2));
    node.transform().SetLocalPosition({100, 0, 0});
    EXPECT_FALSE(isAt(0, 2));
    EXPECT_TRUE(isAt(100, 2));
    node.transform().SetLocalEuler({0, 90, 0});
    // A quarter turn lays the length along x: from 100 - .5 to 100 + 2.5.
    EXPECT_TRUE(isAt(102, 0));
    world.transform().SetLocalScale(glm::vec3(2));
    // Scaling the root doubles the node's place as well: 2 * 102 = 204.
    EXPECT_TRUE(isAt(204, 0));
    // The new parent is unscaled and the node keeps its local values, so the box is back at 102.
    node.SetParent(&SceneObject::New("Elsewhere"));
    EXPECT_TRUE(isAt(102, 0));
    node.parent()->transform().SetLocalPosition({0, 0, -50});
    EXPECT_TRUE(isAt(102, -50));
    box.SetSize({1, 1, -3});
    EXPECT_EQ(box.size().z, 0) << "never negative";
    // With no depth left the box is flat at x = 101, and the ray at 102 misses it.
    EXPECT_FALSE(isAt(102, -50));
    box.SetSize({1, 1, 3});
    node.SetActive(false);
    EXPECT_FALSE(isAt(102, -50));
    node.SetActive(true);
    EXPECT_TRUE(isAt(102, -50));
    // Takes effect for rays immediately, though no frame has ended.
    node.Destroy();
    EXPECT_FALSE(isAt(102, -50));
}

TEST_F(PhysicsTest, GroundCarriesEverywhereButOnWater) {
    const std::string map = "..~." "~~.." "....";  // the nearest row first
    std::vector<Ground::Cell> cells;
    for (const char cell : map) cells.push_back({cell == '~' ? Ground::Water : Ground::Plain});
    auto& ground = SceneObject::New("Ground").Add<Ground>();
    ground.Build(Sprite::FromPicture(Picture::Filled({2304, 720}, 0, 0, 0)), {4, 3}, cells);
    ground.AddColliders(9);
    for (int i = 0; i < 12; ++i) {
        // Both divisions are meant to differ: i % 4 is the column, i / 4 the row in whole numbers.
        // Cell 6 is looked at from (2.5, 10, 1.5).
        const glm::vec3 above(i % 4 + .5f, 10, i / 4 + .5f);
        const auto hit = Physics::Raycast(above, {0, -1, 0}, 20, 1u << 9);
        EXPECT_EQ(hit.has_value(), map[static_cast<std::size_t>(i)] == '.') << i;
        if (hit) EXPECT_NEAR(hit->point.y, 0, 1e-5f);
    }
    // Half a unit beyond the right edge of the four columns.
    EXPECT_FALSE(Hit({4.5f, 10, 1}, {0, -1, 0}, 20));
}

// A corner on another piece's side leaves gaps of single pixels there.
TEST_F(PhysicsTest, PiecesOfGroundMeetCornerToCorner) {
    constexpr int kSide = 8;
    for (const auto kind : {Ground::Path, Ground::Ledge}) {
        std::vector<Ground::Cell> cells;
        // A scattered but repeatable pattern. It repeats after 7 cells while a row has 8, so it
        // shifts by one from row to row and pieces meet in many ways.
        for (int i = 0; i < kSide * kSide; ++i) cells.push_back({i * i % 7 < 3 ? kind : Ground::Plain});
        auto& ground = SceneObject::New("Ground").Add<Ground>();
        ground.Build(Sprite::FromPicture(Picture::Filled({2304, 720}, 0, 0, 0)), glm::ivec2(kSide), cells);
        // Corners are gathered from all parts of a layer before any side is judged, so seams
        // between separate meshes count too.
        for (const auto& layer : ground.object().children()) {
            std::vector<std::pair<glm::vec3, glm::vec3>> sides;
            std::vector<glm::vec3> corners;
            for (const MeshRenderer* part : layer->GetAllInChildren<MeshRenderer>()) {
                const Mesh& mesh = *part->mesh();
                for (const auto& vertex : mesh.vertices) corners.push_back(vertex.position);
                // Pairs each index with the next of its triangle, and the third with the first:
                // 3-4, 4-5, 5-3.
                for (std::size_t i = 0; i < mesh.indices.size(); ++i)
                    sides.emplace_back(mesh.vertices[mesh.indices[i]].position,
                                       mesh.vertices[mesh.indices[i % 3 == 2 ? i - 2 : i + 1]].position);
            }
            const auto isOpen = [&](const auto& side) {
                // A corner lies on a side when the way over it is no longer than the side: between
                // 0 and 2, a corner at 1 gives 1 + 1 = 2. The ends themselves don't count.
                return std::ranges::any_of(corners, [&, &a = side.first, &b = side.second](glm::vec3 corner) {
                    return corner != a && corner != b &&
                           glm::distance(a, corner) + glm::distance(corner, b) < glm::distance(a, b) + 1e-6f;
                });
            };
            EXPECT_EQ(std::ranges::count_if(sides, isOpen), 0) << layer->name() << " with " << int(kind);
        }
    }
}

class Walker : public Component {
public:
    void OnCreate() override {
        // The body has to be on the object already, since adding this component to an active
        // object runs OnCreate straight away.
        auto& body = *object().Get<Body>();
        body.EnteredEvent.Add(this, &Walker::Enter);
        body.StayedEvent.Add(this, &Walker::Stay);
        body.LeftEvent.Add(this, &Walker::Leave);
    }
    void Enter(BoxCollider& box) { told += "enter "; }
    void Stay(BoxCollider& box) { told += "stay "; }
    void Leave(BoxCollider& box) { told += "leave "; }
    std::string told;
};

TEST_F(PhysicsTest, BodiesAreToldWhatTheyWalkInto) {
    SceneObject& player = SceneObject::New("Player");
    player.Add<BoxCollider>();
    player.Add<Body>();
    auto& walker = player.Add<Walker>();
    BoxCollider& trigger = Box({3, 0, 0}, {3, 1, 1});
    trigger.isTrigger = true;
    Box({3, 0, 0});  // a solid one tells nothing
    // Moves the player, lets one frame find the contacts, and hands over what was told while
    // emptying it for the next step.
    const auto frame = [&](float x) {
        player.transform().SetLocalPosition({x, 0, 0});
        engine.Frame(.1f);
        return std::exchange(walker.told, "");
    };
    EXPECT_EQ(frame(0), "");
    // The trigger reaches from 1.5 to 4.5. At x = 1 the player ends exactly at 1.5, at 2 it
    // overlaps, and at 6 it begins at 5.5, outside.
    EXPECT_EQ(frame(1), "") << "touching is not meeting";
    EXPECT_EQ(frame(2), "enter ");
    EXPECT_EQ(frame(3), "stay ");
    EXPECT_EQ(frame(6), "leave ");
    EXPECT_EQ(frame(3), "enter ");
    trigger.object().SetActive(false);
    EXPECT_EQ(frame(3), "") << "what vanishes is not left";
    trigger.object().SetActive(true);
    EXPECT_EQ(frame(3), "enter ") << "and is met anew";
    // Off and on between two frames starts the contact afresh, so it is told as entering and not
    // as staying.
    trigger.SetEnabled(false);
    trigger.SetEnabled(true);
    EXPECT_EQ(frame(3), "enter ") << "also within a frame";
    trigger.object().Destroy();
    EXPECT_EQ(frame(3), "");
}
