#pragma once

#include "ui/lists/CellBase.h"

// A title between the rows of a list.
class HeaderCell : public CellBase {
public:
    void SetUp(const std::string& text);
};
