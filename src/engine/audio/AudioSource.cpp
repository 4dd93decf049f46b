/*
 * Controls the playback of a clip as a small state machine, with an AudioVoice that is made when
 * the sound is due. Play puts the source on the device's _playing list, and the device then calls
 * Advance, which counts down the delay, makes the voice and keeps it fed until the clip ends.
 * Without a voice, _start holds the place where the next one begins. A source is on the list while
 * it plays or is paused, and it has a clip for as long.
 */
#include "engine/audio/AudioSource.h"

#include <AL/al.h>

#include <cmath>

#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioVoice.h"
#include "engine/core/SceneObject.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(AudioSource);

void AudioSource::Describe(ComponentType& type) {
    type.Field("clip", &AudioSource::SetBuiltInClip);
    type.Field("volume", &AudioSource::SetVolume);
    type.Field("pitch", &AudioSource::SetPitch);
    type.Field("pan", &AudioSource::SetPan);
    type.Field("loop", &AudioSource::_loop);
    type.Field("playsOnEnable", &AudioSource::_playsOnEnable);
    type.Field("near", &AudioSource::_near);
    type.Field("far", &AudioSource::_far);
}

AudioSource::AudioSource() = default;
AudioSource::~AudioSource() = default;

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip) {
    Stop();
    _clip = std::move(clip);
}

void AudioSource::SetBuiltInClip(const std::string& path) {
    auto clip = AudioClip::Open(path, Resources::GetSound(path), AudioClip::Decoding::Whole);
    if (!clip) throw FieldError("there is no sound \"" + path + "\"");
    SetClip(std::move(clip));
}

void AudioSource::OnEnable() {
    if (_playsOnEnable) Play();
}

void AudioSource::Play(float delay) {
    // Also takes the source off the list, so pushing it below can't enter it twice.
    Stop();
    if (!_clip || !isRunning()) return;
    _delay = delay;
    _state = State::Playing;
    AudioDevice::Get()._playing.push_back(this);
}

void AudioSource::Stop() {
    // Returning here also keeps a stopped source from asking for the device, which throws if none
    // exists.
    if (_state == State::Stopped) return;
    _state = State::Stopped;
    _voice.reset();
    _start = 0;
    std::erase(AudioDevice::Get()._playing, this);
}

void AudioSource::Pause() {
    if (!isPlaying()) return;
    _state = State::Paused;
    if (_voice) _voice->Pause();
}

void AudioSource::Resume() {
    // The next Advance starts the sound again, as Continue plays a voice that isn't playing.
    if (isPaused()) _state = State::Playing;
}

float AudioSource::time() const {
    if (!_clip) return 0;
    return static_cast<float>(_voice ? _voice->frame() : _start) / static_cast<float>(_clip->rate());
}

void AudioSource::SetTime(float seconds) {
    if (_state == State::Stopped) return;
    _voice.reset();
    const auto frame = static_cast<std::int64_t>(seconds * static_cast<float>(_clip->rate()));
    // Open refuses clips without frames, so the upper bound is at least 0. At 44100 Hz, 2.5 s give
    // frame 110250.
    _start = std::clamp<std::int64_t>(frame, 0, _clip->frames() - 1);
}

// Called by the device when `seconds` have passed.
void AudioSource::Advance(float seconds) {
    if (!isPlaying()) return;
    _delay -= seconds;
    if (_delay > 0) return;
    if (!_voice) {
        // Mixing by the clock waits, so that the start of the sound doesn't depend on how fast the
        // worker is. With a sound card the source tries again at the next call.
        if (AudioDevice::Get().output() == AudioDevice::Output::Clock) _clip->WaitUntilLoaded();
        if (!_clip->isLoaded()) return;
        _voice = std::make_unique<AudioVoice>(_clip, _start);
        Shape();
    }
    if (_far > 0) Place();
    if (!_voice->Continue(_loop)) Stop();
}

void AudioSource::LeaveDevice() {
    if (!_voice) return;
    _start = _voice->frame();
    _voice.reset();
}

void AudioSource::SetVolume(float volume) {
    _volume = std::clamp(volume, 0.0f, 1.0f);
    Shape();
}

void AudioSource::SetPitch(float pitch) {
    _pitch = pitch;
    Shape();
}

void AudioSource::SetPan(float pan) {
    _pan = std::clamp(pan, -1.0f, 1.0f);
    Shape();
}

void AudioSource::SetSpatial(float near, float far) {
    _near = near;
    _far = far;
    Shape();
}

void AudioSource::Shape() const {
    if (!_voice) return;
    const bool spatial = _far > 0;
    alSourcef(_voice->id(), AL_GAIN, _volume);
    alSourcef(_voice->id(), AL_PITCH, std::max(_pitch, .01f));
    alSourcei(_voice->id(), AL_SOURCE_RELATIVE, !spatial);
    alSourcef(_voice->id(), AL_ROLLOFF_FACTOR, spatial ? 1 : 0);
    alSourcef(_voice->id(), AL_REFERENCE_DISTANCE, _near);
    alSourcef(_voice->id(), AL_MAX_DISTANCE, _far);
    // Relative to the listener and on a circle of radius 1, so panning keeps the distance: 0.6
    // gives (0.6, 0, -0.8).
    if (!spatial) alSource3f(_voice->id(), AL_POSITION, _pan, 0, -std::sqrt(1 - _pan * _pan));
}

void AudioSource::Place() const {
    const glm::vec3 place = object().transform().position();
    alSource3f(_voice->id(), AL_POSITION, place.x, place.y, -place.z);
}
