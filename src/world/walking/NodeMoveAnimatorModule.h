/*
 * Keeps what a walker's animation needs between frames: the picture lists, the one in use, an
 * index and a countdown. SetMoving only sets a flag, and OnUpdate acts on it.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "content/Direction.h"
#include "engine/core/SceneObject.h"
#include "engine/world/SpriteRenderer.h"

// Shows a walker: its child "Sprite" goes through the pictures of the way that it faces.
class NodeMoveAnimatorModule : public Component {
public:
    static constexpr float kFrameSeconds = 8 / 60.0f;

    eDirection direction = eDirection::NONE;

    void SetUp(const std::string& assetID, eDirection startingDirection);
    void SetUpSprites(const std::string& assetID);
    void SetDirection(eDirection newDirection);
    void SetSprite(int index);
    void SetNextSprite() { SetSprite(_currentSpriteIndex + 1); }
    void SetMoving(bool isMoving) { _isIdle = !isMoving; }
    // Stores the inverse, because the value scales the wait: a modifier of 2 gives .5, and a
    // picture lasts 4/60 instead of 8/60 seconds.
    void SetAnimationSpeed(float modifier) { _animationSpeed = 1 / modifier; }

    void OnUpdate() override;

private:
    using Sprites = std::vector<std::shared_ptr<const Sprite>>;

    Sprites _downSprites, _upSprites, _sideSprites;
    // Points to one of the lists above and is never null, so SetSprite only has to check for an
    // empty list.
    const Sprites* _currentSprites = &_downSprites;
    int _currentSpriteIndex = 0;
    Ref<SpriteRenderer> _spriteRenderer;
    bool _isIdle = true, _wasIdle = true;
    float _animationCountdown = 0;
    float _animationSpeed = 1;  // of the time between two pictures
};
