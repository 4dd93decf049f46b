#pragma once

#include <string>
#include <vector>

// The music of a world: one track after another, a single one again and again. Its screen stops it while another screen
// covers the world, and lets it go on from there.
class WorldMusic {
public:
    // Another world has other tracks: those that are left of the last one's aren't played.
    void Enter(const std::string& worldId);
    bool HasBegun() const { return !_soundtrackName.empty(); }
    bool HasPlayedAll() const { return _soundtrackQueue.empty(); }
    void SetTracks(std::vector<std::string> tracks);
    void PlayNext();
    void Pause();
    // A track that was left playing plays on.
    void Resume();

private:
    std::string _worldId;
    std::vector<std::string> _soundtrackQueue;
    std::string _soundtrackName;
    bool _isLooped = false;
    float _stopSoundtrackPos = 0;
};
