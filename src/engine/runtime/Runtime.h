#pragma once

#include <filesystem>
#include <functional>
#include <optional>

#include "engine/audio/AudioDevice.h"
#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/ui/Pointer.h"

// The whole engine put together: a display, sound, the built-in resources, touches and widgets in the order of a frame.
// It is heard only where it is seen.
class Runtime {
public:
    struct Options {
        std::filesystem::path resources;           // a folder or archive
        std::optional<Window::Options> window;     // none: runs unseen, with only the size below
        glm::ivec2 blindSize{1920, 1080};
    };

    // Throws std::runtime_error when the display or the resources can't be opened.
    explicit Runtime(const Options& options);
    ~Runtime();

    // One frame of so many seconds; draws it if there is a window.
    void Frame(float seconds);
    // Calls for frames until the player closes the window, at its pace and never faster than 60 a second; without its
    // focus, 20 do.
    void Play(const std::function<void(float seconds)>& frame);
    // The next frame shows the player nothing new, so it comes at once. What is seen keeps its pace.
    static void HurryOn() { _isInHurry = true; }

private:
    struct Opened {
        explicit Opened(const Options& options);
        ~Opened();
    };
    void FollowDisplaySize();

    Opened _opened;
    Engine _engine;
    AudioDevice _audio;
    PointerInput _pointer;
    glm::ivec2 _size{0};
    static inline bool _isInHurry = false;
};
