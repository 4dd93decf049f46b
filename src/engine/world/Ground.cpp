#include "engine/world/Ground.h"

#include <algorithm>
#include <array>

#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/world/CellBoxes.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/TileSheet.h"

REGISTER_COMPONENT(Ground);

using namespace TileSheet;
static constexpr int kPitch = kTile + 2 * kGutter;
static constexpr int kWhole = 15;  // the column of ground without an edge
static constexpr int kCellRow = 4, kFirstWave = 2, kWaves = 4, kFirstStrewn = 6;
static constexpr float kWaveSeconds = .3f;

static constexpr int kChunk = 4;         // cells that are drawn or left out together
static constexpr int kOrder = -1000;     // below all that stands on it
static constexpr float kThickness = .2f;

// One of the sheets of tiles that lie on each other, in pieces that are left out when nobody sees them.
struct Ground::Layer {
    Layer(SceneObject& ground, std::string name, int order, const Sprite& tiles, glm::ivec2 size)
        : holder(SceneObject::New(std::move(name), &ground)),
          area(size),
          pixels(tiles.size()),
          columns(size.x / kChunk + 1),
          chunks(static_cast<std::size_t>(columns * (size.y / kChunk + 1))) {
        holder.Add<SortingOrder>().order = kOrder + order;
    }

    // Lays a part of a tile, whose own lower left corner comes to a place; what would stick out of the ground is cut off.
    void Add(glm::vec2 place, int column, int row, const Rect& part = {0, 0, 1, 1}) {
        const glm::vec2 low = glm::max(place + part.min(), glm::vec2(0)), high = glm::min(place + part.max(), area);
        if (low.x >= high.x || low.y >= high.y) return;
        const glm::vec2 corner(column * kPitch + kGutter, pixels.y - row * kPitch - kGutter - kTile);
        const auto vertex = [&](float x, float z) {
            return Mesh::Vertex{{x, 0, z}, (corner + (glm::vec2(x, z) - place) * float(kTile)) / pixels, {}, {0, 1, 0}};
        };
        auto& chunk = chunks[static_cast<std::size_t>(int(low.y) / kChunk * columns + int(low.x) / kChunk)];
        if (!chunk) {
            chunk = std::make_shared<Mesh>();
            chunk->vertices.reserve(4 * kChunk * kChunk);
        }
        chunk->AddQuad(vertex(low.x, low.y), vertex(high.x, low.y), vertex(high.x, high.y), vertex(low.x, high.y));
    }

    void Finish(const std::shared_ptr<const Sprite>& tiles, const std::shared_ptr<Material>& material = nullptr) {
        for (auto& chunk : chunks) {
            if (!chunk) continue;
            auto& renderer = SceneObject::New("Chunk", &holder).Add<MeshRenderer>();
            renderer.picture = tiles;
            renderer.material = material;
            renderer.SetMesh(std::move(chunk));
        }
    }

    SceneObject& holder;
    glm::vec2 area, pixels;
    int columns;
    std::vector<std::shared_ptr<Mesh>> chunks;
};

// Beyond the edge everything goes on as it was.
const Ground::Cell& Ground::At(int x, int z) const {
    x = glm::clamp(x, 0, _size.x - 1);
    z = glm::clamp(z, 0, _size.y - 1);
    return _cells[static_cast<std::size_t>(z * _size.x + x)];
}

// The tile of a kind that lies on a cell's corner, the nearer left one. Each of its quarters has a bit.
int Ground::ColumnAt(int x, int z, int kind) const {
    const auto has = [&](int cellX, int cellZ) { return (At(cellX, cellZ).kinds & kind) != 0; };
    return has(x - 1, z) + 2 * has(x, z) + 4 * has(x - 1, z - 1) + 8 * has(x, z - 1);
}

// Whether something lies over the quarter of a cell at that corner, so that no floor shows. Raised ground is floor itself.
bool Ground::IsCovered(int x, int z, glm::ivec2 corner) const {
    const int quarter = (corner.x ? 1 : 2) << (corner.y ? 2 : 0);
    const int neighbours = (corner.x ? quarter << 1 : quarter >> 1) | (corner.y ? quarter >> 2 : quarter << 2);
    return std::ranges::any_of(std::array{Patch, Path, Water}, [&](Kind kind) {
        const int column = ColumnAt(x + corner.x, z + corner.y, kind);
        return column & quarter && column & neighbours;  // without a neighbour it is rounded
    });
}

// The part of a tile that has something on it.
static Rect SeenOf(int column, int kind) {
    const float below = kind == Ground::Ledge ? kFront : kRim;
    return Rect::FromCorners({column & 5 ? 0 : .5f - kRim, column & 12 ? 0 : .5f - below},
                             {column & 10 ? 1 : .5f + kRim, column & 3 ? 1 : .5f + kRim});
}

void Ground::Build(std::shared_ptr<const Sprite> tiles, glm::ivec2 size, const std::vector<Cell>& cells) {
    while (!object().children().empty()) object().children().back()->Destroy();
    _size = glm::max(size, 0);
    _cells = cells;
    _cells.resize(static_cast<std::size_t>(_size.x * _size.y));
    if (!tiles || _cells.empty()) return;
    _waves = std::make_shared<Material>();

    Layer floor(object(), "Floor", 0, *tiles, size), edges(object(), "Edges", 1, *tiles, size);
    Layer strewn(object(), "Strewn", 2, *tiles, size), waves(object(), "Waves", 2, *tiles, size);
    for (int z = 0; z < size.y; ++z) {
        for (int x = 0; x < size.x; ++x) {
            std::vector<Rect> bare;
            for (const glm::ivec2 corner : {glm::ivec2(0, 0), glm::ivec2(1, 0), glm::ivec2(0, 1), glm::ivec2(1, 1)}) {
                if (!IsCovered(x, z, corner)) bare.push_back({corner.x * .5f, corner.y * .5f, .5f, .5f});
            }
            if (bare.size() == 4) bare = {{0, 0, 1, 1}};
            for (const Rect& part : bare) floor.Add({x, z}, (x + z) % 2, kCellRow, part);
            if (At(x, z).strewn >= 0) strewn.Add({x, z}, kFirstStrewn + At(x, z).strewn, kCellRow);
            const bool isOpenWater = At(x, z).kinds & At(x - 1, z).kinds & At(x + 1, z).kinds & At(x, z - 1).kinds &
                                     At(x, z + 1).kinds & Water;
            if (isOpenWater && (x * 7 + z * 5) % 4 == 0) waves.Add({x, z}, kFirstWave, kCellRow);
        }
    }
    for (int row = 0; row < 4; ++row) {
        const int kind = 1 << row;
        for (int z = 0; z <= size.y; ++z) {
            for (int x = 0; x <= size.x; ++x) {
                const int column = ColumnAt(x, z, kind);
                if (column == 0 || (kind == Ledge && column == kWhole)) continue;
                edges.Add(glm::vec2(x, z) - .5f, column, row, SeenOf(column, kind));
            }
        }
    }
    floor.Finish(tiles);
    edges.Finish(tiles);
    strewn.Finish(tiles);
    waves.Finish(tiles, _waves);
}

void Ground::AddColliders(int layer) {
    const CellBoxes boxes{.size = _size, .bottom = -kThickness, .top = 0, .layer = layer};
    boxes.Add(SceneObject::New("Colliders", &object()), [this](int x, int z) { return !(At(x, z).kinds & Water); });
}

void Ground::OnUpdate() {
    if (!_waves || _cells.empty()) return;
    const int frame = static_cast<int>(Engine::Get().clock.time / kWaveSeconds) % kWaves;
    _waves->textureOffset.x = static_cast<float>(frame) / kColumns;
}
