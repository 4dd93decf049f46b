#include "engine/audio/AudioVoice.h"

#include <AL/al.h>

constexpr int kPieces = 8;
constexpr int kPiecesPerSecond = 5;
constexpr int kPiecesAtOnce = 3;  // spreads the work over frames

static void Rise(std::vector<std::int16_t>& samples) {
    const int count = std::min(static_cast<int>(samples.size()), 1000);  // a hundredth of a second or two
    for (int i = 0; i < count; ++i) {
        std::int16_t& sample = samples[static_cast<std::size_t>(i)];
        sample = static_cast<std::int16_t>(sample * i / count);
    }
}

AudioVoice::AudioVoice(std::shared_ptr<const AudioClip> clip, std::int64_t frame)
    : clip_(std::move(clip)), reader_(clip_), free_(kPieces),
      samples_(static_cast<std::size_t>(clip_->rate() / kPiecesPerSecond * clip_->channels())),
      beginsInMidst_(frame > 0) {
    reader_.Seek(frame);
    alGenSources(1, &id_);
    alGenBuffers(kPieces, free_.data());
}

AudioVoice::~AudioVoice() {
    alSourceStop(id_);
    alSourcei(id_, AL_BUFFER, 0);
    alDeleteSources(1, &id_);
    for (const Piece& piece : queued_) free_.push_back(piece.buffer);
    alDeleteBuffers(kPieces, free_.data());
}

std::int64_t AudioVoice::frame() const {
    if (queued_.empty()) return reader_.frame();
    ALint state, offset;
    alGetSourcei(id_, AL_SOURCE_STATE, &state);
    alGetSourcei(id_, AL_SAMPLE_OFFSET, &offset);
    if (state == AL_STOPPED) return reader_.frame();
    std::int64_t left = offset;
    for (const Piece& piece : queued_) {
        if (left < piece.frames) return (piece.frame + left) % clip_->frames();
        left -= piece.frames;
    }
    return reader_.frame();
}

bool AudioVoice::Continue(bool loop) {
    TakeBack();
    for (int i = 0; i < kPiecesAtOnce && !free_.empty(); ++i) Queue(loop);
    if (queued_.empty()) return false;
    ALint state;
    alGetSourcei(id_, AL_SOURCE_STATE, &state);
    if (state != AL_PLAYING) alSourcePlay(id_);
    return true;
}

void AudioVoice::Pause() { alSourcePause(id_); }

void AudioVoice::TakeBack() {
    ALint heard = 0;
    alGetSourcei(id_, AL_BUFFERS_PROCESSED, &heard);
    for (; heard > 0; --heard) {
        alSourceUnqueueBuffers(id_, 1, &queued_.front().buffer);
        free_.push_back(queued_.front().buffer);
        queued_.pop_front();
    }
}

void AudioVoice::Queue(bool loop) {
    const std::int64_t from = reader_.frame();
    const std::int64_t frames = reader_.Read(samples_, loop);
    if (frames == 0) return;
    if (std::exchange(beginsInMidst_, false)) Rise(samples_);
    const unsigned buffer = free_.back();
    free_.pop_back();
    alBufferData(buffer, clip_->channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples_.data(),
                 static_cast<ALsizei>(frames * clip_->channels() * 2), clip_->rate());
    alSourceQueueBuffers(id_, 1, &buffer);
    queued_.push_back({buffer, from, frames});
}
