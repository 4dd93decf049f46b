/*
 * Puts the storage character's front picture on the Image of its own object when the component is
 * created, so that object must have an Image.
 */
#include "ui/screens/StorageKeeper.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/KibboSlotsDefs.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"

REGISTER_COMPONENT(StorageKeeper);

void StorageKeeper::OnCreate() {
    object().Get<Image>()->SetSprite(
        App::assetBundle->LoadSprite(KibboSlotsDefs::_kStorageZorvAssetID, eSpriteAssetType::FRONT));
}
