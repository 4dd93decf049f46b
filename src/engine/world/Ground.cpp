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

namespace {

// From the lower left corner to the upper right one.
struct Part {
    glm::vec2 low{0}, high{1};
};

// Where one piece has a corner and its neighbour only a straight side, rounding leaves pixels between them open. So all
// pieces that meet there have it.
class SharedCorners {
public:
    void Add(const Part& piece) {
        for (float x : {piece.low.x, piece.high.x}) {
            for (float z : {piece.low.y, piece.high.y}) {
                _onLines[0].emplace_back(z, x);
                _onLines[1].emplace_back(x, z);
            }
        }
    }
    void Sort() {
        for (auto& corners : _onLines) {
            std::ranges::sort(corners);
            corners.erase(std::ranges::unique(corners).begin(), corners.end());
        }
    }
    // Counter-clockwise from the lower left corner.
    std::vector<glm::vec2> OutlineOf(const Part& piece) const {
        std::vector<glm::vec2> outline;
        const glm::vec2 right(piece.high.x, piece.low.y), left(piece.low.x, piece.high.y);
        AddSide(outline, piece.low, right);
        AddSide(outline, right, piece.high);
        AddSide(outline, piece.high, left);
        AddSide(outline, left, piece.low);
        return outline;
    }

private:
    // Without its end.
    void AddSide(std::vector<glm::vec2>& outline, glm::vec2 from, glm::vec2 to) const {
        const int along = from.x == to.x;
        const auto [first, last] = std::minmax(from[along], to[along]);
        const float line = from[1 - along];
        const auto& corners = _onLines[static_cast<std::size_t>(along)];
        outline.push_back(from);
        const auto between = std::ssize(outline);
        for (auto corner = std::ranges::upper_bound(corners, std::pair(line, first));
             corner != corners.end() && *corner < std::pair(line, last); ++corner)
            outline.push_back(along ? glm::vec2(line, corner->second) : glm::vec2(corner->second, line));
        if (from[along] > to[along]) std::reverse(outline.begin() + between, outline.end());
    }

    // The line and the place on it: of lines across, then of those that lead away from the viewer.
    std::array<std::vector<std::pair<float, float>>, 2> _onLines;
};

}  // namespace

// One of the sheets of tiles that lie on each other, in pieces that are left out when nobody sees them.
struct Ground::Layer {
    struct Piece : Part {
        glm::vec2 place, picture;  // the lower left corners of its whole tile, on the ground and on the sheet
    };

    Layer(SceneObject& ground, std::string name, int order, const Sprite& tiles, glm::ivec2 size)
        : holder(SceneObject::New(std::move(name), &ground)),
          area(size),
          pixels(tiles.size()),
          columns(size.x / kChunk + 1),
          chunks(static_cast<std::size_t>(columns * (size.y / kChunk + 1))) {
        holder.Add<SortingOrder>().order = kOrder + order;
    }

    // Lays a part of a tile, whose own lower left corner comes to a place; what would stick out of the ground is cut off.
    void Add(glm::vec2 place, int column, int row, const Part& part = {}) {
        const Part piece{glm::max(place + part.low, glm::vec2(0)), glm::min(place + part.high, area)};
        if (piece.low.x >= piece.high.x || piece.low.y >= piece.high.y) return;
        const glm::vec2 picture(column * kPitch + kGutter, pixels.y - row * kPitch - kGutter - kTile);
        chunks[static_cast<std::size_t>(int(piece.low.y) / kChunk * columns + int(piece.low.x) / kChunk)].push_back(
            {piece, place, picture});
        corners.Add(piece);
    }

    void Finish(const std::shared_ptr<const Sprite>& tiles, const std::shared_ptr<Material>& material = nullptr) {
        corners.Sort();
        for (const auto& chunk : chunks) {
            if (chunk.empty()) continue;
            const auto mesh = std::make_shared<Mesh>();
            mesh->vertices.reserve(4 * chunk.size());
            for (const Piece& piece : chunk) AddTo(*mesh, piece);
            auto& renderer = SceneObject::New("Chunk", &holder).Add<MeshRenderer>();
            renderer.picture = tiles;
            renderer.material = material;
            renderer.SetMesh(mesh);
        }
    }

    void AddTo(Mesh& mesh, const Piece& piece) const {
        const auto vertex = [&](glm::vec2 at) {
            const glm::vec2 uv = (piece.picture + (at - piece.place) * float(kTile)) / pixels;
            return Mesh::Vertex{{at.x, 0, at.y}, uv, {}, {0, 1, 0}};
        };
        const std::vector<glm::vec2> outline = corners.OutlineOf(piece);
        if (outline.size() == 4)
            return mesh.AddQuad(vertex(outline[0]), vertex(outline[1]), vertex(outline[2]), vertex(outline[3]));
        const std::size_t middle = mesh.vertices.size(), count = outline.size();
        mesh.vertices.push_back(vertex((piece.low + piece.high) / 2.f));
        for (const glm::vec2 corner : outline) mesh.vertices.push_back(vertex(corner));
        for (std::size_t i = 0; i < count; ++i)
            for (std::size_t corner : {middle, middle + 1 + i, middle + 1 + (i + 1) % count})
                mesh.indices.push_back(static_cast<std::uint16_t>(corner));
    }

    SceneObject& holder;
    glm::vec2 area, pixels;
    int columns;
    std::vector<std::vector<Piece>> chunks;
    SharedCorners corners;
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
static Part SeenOf(int column, int kind) {
    const float below = kind == Ground::Ledge ? kFront : kRim;
    return {{column & 5 ? 0 : .5f - kRim, column & 12 ? 0 : .5f - below},
            {column & 10 ? 1 : .5f + kRim, column & 3 ? 1 : .5f + kRim}};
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
            std::vector<Part> bare;
            for (const glm::ivec2 corner : {glm::ivec2(0, 0), glm::ivec2(1, 0), glm::ivec2(0, 1), glm::ivec2(1, 1)}) {
                if (!IsCovered(x, z, corner)) bare.push_back({glm::vec2(corner) / 2.f, glm::vec2(corner + 1) / 2.f});
            }
            if (bare.size() == 4) bare = {Part()};
            for (const Part& part : bare) floor.Add({x, z}, (x + z) % 2, kCellRow, part);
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
