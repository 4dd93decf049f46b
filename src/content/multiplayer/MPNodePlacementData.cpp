/*
 * Reads a cell as a wholly new placement, so the old direction and histories are dropped.
 */
#include "content/multiplayer/MPNodePlacementData.h"

void MPNodePlacementData::Take(const Wire::Value& place) {
    Coord cell;
    Wire::Take(place.is_object() && place.contains("coord") ? place["coord"] : place, cell);
    *this = MPNodePlacementData(cell);
}

Wire::Value MPNodePlacementData::Give() const { return {coord.x, coord.z}; }
