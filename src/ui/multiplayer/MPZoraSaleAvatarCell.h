#pragma once

#include "ui/lists/CellBase.h"

// A costume that Zora sells, unless the player has it.
class MPZoraSaleAvatarCell : public CellBase {
public:
    void SetUp(const std::string& id);
    void SetUsed(bool value) override;
    void SetCost(int cost);
};
