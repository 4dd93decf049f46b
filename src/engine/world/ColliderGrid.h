#pragma once

#include <cstdint>
#include <glm/glm.hpp>
#include <unordered_map>
#include <vector>

class BoxCollider;

// Finds the colliders near a place. The ground is divided into squares that know what reaches into them.
class ColliderGrid {
public:
    static ColliderGrid& Get();

    // Brings the places of all that has moved up to date. Call it before searching.
    void Refresh();
    void Remove(BoxCollider& collider);

    // Calls `see` for the colliders whose surroundings touch the box; for some more than once.
    template <class See>
    void Visit(glm::vec3 low, glm::vec3 high, See&& see) const {
        for (BoxCollider* collider : _large) see(*collider);
        const glm::ivec4 range = CellsOf(low, high);
        if (CountOf(range) > static_cast<std::int64_t>(_cells.size())) {
            for (const auto& [key, cell] : _cells) {
                for (BoxCollider* collider : cell) see(*collider);
            }
            return;
        }
        for (int z = range.y; z <= range.w; ++z) {
            for (int x = range.x; x <= range.z; ++x) {
                const auto cell = _cells.find(Key(x, z));
                if (cell == _cells.end()) continue;
                for (BoxCollider* collider : cell->second) see(*collider);
            }
        }
    }

    // Where a ray enters the collider, as a part of its way; none if it misses it or begins inside.
    static std::optional<float> Meet(const BoxCollider& collider, glm::vec3 origin, glm::vec3 way);
    static bool Overlap(const BoxCollider& a, const BoxCollider& b);

private:
    static glm::ivec4 CellsOf(glm::vec3 low, glm::vec3 high);
    static std::int64_t CountOf(const glm::ivec4& range) {
        return std::int64_t(range.z - range.x + 1) * (range.w - range.y + 1);
    }
    static std::uint64_t Key(int x, int z) { return std::uint64_t(std::uint32_t(x)) << 32 | std::uint32_t(z); }
    void Place(BoxCollider& collider);

    std::unordered_map<std::uint64_t, std::vector<BoxCollider*>> _cells;
    std::vector<BoxCollider*> _large;  // those that would fill too many squares
};
