/*
 * Walks the online player to a cell by pressing direction keys. FindWay searches breadth first for
 * a way with the fewest steps; WalkOnline holds the key of each step until the player is on the
 * next cell. If a step ends elsewhere, it plans anew from where the player stands, up to kAttempts
 * times. Frames pass only through driver.Step, and the world may close during any of them.
 */
#include "OnlineWalk.h"

#include <algorithm>
#include <deque>
#include <unordered_map>

#include "Driver.h"
#include "engine/core/Engine.h"
#include "engine/input/Input.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/nodes/MPNodeMoveModule.h"
#include "multiplayer/world/nodes/MPPortalNode.h"

static constexpr int kPatience = 45;  // frames
static constexpr int kAttempts = 5;

const char* WalkKey(eDirection way) {
    switch (way) {
        case eDirection::UP: return "Up";
        case eDirection::DOWN: return "Down";
        case eDirection::LEFT: return "Left";
        default: return "Right";
    }
}

// From one cell to the next, with the key that leads there. Empty if there is no way.
static std::vector<std::pair<const char*, Coord>> FindWay(Coord start, Coord goal, unsigned obstacles) {
    std::unordered_map<Coord, eDirection> cameBy{{start, eDirection::NONE}};
    for (const MPPortalNode* portal : Engine::Get().FindAll<MPPortalNode>()) {  // whoever steps there leaves the world
        if (portal->GetCoord() != goal) cameBy.emplace(portal->GetCoord(), eDirection::NONE);
    }
    for (std::deque<Coord> open{start}; !open.empty() && !cameBy.contains(goal); open.pop_front()) {
        for (const eDirection way : kDirections) {
            const Coord next = open.front() + Coord::GetCoordFromDirection(way);
            const glm::vec3 place = Coord::GetPositionFromCoord(open.front());
            if (cameBy.contains(next) || NodeUtils::IsCollidingInDirection(place, way, obstacles)) continue;
            cameBy[next] = way;
            open.push_back(next);
        }
    }
    std::vector<std::pair<const char*, Coord>> steps;
    // Goes back from the goal, so the steps come out in reverse order. If the goal was never
    // reached, the loop doesn't start and the list is empty.
    for (Coord cell = goal; cameBy.contains(goal) && cell != start;) {
        const eDirection way = cameBy.at(cell);
        steps.emplace_back(WalkKey(way), cell);
        cell = cell - Coord::GetCoordFromDirection(way);
    }
    std::ranges::reverse(steps);
    return steps;
}

std::string WalkOnline(Driver& driver, std::optional<Coord> goal) {
    // Looked up again at each use instead of kept, as the player may be gone after any frame.
    const auto player = []() -> NodeMoveModule* {
        const SceneObject* world = Engine::Get().Find("WorldController");
        const auto* controller = world ? world->Get<MPWorldController>() : nullptr;
        return controller && controller->player() ? controller->player()->moveModule.get() : nullptr;
    };
    if (!player()) return "ok the world is closed";
    // Somebody may step in the way, or a step lead too far.
    for (int attempt = 0; attempt < kAttempts && player() && goal && player()->coord != *goal; ++attempt) {
        // The plan takes no notice of people, since they move. One who blocks the way makes the
        // step fail, and the next attempt begins.
        const unsigned obstacles = player()->collisionIgnoreLayers & ~NodeUtils::KPeopleLayerMask;
        for (const auto& [key, cell] : FindWay(player()->coord, *goal, obstacles)) {
            Input::KeyDown(key);
            for (int frame = 0; frame < kPatience && player() && player()->coord != cell; ++frame) driver.Step(0);
            // Let go as soon as the cell is reached or patience runs out, and before the wait for
            // the movement to end, so the key doesn't ask for another step meanwhile.
            Input::KeyUp(key);
            while (player() && player()->isMoving) driver.Step(0);
            if (!player() || player()->coord != cell) break;
        }
    }
    return player() ? "ok " + player()->coord.ToString() : "ok the world is closed";
}
