/*
 * Streams a clip to an OpenAL source through eight buffers of about a fifth of a second each, used
 * in turn. Continue has to be called regularly: it takes back the buffers that were heard, fills
 * some of the free ones and queues them. _queued mirrors the source's own queue in the same order,
 * which lets frame() turn the device's offset into a place in the clip.
 */
#include "engine/audio/AudioVoice.h"

#include <AL/al.h>

constexpr int kPieces = 8;
constexpr int kPiecesPerSecond = 5;
constexpr int kPiecesAtOnce = 3;  // spreads the work over frames

static void Rise(std::vector<std::int16_t>& samples) {
    const int count = std::min(static_cast<int>(samples.size()), 1000);  // a hundredth of a second or two
    for (int i = 0; i < count; ++i) {
        std::int16_t& sample = samples[static_cast<std::size_t>(i)];
        // Fades in linearly: of 1000 samples, the one at index 250 keeps a quarter, so 8000
        // becomes 2000.
        sample = static_cast<std::int16_t>(sample * i / count);
    }
}

AudioVoice::AudioVoice(std::shared_ptr<const AudioClip> clip, std::int64_t frame)
    : _clip(std::move(clip)), _reader(_clip), _free(kPieces),
      _samples(static_cast<std::size_t>(_clip->rate() / kPiecesPerSecond * _clip->channels())),
      _beginsInMidst(frame > 0) {
    _reader.Seek(frame);
    alGenSources(1, &_id);
    alGenBuffers(kPieces, _free.data());
}

AudioVoice::~AudioVoice() {
    alSourceStop(_id);
    // Buffers can't be deleted while a source holds them.
    alSourcei(_id, AL_BUFFER, 0);
    alDeleteSources(1, &_id);
    for (const Piece& piece : _queued) _free.push_back(piece.buffer);
    alDeleteBuffers(kPieces, _free.data());
}

std::int64_t AudioVoice::frame() const {
    if (_queued.empty()) return _reader.frame();
    ALint state, offset;
    alGetSourcei(_id, AL_SOURCE_STATE, &state);
    alGetSourcei(_id, AL_SAMPLE_OFFSET, &offset);
    if (state == AL_STOPPED) return _reader.frame();
    std::int64_t left = offset;
    for (const Piece& piece : _queued) {
        // A piece may run over the loop point: 150 frames into one that began at 900 of 1000 gives
        // frame 50.
        if (left < piece.frames) return (piece.frame + left) % _clip->frames();
        left -= piece.frames;
    }
    return _reader.frame();
}

bool AudioVoice::Continue(bool loop) {
    TakeBack();
    for (int i = 0; i < kPiecesAtOnce && !_free.empty(); ++i) Queue(loop);
    if (_queued.empty()) return false;
    ALint state;
    alGetSourcei(_id, AL_SOURCE_STATE, &state);
    // Covers the first start, a resumed pause and a source that ran dry. TakeBack has to come
    // before, or a source that ran dry would play its heard pieces again.
    if (state != AL_PLAYING) alSourcePlay(_id);
    return true;
}

void AudioVoice::Pause() { alSourcePause(_id); }

void AudioVoice::TakeBack() {
    ALint heard = 0;
    alGetSourcei(_id, AL_BUFFERS_PROCESSED, &heard);
    for (; heard > 0; --heard) {
        alSourceUnqueueBuffers(_id, 1, &_queued.front().buffer);
        _free.push_back(_queued.front().buffer);
        _queued.pop_front();
    }
}

void AudioVoice::Queue(bool loop) {
    const std::int64_t from = _reader.frame();
    const std::int64_t frames = _reader.Read(_samples, loop);
    if (frames == 0) return;
    if (std::exchange(_beginsInMidst, false)) Rise(_samples);
    const unsigned buffer = _free.back();
    _free.pop_back();
    alBufferData(buffer, _clip->channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, _samples.data(),
                 static_cast<ALsizei>(frames * _clip->channels() * 2), _clip->rate());
    alSourceQueueBuffers(_id, 1, &buffer);
    _queued.push_back({buffer, from, frames});
}
