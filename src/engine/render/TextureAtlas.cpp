/*
 * Hands out rectangles on shared pages: Add() takes the first page where FindRoom() succeeds, or a
 * new one, and the Place it returns gives its strip of a shelf back through Free() when destroyed.
 * The list of pages is static and has no lock, so these calls and the end of a Place belong on one
 * thread.
 */
#include "engine/render/TextureAtlas.h"

#include <algorithm>

// Pages are wide and low: setting up a large one would hold up a frame.
static constexpr int kPageHeight = TextureAtlas::kPageSize / 4;
static constexpr std::size_t kPagesAtStart = 5;

std::vector<TextureAtlas::Page>& TextureAtlas::Pages() {
    static auto* pages = new std::vector<Page>;
    return *pages;
}

TextureAtlas::Place::~Place() { Free(*this); }

Rect TextureAtlas::Place::Region(float margin) const {
    const glm::vec2 page(kPageSize, kPageHeight);
    return Rect::FromCorners((glm::vec2(position) + margin) / page, (glm::vec2(position + size) - margin) / page);
}

std::unique_ptr<TextureAtlas::Place> TextureAtlas::Add(const Texels& texels) {
    glm::ivec2 position;
    auto page = std::ranges::find_if(Pages(), [&](Page& p) { return FindRoom(p, texels.size, position); });
    if (page == Pages().end()) {
        FindRoom(AddPage(), texels.size, position);
        page = Pages().end() - 1;
    }
    page->texture->Upload(position, texels);
    return std::make_unique<Place>(page->texture, position, texels.size);
}

std::shared_ptr<GpuTexture> TextureAtlas::AnyPage() { return (Pages().empty() ? AddPage() : Pages().front()).texture; }

void TextureAtlas::Prepare() {
    while (Pages().size() < kPagesAtStart) AddPage();
}

void TextureAtlas::Clear() { Pages().clear(); }

// The reference holds until another page is added, which may move the vector's elements. The white
// square comes first and so lands at (0, 0), where kWhite looks for it; no Place stands for it, so
// its room is never given back.
TextureAtlas::Page& TextureAtlas::AddPage() {
    Page& page = Pages().emplace_back();
    page.texture = std::make_shared<GpuTexture>(glm::ivec2(kPageSize, kPageHeight), GpuTexture::Use::Page);
    const Texels white(Picture::Filled({4, 4}, 255, 255, 255));
    glm::ivec2 position;
    FindRoom(page, white.size, position);
    page.texture->Upload(position, white);
    return page;
}

// Leaves `position` alone when it returns false. Heights are rounded up to 8, and a shelf may be
// at most a quarter higher than that: a picture 30 high takes shelves of 32 or 40, but not 48.
bool TextureAtlas::FindRoom(Page& page, glm::ivec2 size, glm::ivec2& position) {
    const int height = (size.y + 7) / 8 * 8;
    for (Shelf& shelf : page.shelves) {
        if (shelf.height < size.y || shelf.height > height + height / 4) continue;
        const auto gap = std::ranges::find_if(shelf.gaps, [&](const Gap& g) { return g.width >= size.x; });
        if (gap == shelf.gaps.end()) continue;
        position = {gap->x, shelf.y};
        gap->x += size.x;
        gap->width -= size.x;
        if (gap->width == 0) shelf.gaps.erase(gap);
        return true;
    }
    if (page.top + height > kPageHeight || size.x > kPageSize) return false;
    position = {0, page.top};
    page.shelves.push_back({page.top, height, {{size.x, kPageSize - size.x}}});
    page.top += height;
    return true;
}

void TextureAtlas::Free(const Place& place) {
    const auto page = std::ranges::find(Pages(), place.page, &Page::texture);
    // After Clear() the page is no longer listed, though the Place still holds its texture.
    if (page == Pages().end()) return;
    auto& gaps = std::ranges::find(page->shelves, place.position.y, &Shelf::y)->gaps;
    gaps.push_back({place.position.x, place.size.x});
    std::ranges::sort(gaps, {}, &Gap::x);
    // `i` stays after a merge, as the wider gap may touch the next one too: freeing 100 to 160
    // between gaps 0 to 100 and 160 to 2048 leaves a single one.
    for (std::size_t i = 1; i < gaps.size();) {
        if (gaps[i - 1].x + gaps[i - 1].width != gaps[i].x) {
            ++i;
            continue;
        }
        gaps[i - 1].width += gaps[i].width;
        gaps.erase(gaps.begin() + i);
    }
    // Only shelves at the top can go, since `top` is where the next one starts; an empty one
    // further down stays until those above it are gone.
    while (!page->shelves.empty() && page->shelves.back().gaps.size() == 1 &&
           page->shelves.back().gaps[0].width == kPageSize) {
        page->top = page->shelves.back().y;
        page->shelves.pop_back();
    }
}
