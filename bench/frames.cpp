#include <GLES2/gl2.h>
#include <sys/resource.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <string>
#include <vector>

#include "tools/drive/Driver.h"

// bench_frames CONTENT [PART OF A NAME [WIDTHxHEIGHT]]: what a frame of the running game costs where players are for
// long. "fps" is how many a second this machine could show, and "core" how much of one the game takes at its usual 60.
// Two cores without a graphics card are where it matters: taskset -c 0,1 build/bench/bench_frames build/content

namespace {

struct Place {
    const char* name;
    std::vector<const char*> way;  // the driver's commands
};

// One after the other, in the same game.
const Place kPlaces[] = {
    {"settings", {"step 3", "tap ConsentBanner/Box/Reject", "step 2", "open SettingsState"}},
    {"terms", {"open TermsOfServiceState"}},
    {"world", {"sample", "campaign Meadow:SegmentedWorldPortal", "step 4"}},
    {"battle in a world", {"over BattleState", "step 8"}},
    {"shop in a world", {"campaign Meadow:SegmentedWorldPortal", "step 4", "over StorageShopState"}},
    {"storage in a world", {"campaign Meadow:SegmentedWorldPortal", "step 4", "over StorageState"}},
    {"bag", {"open BagState"}},
    {"quest book", {"open QuestBookState"}},
    {"Kibbodex", {"open KibbodexState"}},
    {"first battle", {"campaign GarageIntro", "step 4", "over BattleState", "step 8"}},
    {"online world", {"experienced", "online Ulf", "open MPWorldState", "step 4"}},
    {"online battle", {"fight wild", "step 8"}},
    {"online decks", {"open MPWorldState", "step 4", "over MPStorageDecksState"}},
    {"online shop", {"open MPWorldState", "step 4", "over MPSalesmanZorvState"}},
};

double Used() {
    rusage usage;
    getrusage(RUSAGE_SELF, &usage);
    const auto seconds = [](const timeval& time) { return double(time.tv_sec) + double(time.tv_usec) * 1e-6; };
    return seconds(usage.ru_utime) + seconds(usage.ru_stime);
}

void Measure(Game& game, const char* name) {
    static constexpr int kFrames = 240;
    const auto draw = [&](int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            game.Frame();
            Display::Show();
            glFinish();
        }
    };
    Display::drawsFrames = true;
    draw(30);
    const double used = Used();
    const auto start = std::chrono::steady_clock::now();
    draw(kFrames);
    const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
    const double cost = (Used() - used) / kFrames;
    Display::drawsFrames = false;
    std::printf("%-20s %6.1f fps %7.2f ms %5.0f %% core\n", name, kFrames / taken.count(), cost * 1000, cost * 6000);
    std::fflush(stdout);
}

}  // namespace

int main(int argc, char** argv) {
    if (argc < 2) return std::fprintf(stderr, "usage: bench_frames CONTENT [PART OF A NAME [WIDTHxHEIGHT]]\n"), 2;
    glm::ivec2 size(1366, 768);
    if (argc > 3) std::sscanf(argv[3], "%dx%d", &size.x, &size.y);
    const auto folder = std::filesystem::temp_directory_path() / ("glimora-frames-" + std::to_string(getpid()));
    {
        Game game({.content = argv[1],
                   .data = DataFolder(folder),
                   .window = Window::Options{.size = size, .visible = false, .verticalSync = false},
                   .seed = 1});
        Driver driver(game);
        for (const Place& place : kPlaces) {
            for (const char* command : place.way) {
                const std::string answer = driver.Do(command);
                if (answer.starts_with("error")) std::printf("%s: %s\n", command, answer.c_str());
            }
            if (argc < 3 || std::string_view(place.name).find(argv[2]) != std::string_view::npos)
                Measure(game, place.name);
        }
    }
    std::filesystem::remove_all(folder);
}
