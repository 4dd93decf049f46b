/*
 * Plays a queue of tracks and remembers where a paused one stopped. SetTracks fills the queue,
 * PlayNext takes its first track out and starts it through Resume, and Pause stores the position
 * that Resume continues from.
 */
#include "world/WorldMusic.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"

void WorldMusic::Enter(const std::string& worldId) {
    // Coming back to the same world keeps its queue and track.
    if (std::exchange(_worldId, worldId) == worldId) return;
    _soundtrackQueue.clear();
    _soundtrackName.clear();
}

void WorldMusic::SetTracks(std::vector<std::string> tracks) {
    _isLooped = tracks.size() == 1;
    _soundtrackQueue = std::move(tracks);
}

void WorldMusic::PlayNext() {
    if (_soundtrackQueue.empty()) return;
    _soundtrackName = _soundtrackQueue.front();
    _soundtrackQueue.erase(_soundtrackQueue.begin());
    // A position of 0 still counts as paused; without one, Resume would take a silent track for
    // ended.
    _stopSoundtrackPos = 0;
    Resume();
}

void WorldMusic::Pause() {
    if (!_source || !_source->isPlaying()) return;
    _stopSoundtrackPos = _source->time();
    App::sound->StopSoundtrack(.5f);
}

bool WorldMusic::Resume() {
    const bool hasEnded = !App::sound->hasSoundtrack() && !_stopSoundtrackPos;
    if (_soundtrackName.empty() || hasEnded) return false;
    if (!App::sound->hasSoundtrack()) App::sound->StopSoundtrack();  // else this very track would fall silent
    const auto begun = App::sound->PlaySoundtrack(_soundtrackName, AudioDefs::ST_WORLD_V, 0, _isLooped);
    const float position = std::exchange(_stopSoundtrackPos, std::nullopt).value_or(0);
    if (!begun) return true;
    begun->SetTime(position);
    _source = begun;
    return true;
}
