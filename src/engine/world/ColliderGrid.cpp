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
    box[3] = box * glm::vec4(collider.center_, 1);
    glm::vec3 reach(0);
    for (int axis = 0; axis < 3; ++axis) {
        box[axis] *= std::max(collider.size_[axis] / 2, 1e-4f);
        reach += glm::abs(glm::vec3(box[axis]));
    }
    collider.toBox_ = glm::inverse(box);
    collider.low_ = glm::vec3(box[3]) - reach;
    collider.high_ = glm::vec3(box[3]) + reach;

    const glm::ivec4 cells = CellsOf(collider.low_, collider.high_);
    if (collider.inGrid_ && cells == collider.cells_) return;
    Remove(collider);
    collider.cells_ = cells;
    collider.inGrid_ = true;
    if (CountOf(cells) > kMostCells) return large_.push_back(&collider);
    for (int z = cells.y; z <= cells.w; ++z) {
        for (int x = cells.x; x <= cells.z; ++x) cells_[Key(x, z)].push_back(&collider);
    }
}

void ColliderGrid::Remove(BoxCollider& collider) {
    if (!std::exchange(collider.inGrid_, false)) return;
    const glm::ivec4& cells = collider.cells_;
    if (CountOf(cells) > kMostCells) {
        std::erase(large_, &collider);
        return;
    }
    for (int z = cells.y; z <= cells.w; ++z) {
        for (int x = cells.x; x <= cells.z; ++x) {
            const auto cell = cells_.find(Key(x, z));
            std::erase(cell->second, &collider);
            if (cell->second.empty()) cells_.erase(cell);
        }
    }
}

std::optional<float> ColliderGrid::Meet(const BoxCollider& collider, glm::vec3 origin, glm::vec3 way) {
    const glm::vec3 from(collider.toBox_ * glm::vec4(origin, 1));
    const glm::vec3 along = glm::mat3(collider.toBox_) * way;
    float enter = -1, leave = 1;
    for (int axis = 0; axis < 3; ++axis) {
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
    return glm::all(glm::lessThan(a.low_ + kSkin, b.high_)) && glm::all(glm::lessThan(b.low_ + kSkin, a.high_));
}
