/*
 * Moves each job from `_toDecode` through a worker to `_decoded`, and from there to its texture in
 * UploadNext(). `_mutex` guards both queues and `_quit`; `_pending` and `_workers` are used
 * without it, so Load(), Update() and WaitForAll() must stay on one thread, the one that may
 * upload.
 */
#include "engine/render/TextureLoader.h"

#include "engine/core/Log.h"
#include "engine/render/GlContext.h"
#include "engine/render/SoftwareMemory.h"

#include <SDL_image.h>
#include <chrono>

static constexpr unsigned kMostWorkers = 3;

TextureLoader::TextureLoader() { IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG | IMG_INIT_WEBP); }

TextureLoader::~TextureLoader() {
    {
        // Set under the lock, or a worker between its check and its wait could miss the wake-up
        // and join() would hang. Jobs still queued are dropped.
        std::lock_guard lock(_mutex);
        _quit = true;
    }
    _changed.notify_all();
    for (std::thread& worker : _workers) worker.join();
}

std::shared_ptr<Texture> TextureLoader::Load(PictureSource source, glm::ivec2 size, Texture::Wrap wrap) {
    auto texture = std::make_shared<Texture>(size, wrap);
    if (!GlContext::current) return texture;
    // Counting the processors takes long: once is enough.
    static const unsigned count = std::clamp(std::thread::hardware_concurrency() / 2, 1u, kMostWorkers);
    while (_workers.size() < count) _workers.emplace_back([this] { Work(); });
    ++_pending;
    {
        std::lock_guard lock(_mutex);
        _toDecode.push_back({texture, std::move(source), {}});
    }
    _changed.notify_one();
    return texture;
}

void TextureLoader::Work() {
    std::unique_lock lock(_mutex);
    while (true) {
        _changed.wait(lock, [this] { return _quit || !_toDecode.empty(); });
        if (_quit) return;
        Job job = std::move(_toDecode.front());
        _toDecode.pop_front();
        lock.unlock();
        // Nobody may be waiting for the picture any more.
        if (const auto texture = job.texture.lock()) {
            job.keepAlive = texture;
            try {
                const auto picture = job.source();
                // A missing picture or one of another size leaves the texels empty, which
                // UploadNext() reports.
                if (picture && picture->size == texture->size()) job.texels = texture->Prepare(*picture);
                if (!texture->sharesPage()) SoftwareMemory::MakeRoomFor(job.texels.data.size());
            } catch (const std::exception&) {
                // As good as a broken picture: it stays invisible, and the main thread says so.
            }
        }
        lock.lock();
        // Abandoned and failed jobs go on as well, since only UploadNext() lowers `_pending` and
        // WaitForAll() runs until that is 0.
        _decoded.push_back(std::move(job));
        // Idle workers wait on the same condition, so waking just one might pass over
        // WaitForAll().
        _changed.notify_all();
    }
}

// Expects the lock held and returns with it held, but lets go during the upload so that workers
// can carry on.
bool TextureLoader::UploadNext(std::unique_lock<std::mutex>& lock) {
    if (_decoded.empty()) return false;
    const Job job = std::move(_decoded.front());
    _decoded.pop_front();
    lock.unlock();
    --_pending;
    if (job.keepAlive) {
        if (job.texels.data.empty()) {
            Log::Error("A picture can't be read");
        } else {
            job.keepAlive->Upload(job.texels);
        }
    }
    lock.lock();
    return true;
}

void TextureLoader::Update(double budget) {
    using Clock = std::chrono::steady_clock;
    const auto end = Clock::now() + std::chrono::duration<double>(budget);
    std::unique_lock lock(_mutex);
    // The clock is read after an upload, so even a budget of 0 uploads one picture if one is
    // ready.
    while (UploadNext(lock) && Clock::now() < end) {
    }
}

void TextureLoader::WaitForAll() {
    std::unique_lock lock(_mutex);
    while (_pending > 0) {
        _changed.wait(lock, [this] { return !_decoded.empty(); });
        UploadNext(lock);
    }
}
