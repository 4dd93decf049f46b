#pragma once

#include "engine/audio/AudioSource.h"

// Keeps the sound of a node as loud as the player wants effects to be.
class Node3dSound : public Component {
public:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void SetVolume(float volume);

    Ref<AudioSource> _source;
};
