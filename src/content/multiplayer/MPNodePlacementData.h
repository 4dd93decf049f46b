#pragma once

#include "content/Coord.h"
#include "content/Direction.h"
#include "content/Wire.h"

// Where somebody or something is in an online world.
struct MPNodePlacementData {
    Coord coord;
    eDirection direction = eDirection::DOWN;
    std::vector<Coord> coordHistory;  // the cells before, the latest first
    std::vector<eDirection> directionHistory;
    bool walkIn = false;  // the world screen plays the arrival here

    MPNodePlacementData() = default;
    explicit MPNodePlacementData(Coord coord, eDirection direction = eDirection::DOWN,
                                 std::vector<Coord> coordHistory = {}, std::vector<eDirection> directionHistory = {})
        : coord(coord),
          direction(direction == eDirection::NONE ? eDirection::DOWN : direction),
          coordHistory(std::move(coordHistory)),
          directionHistory(std::move(directionHistory)) {}

    // A new place: a bare cell or {"coord": cell}. The way there is told by datagrams alone.
    void Take(const Wire::Value& place);
    Wire::Value Give() const;
};
