#include <cstring>
#include <exception>
#include <iostream>
#include <string>

#include "Driver.h"

// drive CONTENT [--data DIR] [--seed N] [--size WIDTHxHEIGHT] [--blind]
int main(int argc, char** argv) {
    Window::Options window{.size = {1920, 1080}, .visible = false, .verticalSync = false};
    // Never the player's own: commands write to it.
    Game::Options options{.data = DataFolder(std::filesystem::temp_directory_path() / "glimora-drive")};
    bool isBlind = false;
    for (int i = 1; i < argc; ++i) {
        const std::string word = argv[i];
        if (word == "--blind") isBlind = true;
        else if (word == "--data" && i + 1 < argc) options.data = DataFolder(argv[++i]);
        else if (word == "--seed" && i + 1 < argc) options.seed = static_cast<std::uint32_t>(std::stoul(argv[++i]));
        else if (word == "--size" && i + 1 < argc) std::sscanf(argv[++i], "%dx%d", &window.size.x, &window.size.y);
        else options.content = word;
    }
    if (isBlind) options.blindSize = window.size;
    else options.window = window;
    try {
        Game game(options);
        Driver driver(game);
        for (std::string line; std::getline(std::cin, line) && line != "quit";) {
            if (!line.empty()) std::cout << driver.Do(line) << std::endl;
        }
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
