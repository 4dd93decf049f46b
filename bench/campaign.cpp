/*
 * Times two things about the Meadow world: building it, and running its frames. Frames serves both
 * frame benchmarks, and the optional window it receives decides whether glFinish waits for
 * drawing.
 */
#include <GLES2/gl2.h>
#include <benchmark/benchmark.h>

#include "tools/worlds/WorldStage.h"

// The worlds as they are played. Runs in the project's folder with packed content in build/content.
static constexpr const char* kContent = "build/content";
static constexpr const char* kEntrance = "SegmentedWorldPortal";

static void BuildWorld(benchmark::State& state) {
    WorldStage stage(kContent, {});
    for (auto _ : state) {
        stage.Build("Meadow", kEntrance);
        // Clearing isn't timed, but it has to come between two builds, or the next Build would
        // start on a stage that still holds the last world.
        state.PauseTiming();
        stage.Clear();
        state.ResumeTiming();
    }
}
BENCHMARK(BuildWorld)->Unit(benchmark::kMillisecond);

static void Frames(benchmark::State& state, std::optional<Window::Options> window) {
    WorldStage stage(kContent, window);
    stage.Build("Meadow", kEntrance);
    stage.Step(3);
    if (window) glFinish();  // whatever came before
    for (auto _ : state) {
        stage.Step(1 / 60.0);
        // GL may queue commands and return early, so this wait charges each frame with its own
        // drawing.
        if (window) glFinish();
    }
}
static void FrameUnseen(benchmark::State& state) { Frames(state, {}); }
BENCHMARK(FrameUnseen)->Unit(benchmark::kMicrosecond);

static void FrameDrawn(benchmark::State& state) {
    Frames(state, Window::Options{.size = {1280, 720}, .visible = false, .verticalSync = false});
}
BENCHMARK(FrameDrawn)->Unit(benchmark::kMicrosecond)->UseRealTime()->MeasureProcessCPUTime();
