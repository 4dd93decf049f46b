#include <cstdio>
#include <cstring>
#include <exception>

#include "game/Game.h"
#include "services/AppEvents.h"

// glimora CONTENT [--data DIR] [LINK]
int main(int argc, char** argv) {
    Game::Options options{.data = DataFolder::FromArguments(argc, argv), .window = Window::Options()};
    for (int i = 1; i < argc; ++i) {
        if (std::strcmp(argv[i], "--data") == 0) ++i;
        else if (std::strncmp(argv[i], "glimora://", 10) == 0) AppEvents::launchLink = argv[i];
        else options.content = argv[i];
    }
    if (options.content.empty()) {
        std::fprintf(stderr, "usage: glimora CONTENT [--data DIR] [LINK]\n");
        return 2;
    }
    try {
        Game(options).Play();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "Glimora can't start: %s\n", error.what());
        return 1;
    }
}
