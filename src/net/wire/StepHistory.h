#pragma once

#include <array>
#include <cstdint>

#include "content/Coord.h"

// A walker's last steps, as a position record holds them: others see the way even when records between got lost.
class StepHistory {
public:
    static constexpr int kMaxPositionHistoryCount = 6;
    // Bits 2k and 2k+1 tell the sign and axis of step k, the latest first, bits 12 to 15 their number.
    using Bits = std::array<std::uint8_t, 2>;

    // The walker was put somewhere.
    void Restart() { _positionHistory = {}, _positionHistoryCount = 0; }
    void MoveTo(Coord coord);
    const Bits& bits() const { return _positionHistory; }

    // The cells before this one, the latest first.
    static std::vector<Coord> CellsBefore(Coord coord, const Bits& bits);

private:
    Bits _positionHistory{};
    int _positionHistoryCount = 0;  // with the first cell, from which no step leads
    Coord _lastCoord;
};
