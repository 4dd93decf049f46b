#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/audio/AudioSource.h"

// The music of a world: one track after another, a single one again and again. Its screen stops it while another screen
// covers the world, and lets it go on from there.
class WorldMusic {
public:
    // Another world has other tracks: those that are left of the last one's aren't played.
    void Enter(const std::string& worldId);
    bool HasPlayedAll() const { return _soundtrackQueue.empty(); }
    void SetTracks(std::vector<std::string> tracks);
    void PlayNext();
    // Whatever else is heard by now plays on.
    void Pause();
    // Where it was paused, if it doesn't play anyway. False if there is nothing to resume: it is time for the next track.
    bool Resume();

private:
    std::string _worldId;
    std::vector<std::string> _soundtrackQueue;
    std::string _soundtrackName;
    bool _isLooped = false;
    Ref<AudioSource> _source;
    std::optional<float> _stopSoundtrackPos;  // while it is paused
};
