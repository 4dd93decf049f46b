#pragma once

#include <deque>
#include <vector>

#include "engine/audio/AudioClip.h"

// One playback on the device. It decodes a little ahead of what is heard.
class AudioVoice {
public:
    AudioVoice(std::shared_ptr<const AudioClip> clip, std::int64_t frame);
    ~AudioVoice();
    AudioVoice(const AudioVoice&) = delete;
    AudioVoice& operator=(const AudioVoice&) = delete;

    unsigned id() const { return id_; }
    std::int64_t frame() const;  // what is heard now

    // Decodes on and keeps it sounding. False once it was heard to its end.
    bool Continue(bool loop);
    void Pause();

private:
    struct Piece {
        unsigned buffer;
        std::int64_t frame, frames;
    };
    void TakeBack();
    void Queue(bool loop);

    std::shared_ptr<const AudioClip> clip_;
    AudioReader reader_;
    unsigned id_ = 0;
    std::vector<unsigned> free_;
    std::deque<Piece> queued_;
    std::vector<std::int16_t> samples_;  // of the piece that is being decoded
    bool beginsInMidst_;  // of a wave: it would click
};
