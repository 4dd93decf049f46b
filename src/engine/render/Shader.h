#pragma once

#include "engine/render/Material.h"

// A compiled program for one kind of material, with the places of its values.
struct Shader {
    enum Attribute { Position, Uv, Tint };

    struct Variant {
        Material::Kind kind = Material::Kind::Default;
        bool masked = false;   // multiplied by the opacity of a second texture
        bool sharper = false;  // for textures with smaller versions, which would look blurred a little below full size

        auto operator<=>(const Variant&) const = default;
    };

    explicit Shader(const Variant& variant);

    unsigned program;
    int projection, texture, region, hue, shine, color, glow, outline, mask, maskRegion, maskMatrix;
};
