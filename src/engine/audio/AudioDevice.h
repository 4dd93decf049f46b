#pragma once

#include <AL/alc.h>

#include <memory>
#include <span>
#include <vector>

class AudioSource;

// Where all sound comes out. One exists at a time, beside the engine. Without a sound card the game runs on as if it
// had one: sound is then mixed into memory, as fast as the engine's clock moves.
class AudioDevice {
public:
    enum class Output { SoundCard, Clock };

    explicit AudioDevice(Output output);
    ~AudioDevice();
    static AudioDevice& Get();
    static bool Exists();

    // Continues everything that plays on another output. Falls back to the clock while there is no sound card.
    void Open(Output output);
    Output output() const { return _output; }

    // The volume of everything together, 0 to 1.
    float volume() const { return _volume; }
    void SetVolume(float volume);

    // All sound stands still, and goes on where it was.
    void SetPaused(bool isPaused);

    // Clock output only: what was heard in the last frame, left and right in turn.
    std::span<const float> heard() const { return _heard; }
    // Music isn't decoded for nobody: where a sound card is missing, or whoever has the clock output doesn't listen.
    void SetHeard(bool isHeard);
    bool isHeard() const { return _output == Output::SoundCard || (_wanted == Output::Clock && _isClockHeard); }

    static constexpr int kRate = 44100;

private:
    friend class AudioSource;

    bool OpenSoundCard();
    void OpenClock();
    void Close();
    void Update();
    void LookForSoundCard();
    void Mix(double seconds);
    void Advance(double seconds);
    void PlaceListener() const;

    Output _wanted = Output::Clock, _output = Output::Clock;
    bool _isPaused = false, _isClockHeard = true;
    double _nextLook = 0, _pause = 1;  // seconds between two looks for a sound card
    ALCdevice* _device = nullptr;
    ALCcontext* _context = nullptr;
    float _volume = 1;
    double _unheard = 0;  // part of a sample that the clock has moved too far
    std::vector<float> _heard;
    std::vector<AudioSource*> _playing;
    std::shared_ptr<AudioDevice*> _self;
};
