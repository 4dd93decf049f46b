#pragma once

#include <memory>
#include <string>

#include "engine/render/Material.h"

// Materials whose textures were drawn for each language, such as those with words on them. Whatever is made of them
// follows the player's language.
class LocalizedMaterialList {
public:
    // A material with its English texture, and the name of that texture among those of a language.
    static void Add(const std::string& textureName, const std::shared_ptr<Material>& material);
    static void Localize();
};
