#pragma once

#include "ui/lists/CellBase.h"

// An item that the player may take to a tournament, and what it costs of the points allowed.
class ItemTournamentCell : public CellBase {
public:
    void SetUp(const std::string& id, int cost);
    void SetUsed(bool value) override;
};
