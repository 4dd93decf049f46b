#pragma once

#include "engine/world/SpriteRenderer.h"

// A picture of the world, named like its asset in the content packs.
class WorldSprite : public SpriteRenderer {
public:
    static void Describe(ComponentType& type);
    void SetAsset(std::string assetID);
};
