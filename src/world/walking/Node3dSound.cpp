/*
 * Copies the effects volume of the sound controller to the audio source on the same object, once
 * when enabled and then on each volume event until it is disabled.
 */
#include "world/walking/Node3dSound.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(Node3dSound);

void Node3dSound::OnCreate() { _source = object().Get<AudioSource>(); }

void Node3dSound::OnEnable() {
    if (!App::sound) return;
    App::sound->SfxVolumeUpdatedEvent.Add(this, &Node3dSound::SetVolume);
    SetVolume(App::sound->sfxVolume());
}

void Node3dSound::OnDisable() {
    if (App::sound) App::sound->SfxVolumeUpdatedEvent.Remove(this, &Node3dSound::SetVolume);
}

void Node3dSound::SetVolume(float volume) {
    if (_source) _source->SetVolume(volume);
}
