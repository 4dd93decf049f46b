#pragma once

#include "engine/core/Color.h"
#include "engine/core/Rect.h"
#include "engine/render/Texture.h"

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <memory>
#include <optional>

// From where and onto what a pass draws.
struct View {
    glm::mat4 projection{1};                    // from world to clip space
    glm::ivec2 size{0, 0};                      // of the picture drawn, in pixels
    std::shared_ptr<Texture> target;            // a Texture::RenderTarget; none: the window
    std::optional<Color> clear;                 // fills the picture first
    glm::vec3 lightDirection{-0.4f, -1, 0.6f};  // for lit materials: where the light goes
    float ambientLight = 0.6f;                  // brightness of faces turned away from it

    bool operator==(const View&) const = default;

    // Flat: a rectangle of the world, seen along z.
    static glm::mat4 Orthographic(const Rect& visible, float near = -1000, float far = 1000);

    // Left-handed, y up, looking along z of `camera` (its place and turn in the world). `fieldOfView` is vertical,
    // in degrees.
    static glm::mat4 Perspective(const glm::mat4& camera, float fieldOfView, float aspect, float near, float far);
};
