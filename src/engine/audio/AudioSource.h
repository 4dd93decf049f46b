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

    const std::shared_ptr<AudioClip>& clip() const { return clip_; }
    void SetClip(std::shared_ptr<AudioClip> clip);  // stops the old one
    // A sound that is built into the game. Throws if there is none.
    void SetBuiltInClip(const std::string& path);

    // Plays from the start, after some real seconds. Does nothing without a clip.
    void Play(float delay = 0);
    void Stop();
    void Pause();
    void Resume();

    // From Play to the end of the clip, waiting times included; not while paused.
    bool isPlaying() const { return state_ == State::Playing; }
    bool isPaused() const { return state_ == State::Paused; }

    // The place in the clip in seconds. It can be set while playing or paused.
    float time() const;
    void SetTime(float seconds);

    float volume() const { return volume_; }
    float pitch() const { return pitch_; }
    float pan() const { return pan_; }
    bool loop() const { return loop_; }
    void SetVolume(float volume);  // 0 to 1
    void SetPitch(float pitch);    // 2 is an octave higher and twice as fast
    void SetPan(float pan);        // -1 left to 1 right; clips with one channel only
    void SetLoop(bool loop) { loop_ = loop; }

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

    std::shared_ptr<AudioClip> clip_;
    std::unique_ptr<AudioVoice> voice_;
    State state_ = State::Stopped;
    float delay_ = 0;
    std::int64_t start_ = 0;  // where in the clip the next voice begins
    float volume_ = 1, pitch_ = 1, pan_ = 0;
    float near_ = 0, far_ = 0;
    bool loop_ = false, playsOnEnable_ = false;
};
