#pragma once

#include "content/KibboData.h"

struct MPOpponentKibboData;

// The order of a list of creatures. Equal ones keep their order.
class KibboSort {
public:
    enum class SortType { Level, Name };

    SortType sortMode = SortType::Level;
    bool isAscending = false;

    // The current mode, chosen once more, turns the order round.
    void SetSortMode(SortType mode);

    // By level or name; then by the other one, always ascending.
    KibboList SortSPKibboData(const KibboList& kibboDatas) const;
    std::vector<std::shared_ptr<MPOpponentKibboData>> SortMPKibboData(
        const std::vector<std::shared_ptr<MPOpponentKibboData>>& kibboDatas) const;
};
