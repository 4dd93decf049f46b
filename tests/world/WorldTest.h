/*
 * Sets up a runtime with definitions, a save and the world scene for each test, which then builds
 * a world at an entrance and moves it on in sixtieths of a second. The constructor puts the table
 * source and the random seed in place before the definitions and the scene are made. The
 * destructor clears the global pointers, which would otherwise outlast the objects they point to.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "campaign/world/WorldTutorialController.h"
#include "content/DefinitionTable.h"
#include "engine/core/Random.h"
#include "engine/runtime/Runtime.h"
#include "engine/templates/Templates.h"
#include "profile/SaveDataController.h"
#include "tests/support/Tone.h"

// The worlds from the project's own templates and tables, unseen and silent.
class WorldTest : public testing::Test {
protected:
    WorldTest() : _runtime({.resources = Resources()}) {
        // The paths are relative, so the tests have to run from the project's root. A table
        // without a file gives an empty optional, not an empty string.
        DefinitionTable::Source = [](std::string_view id, std::string_view pack) -> std::optional<std::string> {
            std::ifstream file("assets/tables/" + std::string(pack) + "/" + std::string(id) + ".json");
            if (!file) return {};
            return std::string(std::istreambuf_iterator<char>(file), {});
        };
        Random::Seed(1);
        SceneObject& root = SceneObject::New("App");
        App::saveData = &root.Add<SaveDataController>();
        App::sound = &root.Add<AudioController>([](const std::string&, bool) { return std::vector<std::byte>(); });
        GameDefs::SetUpDefs();
        Templates::Instantiate("World/Scenes/WorldScene", nullptr);
    }
    // _runtime is destroyed after this body, so the definitions are removed while it still exists.
    ~WorldTest() override {
        GameDefs::RemoveDefs();
        App::saveData = nullptr;
        App::sound = nullptr;
        DefinitionTable::Source = nullptr;
    }

    // The tutorial needs its own controller type, towns take the default.
    template <class Controller = WorldController>
    Controller& Build(const std::string& worldID, const std::string& entranceID) {
        auto& controller = SceneObject::New("WorldController").Add<Controller>();
        controller.SetUp(worldID, worldID, entranceID);
        return controller;
    }
    void Step(float seconds) {
        // Whole frames only: 3 seconds give 180, and less than 1/120 of a second gives none.
        for (int frame = 0; frame < std::lround(seconds * 60); ++frame) _runtime.Frame(1 / 60.0f);
    }
    void SetBadges(int count) { App::saveData->player.badges.assign(static_cast<std::size_t>(count), 1); }

private:
    // Templates as the packed game finds them.
    static std::filesystem::path Resources() {
        // Filled by the first call and then shared by all tests of the process. The process ID
        // keeps test runs at the same time out of each other's folders.
        static const std::filesystem::path folder = [] {
            const auto made = std::filesystem::temp_directory_path() / ("glimora-worlds-" + std::to_string(getpid()));
            std::filesystem::remove_all(made);  // of a test that was killed
            std::filesystem::create_directories(made / "texts");
            std::filesystem::copy("assets/world", made / "texts/World", std::filesystem::copy_options::recursive);
            std::filesystem::copy("assets/paths", made / "texts/Paths", std::filesystem::copy_options::recursive);
            std::filesystem::copy("build/content/generated/resources/sprites.json", made);  // the sizes are enough
            std::filesystem::create_directories(made / "sounds/Audio");
            const auto tone = ToneFile(.1f);
            std::ofstream(made / "sounds/Audio/PortalLoop.ogg")
                .write(reinterpret_cast<const char*>(tone.data()), std::ssize(tone));
            return made;
        }();
        return folder;
    }

    Runtime _runtime;
};
