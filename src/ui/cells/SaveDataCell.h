#pragma once

#include "profile/SaveConflicts.h"
#include "ui/lists/CellBase.h"

// One of the saved games that the player has to choose from, in a few figures.
class SaveDataCell : public CellBase {
public:
    void SetUp(ContainerRef container);

    ContainerRef saveContainer;
};
