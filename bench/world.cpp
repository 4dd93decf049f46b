/*
 * Builds one busy world and times three things in it: the walkers' rays and steps, a whole frame
 * without a window, and a frame with a hidden one. Only WalkersLookAround calls Walk; the other
 * two run Runtime::Frame and leave the walkers where they are. BusyWorld keeps plain pointers to
 * the walkers, which are used only while its runtime lives.
 */
#include <benchmark/benchmark.h>

#include "engine/core/Random.h"
#include "engine/runtime/Runtime.h"
#include "engine/world/Body.h"
#include "engine/world/BoxCollider.h"
#include "engine/world/Camera.h"
#include "engine/world/Physics.h"
#include "engine/world/SpriteRenderer.h"

// The busiest world: 500 pictures, 300 colliders, and 50 walkers that look around with three rays in every frame.
struct BusyWorld {
    static constexpr int kCells = 60;

    explicit BusyWorld(bool drawn) {
        Runtime::Options options{.resources = std::filesystem::temp_directory_path()};
        if (drawn) options.window = Window::Options{.size = {1920, 1080}, .visible = false};
        runtime = std::make_unique<Runtime>(options);
        // Seeded before the first place is drawn, so all three benchmarks get the same world.
        Random::Seed(1);
        picture = Sprite::FromPicture(Picture::Filled({100, 150}, 90, 200, 120));
        SceneObject& world = SceneObject::New("World");
        auto& ground = world.Add<BoxCollider>();
        // The downward ray in Walk looks for this layer alone.
        ground.layer = 9;
        ground.SetSize({kCells, .2f, kCells});
        for (int i = 0; i < 500; ++i) {
            SceneObject& node = SceneObject::New("Node", &world);
            node.transform().SetLocalPosition({Random::Int(-30, 30) + .5f, 0, Random::Int(-30, 30) + .5f});
            // The first 300 nodes get colliders and the first 50 become walkers, so every walker
            // has a collider, too.
            if (i < 300) node.Add<BoxCollider>().SetSize(glm::vec3(.9f));
            SceneObject& sprite = SceneObject::New("Sprite", &node);
            sprite.Add<SpriteRenderer>().sprite = picture;
            if (i < 50) walkers.push_back(&node);
        }
        walkers.front()->Add<Body>();
        SceneObject& eye = SceneObject::New("Camera");
        eye.transform().SetLocalPosition({0, 20, -15});
        eye.transform().SetLocalEuler({52, 0, 0});
        eye.Add<Camera>();
    }

    void Walk() {
        for (SceneObject* walker : walkers) {
            const glm::vec3 place = walker->transform().position(), eye = place + glm::vec3(0, .4f, 0);
            // The mask has one bit for each layer: this one takes all but layer 8.
            benchmark::DoNotOptimize(Physics::Raycast(eye, {1, 0, 0}, 1, ~(1u << 8)));
            // Looks for the ground one cell ahead: from 10 above the walker's height, 20 long, so
            // it ends 10 below.
            benchmark::DoNotOptimize(Physics::Raycast(place + glm::vec3(1, 10, 0), {0, -1, 0}, 20, 1u << 9));
            benchmark::DoNotOptimize(Physics::Raycast(eye, {0, 0, 1}, 1, 1u << 8));
            // A world position is written back as a local one. That fits only as long as the
            // parent, "World", stays at the origin, unturned and unscaled.
            walker->transform().SetLocalPosition(place + glm::vec3(.01f, 0, 0));
        }
        // Runs once for each round, after all the walkers have moved.
        Physics::FindContacts();
    }

    std::unique_ptr<Runtime> runtime;
    std::shared_ptr<const Sprite> picture;
    std::vector<SceneObject*> walkers;
};

static void WalkersLookAround(benchmark::State& state) {
    BusyWorld world(false);
    for (auto _ : state) world.Walk();
}
BENCHMARK(WalkersLookAround)->Unit(benchmark::kMicrosecond);

static void FrameUnseen(benchmark::State& state) {
    BusyWorld world(false);
    for (auto _ : state) world.runtime->Frame(1 / 60.0f);
}
BENCHMARK(FrameUnseen)->Unit(benchmark::kMicrosecond);

static void FrameDrawn(benchmark::State& state) {
    BusyWorld world(true);
    for (auto _ : state) world.runtime->Frame(1 / 60.0f);
}
BENCHMARK(FrameDrawn)->Unit(benchmark::kMicrosecond);
