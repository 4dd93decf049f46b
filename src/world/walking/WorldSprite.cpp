/*
 * Adds an "asset" template field to the renderer's own, which loads its sprite by ID.
 */
#include "world/walking/WorldSprite.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "engine/core/Log.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(WorldSprite);

void WorldSprite::Describe(ComponentType& type) {
    SpriteRenderer::Describe(type);
    type.Field("asset", &WorldSprite::SetAsset);
}

void WorldSprite::SetAsset(std::string assetID) {
    // Without a bundle the sprite stays as it was; a failed load leaves it null.
    if (!App::assetBundle) return;
    sprite = App::assetBundle->LoadSprite(assetID, eSpriteAssetType::NONE);
    if (!sprite) Log::Error("there is no picture " + assetID);
}
