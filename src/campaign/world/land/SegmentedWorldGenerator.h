#pragma once

#include <string>
#include <vector>

#include "content/Coord.h"
#include "content/SegmentType.h"

// What lies in a cell of a generated world.
struct SegmentedSegmentInfo {
    std::string name;  // of the template; "": the next one
    eSegmentType type = eSegmentType::NONE;
    eSegmentJointType jointType = eSegmentJointType::NONE;
    float rotation = 0;  // degrees, clockwise from above
};

// Lays a maze of segments: every cell can be reached on one way only, and the gym is a dead end that never lies next to
// the spawn's exit. Rows grow downwards here, towards the viewer.
class SegmentedWorldGenerator {
public:
    // The cells by column; with a border of one cell around them if asked.
    using Grid = std::vector<std::vector<SegmentedSegmentInfo>>;
    Grid Generate(int width, int depth, bool includeEdges);

private:
    bool GetCoordEmptySegmentInfo(Coord& coord) const;
    std::vector<Coord> GetNeighbourCoords(Coord coord) const;
    std::vector<Coord> GetUntouchedNeighbourCoords(Coord coord) const;
    std::vector<Coord> GetDoneNeighbourCoord(Coord coord) const;
    void JoinCoords(Coord from, Coord to);
    void CreateMaze();
    void CreateEdges();

    // Whether a cell opens to the right, down, left and up.
    using Joints = std::array<bool, 4>;
    Joints GetAllJointsFor(Coord coord) const;
    static eSegmentJointType GetSegmentJointType(const Joints& joints);
    static float GetSegmentRotation(eSegmentJointType type, const Joints& joints);

    int _width = 0, _depth = 0;
    bool _includeEdges = false;
    std::vector<std::vector<bool>> _joints;  // to the right of cell (x, z) at [2x + 1][z], below it at [2x][z]
    Coord _spawnCoord{-1}, _gymCoord{-1};
    std::vector<Coord> _segmentCoordsJoined, _segmentCoordsMarkedToJoin;
    Grid _segmentInfos;
};
