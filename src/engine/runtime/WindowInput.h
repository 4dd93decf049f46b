#pragma once

union SDL_Event;

// Brings what happens to the window into the game.
class WindowInput {
public:
    // Takes everything that has arrived. False once the player closes the window.
    bool Take();

private:
    static void Feed(const SDL_Event& event);
};
