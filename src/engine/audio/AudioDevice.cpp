/*
 * Plays the sources through OpenAL, on a sound card or on a loopback device that mixes into _heard
 * at the pace of the engine's clock. A callback registered with the engine calls Update, which
 * places the listener, looks for a card if one is wanted and lets the playing sources advance.
 * Changing the output drops the voices, as they belong to the old context, but the sources stay in
 * _playing and start new ones at the same place. _output tells what is in use and _wanted what was
 * asked for; they differ while a card is missing.
 */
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

AudioDevice::AudioDevice(Output output) : _self(std::make_shared<AudioDevice*>(this)) {
    if (current) throw std::logic_error("a second audio device");
    current = this;
    Open(output);
    // The weak pointer makes a call that comes after the device is gone do nothing.
    Engine::Get().input.Add([self = std::weak_ptr(_self)] {
        if (const auto device = self.lock()) (*device)->Update();
    });
}

AudioDevice::~AudioDevice() {
    // Stop erases from _playing, hence the copy. It also goes through Get, so current is cleared
    // last.
    for (AudioSource* source : std::vector(_playing)) source->Stop();
    Close();
    current = nullptr;
}

void AudioDevice::Open(Output output) {
    // Voices need the old context to delete their buffers, so they go before Close. Close in turn
    // judges by the old _output, so that changes after it.
    for (AudioSource* source : _playing) source->LeaveDevice();
    Close();
    _wanted = _output = output;
    if (output == Output::SoundCard && !OpenSoundCard()) {
        Close();
        _output = Output::Clock;
    }
    if (_output == Output::Clock) OpenClock();
    alDistanceModel(AL_LINEAR_DISTANCE_CLAMPED);
    SetVolume(_volume);
}

bool AudioDevice::OpenSoundCard() {
    _device = alcOpenDevice(nullptr);
    if (!_device) return false;
    const std::string name = alcGetString(_device, ALC_DEVICE_SPECIFIER);
    _context = name == "No Output" ? nullptr : alcCreateContext(_device, nullptr);
    return _context && alcMakeContextCurrent(_context);
}

namespace {

// Mixes where there is no sound card. One does for all games of a program, as making it takes long.
struct ClockMixer {
    ClockMixer() {
        // Pairs of name and value; the empty last pair is the zero that ends the list.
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
    _device = mixer.device;
    _context = mixer.context;
    if (!_context || !alcMakeContextCurrent(_context)) Log::Error("sound can't be mixed: the game stays silent");
}

void AudioDevice::Close() {
    alcMakeContextCurrent(nullptr);
    // The clock's context and device belong to the shared ClockMixer, so those are just let go.
    if (_output == Output::SoundCard && _context) alcDestroyContext(_context);
    if (_output == Output::SoundCard && _device) alcCloseDevice(_device);
    _context = nullptr;
    _device = nullptr;
}

void AudioDevice::SetVolume(float volume) {
    _volume = std::clamp(volume, 0.0f, 1.0f);
    alListenerf(AL_GAIN, _volume);
}

void AudioDevice::SetHeard(bool isHeard) {
    if (std::exchange(_isClockHeard, isHeard) == isHeard) return;
    for (AudioSource* source : _playing) source->LeaveDevice();  // with what they decoded
}

void AudioDevice::SetPaused(bool isPaused) {
    if (std::exchange(_isPaused, isPaused) == isPaused || _output == Output::Clock) return;
    isPaused ? alcDevicePauseSOFT(_device) : alcDeviceResumeSOFT(_device);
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
    // Stays true if the device can't answer the query, so the card is then kept.
    ALCint isConnected = ALC_TRUE;
    if (_output == Output::SoundCard) alcGetIntegerv(_device, ALC_CONNECTED, 1, &isConnected);
    const double now = Engine::Get().clock.realTime;
    if (_output == Output::SoundCard ? isConnected : now < _nextLook) return;
    if (_output == Output::SoundCard || MayHaveSoundCard()) Open(Output::SoundCard);
    // A card lost at 100 s with _pause at 1 is looked for again from 102, 106 and 114 s on;
    // finding one sets the pause back to 1.
    _pause = _output == Output::SoundCard ? 1 : 2 * _pause;
    _nextLook = now + _pause;
}

void AudioDevice::Update() {
    _heard.clear();
    if (_isPaused) return;
    PlaceListener();
    if (_wanted == Output::SoundCard) LookForSoundCard();
    const double seconds = Engine::Get().clock.realDelta;
    if (_output == Output::SoundCard) return Advance(seconds);
    // In short pieces, so that what decodes while it plays keeps up with a long frame.
    constexpr double kPiece = .05;
    // Starts the voices that are due, so that the first piece mixed below already contains them.
    Advance(0);
    for (double left = seconds; left > 0; left -= kPiece) {
        Mix(std::min(left, kPiece));
        Advance(std::min(left, kPiece));
    }
}

void AudioDevice::Mix(double seconds) {
    // From an empty _unheard, 0.0123 s make 542.43 frames: 542 are mixed and 0.43 is carried over,
    // so rounding doesn't add up over time.
    _unheard += seconds * kRate;
    const double frames = std::floor(_unheard);
    _unheard -= frames;
    const std::size_t before = _heard.size();
    // Two floats a frame. The new ones start as zeros, so without a context the piece is silence.
    _heard.resize(before + 2 * static_cast<std::size_t>(frames));
    if (_context) alcRenderSamplesSOFT(_device, _heard.data() + before, static_cast<ALCsizei>(frames));
}

void AudioDevice::Advance(double seconds) {
    // A copy, as a source that reaches its end erases itself from _playing.
    for (AudioSource* source : std::vector(_playing)) source->Advance(static_cast<float>(seconds));
}

void AudioDevice::PlaceListener() const {
    const AudioListener* listener = AudioListener::Current();
    if (!listener) return;
    const glm::vec3 place = listener->object().transform().position();
    const glm::quat rotation = listener->object().transform().rotation();
    const glm::vec3 ahead = rotation * glm::vec3(0, 0, 1), up = rotation * glm::vec3(0, 1, 0);
    // OpenAL looks along -z and the engine along +z, so z changes sign: an unrotated listener
    // gives ahead (0, 0, -1) and up (0, 1, 0).
    const float directions[] = {ahead.x, ahead.y, -ahead.z, up.x, up.y, -up.z};
    alListener3f(AL_POSITION, place.x, place.y, -place.z);
    alListenerfv(AL_ORIENTATION, directions);
}
