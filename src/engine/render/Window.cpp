/*
 * Opens an SDL window with an OpenGL ES 2 context and reads back what was drawn into it. An unseen
 * one uses SDL's offscreen driver with the same kind of context, so it differs in size, pacing and
 * resizing. The context can outlive the window it was made for, as Resize may exchange the window
 * under it. GlContext::current gets a new number with each Window and is 0 after it closes.
 */
#include "engine/render/Window.h"

#include "engine/render/GlContext.h"
#include "engine/render/SoftwareMemory.h"
#include "engine/render/TextureAtlas.h"

#include <SDL.h>
#include <cstring>
#include <stdexcept>

static std::runtime_error SdlError(const char* what) { return std::runtime_error(what + std::string(SDL_GetError())); }

// It takes two thirds of a large screen, and on a small one its edges stay within.
static glm::ivec2 FitToScreen(glm::ivec2 size) {
    SDL_Rect screen;
    if (SDL_GetDisplayUsableBounds(0, &screen) != 0) return size;
    // A size of 1280x720 on a usable area of 2560x1440: times is 2, two thirds of it 1.33, which
    // gives 1706x960. On 1280x700 the factor stays at 1 and the cap of nine tenths gives 1152x630;
    // the cap works on each axis alone, so the shape may change.
    const glm::vec2 room(screen.w, screen.h), times = room / glm::vec2(size);
    return glm::min(glm::vec2(size) * std::max(1.f, std::min(times.x, times.y) * 2 / 3), room * .9f);
}

Window::Window(const Options& options) : _options(options) {
    // SDL picks its video driver while it starts, so the hint has to come before.
    if (!options.visible) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw SdlError("No video: ");
    // The attributes count for windows and contexts made afterwards, so they precede both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    CreateSdlWindow(options.visible ? FitToScreen(options.size) : options.size);
    _context = SDL_GL_CreateContext(_window);
    if (!_context) throw SdlError("No OpenGL ES: ");
    SDL_GL_SetSwapInterval(options.visible && options.verticalSync ? 1 : 0);
    TextureAtlas::Clear();  // its pages were another window's, or nobody's
    GlContext::current = ++GlContext::opened;
    SoftwareMemory::Prepare();
}

Window::~Window() {
    GlContext::current = 0;
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::CreateSdlWindow(glm::ivec2 size) {
    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI |
                         (_options.visible ? SDL_WINDOW_SHOWN : SDL_WINDOW_HIDDEN);
    _window = SDL_CreateWindow(_options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                               flags);
    if (!_window) throw SdlError("No window: ");
}

glm::ivec2 Window::size() const {
    glm::ivec2 size;
    SDL_GL_GetDrawableSize(_window, &size.x, &size.y);
    return size;
}

void Window::Resize(glm::ivec2 size) {
    if (_options.visible) {
        SDL_SetWindowSize(_window, size.x, size.y);
        return;
    }
    // The memory behind an offscreen window keeps its first size, so it takes a new one.
    SDL_Window* old = _window;
    CreateSdlWindow(size);
    // The context moves over before its old window goes, so what was uploaded to it lives on.
    SDL_GL_MakeCurrent(_window, _context);
    SDL_DestroyWindow(old);
}

bool Window::isMinimised() const { return SDL_GetWindowFlags(_window) & SDL_WINDOW_MINIMIZED; }

bool Window::hasFocus() const {
    return !_options.visible || SDL_GetWindowFlags(_window) & SDL_WINDOW_INPUT_FOCUS;
}

void Window::ComeToFront() {
    if (isMinimised()) SDL_RestoreWindow(_window);
    SDL_RaiseWindow(_window);
}

void Window::Swap() { SDL_GL_SwapWindow(_window); }

Picture Window::Screenshot() const {
    Picture picture = Picture::Filled(size(), 0, 0, 0);
    const std::size_t row = std::size_t(picture.size.x) * 4;
    std::vector<std::uint8_t> upsideDown(picture.pixels.size());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, picture.size.x, picture.size.y, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.data());
    // OpenGL's first row is the lowest, a picture's the highest: of 720 rows, row 0 is taken from
    // row 719.
    for (int y = 0; y < picture.size.y; ++y) {
        std::memcpy(picture.At(0, y), &upsideDown[(picture.size.y - 1 - y) * row], row);
    }
    // Blending may leave any alpha behind in the frame, but a screenshot is opaque.
    for (std::size_t i = 3; i < picture.pixels.size(); i += 4) picture.pixels[i] = 255;
    return picture;
}
