/*
 * Merges the cells for which `has` returns true into rectangles that don't overlap, and gives the
 * object one BoxCollider for each.
 */
#include "engine/world/CellBoxes.h"

#include "engine/world/BoxCollider.h"

void CellBoxes::Add(SceneObject& object, const std::function<bool(int, int)>& has) const {
    std::vector<bool> open(static_cast<std::size_t>(size.x * size.y));
    // This yields the proxy of std::vector<bool>, so cells can be cleared through it too.
    const auto at = [&](int x, int z) { return open[static_cast<std::size_t>(z * size.x + x)]; };
    for (int z = 0; z < size.y; ++z) {
        for (int x = 0; x < size.x; ++x) at(x, z) = has(x, z);
    }
    for (int z = 0; z < size.y; ++z) {
        for (int x = 0; x < size.x; ++x) {
            if (!at(x, z)) continue;
            // Width first, then depth at that full width: with cells (0,0), (1,0) and (0,1) open,
            // a box of 2 by 1 comes first and one of 1 by 1 after it.
            int right = x, back = z;
            while (right + 1 < size.x && at(right + 1, z)) ++right;
            const auto rowIsOpen = [&](int row) {
                for (int cell = x; cell <= right; ++cell) {
                    if (!at(cell, row)) return false;
                }
                return true;
            };
            while (back + 1 < size.y && rowIsOpen(back + 1)) ++back;
            // Cleared cells are passed over by the rest of the scan, so none is covered twice.
            for (int row = z; row <= back; ++row) {
                for (int cell = x; cell <= right; ++cell) at(cell, row) = false;
            }
            const glm::vec3 extent(right - x + 1, top - bottom, back - z + 1);
            auto& collider = object.Add<BoxCollider>();
            collider.layer = layer;
            collider.SetSize(extent);
            collider.SetCenter(glm::vec3(x, bottom, z) + extent / 2.0f);
        }
    }
}
