#pragma once

#include "engine/render/Picture.h"

#include <glm/vec2.hpp>
#include <string>

struct SDL_Window;

// The window and its OpenGL ES context. Without a visible one, drawing goes to memory and works the same.
// With no Window at all everything in this folder still measures and loads, but nothing is drawn.
// Open at most one at a time, before textures are made: what was uploaded is lost with it.
class Window {
public:
    struct Options {
        std::string title = "Glimora";
        glm::ivec2 size{1280, 720};  // a visible one fits the screen
        bool visible = true;
        bool verticalSync = true;
    };

    // Throws std::runtime_error when there is no usable OpenGL ES.
    explicit Window(const Options& options);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    // In pixels, which on dense screens are more than the desktop's points.
    glm::ivec2 size() const;
    void Resize(glm::ivec2 size);

    bool isMinimised() const;
    bool hasFocus() const;  // a hidden one always does
    // Before all others, and no longer minimised.
    void ComeToFront();

    // Shows what has been drawn.
    void Swap();

    // The drawn picture; call it before Swap().
    Picture Screenshot() const;

    SDL_Window* sdlWindow() const { return _window; }

private:
    void CreateSdlWindow(glm::ivec2 size);

    Options _options;
    SDL_Window* _window = nullptr;
    void* _context = nullptr;
};
