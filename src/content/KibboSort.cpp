/*
 * Sorts copies of creature lists by level or name, with one template for campaign and online
 * creatures alike. The sort key of a name is worked out once per species, and the rows only point
 * to it.
 */
#include "content/KibboSort.h"

#include "content/KibboDefs.h"
#include "content/MPOpponentKibboData.h"
#include "content/text/PlainLetters.h"

const std::wstring& NamePlaces::Of(const std::string& speciesId) {
    // One lookup both finds and inserts; a species without a name gets the place of an empty text.
    const auto [place, isNew] = _places.try_emplace(speciesId);
    if (isNew) place->second = PlaceInList(KibboDefs::Name(speciesId).value_or(""));
    return place->second;
}

void KibboSort::SetSortMode(SortType mode) {
    // Choosing the other mode keeps the present direction.
    if (mode == sortMode) isAscending = !isAscending;
    sortMode = mode;
}

template <class Kibbo>
static std::vector<std::shared_ptr<Kibbo>> Sorted(const std::vector<std::shared_ptr<Kibbo>>& kibboDatas,
                                                  const KibboSort& sort) {
    struct Row {
        const std::wstring* name;
        std::shared_ptr<Kibbo> kibbo;
    };
    NamePlaces places;
    std::vector<Row> rows;
    rows.reserve(kibboDatas.size());
    // These pointers hold while species are added, since an unordered_map doesn't move its
    // elements when it grows.
    for (const auto& kibbo : kibboDatas) rows.push_back({&places.Of(kibbo->id), kibbo});
    const bool byName = sort.sortMode == KibboSort::SortType::Name;
    std::ranges::stable_sort(rows, [&](const Row& a, const Row& b) {
        // Descending by level, 7 against 5 gives 2, so the 7 comes first; 5 against 5 gives 0 and
        // leaves it to the names.
        const int names = a.name->compare(*b.name), levels = a.kibbo->level - b.kibbo->level;
        const int first = byName ? names : levels;
        if (first != 0) return sort.isAscending ? first < 0 : first > 0;
        return (byName ? levels : names) < 0;
    });
    std::vector<std::shared_ptr<Kibbo>> sorted;
    sorted.reserve(rows.size());
    for (Row& row : rows) sorted.push_back(std::move(row.kibbo));
    return sorted;
}

KibboList KibboSort::SortSPKibboData(const KibboList& kibboDatas) const { return Sorted(kibboDatas, *this); }

std::vector<std::shared_ptr<MPOpponentKibboData>> KibboSort::SortMPKibboData(
    const std::vector<std::shared_ptr<MPOpponentKibboData>>& kibboDatas) const {
    return Sorted(kibboDatas, *this);
}
