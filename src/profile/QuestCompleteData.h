#pragma once

#include <string>

// A finished quest and the item that solved it.
struct QuestCompleteData {
    std::string id;
    std::string solutionID;
};
