#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/core/Component.h"
#include "engine/render/Renderer.h"

// The floor of a world: fields of grass with paths, water and ledges whose corners round themselves. A cell is one
// unit, the first one begins at the object's own place, rows go away from the viewer. The picture is one of the tile
// sheets that assets/world/README.md describes.
class Ground : public Component {
public:
    enum Kind : std::uint8_t { Plain = 0, Patch = 1, Path = 2, Water = 4, Ledge = 8 };
    struct Cell {
        std::uint8_t kinds = Plain;  // a path may cross a patch: both then
        std::int8_t strewn = -1;     // 0 to 7: a flower or the like
    };

    // `cells` holds `size.x` cells a row, the nearest row first. Replaces what was built before.
    void Build(std::shared_ptr<const Sprite> tiles, glm::ivec2 size, const std::vector<Cell>& cells);

    // Gives the floor where one can walk, that is all but water, colliders of this layer. Their top is at height 0.
    void AddColliders(int layer);

    void OnUpdate() override;

private:
    struct Layer;
    const Cell& At(int x, int z) const;
    int ColumnAt(int x, int z, int kind) const;
    bool IsCovered(int x, int z, glm::ivec2 corner) const;

    glm::ivec2 _size{0};
    std::vector<Cell> _cells;
    std::shared_ptr<Material> _waves;
};
