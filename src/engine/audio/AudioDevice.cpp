#define AL_ALEXT_PROTOTYPES
#include "engine/audio/AudioDevice.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <cmath>

#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Engine.h"
#include "engine/core/Log.h"

static AudioDevice* current = nullptr;

bool AudioDevice::Exists() { return current != nullptr; }

AudioDevice& AudioDevice::Get() {
    if (!current) throw std::logic_error("no audio device exists");
    return *current;
}

AudioDevice::AudioDevice(Output output) : self_(std::make_shared<AudioDevice*>(this)) {
    if (current) throw std::logic_error("a second audio device");
    current = this;
    Open(output);
    Engine::Get().input.Add([self = std::weak_ptr(self_)] {
        if (const auto device = self.lock()) (*device)->Update();
    });
}

AudioDevice::~AudioDevice() {
    for (AudioSource* source : std::vector(playing_)) source->Stop();
    Close();
    current = nullptr;
}

void AudioDevice::Open(Output output) {
    for (AudioSource* source : playing_) source->LeaveDevice();
    Close();
    wanted_ = output_ = output;
    if (output == Output::SoundCard && !OpenSoundCard()) {
        Close();
        output_ = Output::Clock;
    }
    if (output_ == Output::Clock) OpenClock();
    alDistanceModel(AL_LINEAR_DISTANCE_CLAMPED);
    SetVolume(volume_);
}

bool AudioDevice::OpenSoundCard() {
    device_ = alcOpenDevice(nullptr);
    if (!device_) return false;
    const std::string name = alcGetString(device_, ALC_DEVICE_SPECIFIER);
    context_ = name == "No Output" ? nullptr : alcCreateContext(device_, nullptr);
    return context_ && alcMakeContextCurrent(context_);
}

namespace {

// Mixes where there is no sound card. One does for all games of a program, as making it takes long.
struct ClockMixer {
    ClockMixer() {
        static constexpr ALCint kFormat[][2] = {{ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT},
                                                {ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT},
                                                {ALC_FREQUENCY, AudioDevice::kRate},
                                                {ALC_HRTF_SOFT, ALC_FALSE},
                                                {ALC_MAX_AUXILIARY_SENDS, 0},
                                                {}};
        if (device) context = alcCreateContext(device, *kFormat);
    }
    ~ClockMixer() {
        alcDestroyContext(context);
        alcCloseDevice(device);
    }
    ALCdevice* const device = alcLoopbackOpenDeviceSOFT(nullptr);
    ALCcontext* context = nullptr;
};

}  // namespace

void AudioDevice::OpenClock() {
    static const ClockMixer mixer;
    device_ = mixer.device;
    context_ = mixer.context;
    if (!context_ || !alcMakeContextCurrent(context_)) Log::Error("sound can't be mixed: the game stays silent");
}

void AudioDevice::Close() {
    alcMakeContextCurrent(nullptr);
    if (output_ == Output::SoundCard && context_) alcDestroyContext(context_);
    if (output_ == Output::SoundCard && device_) alcCloseDevice(device_);
    context_ = nullptr;
    device_ = nullptr;
}

void AudioDevice::SetVolume(float volume) {
    volume_ = std::clamp(volume, 0.0f, 1.0f);
    alListenerf(AL_GAIN, volume_);
}

void AudioDevice::SetHeard(bool isHeard) {
    if (std::exchange(isClockHeard_, isHeard) == isHeard) return;
    for (AudioSource* source : playing_) source->LeaveDevice();  // with what they decoded
}

void AudioDevice::SetPaused(bool isPaused) {
    if (std::exchange(isPaused_, isPaused) == isPaused || output_ == Output::Clock) return;
    isPaused ? alcDevicePauseSOFT(device_) : alcDeviceResumeSOFT(device_);
}

// Where there is neither a sound server nor a card, the libraries would complain aloud at each attempt.
static bool MayHaveSoundCard() {
    namespace fs = std::filesystem;
    std::error_code ignored;
    if (std::getenv("PULSE_SERVER")) return true;  // wherever it is
    const char* runtime = std::getenv("XDG_RUNTIME_DIR");
    for (const char* server : {"pulse/native", "pipewire-0"}) {
        if (runtime && fs::exists(fs::path(runtime) / server, ignored)) return true;
    }
    for (const auto& device : fs::directory_iterator("/dev/snd", ignored)) {
        if (device.path().filename().string().starts_with("pcm")) return true;
    }
    return false;
}

// One may be pulled out and come back, or its sound server start anew. Looking is cheap, but the libraries complain
// aloud each time.
void AudioDevice::LookForSoundCard() {
    ALCint isConnected = ALC_TRUE;
    if (output_ == Output::SoundCard) alcGetIntegerv(device_, ALC_CONNECTED, 1, &isConnected);
    const double now = Engine::Get().clock.realTime;
    if (output_ == Output::SoundCard ? isConnected : now < nextLook_) return;
    if (output_ == Output::SoundCard || MayHaveSoundCard()) Open(Output::SoundCard);
    pause_ = output_ == Output::SoundCard ? 1 : 2 * pause_;
    nextLook_ = now + pause_;
}

void AudioDevice::Update() {
    heard_.clear();
    if (isPaused_) return;
    PlaceListener();
    if (wanted_ == Output::SoundCard) LookForSoundCard();
    const double seconds = Engine::Get().clock.realDelta;
    if (output_ == Output::SoundCard) return Advance(seconds);
    // In short pieces, so that what decodes while it plays keeps up with a long frame.
    constexpr double kPiece = .05;
    Advance(0);
    for (double left = seconds; left > 0; left -= kPiece) {
        Mix(std::min(left, kPiece));
        Advance(std::min(left, kPiece));
    }
}

void AudioDevice::Mix(double seconds) {
    unheard_ += seconds * kRate;
    const double frames = std::floor(unheard_);
    unheard_ -= frames;
    const std::size_t before = heard_.size();
    heard_.resize(before + 2 * static_cast<std::size_t>(frames));
    if (context_) alcRenderSamplesSOFT(device_, heard_.data() + before, static_cast<ALCsizei>(frames));
}

void AudioDevice::Advance(double seconds) {
    for (AudioSource* source : std::vector(playing_)) source->Advance(static_cast<float>(seconds));
}

void AudioDevice::PlaceListener() const {
    const AudioListener* listener = AudioListener::Current();
    if (!listener) return;
    const glm::vec3 place = listener->object().transform().position();
    const glm::quat rotation = listener->object().transform().rotation();
    const glm::vec3 ahead = rotation * glm::vec3(0, 0, 1), up = rotation * glm::vec3(0, 1, 0);
    const float directions[] = {ahead.x, ahead.y, -ahead.z, up.x, up.y, -up.z};
    alListener3f(AL_POSITION, place.x, place.y, -place.z);
    alListenerfv(AL_ORIENTATION, directions);
}
