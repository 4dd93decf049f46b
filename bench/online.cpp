/*
 * Fills the network room with 28 users, sets up a world controller on it and times the stage's
 * steps, with a hidden window or without one. The stage is made first, since App::net starts out
 * null and is used right after. The room is filled before the controller's SetUp, so the users are
 * there from its first step.
 */
#include <GLES2/gl2.h>
#include <benchmark/benchmark.h>

#include "app/App.h"
#include "content/multiplayer/MPGameDefs.h"
#include "multiplayer/world/MPWorldController.h"
#include "net/NetworkController.h"
#include "net/NetworkRoomAPI.h"
#include "tools/worlds/WorldStage.h"

// An online town at its busiest: a full room, all on the square, each with a party. Runs in the project's folder with
// packed content in build/content.
static void FullSquare(benchmark::State& state, std::optional<Window::Options> window) {
    WorldStage stage("build/content", window);
    MPGameDefs::SetUpDefs();
    for (int i = 0; i < 28; ++i) {
        auto user = std::make_shared<MPUserData>();
        user->netId = user->username = "Player" + std::to_string(i);
        user->assetId = "AvatarZorvDefault";
        // The first user is the player at this machine, the other 27 are the others in the room.
        user->type = i == 0 ? eMPOpponentType::PLAYER : eMPOpponentType::USER;
        user->state = eMPOpponentState::WORLD;
        // Seven to a row in four rows, so no two share a node: i = 10 stands at (36, 42), and the
        // last, i = 27, at (39, 44).
        user->placementData = MPNodePlacementData({33 + i % 7, 41 + i / 7});
        for (const char* species : {"KibboBaby", "KibboScruffy", "KibboMarbean"}) {
            user->kibboies.push_back(std::make_shared<MPOpponentKibboData>());
            user->kibboies.back()->id = species;
        }
        App::net->room->users.push_back(user);
    }
    SceneObject::New("WorldController").Add<MPWorldController>().SetUp("1");
    // A second of game time passes untimed, so the start isn't measured.
    stage.Step(1);
    if (window) glFinish();
    for (auto _ : state) {
        stage.Step(1 / 60.0);
        if (window) glFinish();
    }
}
static void FullSquareUnseen(benchmark::State& state) { FullSquare(state, {}); }
BENCHMARK(FullSquareUnseen)->Unit(benchmark::kMillisecond);

static void FullSquareDrawn(benchmark::State& state) {
    FullSquare(state, Window::Options{.size = {1280, 720}, .visible = false, .verticalSync = false});
}
BENCHMARK(FullSquareDrawn)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();
