#pragma once

#include <cstddef>
#include <cstdint>
#include <future>
#include <memory>
#include <span>
#include <string>
#include <vector>

// A sound that any number of sources can play. Its bytes are an encoded file (Ogg Vorbis, WAV and the like).
class AudioClip {
public:
    enum class Decoding {
        Whole,        // at once, on a worker thread: for short effects
        WhilePlaying  // bit by bit: for music
    };
    // Null when the bytes are no sound.
    static std::shared_ptr<AudioClip> Open(std::string name, std::vector<std::byte> encoded, Decoding decoding);

    const std::string& name() const { return _name; }
    int channels() const { return _channels; }
    int rate() const { return _rate; }
    std::int64_t frames() const { return _frames; }
    float length() const { return static_cast<float>(_frames) / static_cast<float>(_rate); }

    // Whether it can be heard at once. A source that is told to play waits for it.
    bool isLoaded() const;
    void WaitUntilLoaded() const;

private:
    friend class AudioReader;
    using Samples = std::vector<std::int16_t>;
    AudioClip() = default;

    std::string _name;
    std::vector<std::byte> _encoded;
    int _channels = 0, _rate = 0;
    std::int64_t _frames = 0;
    std::shared_future<Samples> _samples;  // invalid if decoded while playing
};

// Reads a loaded clip from any place, for one listener.
class AudioReader {
public:
    explicit AudioReader(std::shared_ptr<const AudioClip> clip);
    ~AudioReader();

    void Seek(std::int64_t frame);
    std::int64_t frame() const { return _frame; }
    // Fills the buffer with interleaved samples and answers how many frames it wrote: fewer at the clip's end, unless
    // it goes round.
    std::int64_t Read(std::span<std::int16_t> buffer, bool loop);

private:
    struct Decoder;
    std::int64_t ReadOn(std::int16_t* to, std::int64_t frames);

    std::shared_ptr<const AudioClip> _clip;
    std::unique_ptr<Decoder> _decoder;
    std::int64_t _frame = 0;
};
