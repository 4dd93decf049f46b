/*
 * Times writing the player's data and loading a whole profile. The fixture keeps all files in a
 * temporary folder and makes the controller through Start, which SetUp and LoadAtStart share.
 */
#include <benchmark/benchmark.h>

#include "engine/core/Engine.h"
#include "platform/LocalGamesService.h"
#include "profile/SaveDataController.h"
#include "tests/profile/Samples.h"
#include "tests/profile/TemporaryFolder.h"

namespace {

// Keeps nothing, so every Load answers that there are no credentials.
struct NoCredentials : CredentialStore {
    std::optional<std::string> Load() override { return {}; }
    void Store(const std::string&) override {}
    void Remove() override {}
};

// A player with a full storage in a generated world, signed in to the games service.
class Profile : public benchmark::Fixture {
public:
    void SetUp(const benchmark::State&) override {
        engine = std::make_unique<Engine>();
        folder = std::make_unique<TemporaryFolder>();
        games = std::make_unique<LocalGamesService>(*folder / "cloud");
        Start();
        save->player = samples::Player(750);
        save->segmentedWorld = samples::World(40);
        save->InitSaveContainer();
        // Writes everything once, so that LoadAtStart has a complete profile to read.
        save->Save(eSaveDataType::ALL);
    }
    void TearDown(const benchmark::State&) override {
        // The controller works on files in the folder, so it goes before the folder does.
        save.reset();
        folder.reset();
        engine.reset();
    }
    void Start() {
        save = std::make_unique<SaveDataController>(DataFolder(*folder / "data"), "device", credentials, *games);
    }

    std::unique_ptr<Engine> engine;
    NoCredentials credentials;
    std::unique_ptr<TemporaryFolder> folder;
    std::unique_ptr<LocalGamesService> games;
    std::unique_ptr<SaveDataController> save;
};

}  // namespace

BENCHMARK_F(Profile, SavePlayer)(benchmark::State& state) {
    for (auto _ : state) save->Save(eSaveDataType::PLAYER);
}

BENCHMARK_F(Profile, LoadAtStart)(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        // Without this, Start would construct the new controller while the old one still existed,
        // and the old one's destruction would be timed.
        save.reset();
        state.ResumeTiming();
        Start();
        save->Load();
    }
}
