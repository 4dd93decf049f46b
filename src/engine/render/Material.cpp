/*
 * Finds a number of a material by name, as a reference to write through; an unknown name throws.
 */
#include "engine/render/Material.h"

#include <stdexcept>
#include <string>

float& Material::Value(std::string_view name) {
    if (name == "_HsvShift") return hsvShift;
    if (name == "_ShineLocation") return shineLocation;
    if (name == "_Glow") return glow;
    if (name == "_OutlineWidth") return outlineWidth;
    throw std::invalid_argument("A material has no value " + std::string(name));
}
