/*
 * Picks one species when the component starts, turns it into an asset name and loads the picture
 * of that asset into the sprite renderer. In a multiplayer game the count, the id and the asset
 * name come from the multiplayer tables, otherwise from the ordinary ones. Without an asset bundle
 * or an id for the number, the renderer keeps the sprite it had.
 */
#include "world/walking/KibboFromAssetBundle.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/KibboDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "engine/core/Random.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/DefaultMaterialHelper.h"

REGISTER_COMPONENT(KibboFromAssetBundle);

void KibboFromAssetBundle::Describe(ComponentType& type) {
    type.Field("shouldRandomizeSprite", &KibboFromAssetBundle::shouldRandomizeSprite);
    type.Field("kibboNumber", &KibboFromAssetBundle::kibboNumber);
    type.Field("assetType", &KibboFromAssetBundle::assetType);
    type.Field("spriteRenderer", &KibboFromAssetBundle::spriteRenderer);
}

void KibboFromAssetBundle::OnStart() {
    if (!App::assetBundle) return;
    const bool isOnline = App::currentMode == eGameMode::MULTIPLAYER;
    // Count and lookup have to use the same table: a number drawn for one need not exist in the
    // other.
    const int species = isOnline ? MPKibboDefs::idCount() : KibboDefs::idCount();
    const int number = shouldRandomizeSprite ? Random::Int(0, species) : kibboNumber;
    const auto id = isOnline ? MPKibboDefs::GetIdFromNumber(number) : KibboDefs::GetId(number);
    if (!id) return;
    const std::string asset = isOnline ? MPKibboDefs::AssetID(*id) : KibboDefs::AssetID(*id);
    spriteRenderer->sprite = App::assetBundle->LoadSprite(asset, assetType);
    if (DefaultMaterialHelper::Instance) DefaultMaterialHelper::Instance->ForceSpriteRenderMaterial(object());
}
