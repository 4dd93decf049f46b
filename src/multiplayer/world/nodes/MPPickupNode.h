#pragma once

#include "content/multiplayer/MPPickupData.h"
#include "multiplayer/world/nodes/MPNode.h"

// Something that lies about in an online world: a thing that bobs, or a crate that turns.
class MPPickupNode : public MPNode {
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<MPPickupData> data;

    void SetUpWithData(std::shared_ptr<MPPickupData> itemData);
    std::string GetAssetId() const override;

    void OnCreate() override;
    void OnStart() override {
        if (_bounceOnStart) Bob();
    }
    void OnUpdate() override;

private:
    void Bob();

    static constexpr float _kRotationSpeed = 120;  // degrees a second

    Ref<SceneObject> _single, _multiple;
    bool _bounceOnStart = false;  // whatever it holds: for those that stand in a template
};
