#pragma once

#include <memory>
#include <vector>

// The chosen modes of one filter, the oldest choice first. The filter and the record that outlives it share the list.
using FilterModes = std::shared_ptr<std::vector<int>>;

// What a player has chosen in the filter menu of one list.
struct FilterSavedState {
    FilterModes _elements = std::make_shared<std::vector<int>>();
    FilterModes _levelRanges = std::make_shared<std::vector<int>>();
    FilterModes _evolutionState = std::make_shared<std::vector<int>>();
    FilterModes _rarity = std::make_shared<std::vector<int>>();
    FilterModes _variant = std::make_shared<std::vector<int>>();
    FilterModes _LockedState = std::make_shared<std::vector<int>>();
};
