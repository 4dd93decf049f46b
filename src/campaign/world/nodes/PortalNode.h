/*
 * Declares a node that opens and closes through awaited animations and keeps four parts rolling.
 */
#pragma once

#include "campaign/world/nodes/AdvancedNode.h"
#include "engine/audio/AudioSource.h"

// A hole in the world that leads elsewhere.
class PortalNode : public AdvancedNode {
public:
    Steps Open();
    // With true the object is destroyed after shrinking, so don't use the node once this has been
    // awaited.
    Steps Close(bool destoryOnClose);
    void InteractionStarted(eDirection direction, bool isTrigger) override;

    void OnCreate() override;
    void OnUpdate() override;

private:
    static void CompleteFtue();

    static constexpr float _kRotationSpeed1 = 120, _kRotationSpeed2 = 160, _kRotationSpeed3 = 200,
                           _kRotationSpeed4 = 220;

    Ref<SceneObject> _parts, _part1, _part2, _part3, _part4;
    Ref<AudioSource> _audioLoop;
};
