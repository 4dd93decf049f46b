/*
 * Packs a walker's last steps into two bits each and unfolds them into the cells walked through.
 * MoveTo records only sign and axis, so CellsBefore retraces the way rightly only if each move
 * went to a neighbouring cell.
 */
#include "net/wire/StepHistory.h"

#include <utility>

static constexpr int kCountAt = 12;
static constexpr unsigned kOlderSteps = 0x3ff;  // all but the oldest, which makes room

void StepHistory::MoveTo(Coord coord) {
    if (coord == _lastCoord) return;
    const Coord from = std::exchange(_lastCoord, coord);
    if (_positionHistoryCount == 0) {
        _positionHistoryCount = 1;
        return;
    }
    const bool isAlongZ = from.x == coord.x;
    const bool hasGrown = isAlongZ ? coord.z > from.z : coord.x > from.x;
    const unsigned older = (_positionHistory[0] | _positionHistory[1] << 8) & kOlderSteps;
    // The count is written before it grows, as it includes the first cell. A first step from (3,
    // 5) to (3, 6) gives 0x1003.
    const unsigned steps = older << 2 | (isAlongZ ? 2 : 0) | (hasGrown ? 1 : 0) | _positionHistoryCount << kCountAt;
    _positionHistory = {static_cast<std::uint8_t>(steps), static_cast<std::uint8_t>(steps >> 8)};
    _positionHistoryCount = std::min(_positionHistoryCount + 1, kMaxPositionHistoryCount);
}

std::vector<Coord> StepHistory::CellsBefore(Coord coord, const Bits& bits) {
    const int steps = bits[0] | bits[1] << 8, count = steps >> kCountAt;
    std::vector<Coord> cells;
    // A count above the maximum, such as a proof's 15, yields no cells.
    for (int k = 0; k < count && count <= kMaxPositionHistoryCount; ++k) {
        const int back = steps >> 2 * k & 1 ? -1 : 1;
        (steps >> 2 * k & 2 ? coord.z : coord.x) += back;
        cells.push_back(coord);
    }
    return cells;
}
