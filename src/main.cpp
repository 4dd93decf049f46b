#include <cstdio>
#include <cstring>
#include <exception>

#include "game/Game.h"

// glimora CONTENT [--data DIR]
int main(int argc, char** argv) {
    Game::Options options{.data = DataFolder::FromArguments(argc, argv), .window = Window::Options()};
    for (int i = 1; i < argc; ++i) {
        if (std::strcmp(argv[i], "--data") == 0) ++i;
        else options.content = argv[i];
    }
    if (options.content.empty()) {
        std::fprintf(stderr, "usage: glimora CONTENT [--data DIR]\n");
        return 2;
    }
    try {
        Game(options).Play();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "Glimora can't start: %s\n", error.what());
        return 1;
    }
}
