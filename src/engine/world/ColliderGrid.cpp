/*
 * Keeps colliders findable by the ground squares that their world bounds reach into. Refresh takes
 * the moved objects from the engine and hands their running colliders to Place, which stores the
 * inverse box matrix and the bounds in the collider and files a pointer to it under its squares or
 * in the list of large ones. Visit walks these lists for candidates; Meet and Overlap then test
 * them with what Place stored, so they need a Refresh first.
 */
#include "engine/world/ColliderGrid.h"

#include <cmath>

#include "engine/core/Engine.h"
#include "engine/world/BoxCollider.h"

static constexpr float kCellSize = 4;
static constexpr std::int64_t kMostCells = 36;
// Neighbours that only touch don't overlap, whatever their places were rounded to.
static constexpr float kSkin = .001f;

ColliderGrid& ColliderGrid::Get() {
    static ColliderGrid grid;
    return grid;
}

glm::ivec4 ColliderGrid::CellsOf(glm::vec3 low, glm::vec3 high) {
    const auto cell = [](float place) {
        // The clamp keeps the cast within the range of int. Rounding down instead of towards zero
        // puts -1 into square -1 and not into square 0 with +1.
        return static_cast<int>(std::floor(glm::clamp(place, -1e6f, 1e6f) / kCellSize));
    };
    return {cell(low.x), cell(low.z), cell(high.x), cell(high.z)};
}

void ColliderGrid::Refresh() {
    for (const auto& moved : Engine::Get().TakeMoved()) {
        if (!moved) continue;
        moved->Visit([this](const SceneObject& object) {
            if (!object.transform().isTracked() || !object.isActive()) return false;
            for (const auto& component : object.components()) {
                if (component->role() != Component::Collides || !component->isRunning()) continue;
                Place(static_cast<BoxCollider&>(*component));
            }
            return true;
        });
    }
}

void ColliderGrid::Place(BoxCollider& collider) {
    glm::mat4 box = collider.object().transform().Matrix();
    // The centre has to be moved into the world before the loop below scales the axes, as it is
    // given in the object's units.
    box[3] = box * glm::vec4(collider._center, 1);
    glm::vec3 reach(0);
    for (int axis = 0; axis < 3; ++axis) {
        // With half the size in each axis the matrix maps the cube from -1 to 1 onto the collider.
        // The minimum keeps a side of length 0 from making it singular.
        box[axis] *= std::max(collider._size[axis] / 2, 1e-4f);
        // The half axes' absolute parts add up to the reach of a turned box: a square of 2 by 2
        // turned by 45 degrees reaches .71 + .71 = 1.41.
        reach += glm::abs(glm::vec3(box[axis]));
    }
    collider._toBox = glm::inverse(box);
    collider._low = glm::vec3(box[3]) - reach;
    collider._high = glm::vec3(box[3]) + reach;

    const glm::ivec4 cells = CellsOf(collider._low, collider._high);
    if (collider._inGrid && cells == collider._cells) return;
    // Remove finds the old entries through `_cells`, so it must run before they are overwritten.
    Remove(collider);
    collider._cells = cells;
    collider._inGrid = true;
    if (CountOf(cells) > kMostCells) return _large.push_back(&collider);
    for (int z = cells.y; z <= cells.w; ++z) {
        for (int x = cells.x; x <= cells.z; ++x) _cells[Key(x, z)].push_back(&collider);
    }
}

void ColliderGrid::Remove(BoxCollider& collider) {
    if (!std::exchange(collider._inGrid, false)) return;
    const glm::ivec4& cells = collider._cells;
    // The same test as in Place, on the same stored squares, tells which list holds the collider.
    if (CountOf(cells) > kMostCells) {
        std::erase(_large, &collider);
        return;
    }
    for (int z = cells.y; z <= cells.w; ++z) {
        for (int x = cells.x; x <= cells.z; ++x) {
            const auto cell = _cells.find(Key(x, z));
            std::erase(cell->second, &collider);
            if (cell->second.empty()) _cells.erase(cell);
        }
    }
}

// In the box's own space the collider is the cube from -1 to 1. `way` isn't normalized there, so
// the result stays a fraction of it: from -3 along 4, the near side at -1 is met at .5. From
// inside, `enter` stays negative, which gives none.
std::optional<float> ColliderGrid::Meet(const BoxCollider& collider, glm::vec3 origin, glm::vec3 way) {
    const glm::vec3 from(collider._toBox * glm::vec4(origin, 1));
    const glm::vec3 along = glm::mat3(collider._toBox) * way;
    float enter = -1, leave = 1;
    for (int axis = 0; axis < 3; ++axis) {
        // A ray parallel to these two sides can't be divided by its direction; it misses unless it
        // runs between them.
        if (std::abs(along[axis]) < 1e-9f) {
            if (std::abs(from[axis]) > 1) return {};
            continue;
        }
        const float a = (-1 - from[axis]) / along[axis], b = (1 - from[axis]) / along[axis];
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    }
    if (enter < 0 || enter > leave) return {};
    return enter;
}

bool ColliderGrid::Overlap(const BoxCollider& a, const BoxCollider& b) {
    return glm::all(glm::lessThan(a._low + kSkin, b._high)) && glm::all(glm::lessThan(b._low + kSkin, a._high));
}
