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
    type.Field("loop", &AudioSource::loop_);
    type.Field("playsOnEnable", &AudioSource::playsOnEnable_);
    type.Field("near", &AudioSource::near_);
    type.Field("far", &AudioSource::far_);
}

AudioSource::AudioSource() = default;
AudioSource::~AudioSource() = default;

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip) {
    Stop();
    clip_ = std::move(clip);
}

void AudioSource::SetBuiltInClip(const std::string& path) {
    auto clip = AudioClip::Open(path, Resources::GetSound(path), AudioClip::Decoding::Whole);
    if (!clip) throw FieldError("there is no sound \"" + path + "\"");
    SetClip(std::move(clip));
}

void AudioSource::OnEnable() {
    if (playsOnEnable_) Play();
}

void AudioSource::Play(float delay) {
    Stop();
    if (!clip_ || !isRunning()) return;
    delay_ = delay;
    state_ = State::Playing;
    AudioDevice::Get().playing_.push_back(this);
}

void AudioSource::Stop() {
    if (state_ == State::Stopped) return;
    state_ = State::Stopped;
    voice_.reset();
    start_ = 0;
    std::erase(AudioDevice::Get().playing_, this);
}

void AudioSource::Pause() {
    if (!isPlaying()) return;
    state_ = State::Paused;
    if (voice_) voice_->Pause();
}

void AudioSource::Resume() {
    if (isPaused()) state_ = State::Playing;
}

float AudioSource::time() const {
    if (!clip_) return 0;
    return static_cast<float>(voice_ ? voice_->frame() : start_) / static_cast<float>(clip_->rate());
}

void AudioSource::SetTime(float seconds) {
    if (state_ == State::Stopped) return;
    voice_.reset();
    const auto frame = static_cast<std::int64_t>(seconds * static_cast<float>(clip_->rate()));
    start_ = std::clamp<std::int64_t>(frame, 0, clip_->frames() - 1);
}

// Called by the device when `seconds` have passed.
void AudioSource::Advance(float seconds) {
    if (!isPlaying()) return;
    delay_ -= seconds;
    if (delay_ > 0) return;
    if (!voice_) {
        if (AudioDevice::Get().output() == AudioDevice::Output::Clock) clip_->WaitUntilLoaded();
        if (!clip_->isLoaded()) return;
        voice_ = std::make_unique<AudioVoice>(clip_, start_);
        Shape();
    }
    if (far_ > 0) Place();
    if (!voice_->Continue(loop_)) Stop();
}

void AudioSource::LeaveDevice() {
    if (!voice_) return;
    start_ = voice_->frame();
    voice_.reset();
}

void AudioSource::SetVolume(float volume) {
    volume_ = std::clamp(volume, 0.0f, 1.0f);
    Shape();
}

void AudioSource::SetPitch(float pitch) {
    pitch_ = pitch;
    Shape();
}

void AudioSource::SetPan(float pan) {
    pan_ = std::clamp(pan, -1.0f, 1.0f);
    Shape();
}

void AudioSource::SetSpatial(float near, float far) {
    near_ = near;
    far_ = far;
    Shape();
}

void AudioSource::Shape() const {
    if (!voice_) return;
    const bool spatial = far_ > 0;
    alSourcef(voice_->id(), AL_GAIN, volume_);
    alSourcef(voice_->id(), AL_PITCH, std::max(pitch_, .01f));
    alSourcei(voice_->id(), AL_SOURCE_RELATIVE, !spatial);
    alSourcef(voice_->id(), AL_ROLLOFF_FACTOR, spatial ? 1 : 0);
    alSourcef(voice_->id(), AL_REFERENCE_DISTANCE, near_);
    alSourcef(voice_->id(), AL_MAX_DISTANCE, far_);
    if (!spatial) alSource3f(voice_->id(), AL_POSITION, pan_, 0, -std::sqrt(1 - pan_ * pan_));
}

void AudioSource::Place() const {
    const glm::vec3 place = object().transform().position();
    alSource3f(voice_->id(), AL_POSITION, place.x, place.y, -place.z);
}
