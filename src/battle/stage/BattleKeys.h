#pragma once

#include "ui/KeyChoices.h"

// Keys in a battle: each turn begins at the attacks, whatever was pressed in the last one.
class BattleKeys : public KeyChoices {
private:
    bool isPlaceKept() const override { return false; }
};
