/*
 * Builds a random maze on a grid of cells and turns it into a segment kind and a rotation for each
 * cell. Generate sizes the tables, lays the optional border, picks the spawn and the gym, ties the
 * gym to one neighbour and lets CreateMaze join the rest. The openings go into _joints, from which
 * kinds and rotations are read at the end. The spawn, the gym and the joined cells aren't reset,
 * so each run needs a fresh generator.
 */
#include "campaign/world/land/SegmentedWorldGenerator.h"

#include "engine/core/Choice.h"

using enum eSegmentJointType;

SegmentedWorldGenerator::Grid SegmentedWorldGenerator::Generate(int width, int depth, bool includeEdges) {
    _width = width;
    _depth = depth;
    _includeEdges = includeEdges;
    // Even columns hold the openings below a cell, odd ones those to its right. The last cells
    // need none to their right, so a width of 3 takes 5 columns.
    _joints.assign(static_cast<std::size_t>(2 * width - 1), std::vector<bool>(static_cast<std::size_t>(depth)));
    const int edge = includeEdges ? 1 : 0;
    _segmentInfos.assign(static_cast<std::size_t>(width + 2 * edge),
                         std::vector<SegmentedSegmentInfo>(static_cast<std::size_t>(depth + 2 * edge)));
    if (includeEdges) CreateEdges();

    GetCoordEmptySegmentInfo(_spawnCoord);
    Coord gym;
    if (GetCoordEmptySegmentInfo(gym)) {
        _gymCoord = gym;
        // Nothing is joined or marked yet, so these are all neighbours within the grid. The spawn
        // is then taken out so that the gym never opens onto it.
        auto neighbours = GetUntouchedNeighbourCoords(gym);
        std::erase(neighbours, _spawnCoord);
        if (!neighbours.empty()) JoinCoords(gym, PickRandom(neighbours));
    }
    CreateMaze();

    for (int x = 0; x < width; ++x) {
        for (int z = 0; z < depth; ++z) {
            const Coord coord(x, z);
            const Joints joints = GetAllJointsFor(coord);
            auto& info = _segmentInfos[static_cast<std::size_t>(x + edge)][static_cast<std::size_t>(z + edge)];
            info.type = coord == _spawnCoord ? eSegmentType::SPAWN
                        : coord == _gymCoord ? eSegmentType::GYM
                                             : eSegmentType::DEFAULT;
            info.jointType = GetSegmentJointType(joints);
            info.rotation = GetSegmentRotation(info.jointType, joints);
        }
    }
    return std::move(_segmentInfos);
}

void SegmentedWorldGenerator::CreateEdges() {
    const std::size_t right = _segmentInfos.size() - 1, bottom = _segmentInfos.front().size() - 1;
    const auto put = [this](std::size_t x, std::size_t z, eSegmentJointType type, float rotation) {
        _segmentInfos[x][z] = {{}, eSegmentType::DEFAULT, type, rotation};
    };
    // Corners go clockwise from the top left, a quarter turn each; the loops below spare them by
    // running from 1 to just before the last.
    put(0, 0, EDGE_CORNER, 0);
    put(right, 0, EDGE_CORNER, 90);
    put(right, bottom, EDGE_CORNER, 180);
    put(0, bottom, EDGE_CORNER, 270);
    for (std::size_t z = 1; z < bottom; ++z) {
        put(0, z, EDGE, 0);
        put(right, z, EDGE, 180);
    }
    for (std::size_t x = 1; x < right; ++x) {
        put(x, 0, EDGE, 90);
        put(x, bottom, EDGE, 270);
    }
}

// A random tree over all cells but the gym's, grown from any cell but the spawn.
void SegmentedWorldGenerator::CreateMaze() {
    Coord start;
    if (!GetCoordEmptySegmentInfo(start)) return;
    _segmentCoordsMarkedToJoin = {start};
    while (!_segmentCoordsMarkedToJoin.empty()) {
        const Coord coord = PickRandom(_segmentCoordsMarkedToJoin);
        // The first cell has no joined neighbour; each later one is joined to exactly one, which
        // keeps the maze free of loops.
        if (const auto done = GetDoneNeighbourCoord(coord); !done.empty()) JoinCoords(coord, PickRandom(done));
        const auto untouched = GetUntouchedNeighbourCoords(coord);
        // Marked cells don't count as untouched, so none is queued twice.
        _segmentCoordsMarkedToJoin.insert(_segmentCoordsMarkedToJoin.end(), untouched.begin(), untouched.end());
        _segmentCoordsJoined.push_back(coord);
        std::erase(_segmentCoordsMarkedToJoin, coord);
    }
}

static bool Contains(const std::vector<Coord>& coords, Coord coord) {
    return std::ranges::find(coords, coord) != coords.end();
}

// Picks a random cell that is neither spawn, gym nor joined. The coordinate counts only when the
// result is true.
bool SegmentedWorldGenerator::GetCoordEmptySegmentInfo(Coord& coord) const {
    std::vector<Coord> free;
    for (int x = 0; x < _width; ++x) {
        for (int z = 0; z < _depth; ++z) {
            const Coord candidate(x, z);
            if (candidate == _spawnCoord || candidate == _gymCoord || Contains(_segmentCoordsJoined, candidate))
                continue;
            free.push_back(candidate);
        }
    }
    coord = PickRandom(free);
    return !free.empty();
}

std::vector<Coord> SegmentedWorldGenerator::GetNeighbourCoords(Coord coord) const {
    std::vector<Coord> neighbours;
    if (coord.x + 1 < _width) neighbours.emplace_back(coord.x + 1, coord.z);
    if (coord.x > 0) neighbours.emplace_back(coord.x - 1, coord.z);
    if (coord.z + 1 < _depth) neighbours.emplace_back(coord.x, coord.z + 1);
    if (coord.z > 0) neighbours.emplace_back(coord.x, coord.z - 1);
    return neighbours;
}

std::vector<Coord> SegmentedWorldGenerator::GetUntouchedNeighbourCoords(Coord coord) const {
    auto neighbours = GetNeighbourCoords(coord);
    std::erase_if(neighbours, [this](Coord neighbour) {
        return neighbour == _gymCoord || Contains(_segmentCoordsJoined, neighbour) ||
               Contains(_segmentCoordsMarkedToJoin, neighbour);
    });
    return neighbours;
}

std::vector<Coord> SegmentedWorldGenerator::GetDoneNeighbourCoord(Coord coord) const {
    auto neighbours = GetNeighbourCoords(coord);
    // The gym is passed over, so it keeps the single opening made in Generate.
    std::erase_if(neighbours, [this](Coord neighbour) {
        return neighbour == _gymCoord || !Contains(_segmentCoordsJoined, neighbour);
    });
    return neighbours;
}

// Takes direct neighbours in either order, as the opening is filed under the left or upper one:
// (2, 1) and (1, 1) share [3][1], (1, 2) and (1, 1) share [2][1].
void SegmentedWorldGenerator::JoinCoords(Coord from, Coord to) {
    const Coord left(std::min(from.x, to.x), from.z), upper(from.x, std::min(from.z, to.z));
    if (from.x != to.x) _joints[static_cast<std::size_t>(2 * left.x + 1)][static_cast<std::size_t>(left.z)] = true;
    if (from.z != to.z) _joints[static_cast<std::size_t>(2 * upper.x)][static_cast<std::size_t>(upper.z)] = true;
}

SegmentedWorldGenerator::Joints SegmentedWorldGenerator::GetAllJointsFor(Coord coord) const {
    const auto isOpen = [this](int x, int z) {
        return x >= 0 && z >= 0 && x < 2 * _width - 1 && z < _depth &&
               _joints[static_cast<std::size_t>(x)][static_cast<std::size_t>(z)];
    };
    const int x = 2 * coord.x, z = coord.z;
    // The left opening is the right one of the cell before, and the upper opening is the lower one
    // of the cell above.
    return {isOpen(x + 1, z), isOpen(x, z), isOpen(x - 1, z), isOpen(x, z - 1)};
}

eSegmentJointType SegmentedWorldGenerator::GetSegmentJointType(const Joints& joints) {
    switch (std::ranges::count(joints, true)) {
        case 1: return ONE_WAY;
        // With two openings, right equal to left means that they face each other: either both are
        // open, or both are closed and down and up are open.
        case 2: return joints[0] == joints[2] ? TWO_WAY : CORNER;
        case 3: return THREE_WAY;
        case 4: return FOUR_WAY;
        default: return NONE;
    }
}

float SegmentedWorldGenerator::GetSegmentRotation(eSegmentJointType type, const Joints& joints) {
    const auto first = [&](bool open) { return static_cast<int>(std::ranges::find(joints, open) - joints.begin()); };
    int quarters = 0;
    if (type == ONE_WAY || type == TWO_WAY) quarters = first(true);
    // Up and right wrap round the end of the array: the first opening found would be right, 0, but
    // this corner starts at up, 3, which makes 270 degrees.
    if (type == CORNER) quarters = joints[3] && joints[0] ? 3 : first(true);
    // Counts from the side after the closed one: up closed (3) gives 0, right closed (0) gives 90
    // degrees.
    if (type == THREE_WAY) quarters = (first(false) + 1) % 4;
    if (type == FOUR_WAY) quarters = Random::Int(0, 4);
    return static_cast<float>(quarters * 90);
}
