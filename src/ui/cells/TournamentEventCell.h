#pragma once

#include "ui/lists/CellBase.h"

enum class eTournamentEventCellState : std::int32_t { LOCKED, OPEN, COMPLETE };

// An event of a tournament. It is looked at, not selected.
class TournamentEventCell : public CellBase {
public:
    static void Describe(ComponentType& type);

    void SetUp(const std::string& id, int index, eTournamentEventCellState state);
    void EnableCountdown(bool enabled);
    // Seconds until it opens.
    void SetCountdown(double countdown);

private:
    std::shared_ptr<const Sprite> completeSprite;
    double _lastCountdown = -999;
};
