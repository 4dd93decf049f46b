/*
 * Simulates short-lived sprites in the units of their object. Emit adds grains with values drawn
 * by lot, OnUpdate ages and moves them, drops the expired ones and emits new ones while playing,
 * and Paint derives size and colour from the part of life that has passed. Playing only governs
 * new grains: Stop leaves the flying ones alone, while disabling clears them too.
 */
#include "engine/world/Particles.h"

#include "engine/render/Renderer.h"
#include <cmath>

#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(Particles);

void Particles::Describe(ComponentType& type) {
    Graphic::Describe(type);
    type.Field("sprites", &Particles::sprites);
    type.Field("rate", &Particles::rate);
    type.Field("duration", &Particles::duration);
    type.Field("burst", &Particles::burst);
    type.Field("playsByItself", &Particles::playsByItself);
    type.Field("life", &Particles::life);
    type.Field("speed", &Particles::speed);
    type.Field("direction", &Particles::direction);
    type.Field("spread", &Particles::spread);
    type.Field("area", &Particles::area);
    type.Field("gravity", &Particles::gravity);
    type.Field("size", &Particles::size);
    type.Field("endSize", &Particles::endSize);
    type.Field("spin", &Particles::spin);
    type.Field("endColor", &Particles::endColor);
    type.Field("light", &Particles::light);
    type.Handler("Play", &Particles::Play);
    type.Handler("Stop", &Particles::Stop);
    type.Handler("Emit", &Particles::Emit);
}

void Particles::OnEnable() {
    if (playsByItself) Play();
}

void Particles::OnDisable() {
    Stop();
    Clear();
}

void Particles::Play() {
    _playing = true;
    // Without resetting `_due`, a fraction left from the last run would bring the first grain
    // early.
    _time = _due = 0;
    Emit(burst);
}

// Works whether it is playing or not; a count of 0 or less adds nothing.
void Particles::Emit(int count) {
    if (sprites.empty()) return;
    const auto between = [](glm::vec2 range) { return Random::Float(range.x, range.y); };
    for (int i = 0; i < count; ++i) {
        const float angle = glm::radians(direction + Random::Float(-spread / 2, spread / 2));
        const auto& sprite = sprites[static_cast<std::size_t>(Random::Int(0, int(sprites.size())))];
        // Grains start upright unless they can spin. The least life of .01 keeps Paint from
        // dividing by zero.
        _grains.push_back({.place = area * glm::vec2(Random::Float(-.5f, .5f), Random::Float(-.5f, .5f)),
                           .velocity = glm::vec2(std::cos(angle), std::sin(angle)) * between(speed),
                           .angle = spin == glm::vec2(0) ? 0 : Random::Float(0, 360),
                           .spin = between(spin),
                           .size = between(size),
                           .age = 0,
                           .life = std::max(between(life), .01f),
                           .sprite = sprite});
    }
}

void Particles::OnUpdate() {
    const float seconds = Engine::Get().clock.delta;
    for (Grain& grain : _grains) {
        grain.age += seconds;
        grain.velocity += gravity * seconds;
        grain.place += grain.velocity * seconds;
        grain.angle += grain.spin * seconds;
    }
    // Removal comes before emission, so new grains are first painted at age 0 and Paint sees none
    // past its life.
    std::erase_if(_grains, [](const Grain& grain) { return grain.age >= grain.life; });
    if (!_playing) return;
    _time += seconds;
    _due += rate * seconds;
    const int count = static_cast<int>(_due);
    // The fraction is carried over, so low rates work at any frame rate: 10 a second at .016
    // seconds adds .16 a frame, and the seventh frame emits one grain and keeps .12.
    _due -= static_cast<float>(count);
    Emit(count);
    // Checked after emitting, so the frame that reaches the duration still gives its share.
    if (duration > 0 && _time >= duration) Stop();
}

void Particles::Paint(Renderer& renderer, const glm::mat4& matrix, const Rect&, const Color& tint) {
    Material material;
    material.light = light;
    for (const Grain& grain : _grains) {
        const float part = grain.age / grain.life;
        // Linear from 1 to `endSize`: with an `endSize` of 3, a grain is twice its first size at
        // half its life.
        const float height = grain.size * (1 + (endSize - 1) * part);
        const float angle = glm::radians(grain.angle), c = std::cos(angle), s = std::sin(angle);
        // Turns the grain about its own middle, then moves it to its place within the object.
        const glm::mat4 place{{c, s, 0, 0}, {-s, c, 0, 0}, {0, 0, 1, 0}, {grain.place, 0, 1}};
        const glm::vec2 picture = grain.sprite->size();
        const float width = height * picture.x / picture.y;
        // The factor goes from white to `endColor`, so the default one only fades the grain out:
        // at half its life its alpha is halved.
        renderer.Draw(*grain.sprite, {-width / 2, -height / 2, width, height}, matrix * place,
                      tint * (Color::White + (endColor - Color::White) * part), light ? &material : nullptr);
    }
}

Graphic::Stand Particles::StandInWorld(const glm::mat4& matrix) const {
    Rect around;
    for (const Grain& grain : _grains) {
        // The full largest height is taken to each side, not half of it, which leaves room for
        // turning: the corners of a square picture reach only .71 of its height.
        const float reach = grain.size * std::max(endSize, 1.0f);
        around =
            Rect::FromCorners(glm::min(around.min(), grain.place - reach), glm::max(around.max(), grain.place + reach));
    }
    return Around(Upright(matrix), around);
}
