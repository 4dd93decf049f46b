/*
 * Plays the walking pictures on the child Sprite. SetUp loads three lists, for down, up and side;
 * SetDirection chooses the list, and OnUpdate moves the index on while the node walks. The lists
 * share one index, so a turn in mid-walk carries on from the same place.
 */
#include "world/walking/NodeMoveAnimatorModule.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(NodeMoveAnimatorModule);

void NodeMoveAnimatorModule::SetUp(const std::string& assetID, eDirection startingDirection) {
    const SceneObject* sprite = object().Find("Sprite");
    _spriteRenderer = sprite ? sprite->Get<SpriteRenderer>() : nullptr;
    SetUpSprites(assetID);
    _isIdle = true;
    _currentSpriteIndex = 0;
    SetDirection(startingDirection);
}

void NodeMoveAnimatorModule::SetUpSprites(const std::string& assetID) {
    if (!App::assetBundle) return;
    _downSprites = App::assetBundle->LoadSprites(assetID, eSpriteAssetType::DOWN);
    _upSprites = App::assetBundle->LoadSprites(assetID, eSpriteAssetType::UP);
    _sideSprites = App::assetBundle->LoadSprites(assetID, eSpriteAssetType::SIDE);
}

void NodeMoveAnimatorModule::SetDirection(eDirection newDirection) {
    direction = newDirection;
    const bool isSide = newDirection == eDirection::LEFT || newDirection == eDirection::RIGHT;
    // NONE fits none of these cases, so the last list and its mirroring stay.
    if (isSide) _currentSprites = &_sideSprites;
    if (newDirection == eDirection::DOWN) _currentSprites = &_downSprites;
    if (newDirection == eDirection::UP) _currentSprites = &_upSprites;
    if (_spriteRenderer && newDirection != eDirection::NONE) {
        _spriteRenderer->mirrored = newDirection == eDirection::RIGHT;  // the pictures look to the left
    }
    // Shows the new list at once; an idle node would otherwise keep its old picture after a turn.
    SetSprite(_currentSpriteIndex);
}

void NodeMoveAnimatorModule::SetSprite(int index) {
    if (!_spriteRenderer || _currentSprites->empty()) return;
    // Wraps round: with 4 pictures, index 4 becomes 0. It also fits an index from a longer list to
    // a shorter one.
    _currentSpriteIndex = index % static_cast<int>(_currentSprites->size());
    _spriteRenderer->sprite = (*_currentSprites)[static_cast<std::size_t>(_currentSpriteIndex)];
}

void NodeMoveAnimatorModule::OnUpdate() {
    if (_isIdle) {
        // Only the first update after a stop gets here. The countdown of 0 makes the next walk
        // change its picture in its first update. A stop and a new start between two updates go
        // unnoticed, so the pictures run on from step to step.
        if (!_wasIdle) {
            _animationCountdown = 0;
            SetSprite(0);
        }
    } else if ((_animationCountdown -= Engine::Get().clock.delta) <= 0) {
        SetNextSprite();
        _animationCountdown = _animationSpeed * kFrameSeconds;
    }
    _wasIdle = _isIdle;
}
