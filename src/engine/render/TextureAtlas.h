#pragma once

#include "engine/core/Rect.h"
#include "engine/render/GpuTexture.h"

#include <glm/vec2.hpp>
#include <memory>
#include <vector>

// Large textures that many small pictures and letters share, so that they can be drawn in one go. A page is filled
// in shelves: rows of pictures of about the same height.
class TextureAtlas {
public:
    static constexpr int kPageSize = 2048;

    // The room that a picture takes up, given back when this is destroyed.
    class Place {
    public:
        Place(std::shared_ptr<GpuTexture> page, glm::ivec2 position, glm::ivec2 size)
            : page(std::move(page)), position(position), size(size) {}
        ~Place();
        Place(const Place&) = delete;
        Place& operator=(const Place&) = delete;

        // In the page's texture coordinates, without `margin` pixels on every side.
        Rect Region(float margin) const;

        const std::shared_ptr<GpuTexture> page;
        const glm::ivec2 position;
        const glm::ivec2 size;
    };

    // Finds room and uploads.
    static std::unique_ptr<Place> Add(const Texels& texels);

    // The middle of a white spot that every page has, for flat colour.
    static constexpr glm::vec2 kWhite{2.0f / kPageSize, 2.0f / kPageSize};

    // A page to draw flat colour with when there is no other.
    static std::shared_ptr<GpuTexture> AnyPage();

    // Sets up the pages that the first screens fill, each of which would take long within a frame.
    static void Prepare();

    // Forgets all pages; their window is gone.
    static void Clear();

private:
    struct Gap {
        int x, width;
    };
    struct Shelf {
        int y, height;
        std::vector<Gap> gaps;
    };
    struct Page {
        std::shared_ptr<GpuTexture> texture;
        std::vector<Shelf> shelves;
        int top = 0;
    };

    static Page& AddPage();
    static bool FindRoom(Page& page, glm::ivec2 size, glm::ivec2& position);
    static void Free(const Place& place);

    // Never torn down, since pictures in static objects give their places back very late.
    static std::vector<Page>& Pages();
};
