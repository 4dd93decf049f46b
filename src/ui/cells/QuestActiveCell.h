#pragma once

#include "ui/lists/CellBase.h"

// A quest that the player has taken on.
class QuestActiveCell : public CellBase {
public:
    void SetUp(const std::string& id);
    void SetUsed(bool value) override;
};
