/*
 * Decodes sound files held in memory through libsndfile, either whole on a worker thread or bit by
 * bit while they play. Open reads the header and picks the way: a valid _samples future means
 * whole, an invalid one means that the bytes stay in the clip. AudioReader follows that choice,
 * copying from the finished samples or decoding with its own handle, so several readers can share
 * one clip. Positions count frames, while buffers count samples, which is frames times channels.
 */
#include "engine/audio/AudioClip.h"

#include <sndfile.hh>

#include "engine/audio/AudioDevice.h"

// An encoded file in memory, as the decoding library wants to read it.
struct EncodedFile {
    explicit EncodedFile(std::span<const std::byte> bytes) : bytes(bytes), handle(Access(), this) {}
    EncodedFile(const EncodedFile&) = delete;
    EncodedFile& operator=(const EncodedFile&) = delete;

    // The handle's constructor already reads through the callbacks, so bytes and place must be
    // declared, and thus initialised, before it.
    std::span<const std::byte> bytes;
    sf_count_t place = 0;
    SndfileHandle handle;

private:
    static EncodedFile& Of(void* self) { return *static_cast<EncodedFile*>(self); }
    static sf_count_t Size(void* self) { return static_cast<sf_count_t>(Of(self).bytes.size()); }
    static sf_count_t Tell(void* self) { return Of(self).place; }
    static sf_count_t Seek(sf_count_t offset, int whence, void* self) {
        const sf_count_t from = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? Of(self).place : Size(self);
        return Of(self).place = std::clamp<sf_count_t>(from + offset, 0, Size(self));
    }
    static sf_count_t Read(void* to, sf_count_t count, void* self) {
        count = std::min(count, Size(self) - Of(self).place);
        std::copy_n(Of(self).bytes.data() + Of(self).place, count, static_cast<std::byte*>(to));
        Of(self).place += count;
        return count;
    }
    static SF_VIRTUAL_IO& Access() {
        static SF_VIRTUAL_IO access{Size, Seek, Read, nullptr, Tell};
        return access;
    }
};

std::shared_ptr<AudioClip> AudioClip::Open(std::string name, std::vector<std::byte> encoded, Decoding decoding) {
    std::shared_ptr<AudioClip> clip(new AudioClip);
    clip->_name = std::move(name);
    clip->_encoded = std::move(encoded);
    const EncodedFile file(clip->_encoded);
    if (!file.handle || file.handle.frames() <= 0 || file.handle.channels() > 2) return nullptr;
    clip->_channels = file.handle.channels();
    clip->_rate = file.handle.samplerate();
    clip->_frames = file.handle.frames();
    if (decoding == Decoding::Whole) {
        // The lambda owns the bytes and doesn't touch the clip, so the worker needs none of the
        // clip's members. Whoever drops the last copy of the future still waits for the worker to
        // finish.
        const auto decode = [encoded = std::move(clip->_encoded), count = clip->_frames * clip->_channels] {
            Samples samples(static_cast<std::size_t>(count));
            EncodedFile(encoded).handle.read(samples.data(), count);
            return samples;
        };
        clip->_samples = std::async(std::launch::async, std::move(decode)).share();
    }
    return clip;
}

bool AudioClip::isLoaded() const {
    return !_samples.valid() || _samples.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

void AudioClip::WaitUntilLoaded() const {
    if (_samples.valid()) _samples.wait();
}

struct AudioReader::Decoder : EncodedFile {
    using EncodedFile::EncodedFile;
};

AudioReader::AudioReader(std::shared_ptr<const AudioClip> clip) : _clip(std::move(clip)) {
    if (!_clip->_samples.valid()) _decoder = std::make_unique<Decoder>(_clip->_encoded);
}

AudioReader::~AudioReader() = default;

void AudioReader::Seek(std::int64_t frame) {
    _frame = std::clamp<std::int64_t>(frame, 0, _clip->frames());
    // The decoder keeps a position of its own, which has to move along with _frame.
    if (_decoder) _decoder->handle.seek(_frame, SEEK_SET);
}

std::int64_t AudioReader::Read(std::span<std::int16_t> buffer, bool loop) {
    const auto wanted = static_cast<std::int64_t>(buffer.size()) / _clip->channels();
    std::int64_t done = 0;
    // With 1000 frames in the clip, 300 wanted and the reader at 900, the first pass gives 100,
    // Seek goes to 0 and the second pass gives 200.
    while (done < wanted) {
        const std::int64_t read = ReadOn(buffer.data() + done * _clip->channels(), wanted - done);
        done += read;
        if (done == wanted) break;
        if (read == 0 && _frame == 0) break;  // a damaged clip: nothing to go round
        if (!loop) break;
        Seek(0);
    }
    return done;
}

std::int64_t AudioReader::ReadOn(std::int16_t* to, std::int64_t frames) {
    frames = std::min(frames, _clip->frames() - _frame);
    // Silence saves the decoding but still moves _frame, so the decoder falls behind. SetHeard and
    // Open therefore make the sources drop their voices, and the next reader seeks to the right
    // frame.
    if (_decoder && AudioDevice::Exists() && !AudioDevice::Get().isHeard()) {
        std::fill_n(to, frames * _clip->channels(), std::int16_t{0});
    } else if (_decoder) {
        frames = _decoder->handle.readf(to, frames);
    } else {
        const auto& samples = _clip->_samples.get();
        std::copy_n(samples.data() + _frame * _clip->channels(), frames * _clip->channels(), to);
    }
    _frame += frames;
    return frames;
}
