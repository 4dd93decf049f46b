/*
 * Empties SDL's queue and passes touches, keys, text and focus on to Input and Engine. Mouse
 * positions arrive in points and finger positions as fractions, both from the top; they leave as
 * display pixels counted from the bottom.
 */
#include "engine/runtime/WindowInput.h"

#include <SDL2/SDL.h>

#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/input/Input.h"

bool WindowInput::Take() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        // Events queued behind the quit stay there.
        if (event.type == SDL_QUIT) return false;
        Feed(event);
    }
    return true;
}

void WindowInput::Await(std::chrono::duration<double> longest) {
    const auto milliseconds = std::chrono::duration_cast<std::chrono::milliseconds>(longest).count();
    // With no place given for it, the event stays queued for the next Take. The check keeps out
    // negative times, as SDL takes -1 for waiting without end.
    if (milliseconds > 0) SDL_WaitEventTimeout(nullptr, static_cast<int>(milliseconds));
}

void WindowInput::Feed(const SDL_Event& event) {
    const glm::vec2 size = Display::size();
    int points = 1;
    SDL_GetWindowSize(Display::window()->sdlWindow(), nullptr, &points);
    // With 1440 pixels on 720 points the density is 2, and the mouse at (100, 50) becomes (200,
    // 1340). The lower bound of 1 avoids a division by zero.
    const float density = size.y / static_cast<float>(std::max(points, 1));
    const auto mouse = [&](int x, int y) {
        return glm::vec2(static_cast<float>(x) * density, size.y - static_cast<float>(y) * density);
    };
    const auto finger = [&] { return glm::vec2(event.tfinger.x * size.x, (1 - event.tfinger.y) * size.y); };
    const int fingerId = 1 + static_cast<int>(event.tfinger.fingerId % 1000);
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
            // SDL also reports touches as a mouse; those are left out, as the finger events below
            // bring them already.
            if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID) {
                Input::TouchBegan(Input::kMouse, mouse(event.button.x, event.button.y));
            }
            break;
        case SDL_MOUSEMOTION:
            if (event.motion.which != SDL_TOUCH_MOUSEID) {
                Input::TouchMoved(Input::kMouse, mouse(event.motion.x, event.motion.y));
            }
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID) {
                Input::TouchEnded(Input::kMouse, mouse(event.button.x, event.button.y));
            }
            break;
        case SDL_MOUSEWHEEL: Input::Turn(event.wheel.preciseY, mouse(event.wheel.mouseX, event.wheel.mouseY)); break;
        case SDL_FINGERDOWN: Input::TouchBegan(fingerId, finger()); break;
        case SDL_FINGERMOTION: Input::TouchMoved(fingerId, finger()); break;
        case SDL_FINGERUP: Input::TouchEnded(fingerId, finger()); break;
        case SDL_KEYDOWN:
            // A key held down counts once, except for Backspace, which is released and pressed
            // anew so that each repeat is a press of its own.
            if (!event.key.repeat) Input::KeyDown(SDL_GetKeyName(event.key.keysym.sym));
            else if (event.key.keysym.sym == SDLK_BACKSPACE) Input::KeyUp("Backspace"), Input::KeyDown("Backspace");
            break;
        case SDL_KEYUP: Input::KeyUp(SDL_GetKeyName(event.key.keysym.sym)); break;
        // Text comes apart from the keys, since one letter may take several of them.
        case SDL_TEXTINPUT: Input::Type(event.text.text); break;
        case SDL_WINDOWEVENT:
            // Done for any window event, not just for focus, as resizing or uncovering arrives
            // here, too.
            Display::DrawAnew();
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) Engine::Get().PausedEvent(true);
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) Engine::Get().PausedEvent(false);
            break;
        default: break;
    }
}
