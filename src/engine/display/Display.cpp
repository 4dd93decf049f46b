#include "engine/display/Display.h"

#include <SDL2/SDL_events.h>

#include <algorithm>
#include <vector>

#include "engine/render/GlContext.h"
#include "engine/render/Renderer.h"

std::unique_ptr<Window> Display::window_;
std::unique_ptr<Renderer> Display::renderer_;
glm::ivec2 Display::blindSize_{1920, 1080};
std::map<int, Display::Pass> Display::passes_;

void Display::Open(const Window::Options& options) {
    window_ = std::make_unique<Window>(options);
    renderer_ = std::make_unique<Renderer>();
    renderer_->Prepare();
}
void Display::OpenBlind(glm::ivec2 size) {
    Close();
    blindSize_ = size;
}
void Display::Close() {
    renderer_.reset();
    window_.reset();
}

glm::ivec2 Display::size() { return window_ ? window_->size() : blindSize_; }

void Display::Resize(glm::ivec2 size) {
    if (window_) window_->Resize(size);
    else blindSize_ = size;
}

int Display::AddPass(int order, std::function<void(Renderer&)> draw) {
    static int last = 0;
    passes_[++last] = {order, std::move(draw)};
    return last;
}
void Display::RemovePass(int pass) { passes_.erase(pass); }

void Display::Draw() {
    if (!renderer_) return;
    std::vector<const Pass*> inOrder;
    for (const auto& [id, pass] : passes_) inOrder.push_back(&pass);
    std::ranges::stable_sort(inOrder, {}, &Pass::order);
    renderer_->Begin({.size = size(), .clear = Color::Black});  // also where nothing draws
    renderer_->End();
    for (const Pass* pass : inOrder) pass->draw(*renderer_);
    glFlush();  // the picture comes about while the rest of the frame is still at work
}

void Display::AskToClose() {
    SDL_Event closing{};
    closing.type = SDL_QUIT;
    SDL_PushEvent(&closing);
}

Picture Display::Shot() { return window_ ? window_->Screenshot() : Picture(); }
