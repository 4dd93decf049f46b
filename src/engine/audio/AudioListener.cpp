/*
 * Keeps the enabled listeners in the order they came on, so switching one off hands hearing to the
 * latest remaining.
 */
#include "engine/audio/AudioListener.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(AudioListener);

static std::vector<AudioListener*> listening;

AudioListener* AudioListener::Current() { return listening.empty() ? nullptr : listening.back(); }

void AudioListener::OnEnable() { listening.push_back(this); }

void AudioListener::OnDisable() { std::erase(listening, this); }
