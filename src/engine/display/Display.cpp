/*
 * Draws the registered passes into the window and brings the picture onto the screen on request.
 * Draw runs the passes from the top down and stops once the renderer is covered; Show swaps only
 * if Draw has made something new. Without a window just a size remains and Draw does nothing. All
 * state is static, and passes outlive Close.
 */
#include "engine/display/Display.h"

#include <SDL2/SDL_events.h>

#include <algorithm>
#include <ranges>
#include <utility>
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
    // The renderer was made after the window and goes before it.
    _renderer.reset();
    _window.reset();
}

glm::ivec2 Display::size() { return _window ? _window->size() : _blindSize; }

void Display::Resize(glm::ivec2 size) {
    if (!_window) _blindSize = size;
    else _window->Resize(size), DrawAnew();
}

// Numbers start at 1 and are not given again after a removal.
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
    // Among equal orders the pass added later lies on top. The pointers lead into the map, so a
    // draw function must not remove a pass.
    std::ranges::stable_sort(inOrder, {}, &Pass::order);
    // From the top down to the first that hides all below.
    for (const Pass* pass : inOrder | std::views::reverse) {
        pass->draw(*_renderer);
        if (_renderer->isCovered()) break;
        _renderer->GoBeneath();
    }
    // Black fills what the passes left open, also when there are none.
    if (!_renderer->isCovered()) {
        _renderer->Begin({.size = size(), .clear = Color::Black});
        _renderer->End();
    }
    if (!_renderer->Show()) return;
    _isNew = true;
    glFlush();  // the picture comes about while the rest of the frame is still at work
}

bool Display::Show() {
    if (_isNew) _window->Swap();
    return std::exchange(_isNew, false);
}

void Display::DrawAnew() {
    if (_renderer) _renderer->Forget();
}

void Display::AskToClose() {
    SDL_Event closing{};
    closing.type = SDL_QUIT;
    SDL_PushEvent(&closing);
}

Picture Display::Shot() {
    if (!_window) return {};
    DrawAnew();  // a window may have given its picture away
    Draw();
    return _window->Screenshot();
}
