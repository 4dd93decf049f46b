#pragma once

#include <memory>
#include <vector>

#include "engine/render/Sprite.h"
#include "engine/ui/Graphic.h"

// Throws little pictures about: sparks, confetti, dust. Lengths are units of its object, so that it works in the world
// and, with larger numbers, on a canvas.
class Particles : public Graphic {
public:
    static void Describe(ComponentType& type);

    std::vector<std::shared_ptr<const Sprite>> sprites;  // one is drawn by lot for each; without any, nothing flies
    float rate = 10;                 // a second
    float duration = 0;              // seconds until it stops by itself; 0: never
    int burst = 0;                   // at once when it starts
    bool playsByItself = true;
    glm::vec2 life{1, 1};            // the shortest and the longest, as for all pairs below
    glm::vec2 speed{1, 1};
    float direction = 90;            // degrees, counter-clockwise from the right
    float spread = 360;              // how far around the direction they fly
    glm::vec2 area{0};               // of the place where they begin
    glm::vec2 gravity{0};            // units a second, more every second
    glm::vec2 size{.2f, .2f};        // height
    float endSize = 1;               // grows to so many times that
    glm::vec2 spin{0, 0};            // degrees a second
    Color endColor{1, 1, 1, 0};      // times its colour
    bool light = false;              // brightens what is behind

    // Starts anew. Flying ones go on.
    void Play();
    // No new ones; those that fly end their way.
    void Stop() { _playing = false; }
    void Emit(int count);
    void Clear() { _grains.clear(); }
    bool isPlaying() const { return _playing; }
    int count() const { return static_cast<int>(_grains.size()); }

    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    void Paint(Renderer& renderer, const glm::mat4& matrix, const Rect& rect, const Color& tint) override;
    Stand StandInWorld(const glm::mat4& matrix) const override;

private:
    struct Grain {
        glm::vec2 place, velocity;
        float angle, spin, size, age, life;
        std::shared_ptr<const Sprite> sprite;
    };
    std::vector<Grain> _grains;
    bool _playing = false;
    float _time = 0, _due = 0;
};
