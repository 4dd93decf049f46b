#pragma once

#include "ui/lists/CellBase.h"

// A solved quest, with the item that solved it.
class QuestCompleteCell : public CellBase {
public:
    void SetUp(const std::string& id, const std::string& solutionID);
};
