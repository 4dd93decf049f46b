/*
 * Keeps one list for the whole program and changes the texture inside each material, so whatever
 * shares the material changes with it. The list holds materials weakly and doesn't keep them
 * alive; Localize drops those that are gone before it updates the rest.
 */
#include "app/LocalizedMaterialList.h"

#include <vector>

#include "content/text/LocalizationDefs.h"
#include "engine/resources/Resources.h"

namespace {

struct LocalizedMaterial {
    std::string textureName;
    std::weak_ptr<Material> material;
    std::shared_ptr<Texture> enTexture;

    void Localize() const {
        const auto shown = material.lock();
        if (!shown) return;
        const auto localized = Resources::GetSprite(LocalizationDefs::GetAssetTextureResource(textureName));
        shown->texture = localized ? localized->texture() : enTexture;
    }
};
std::vector<LocalizedMaterial> localizedMaterials;

}  // namespace

void LocalizedMaterialList::Add(const std::string& textureName, const std::shared_ptr<Material>& material) {
    // The texture that the material has now is remembered as the English one, so add it before
    // anything replaces that texture.
    localizedMaterials.push_back({textureName, material, material->texture});
    localizedMaterials.back().Localize();
}

void LocalizedMaterialList::Localize() {
    std::erase_if(localizedMaterials, [](const LocalizedMaterial& known) { return known.material.expired(); });
    for (const LocalizedMaterial& known : localizedMaterials) known.Localize();
}
