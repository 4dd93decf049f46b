#pragma once

#include <glm/vec2.hpp>
#include <limits>
#include <memory>

#include "content/KibboSort.h"

struct FilterSavedState;

// How a list of creatures was sorted, filtered and scrolled when the player left it.
struct KibboListInfo {
    KibboSort::SortType sortBy = KibboSort::SortType::Level;
    bool sortByAscending = false, isMultiSelectEnabled = false;
    std::shared_ptr<FilterSavedState> filterStates;
    int positionInList = -1;
    glm::vec2 positionInRectList{-std::numeric_limits<float>::infinity()};  // none remembered
};
