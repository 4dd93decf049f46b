#include <GLES2/gl2.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <cstring>

#include "app/App.h"
#include "app/GameDefs.h"
#include "app/StateController.h"
#include "content/StoryDefs.h"
#include "engine/core/Engine.h"
#include "game/Game.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "tools/drive/Driver.h"

// bench_startup CONTENT [RUNS]: how long a returning player waits until the world takes touches, and the longest frame
// on the way; then the same from the press on Multiplayer in the main menu to the online world, the start of the
// player's own server included. There the first two figures lie before the press. Every run is a program of its own,
// and plays at the game's real pace on a window that isn't shown.

static double Now() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Somebody who has answered all questions and stands in a world.
static void MakeProfile(const char* content, const char* folder) {
    Game game({.content = content, .data = DataFolder(folder), .seed = 1});
    Driver driver(game);
    driver.Do("step 2");
    driver.Do("tap ConsentBanner/Box/Reject");
    driver.Do("step 10");
    driver.Do("tap Box/AcceptGDPRButton");
    driver.Do("step 3");
    PlayerDefs::SetStorySeen(StoryDefs::kIDGarageIntro);
    driver.Do("campaign Tutorial:SegmentedWorldPortal");
    driver.Do("step 3");
    App::saveData->Save(eSaveDataType::ALL);
}

// From now on the way leads through the main menu.
static void MakeAccount(const char* content, const char* folder) {
    Game game({.content = content, .data = DataFolder(folder), .seed = 1});
    Driver driver(game);
    PlayerDefs::AddBadge(1);
    driver.Do("online Ulf");
    App::saveData->Save(eSaveDataType::ALL);
}

static void Start(const char* content, const char* folder, double launched, const std::string& world) {
    const double entered = Now();
    Game game({.content = content, .data = DataFolder(folder), .window = Window::Options{.visible = false}});
    const double made = Now();
    double last = made, longest = 0, opened = 0;
    std::string slowest;
    Engine::Get().input.Add([&] {
        glFinish();  // no screen holds back a hidden window, whose frames would queue up
        const double now = Now();
        const StateBase* screen = App::states->currentState();
        if (now - last > longest) {
            longest = now - last;
            slowest = screen ? screen->name() : "";
        }
        last = now;
        if (now - made > 15) {
            std::printf("no world after 15 s, but %s\n", screen ? screen->name().c_str() : "nothing");
            Display::AskToClose();
        }
        if (!screen) return;
        if (screen->name() == "MainMenuState" && screen->isInputActive) {
            launched = now;
            longest = 0;
            GameDefs::GoToGameMode(eGameMode::MULTIPLAYER);
        }
        if (!opened && screen->name() == world) opened = now;
        if (opened && screen->isInputActive) Display::AskToClose();  // a hint above the world counts, too
    });
    game.Play();
    std::printf("%6.0f %6.0f %7.0f %7.0f %9.1f %s\n", (entered - launched) * 1000, (made - launched) * 1000,
                (opened - launched) * 1000, (last - launched) * 1000, longest * 1000, slowest.c_str());
}

int main(int argc, char** argv) {
    if (argc == 6 && std::strcmp(argv[1], "--start") == 0)
        return Start(argv[2], argv[3], std::atof(argv[4]), argv[5]), 0;
    if (argc < 2) return std::fprintf(stderr, "usage: bench_startup CONTENT [RUNS]\n"), 2;
    const auto folder = std::filesystem::temp_directory_path() / ("glimora-startup-" + std::to_string(getpid()));
    MakeProfile(argv[1], folder.c_str());
    std::puts("  main   made  opened touches  longest frame (ms)");
    std::fflush(stdout);
    for (const char* world : {"WorldState", "MPWorldState"}) {
        if (std::strcmp(world, "MPWorldState") == 0) MakeAccount(argv[1], folder.c_str());
        std::puts(world);
        std::fflush(stdout);
        for (int runs = argc > 2 ? std::atoi(argv[2]) : 5; runs > 0; --runs) {
            const std::string launched = std::to_string(Now());
            const char* arguments[] = {argv[0], "--start", argv[1], folder.c_str(), launched.c_str(), world, nullptr};
            pid_t child = 0;
            if (posix_spawn(&child, "/proc/self/exe", nullptr, nullptr, const_cast<char**>(arguments), environ) != 0)
                return 1;
            waitpid(child, nullptr, 0);
        }
    }
    std::filesystem::remove_all(folder);
}
