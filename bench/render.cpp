/*
 * Draws a crowd of sprites and times it in two ways: DrawFrame covers the whole frame until GL has
 * finished, SubmitOnly just the calls that hand the sprites to the renderer. Both go through
 * Begin, Submit, End, Show and glFinish in the same order. Crowd owns the pictures, the places and
 * the view, and each Submit moves its members one step on.
 */
#include "engine/render/Renderer.h"
#include "engine/render/Window.h"

#include <GLES2/gl2.h>
#include <benchmark/benchmark.h>
#include <chrono>
#include <cmath>
#include <random>

// Two thousand moving, tinted, half transparent sprites of 64 x 64 pixels on a window of 1280 x 720.
namespace {

constexpr int kSprites = 2000;
constexpr glm::ivec2 kWindow{1280, 720};

class Crowd {
public:
    Crowd() {
        for (int i = 0; i < 40; ++i) {
            // The red value runs from 40 to 40 + 5 * 39 = 235, so it fits into a byte for all 40
            // pictures.
            Picture picture = Picture::Filled({64, 64}, std::uint8_t(40 + 5 * i), 120, 200);
            for (int y = 0; y < 64; ++y) {
                for (int x = 0; x < 64; ++x) {
                    // Cuts a disc with a soft edge. The centre of pixels 0 to 63 is 31.5; alpha is
                    // full up to a distance of 31 and gone from 32 on. Pixel (0, 31) lies about
                    // 31.5 away and gets roughly half.
                    const float distance = std::hypot(float(x) - 31.5f, float(y) - 31.5f);
                    picture.At(x, y)[3] = std::uint8_t(std::clamp(32 - distance, 0.0f, 1.0f) * 255);
                }
            }
            _sprites.push_back(Sprite::FromPicture(picture));
        }
        // A fixed seed gives every run the same crowd.
        std::mt19937 random(1);
        std::uniform_real_distribution<float> x(0, kWindow.x - 64), y(0, kWindow.y - 64), speed(-2, 2);
        for (int i = 0; i < kSprites; ++i) {
            _members.push_back({{x(random), y(random)}, {speed(random), speed(random)}});
        }
        _view.projection = View::Orthographic({0, 0, float(kWindow.x), float(kWindow.y)});
        _view.size = kWindow;
        _view.clear = Color{0.6f, 0.8f, 0.5f, 1};
    }

    void Submit(Renderer& renderer) {
        glm::mat4 transform(1);
        const Color tint{1, 0.9f, 0.8f, 0.9f};
        for (int i = 0; i < kSprites; ++i) {
            Member& member = _members[i];
            member.place += member.speed;
            // In glm the fourth column holds the translation.
            transform[3] = {member.place, 0, 1};
            // Neighbours in the order of drawing use different pictures, so the renderer changes
            // sprite with every call.
            renderer.Draw(*_sprites[i % _sprites.size()], Rect{0, 0, 64, 64}, transform, tint);
        }
    }

    const View& view() const { return _view; }

private:
    struct Member {
        glm::vec2 place, speed;
    };
    std::vector<std::shared_ptr<const Sprite>> _sprites;
    std::vector<Member> _members;
    View _view;
};

void DrawFrame(benchmark::State& state) {
    Window window({.size = kWindow, .visible = false});
    Renderer renderer;
    Crowd crowd;
    for (auto _ : state) {
        renderer.Begin(crowd.view());
        crowd.Submit(renderer);
        renderer.End();
        renderer.Show();
        glFinish();
    }
    state.counters["drawCalls"] = double(renderer.drawCalls()) / double(state.iterations());
}
BENCHMARK(DrawFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

void SubmitOnly(benchmark::State& state) {
    Window window({.size = kWindow, .visible = false});
    Renderer renderer;
    Crowd crowd;
    for (auto _ : state) {
        renderer.Begin(crowd.view());
        const auto start = std::chrono::steady_clock::now();
        crowd.Submit(renderer);
        // UseManualTime makes the library count this span alone, not End, Show or glFinish.
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        renderer.End();
        renderer.Show();
        glFinish();
    }
}
// The count is fixed because the library would otherwise repeat until the short manual times add
// up to its minimum.
BENCHMARK(SubmitOnly)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(200);

}  // namespace
