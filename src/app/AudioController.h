#pragma once

#include <cstddef>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/audio/AudioSource.h"

// Plays all sound of the game: one piece of music at a time and any number of effects. It lives on the App's object.
class AudioController : public Component {
public:
    enum class Fade { In, Out };
    // The encoded bytes of a sound, from the content packs or the built-in resources; empty if it is not there.
    using LoadSound = std::function<std::vector<std::byte>(const std::string& id, bool builtIn)>;

    explicit AudioController(LoadSound loadSound, std::function<bool()> isSystemMusicActive = {});

    Event<float> SfxVolumeUpdatedEvent;
    Event<> SoundTrackFinishedEvent;

    // The player's volumes, 0 to 1. Music follows at once, effects with their next play.
    float musicVolume() const { return _musicVolume; }
    void SetMusicVolume(float volume);
    float sfxVolume() const { return _sfxVolume; }
    void SetSfxVolume(float volume);

    // Replaces the current track. Answers null, and changes nothing, if this track is the current one, no pack has it
    // or the device plays music of its own.
    Ref<AudioSource> PlaySoundtrack(const std::string& assetBundleId, float volume = 1, float fadeInDuration = 0,
                                    bool loop = true);
    void PlaySoundtrackDelayed(const std::string& resourcePath, float delayDuration, float volume = 1,
                               float fadeInDuration = 0, bool loop = true);
    void StopSoundtrack(float fadeOutVal = 0);
    void PauseSoundtrack();
    void UnPauseSoundtrack();
    bool isSoundtrackPlaying() const;
    // Also while it is paused; but no more once it fades out, though it then still counts as the current track.
    bool hasSoundtrack() const;
    float GetCurrentSountrackTime() const;

    // With `reset` an effect has one source, which starts anew; without, each play has its own and mixes with the rest.
    // The effects of the interrupt group fall silent. Answers null if there is no such sound.
    Ref<AudioSource> PlaySFX(const std::string& assetBundleId, float volume = 1, bool loop = false, float pitch = 1,
                             float fadeInDuration = 0, float delay = 0, bool reset = true,
                             const std::vector<std::string>& interruptGroup = {}, float pan = 0,
                             bool isResourceClip = false);
    // Plays one of the list; with `neverRepeat` another one than the last time. Lists are told apart by their address.
    Ref<AudioSource> PlayRndSFX(const std::vector<std::string>& sfxArray, float volume, bool neverRepeat = true,
                                bool loop = false, float pitch = 1, float fadeInDuration = 0, float delay = 0,
                                bool reset = true, const std::vector<std::string>& interruptGroup = {}, float pan = 0);
    void StopSFX(Ref<AudioSource> source, float fadeTime = 0);
    void StopAllSFX();
    bool IsSFXPlayingFromGroup(const std::vector<std::string>& sfxGroup) const;
    void PauseSFX(const std::string& resourcePath);
    void UnPauseSFX(const std::string& resourcePath);
    // Lets go of the sources that are silent. Their clips stay in memory.
    void UnloadNonPlayingSFX();

    void StopAllAudio();
    void PauseAllAudio();
    void UnPauseAllAudio();
    // The pitch of everything that plays, and from now on of every effect that asks for none of its own.
    void PitchAllAudio(float newPitch);
    // Spares the clips whose names contain one of these.
    void SetAudioStringsToIgnorPitch(std::vector<std::string> ignorAudioArray);

    // Changes the volume in small steps, from silence to what it is now or down to silence. Music is released after its
    // fade-out, an effect stops. A new fade of the same source takes the place of the old one.
    void FadeAudio(Ref<AudioSource> source, float timer, Fade fadeType, bool deleteObject = false);

    void OnCreate() override;
    void OnUpdate() override;

private:
    struct RunningFade {
        Running steps;
        Fade type;
    };

    Steps FadeSteps(Ref<AudioSource> source, float timer, Fade fadeType, bool deleteObject);
    void EndFade(const AudioSource* source);
    void CheckSystemMusic();
    bool IsSystemMusicActive() const { return _isSystemMusicActive && _isSystemMusicActive(); }
    std::shared_ptr<AudioClip> FindClip(const std::string& id, bool builtIn);
    AudioSource& SourceFor(const std::string& id, std::shared_ptr<AudioClip> clip, bool reset);
    AudioSource* ReusableSource(const std::string& id) const;
    Steps ReleaseAfterPlaying(Ref<AudioSource> source, float seconds);
    void Release(AudioSource& source);
    bool IgnorsPitch(const AudioSource& source) const;
    std::vector<AudioSource*> SfxSources() const;

    static constexpr float _kSystemMusicCheckTime = 3;
    static constexpr float _kFadeStepDuration = .05f;
    static constexpr const char* tagST = "AudioST";

    LoadSound _loadSound;
    std::function<bool()> _isSystemMusicActive;
    Ref<AudioSource> _soundtrackAudioSrc;
    bool _bSoundtrackPaused = false;
    bool _systemMusicPlaying = false;
    float _musicVolume = 1, _currentTrackVolume = 1, _sfxVolume = 1;
    float _pitchOverride = 1;
    std::vector<std::string> _ignorAudioArray;
    Ref<SceneObject> _container;
    std::map<std::string, std::shared_ptr<AudioClip>> _audioClips;
    std::map<std::string, Ref<AudioSource>> _audioSources;
    std::map<const void*, std::string> _lastRandomPlayedSFX;
    std::map<const AudioSource*, RunningFade> _fades;
};
