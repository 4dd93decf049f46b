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

    const std::string& name() const { return name_; }
    int channels() const { return channels_; }
    int rate() const { return rate_; }
    std::int64_t frames() const { return frames_; }
    float length() const { return static_cast<float>(frames_) / static_cast<float>(rate_); }

    // Whether it can be heard at once. A source that is told to play waits for it.
    bool isLoaded() const;
    void WaitUntilLoaded() const;

private:
    friend class AudioReader;
    using Samples = std::vector<std::int16_t>;
    AudioClip() = default;

    std::string name_;
    std::vector<std::byte> encoded_;
    int channels_ = 0, rate_ = 0;
    std::int64_t frames_ = 0;
    std::shared_future<Samples> samples_;  // invalid if decoded while playing
};

// Reads a loaded clip from any place, for one listener.
class AudioReader {
public:
    explicit AudioReader(std::shared_ptr<const AudioClip> clip);
    ~AudioReader();

    void Seek(std::int64_t frame);
    std::int64_t frame() const { return frame_; }
    // Fills the buffer with interleaved samples and answers how many frames it wrote: fewer at the clip's end, unless
    // it goes round.
    std::int64_t Read(std::span<std::int16_t> buffer, bool loop);

private:
    struct Decoder;
    std::int64_t ReadOn(std::int16_t* to, std::int64_t frames);

    std::shared_ptr<const AudioClip> clip_;
    std::unique_ptr<Decoder> decoder_;
    std::int64_t frame_ = 0;
};
