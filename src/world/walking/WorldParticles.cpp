/*
 * Adds an "assets" field to the particles' own template fields and loads their sprites by ID from
 * the app's asset bundle.
 */
#include "world/walking/WorldParticles.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(WorldParticles);

void WorldParticles::Describe(ComponentType& type) {
    Particles::Describe(type);
    type.Field("assets", &WorldParticles::SetAssets);
}

void WorldParticles::SetAssets(const std::vector<std::string>& assetIDs) {
    sprites.clear();
    for (const auto& id : assetIDs) {
        auto sprite = App::assetBundle ? App::assetBundle->LoadSprite(id, eSpriteAssetType::NONE) : nullptr;
        // An ID without a picture is skipped, so there may be fewer sprites than IDs.
        if (sprite) sprites.push_back(std::move(sprite));
    }
}
