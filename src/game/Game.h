#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>

#include "engine/runtime/Runtime.h"

// The whole game: the engine, the App with every service, and the first screen.
class Game {
public:
    struct Options {
        std::filesystem::path content;               // what the packing of the assets made
        std::filesystem::path data;                  // where the player's files lie; "" for the desktop's usual place
        std::optional<Window::Options> window;       // none: plays unseen
        glm::ivec2 blindSize{1920, 1080};
        std::optional<std::uint32_t> seed;           // for runs that repeat
    };
    explicit Game(const Options& options);
    ~Game();

    void Frame(float seconds = 1 / 60.0f) { runtime_.Frame(seconds); }
    void Play() { runtime_.Play(); }

private:
    void CreateControllers(SceneObject& root);
    void Step();

    Runtime runtime_;
};
