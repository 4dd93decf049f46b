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

    unsigned id() const { return _id; }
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

    std::shared_ptr<const AudioClip> _clip;
    AudioReader _reader;
    unsigned _id = 0;
    std::vector<unsigned> _free;
    std::deque<Piece> _queued;
    std::vector<std::int16_t> _samples;  // of the piece that is being decoded
    bool _beginsInMidst;  // of a wave: it would click
};
