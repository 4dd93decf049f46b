#pragma once

#include <chrono>

union SDL_Event;

// Brings what happens to the window into the game.
class WindowInput {
public:
    // Takes everything that has arrived. False once the player closes the window.
    bool Take();
    // Returns as soon as something arrives, or after that time.
    static void Await(std::chrono::duration<double> longest);

private:
    static void Feed(const SDL_Event& event);
};
