/*
 * Shows a pickup either as a single sprite with a shadow or as a crate, depending on the type in
 * its record. OnCreate finds both objects, SetUpWithData picks one, and Bob starts the endless
 * tweens of the single one.
 */
#include "multiplayer/world/nodes/MPPickupNode.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/AudioDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/SpriteRenderer.h"
#include "world/walking/WorldPlaces.h"

REGISTER_COMPONENT(MPPickupNode);

void MPPickupNode::Describe(ComponentType& type) {
    MPNode::Describe(type);
    type.Field("bounceOnStart", &MPPickupNode::_bounceOnStart);
}

void MPPickupNode::OnCreate() {
    _single = object().Find("Single");
    _multiple = object().Find("Multiple");
}

void MPPickupNode::SetUpWithData(std::shared_ptr<MPPickupData> itemData) {
    data = std::move(itemData);
    SetUp();
    _sfxInteract = AudioDefs::SFX_PICKUP_ITEM;
    const bool isCrate = data->type == ePickupType::CRATE;
    _single->SetActive(!isCrate);
    _multiple->SetActive(isCrate);
    if (isCrate) return;
    if (App::assetBundle)
        _single->Find("Sprite")->Get<SpriteRenderer>()->sprite =
            App::assetBundle->LoadSprite(GetAssetId(), eSpriteAssetType::ICON);
    // With _bounceOnStart set, OnStart starts the bobbing, so this test keeps the tweens from
    // being started twice.
    if (!_bounceOnStart) Bob();
}

std::string MPPickupNode::GetAssetId() const {
    // Only a pickup with exactly one reward has an asset ID; with none or several it is empty.
    return data && data->rewardDatas.size() == 1 ? MPItemDefs::AssetID(data->rewardDatas.front()->id.value_or("")) : "";
}

void MPPickupNode::Bob() {
    SceneObject& sprite = *_single->Find("Sprite");
    const auto forEver = [](Tween tween) { tween.SetEase(Ease::InQuad).SetLoops(-1, true); };
    // Relative, so the sprite moves .4 down from wherever the template has placed it.
    forEver(MoveLocalTo(sprite, {0, -.4f, 0}, .6f).SetRelative());
    forEver(ScaleTo(sprite, {1, .95f, 1}, .6f));
    forEver(ScaleTo(*_single->Find("Shadow"), 1.3f, .6f));
}

void MPPickupNode::OnUpdate() { WorldPlaces::Spin(_multiple, _kRotationSpeed); }
