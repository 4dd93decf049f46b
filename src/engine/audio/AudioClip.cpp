#include "engine/audio/AudioClip.h"

#include <sndfile.hh>

#include "engine/audio/AudioDevice.h"

// An encoded file in memory, as the decoding library wants to read it.
struct EncodedFile {
    explicit EncodedFile(std::span<const std::byte> bytes) : bytes(bytes), handle(Access(), this) {}
    EncodedFile(const EncodedFile&) = delete;
    EncodedFile& operator=(const EncodedFile&) = delete;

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
    clip->name_ = std::move(name);
    clip->encoded_ = std::move(encoded);
    const EncodedFile file(clip->encoded_);
    if (!file.handle || file.handle.frames() <= 0 || file.handle.channels() > 2) return nullptr;
    clip->channels_ = file.handle.channels();
    clip->rate_ = file.handle.samplerate();
    clip->frames_ = file.handle.frames();
    if (decoding == Decoding::Whole) {
        const auto decode = [encoded = std::move(clip->encoded_), count = clip->frames_ * clip->channels_] {
            Samples samples(static_cast<std::size_t>(count));
            EncodedFile(encoded).handle.read(samples.data(), count);
            return samples;
        };
        clip->samples_ = std::async(std::launch::async, std::move(decode)).share();
    }
    return clip;
}

bool AudioClip::isLoaded() const {
    return !samples_.valid() || samples_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

void AudioClip::WaitUntilLoaded() const {
    if (samples_.valid()) samples_.wait();
}

struct AudioReader::Decoder : EncodedFile {
    using EncodedFile::EncodedFile;
};

AudioReader::AudioReader(std::shared_ptr<const AudioClip> clip) : clip_(std::move(clip)) {
    if (!clip_->samples_.valid()) decoder_ = std::make_unique<Decoder>(clip_->encoded_);
}

AudioReader::~AudioReader() = default;

void AudioReader::Seek(std::int64_t frame) {
    frame_ = std::clamp<std::int64_t>(frame, 0, clip_->frames());
    if (decoder_) decoder_->handle.seek(frame_, SEEK_SET);
}

std::int64_t AudioReader::Read(std::span<std::int16_t> buffer, bool loop) {
    const auto wanted = static_cast<std::int64_t>(buffer.size()) / clip_->channels();
    std::int64_t done = 0;
    while (done < wanted) {
        const std::int64_t read = ReadOn(buffer.data() + done * clip_->channels(), wanted - done);
        done += read;
        if (done == wanted) break;
        if (read == 0 && frame_ == 0) break;  // a damaged clip: nothing to go round
        if (!loop) break;
        Seek(0);
    }
    return done;
}

std::int64_t AudioReader::ReadOn(std::int16_t* to, std::int64_t frames) {
    frames = std::min(frames, clip_->frames() - frame_);
    if (decoder_ && AudioDevice::Exists() && !AudioDevice::Get().isHeard()) {
        std::fill_n(to, frames * clip_->channels(), std::int16_t{0});
    } else if (decoder_) {
        frames = decoder_->handle.readf(to, frames);
    } else {
        const auto& samples = clip_->samples_.get();
        std::copy_n(samples.data() + frame_ * clip_->channels(), frames * clip_->channels(), to);
    }
    frame_ += frames;
    return frames;
}
