/*
 * Plays one soundtrack at a time and many effects, and fades both. The soundtrack sits on a child
 * object of `_container`, the effects on the container itself, which is how `SfxSources` tells
 * them apart. An effect's source is either kept in `_audioSources` and reused by id, or made for
 * one call. `_fades` holds the fade of a source, so that a new fade or a new volume can end the
 * old one. While the system's own music plays, no soundtrack starts.
 */
#include "app/AudioController.h"

#include "engine/audio/AudioListener.h"
#include "engine/core/Engine.h"
#include "engine/core/Random.h"

AudioController::AudioController(LoadSound loadSound, std::function<bool()> isSystemMusicActive)
    : _loadSound(std::move(loadSound)), _isSystemMusicActive(std::move(isSystemMusicActive)) {}

void AudioController::OnCreate() {
    object().Add<AudioListener>();
    _container = &SceneObject::New("AudioContainer", &object());
    Delay(_kSystemMusicCheckTime, [this] { CheckSystemMusic(); }, _kSystemMusicCheckTime);
}

void AudioController::OnUpdate() {
    if (!_soundtrackAudioSrc || _bSoundtrackPaused) return;
    // A clip that is still loading isn't playing either, so only a loaded one counts as finished.
    if (_soundtrackAudioSrc->isPlaying() || !_soundtrackAudioSrc->clip()->isLoaded()) return;
    // Before the event, so that a track started by a listener isn't stopped right after.
    StopSoundtrack();
    SoundTrackFinishedEvent();
}

void AudioController::CheckSystemMusic() {
    const bool active = IsSystemMusicActive();
    // Acts only when the system's music begins. When it ends, nothing is restarted here.
    if (active && !_systemMusicPlaying) StopSoundtrack();
    _systemMusicPlaying = active;
}

// Music

void AudioController::SetMusicVolume(float volume) {
    _musicVolume = volume;
    if (!_soundtrackAudioSrc) return;
    const auto fade = _fades.find(_soundtrackAudioSrc.get());
    // A fade-in would go on towards the old volume, so it ends here. A fade-out runs on, and its
    // next step writes over the volume set below.
    if (fade != _fades.end() && fade->second.type == Fade::In) EndFade(_soundtrackAudioSrc.get());
    _soundtrackAudioSrc->SetVolume(_currentTrackVolume * _musicVolume);
}

Ref<AudioSource> AudioController::PlaySoundtrack(const std::string& assetBundleId, float volume, float fadeInDuration,
                                                 bool loop) {
    if (_soundtrackAudioSrc && _soundtrackAudioSrc->clip()->name() == assetBundleId) return nullptr;
    // Opened before the old track stops, so that a sound that can't be loaded leaves that one
    // playing.
    auto clip = AudioClip::Open(assetBundleId, _loadSound(assetBundleId, false), AudioClip::Decoding::WhilePlaying);
    if (!clip) return nullptr;
    StopSoundtrack();
    _systemMusicPlaying = IsSystemMusicActive();
    if (_systemMusicPlaying) return nullptr;

    SceneObject& music = SceneObject::New(std::string(tagST) + ": " + clip->name(), _container.get());
    _soundtrackAudioSrc = &music.Add<AudioSource>();
    _soundtrackAudioSrc->SetClip(std::move(clip));
    _soundtrackAudioSrc->SetLoop(loop);
    // Music at 0.5 and a track at 0.8 give 0.4. The track's own share is kept, so that
    // `SetMusicVolume` can work out the product again.
    _soundtrackAudioSrc->SetVolume(_musicVolume * volume);
    _currentTrackVolume = volume;
    _soundtrackAudioSrc->Play();
    // Has to follow `SetVolume`, because `FadeSteps` takes the volume it finds as the target of a
    // fade-in.
    if (fadeInDuration > 0) FadeAudio(_soundtrackAudioSrc, fadeInDuration, Fade::In);
    return _soundtrackAudioSrc;
}

void AudioController::PlaySoundtrackDelayed(const std::string& resourcePath, float delayDuration, float volume,
                                            float fadeInDuration, bool loop) {
    Delay(delayDuration, [=, this] { PlaySoundtrack(resourcePath, volume, fadeInDuration, loop); });
}

void AudioController::StopSoundtrack(float fadeOutVal) {
    if (!_soundtrackAudioSrc) return;
    // Returns while the track still plays; at the end of the fade `FadeSteps` calls this method
    // again to remove it.
    if (fadeOutVal > 0) return FadeAudio(_soundtrackAudioSrc, fadeOutVal, Fade::Out);
    EndFade(_soundtrackAudioSrc.get());
    _soundtrackAudioSrc->Stop();
    _soundtrackAudioSrc->object().Destroy();
    _soundtrackAudioSrc = nullptr;
}

void AudioController::PauseSoundtrack() {
    if (_systemMusicPlaying) return;
    // Keeps `OnUpdate` from taking the pause for the end of the track.
    _bSoundtrackPaused = true;
    if (_soundtrackAudioSrc) _soundtrackAudioSrc->Pause();
}

void AudioController::UnPauseSoundtrack() {
    if (_systemMusicPlaying) return;
    if (_soundtrackAudioSrc) _soundtrackAudioSrc->Resume();
    _bSoundtrackPaused = false;
}

bool AudioController::isSoundtrackPlaying() const {
    return _soundtrackAudioSrc && !_bSoundtrackPaused && _soundtrackAudioSrc->isPlaying();
}

bool AudioController::hasSoundtrack() const {
    const auto fade = _fades.find(_soundtrackAudioSrc.get());
    const bool isFadingOut = fade != _fades.end() && fade->second.steps && fade->second.type == Fade::Out;
    return _soundtrackAudioSrc && !isFadingOut;
}

float AudioController::GetCurrentSountrackTime() const { return _soundtrackAudioSrc ? _soundtrackAudioSrc->time() : 0; }

// Effects

void AudioController::SetSfxVolume(float volume) {
    // Effects already playing aren't touched here; the value counts from the next `PlaySFX` on.
    _sfxVolume = volume;
    SfxVolumeUpdatedEvent(volume);
}

Ref<AudioSource> AudioController::PlaySFX(const std::string& assetBundleId, float volume, bool loop, float pitch,
                                          float fadeInDuration, float delay, bool reset,
                                          const std::vector<std::string>& interruptGroup, float pan,
                                          bool isResourceClip) {
    for (const auto& id : interruptGroup) {
        // Finds only sources kept for reuse, so effects played with `reset` false aren't
        // interrupted.
        if (AudioSource* other = ReusableSource(id); other && id != assetBundleId) other->Stop();
    }
    const auto clip = FindClip(assetBundleId, isResourceClip);
    if (!clip) return nullptr;

    AudioSource& source = SourceFor(assetBundleId, clip, reset);
    // A reused source may still be fading, and those steps would write over the volume set below.
    EndFade(&source);
    source.SetLoop(loop);
    source.SetVolume(_sfxVolume * volume);
    // A pitch of exactly 1 gives way to the override: if that is 0.5, 1 becomes 0.5 while 1.2
    // stays 1.2. Clips on the ignore list keep their 1.
    source.SetPitch(pitch == 1 && !IgnorsPitch(source) ? _pitchOverride : pitch);
    source.SetPan(pan);
    source.Play(delay);
    if (!reset && !loop) Start(ReleaseAfterPlaying(&source, delay + clip->length()));
    if (fadeInDuration > 0) FadeAudio(&source, fadeInDuration, Fade::In);
    return &source;
}

Ref<AudioSource> AudioController::PlayRndSFX(const std::vector<std::string>& sfxArray, float volume, bool neverRepeat,
                                             bool loop, float pitch, float fadeInDuration, float delay, bool reset,
                                             const std::vector<std::string>& interruptGroup, float pan) {
    if (sfxArray.empty()) return nullptr;
    auto choice = sfxArray;
    if (neverRepeat && choice.size() > 1) {
        // The last pick is remembered by the address of the caller's list, so this works only if
        // the same vector is passed each time. After b, a list of a, b and c leaves a and c to
        // choose from; a list of one repeats.
        const auto last = std::ranges::find(choice, _lastRandomPlayedSFX[&sfxArray]);
        if (last != choice.end()) choice.erase(last);
    }
    const std::string picked = choice[static_cast<std::size_t>(Random::Int(0, static_cast<int>(choice.size())))];
    if (neverRepeat) _lastRandomPlayedSFX[&sfxArray] = picked;
    if (picked.empty()) return nullptr;
    return PlaySFX(picked, volume, loop, pitch, fadeInDuration, delay, reset, interruptGroup, pan);
}

// A clip is kept under its id alone, so `builtIn` matters only until it has loaded. A failure
// isn't kept, and the next call tries again.
std::shared_ptr<AudioClip> AudioController::FindClip(const std::string& id, bool builtIn) {
    if (const auto known = _audioClips.find(id); known != _audioClips.end()) return known->second;
    auto clip = AudioClip::Open(id, _loadSound(id, builtIn), AudioClip::Decoding::Whole);
    if (clip) _audioClips[id] = clip;
    return clip;
}

AudioSource& AudioController::SourceFor(const std::string& id, std::shared_ptr<AudioClip> clip, bool reset) {
    // A reused source keeps the clip it has. With `reset` false each call gets its own source, so
    // that an effect can overlap itself.
    if (AudioSource* reusable = ReusableSource(id); reusable && reset) return *reusable;
    auto& source = _container->Add<AudioSource>();
    source.SetClip(std::move(clip));
    if (reset) _audioSources[id] = &source;
    return source;
}

AudioSource* AudioController::ReusableSource(const std::string& id) const {
    const auto found = _audioSources.find(id);
    return found == _audioSources.end() ? nullptr : found->second.get();
}

Steps AudioController::ReleaseAfterPlaying(Ref<AudioSource> source, float seconds) {
    co_await Seconds(seconds);
    // The time alone isn't enough, as the source may have been paused meanwhile. It may also be
    // gone, and then the `Ref` is null.
    co_await Until([source] { return !source || (!source->isPlaying() && !source->isPaused()); });
    if (source) Release(*source);
}

void AudioController::Release(AudioSource& source) {
    EndFade(&source);
    source.Stop();
    source.object().Remove(source);
}

void AudioController::StopSFX(Ref<AudioSource> source, float fadeTime) {
    if (!source) return;
    if (fadeTime > 0) return FadeAudio(source, fadeTime, Fade::Out);
    source->Stop();
}

std::vector<AudioSource*> AudioController::SfxSources() const {
    std::vector<AudioSource*> sources;
    for (const auto& component : _container->components()) {
        if (auto* source = dynamic_cast<AudioSource*>(component.get())) sources.push_back(source);
    }
    return sources;
}

void AudioController::StopAllSFX() {
    for (AudioSource* source : SfxSources()) source->Stop();
}

bool AudioController::IsSFXPlayingFromGroup(const std::vector<std::string>& sfxGroup) const {
    return std::ranges::any_of(sfxGroup, [this](const std::string& id) {
        const AudioSource* source = ReusableSource(id);
        return source && source->isPlaying();
    });
}

void AudioController::PauseSFX(const std::string& resourcePath) {
    if (AudioSource* source = ReusableSource(resourcePath)) source->Pause();
}

void AudioController::UnPauseSFX(const std::string& resourcePath) {
    AudioSource* source = ReusableSource(resourcePath);
    if (source && source->time() != 0 && source->volume() > 0) source->Resume();
}

void AudioController::UnloadNonPlayingSFX() {
    // Entries whose source is already gone are dropped too. The clips stay in `_audioClips`, so
    // playing one again needs only a new source.
    std::erase_if(_audioSources, [this](const auto& entry) {
        const Ref<AudioSource>& source = entry.second;
        if (source && source->isPlaying()) return false;
        if (source) Release(*source);
        return true;
    });
}

// Everything

void AudioController::StopAllAudio() {
    StopAllSFX();
    StopSoundtrack();
}

void AudioController::PauseAllAudio() {
    PauseSoundtrack();
    for (AudioSource* source : SfxSources()) source->Pause();
}

void AudioController::UnPauseAllAudio() {
    UnPauseSoundtrack();
    for (AudioSource* source : SfxSources()) source->Resume();
}

void AudioController::PitchAllAudio(float newPitch) {
    _pitchOverride = newPitch;
    for (AudioSource* source : Engine::Get().FindAll<AudioSource>()) {
        if (!IgnorsPitch(*source)) source->SetPitch(newPitch);
    }
}

void AudioController::SetAudioStringsToIgnorPitch(std::vector<std::string> ignorAudioArray) {
    _ignorAudioArray = std::move(ignorAudioArray);
}

bool AudioController::IgnorsPitch(const AudioSource& source) const {
    return source.clip() && std::ranges::any_of(_ignorAudioArray, [&](const std::string& part) {
        // Part of the name is enough: "voice" covers "voice_hello".
        return source.clip()->name().find(part) != std::string::npos;
    });
}

// Fades

void AudioController::FadeAudio(Ref<AudioSource> source, float timer, Fade fadeType, bool deleteObject) {
    if (!source) return;
    EndFade(source.get());
    // Ended fades stay in the map until the next one starts and sweeps them out.
    std::erase_if(_fades, [](const auto& fade) { return !fade.second.steps; });
    const AudioSource* faded = source.get();
    _fades[faded] = {Start(FadeSteps(source, timer, fadeType, deleteObject)), fadeType};
}

void AudioController::EndFade(const AudioSource* source) {
    // The volume stays at the level that the fade had reached.
    if (const auto fade = _fades.find(source); fade != _fades.end()) fade->second.steps.Stop();
}

Steps AudioController::FadeSteps(Ref<AudioSource> source, float timer, Fade fadeType, bool deleteObject) {
    const bool out = fadeType == Fade::Out;
    const float target = out ? 0 : source->volume();
    float level = out ? source->volume() : 0;
    // From 0.8 to 0 in 4 steps this is -0.2, and the levels are 0.6, 0.4, 0.2 and 0, the first of
    // them set at once. `max` makes a time shorter than one step a single full step.
    const float step = (target - level) / std::max(timer / _kFadeStepDuration, 1.0f);
    while (source) {
        level += step;
        const bool finished = out ? level <= target : level >= target;
        source->SetVolume(finished ? target : level);
        if (finished) break;
        co_await Seconds(_kFadeStepDuration);
    }
    if (!source || !(out || deleteObject)) co_return;
    // The soundtrack goes together with its object, while an effect only stops, so that its source
    // can be used again.
    if (source == _soundtrackAudioSrc) StopSoundtrack();
    else if (&source->object() == _container.get()) source->Stop();
}
