#pragma once

#include "app/AssetBundleDefs.h"
#include "engine/world/SpriteRenderer.h"

// The picture of a Kibbo, chosen as it comes into the world.
class KibboFromAssetBundle : public Component {
public:
    static void Describe(ComponentType& type);

    bool shouldRandomizeSprite = false;
    int kibboNumber = 0;  // the species' place in the tables, unless it is a random one
    eSpriteAssetType assetType = eSpriteAssetType::UP;
    Ref<SpriteRenderer> spriteRenderer;

    void OnStart() override;
};
