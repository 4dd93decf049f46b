#pragma once

#include <optional>
#include <string>

#include "engine/audio/AudioSource.h"

// Plays the short voice clips of trainers, avatars and Kibbos. A clip whose name has a {0} comes in several variants,
// of which one is picked by chance. All answer null if there is no such clip.
class VoiceOverDefs {
public:
    static Ref<AudioSource> Play(const std::string& resource, float volume, float pan, float delay);
    static Ref<AudioSource> PlayRandom(const std::string& resource, float volume, float pan, float delay);
    // The voice of an avatar; silent without a category.
    static Ref<AudioSource> PlayAvatarRandom(const std::string& resource,
                                             const std::optional<std::string>& avatarCategory, float volume, float pan,
                                             float delay);
    static int GetRandomVOForResource(const std::string& resource);
};
