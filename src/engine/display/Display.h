#pragma once

#include <functional>
#include <glm/vec2.hpp>
#include <map>
#include <memory>

#include "engine/render/Window.h"

class Renderer;

// What the player sees: a window, or a picture in memory, or only a size while nothing is drawn. World cameras and
// canvases draw their passes on it, lowest order first.
class Display {
public:
    static void Open(const Window::Options& options);
    // Only the size of a screen, for a game that runs unseen.
    static void OpenBlind(glm::ivec2 size);
    static void Close();
    // As if the player had closed the window.
    static void AskToClose();

    static glm::ivec2 size();
    static float aspect() { return static_cast<float>(size().x) / static_cast<float>(size().y); }
    static void Resize(glm::ivec2 size);
    static Window* window() { return _window.get(); }

    // Answers a number to remove it by.
    static int AddPass(int order, std::function<void(Renderer&)> draw);
    static void RemovePass(int pass);

    // Whether every frame is drawn. A driver draws only what somebody wants to see.
    static inline bool drawsFrames = true;
    // Draws all passes that can be seen. Nothing happens on a blind display, nor if all looks as it did.
    static void Draw();
    // Brings what was drawn since the last time onto the screen. False if there is nothing new.
    static bool Show();
    // The window may have lost its picture.
    static void DrawAnew();
    static Picture Shot();

private:
    struct Pass {
        int order;
        std::function<void(Renderer&)> draw;
    };
    static std::unique_ptr<Window> _window;
    static std::unique_ptr<Renderer> _renderer;
    static glm::ivec2 _blindSize;
    static std::map<int, Pass> _passes;
    static inline bool _isNew = false;
};
