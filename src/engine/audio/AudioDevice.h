#pragma once

#include <memory>
#include <span>
#include <vector>

class AudioSource;
struct ALCdevice_struct;
struct ALCcontext_struct;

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
    Output output() const { return output_; }

    // The volume of everything together, 0 to 1.
    float volume() const { return volume_; }
    void SetVolume(float volume);

    // All sound stands still, and goes on where it was.
    void SetPaused(bool isPaused);

    // Clock output only: what was heard in the last frame, left and right in turn.
    std::span<const float> heard() const { return heard_; }
    // Music isn't decoded for nobody: where a sound card is missing, or whoever has the clock output doesn't listen.
    void SetHeard(bool isHeard);
    bool isHeard() const { return output_ == Output::SoundCard || (wanted_ == Output::Clock && isClockHeard_); }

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

    Output wanted_ = Output::Clock, output_ = Output::Clock;
    bool isPaused_ = false, isClockHeard_ = true;
    double nextLook_ = 0, pause_ = 1;  // seconds between two looks for a sound card
    ALCdevice_struct* device_ = nullptr;
    ALCcontext_struct* context_ = nullptr;
    float volume_ = 1;
    double unheard_ = 0;  // part of a sample that the clock has moved too far
    std::vector<float> heard_;
    std::vector<AudioSource*> playing_;
    std::shared_ptr<AudioDevice*> self_;
};
