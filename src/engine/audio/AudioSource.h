#pragma once

#include <memory>

#include "engine/audio/AudioClip.h"
#include "engine/core/Component.h"

class AudioVoice;
class ComponentType;

// Plays one clip at a time: at the listener's ear, or at its object's place if it is spatial. Falls silent when it is
// disabled or its object inactive.
class AudioSource : public Component {
public:
    static void Describe(ComponentType& type);

    AudioSource();
    ~AudioSource() override;

    const std::shared_ptr<AudioClip>& clip() const { return _clip; }
    void SetClip(std::shared_ptr<AudioClip> clip);  // stops the old one
    // A sound that is built into the game. Throws if there is none.
    void SetBuiltInClip(const std::string& path);

    // Plays from the start, after some real seconds. Does nothing without a clip.
    void Play(float delay = 0);
    void Stop();
    void Pause();
    void Resume();

    // From Play to the end of the clip, waiting times included; not while paused.
    bool isPlaying() const { return _state == State::Playing; }
    bool isPaused() const { return _state == State::Paused; }

    // The place in the clip in seconds. It can be set while playing or paused.
    float time() const;
    void SetTime(float seconds);

    float volume() const { return _volume; }
    float pitch() const { return _pitch; }
    float pan() const { return _pan; }
    bool loop() const { return _loop; }
    void SetVolume(float volume);  // 0 to 1
    void SetPitch(float pitch);    // 2 is an octave higher and twice as fast
    void SetPan(float pan);        // -1 left to 1 right; clips with one channel only
    void SetLoop(bool loop) { _loop = loop; }

    // Makes it sound from its object's place: at full volume up to `near` units away, silent from `far` on.
    void SetSpatial(float near, float far);

    void OnEnable() override;
    void OnDisable() override { Stop(); }

private:
    friend class AudioDevice;
    enum class State { Stopped, Playing, Paused };

    void Advance(float seconds);
    void LeaveDevice();
    void Shape() const;
    void Place() const;

    std::shared_ptr<AudioClip> _clip;
    std::unique_ptr<AudioVoice> _voice;
    State _state = State::Stopped;
    float _delay = 0;
    std::int64_t _start = 0;  // where in the clip the next voice begins
    float _volume = 1, _pitch = 1, _pan = 0;
    float _near = 0, _far = 0;
    bool _loop = false, _playsOnEnable = false;
};
