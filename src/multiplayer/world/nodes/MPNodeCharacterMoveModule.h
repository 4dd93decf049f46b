#pragma once

#include <string>

#include "multiplayer/world/nodes/MPNodeMoveModule.h"

// Walks somebody whose pictures show which way they face. The object itself never turns.
class MPNodeCharacterMoveModule : public MPNodeMoveModule {
public:
    // Who stands in front where several share a cell: the smaller number.
    static constexpr float kDefaultZDepth = .25f;
    static constexpr float kUserZDepth = .248f, kUserKibboZDepth = .249f;
    static constexpr float kPlayerZDepth = .246f, kPlayerKibboZDepth = .247f;

    void SetUp(Coord newCoord, eDirection newDirection, const std::string& assetId);
    virtual void LoadSprites(const std::string& assetID);

    void SetZDepth(float depth);
    // With its shadow.
    void ShowSprite(bool show);

private:
    Ref<SceneObject> _sprite, _shadow;
};
