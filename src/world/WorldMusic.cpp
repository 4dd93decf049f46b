#include "world/WorldMusic.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"

void WorldMusic::Enter(const std::string& worldId) {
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
    _stopSoundtrackPos = 0;
    Resume();
}

void WorldMusic::Pause() {
    if (!App::sound->isSoundtrackPlaying()) return;
    _stopSoundtrackPos = App::sound->GetCurrentSountrackTime();
    App::sound->StopSoundtrack(.5f);
}

void WorldMusic::Resume() {
    if (App::sound->isSoundtrackFadingOut()) App::sound->StopSoundtrack();  // else this very track would fall silent
    const auto begun = App::sound->PlaySoundtrack(_soundtrackName, AudioDefs::ST_WORLD_V, 0, _isLooped);
    if (begun) begun->SetTime(_stopSoundtrackPos);
}
