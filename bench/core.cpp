/*
 * Times Engine::Frame under two loads that need no window: tweens beside suspended coroutines, and
 * components that move their own objects in OnUpdate. The objects are made before the timed loop,
 * so only running them counts.
 */
#include <benchmark/benchmark.h>

#include "engine/core/Engine.h"

// What a frame costs before anything is drawn.

namespace {

struct Sleeper : Component {
    Steps Nap() {
        for (;;) co_await Seconds(1000);
    }
    Steps Blink() {
        for (;;) co_await NextFrame();
    }
};

}  // namespace

// 1,000 running tweens and 1,000 waiting sequences.
static void TweensAndSequences(benchmark::State& state) {
    Engine engine;
    for (int i = 0; i < 1000; ++i) {
        SceneObject& object = SceneObject::New("Object");
        MoveLocalTo(object, {10, 0, 0}, 3).SetLoops(-1, true);
        Sleeper& sleeper = object.Add<Sleeper>();
        // One in ten blinks: i = 0, 10, 20 and so on give 100 sequences that resume every frame,
        // while the other 900 wait 1,000 seconds at a time.
        sleeper.Start(i % 10 ? sleeper.Nap() : sleeper.Blink());
    }
    for (auto _ : state) engine.Frame(1 / 60.0f);
}
BENCHMARK(TweensAndSequences)->Unit(benchmark::kMicrosecond);

struct Mover : Component {
    void OnUpdate() override {
        Transform& transform = object().transform();
        transform.SetLocalPosition(transform.localPosition() + glm::vec3(.01f, 0, 0));
    }
};

// 2,000 objects that move by themselves.
static void MovingObjects(benchmark::State& state) {
    Engine engine;
    for (int i = 0; i < 2000; ++i) SceneObject::New("Object").Add<Mover>();
    for (auto _ : state) engine.Frame(1 / 60.0f);
}
BENCHMARK(MovingObjects)->Unit(benchmark::kMicrosecond);
