#pragma once

#include "campaign/world/nodes/AdvancedNode.h"
#include "world/walking/WorldSprite.h"

// An item that lies in the world and bounces a little.
class ItemNode : public AdvancedNode {
public:
    void OnCreate() override;
    void RefreshAssetID() override;

private:
    void StartTween();

    Ref<SpriteRenderer> _spriteRenderer;
    Ref<SceneObject> _shadow;
};

// A crate with a reward in it.
class ItemCrateNode : public AdvancedNode {
public:
    void OnCreate() override;
    void OnUpdate() override;

private:
    static constexpr float _kRotationSpeed = 120;
    Ref<SceneObject> _meshTrans;
};
