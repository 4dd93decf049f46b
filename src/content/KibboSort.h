#pragma once

#include <string>
#include <unordered_map>

#include "content/KibboData.h"

struct MPOpponentKibboData;

// Where creatures stand in a list by their names, worked out once for each species.
class NamePlaces {
public:
    const std::wstring& Of(const std::string& speciesId);

private:
    std::unordered_map<std::string, std::wstring> _places;
};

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
