/*
 * Makes things to pick up look alive: a loose item bobs over its shadow, a crate turns. OnCreate
 * has to find the item's renderer before RefreshAssetID can give it a picture.
 */
#include "campaign/world/nodes/ItemNodes.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/AudioDefs.h"
#include "content/ItemDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/WorldPlaces.h"

REGISTER_COMPONENT(ItemNode);
REGISTER_COMPONENT(ItemCrateNode);

void ItemNode::OnCreate() {
    const SceneObject* sprite = object().Find("Sprite");
    _spriteRenderer = sprite ? sprite->Get<SpriteRenderer>() : nullptr;
    _shadow = object().Find("Shadow");
    sfxInteract = AudioDefs::SFX_PICKUP_ITEM;
    sfxInteractVolume = 1;
    StartTween();
}

void ItemNode::StartTween() {
    // A loop count of -1 never ends, so these tweens run as long as nothing kills them.
    const auto forEver = [](Tween tween) { tween.SetEase(Ease::InQuad).SetLoops(-1, true); };
    if (_spriteRenderer) {
        SceneObject& sprite = _spriteRenderer->object();
        // Relative, so the item dips .4 below wherever the template puts it. The squash and the
        // shadow share its .6 seconds, which keeps the three in step.
        forEver(MoveLocalTo(sprite, {0, -.4f, 0}, .6f).SetRelative());
        forEver(ScaleTo(sprite, {1, .95f, 1}, .6f));
    }
    if (_shadow) forEver(ScaleTo(*_shadow, 1.3f, .6f));
}

void ItemNode::RefreshAssetID() {
    if (data() && !data()->id.empty()) assetID = ItemDefs::AssetID(data()->id);
    // The assetID is kept even if there is no renderer or bundle to show it with.
    if (assetID.empty() || !_spriteRenderer || !App::assetBundle) return;
    _spriteRenderer->sprite = App::assetBundle->LoadSprite(assetID, eSpriteAssetType::ICON);
}

void ItemCrateNode::OnCreate() {
    _meshTrans = object().Find("Mesh");
    sfxInteract = AudioDefs::SFX_PICKUP_ITEM;
    sfxInteractVolume = 1;
}

void ItemCrateNode::OnUpdate() { WorldPlaces::Spin(_meshTrans, _kRotationSpeed); }
