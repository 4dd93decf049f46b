/*
 * Sets up a figure's pictures and cell, and layers or hides its sprite. SetUp finds the sprite and
 * shadow, so SetZDepth and ShowSprite have no effect before it or on a missing child.
 */
#include "multiplayer/world/nodes/MPNodeCharacterMoveModule.h"

#include "engine/templates/ComponentType.h"
#include "world/walking/NodeMoveAnimatorModule.h"

REGISTER_COMPONENT(MPNodeCharacterMoveModule);

void MPNodeCharacterMoveModule::SetUp(Coord newCoord, eDirection newDirection, const std::string& assetId) {
    _sprite = object().Find("Sprite");
    _shadow = object().Find("Shadow");
    if (auto* animator = object().Get<NodeMoveAnimatorModule>()) animator->SetUp(assetId, newDirection);
    MPNodeMoveModule::SetUp(newCoord, newDirection);
}

void MPNodeCharacterMoveModule::LoadSprites(const std::string& assetID) {
    if (!_moveAnimatorModule) return;
    _moveAnimatorModule->SetUpSprites(assetID);
    // New pictures are turned the way the figure already faces.
    _moveAnimatorModule->SetDirection(direction);
}

void MPNodeCharacterMoveModule::SetZDepth(float depth) {
    if (!_sprite) return;
    const glm::vec3 place = _sprite->transform().localPosition();
    // Depth counts from kDefaultZDepth: kPlayerZDepth, .246, gives a local z of -.004.
    _sprite->transform().SetLocalPosition({place.x, place.y, depth - kDefaultZDepth});
}

void MPNodeCharacterMoveModule::ShowSprite(bool show) {
    if (_sprite) _sprite->SetActive(show);
    if (_shadow) _shadow->SetActive(show);
}
