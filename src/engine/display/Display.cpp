#include "engine/display/Display.h"

#include <SDL2/SDL_events.h>

#include <algorithm>
#include <vector>

#include "engine/render/GlContext.h"
#include "engine/render/Renderer.h"

std::unique_ptr<Window> Display::_window;
std::unique_ptr<Renderer> Display::_renderer;
glm::ivec2 Display::_blindSize{1920, 1080};
std::map<int, Display::Pass> Display::_passes;

void Display::Open(const Window::Options& options) {
    _window = std::make_unique<Window>(options);
    _renderer = std::make_unique<Renderer>();
    _renderer->Prepare();
}
void Display::OpenBlind(glm::ivec2 size) {
    Close();
    _blindSize = size;
}
void Display::Close() {
    _renderer.reset();
    _window.reset();
}

glm::ivec2 Display::size() { return _window ? _window->size() : _blindSize; }

void Display::Resize(glm::ivec2 size) {
    if (_window) _window->Resize(size);
    else _blindSize = size;
}

int Display::AddPass(int order, std::function<void(Renderer&)> draw) {
    static int last = 0;
    _passes[++last] = {order, std::move(draw)};
    return last;
}
void Display::RemovePass(int pass) { _passes.erase(pass); }

void Display::Draw() {
    if (!_renderer) return;
    std::vector<const Pass*> inOrder;
    for (const auto& [id, pass] : _passes) inOrder.push_back(&pass);
    std::ranges::stable_sort(inOrder, {}, &Pass::order);
    _renderer->Begin({.size = size(), .clear = Color::Black});  // also where nothing draws
    _renderer->End();
    for (const Pass* pass : inOrder) pass->draw(*_renderer);
    glFlush();  // the picture comes about while the rest of the frame is still at work
}

void Display::AskToClose() {
    SDL_Event closing{};
    closing.type = SDL_QUIT;
    SDL_PushEvent(&closing);
}

Picture Display::Shot() { return _window ? _window->Screenshot() : Picture(); }
