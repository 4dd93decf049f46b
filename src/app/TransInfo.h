#pragma once

#include <glm/vec3.hpp>
#include <memory>

#include "content/Direction.h"
#include "engine/core/Color.h"

enum class eTransition : std::int32_t { NONE, FADE, POP, SLIDE, CUSTOM };
enum class eTransitionDirection : std::int32_t { IN, OUT };

// How a screen comes or goes. Every switch makes fresh ones: `Fade()`, `Pop()`; none means at once.
struct TransInfo {
    explicit TransInfo(eTransition type = eTransition::NONE, float duration = .5f) : type(type), duration(duration) {}
    virtual ~TransInfo() = default;
    eTransition type;
    float duration;  // real seconds
};
using Transition = std::shared_ptr<const TransInfo>;

struct FadeTransInfo : TransInfo {
    FadeTransInfo() : TransInfo(eTransition::FADE) {}
    float from = 0, to = 1;
    Color color = Color::Black;
};
struct PopTransInfo : TransInfo {
    PopTransInfo() : TransInfo(eTransition::POP) {}
    glm::vec3 from{0}, to{1};
};
struct SlideTransInfo : TransInfo {
    explicit SlideTransInfo(eDirection direction = eDirection::UP)
        : TransInfo(eTransition::SLIDE), direction(direction) {}
    eDirection direction;
};
struct CustomTransInfo : TransInfo {
    CustomTransInfo() : TransInfo(eTransition::CUSTOM) {}
};

inline Transition Fade() { return std::make_shared<FadeTransInfo>(); }
// A flash, for what has just been won.
inline Transition WhiteFade(float seconds) {
    auto fade = std::make_shared<FadeTransInfo>();
    fade->color = Color::White;
    fade->duration = seconds;
    return fade;
}
inline Transition Pop() { return std::make_shared<PopTransInfo>(); }
// For menus that rise over a world.
inline Transition Slide(eDirection direction) {
    auto slide = std::make_shared<SlideTransInfo>(direction);
    slide->duration = .3f;
    return slide;
}
