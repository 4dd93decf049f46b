#pragma once

#include "ui/lists/CellBase.h"

// The salesman's row that leads to the capsule machines.
class GachaCell : public CellBase {
public:
    void OnCreate() override;
};
