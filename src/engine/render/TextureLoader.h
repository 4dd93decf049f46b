#pragma once

#include "engine/render/Texture.h"

#include <condition_variable>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

// Decodes pictures on threads of its own and hands them to the graphics card bit by bit, so that no frame waits.
class TextureLoader {
public:
    TextureLoader();
    ~TextureLoader();

    // Returns at once; the pixels appear in a later frame. `size` is the picture's, from the pack's index.
    std::shared_ptr<Texture> Load(PictureSource source, glm::ivec2 size, Texture::Wrap wrap = Texture::Wrap::Clamp);

    // Uploads what has been decoded, for at most `budget` seconds. Call it once a frame.
    void Update(double budget = 0.004);

    // Returns when everything asked for has been uploaded.
    void WaitForAll();

    // Pictures not uploaded yet.
    int pending() const { return _pending; }

private:
    struct Job {
        std::weak_ptr<Texture> texture;
        PictureSource source;
        Texels texels;
        std::shared_ptr<Texture> keepAlive;  // so that a texture is only ever freed on the main thread
    };

    void Work();
    bool UploadNext(std::unique_lock<std::mutex>& lock);

    int _pending = 0;
    std::mutex _mutex;
    std::condition_variable _changed;
    std::deque<Job> _toDecode;
    std::deque<Job> _decoded;
    bool _quit = false;
    std::vector<std::thread> _workers;
};
