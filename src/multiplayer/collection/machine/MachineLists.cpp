/*
 * Filters and sorts the player's Kibbos for the two lists of the machine. Both work on copies and
 * share CanJoin and SortByLevel, so the lists agree on who fits whom and on the order; the owned
 * list stays unchanged.
 */
#include "multiplayer/collection/machine/MachineLists.h"

#include "content/multiplayer/MPKibboDefs.h"

using Kibbo = std::shared_ptr<MPOpponentKibboData>;

// High levels first, and the plain ones before the others.
static void SortByLevel(MPKibboList& kibboies) {
    std::ranges::stable_sort(kibboies, [](const Kibbo& a, const Kibbo& b) {
        return a->level != b->level ? a->level > b->level : a->variant() < b->variant();
    });
}

static bool CanJoin(const MPOpponentKibboData& kibbo, const MPOpponentKibboData& grower) {
    // The order of the variants matters: the grower comes first, then the one that joins.
    return kibbo.id == grower.id && MPKibboDefs::CanBeBlended(grower.variant(), kibbo.variant());
}

MPKibboList MachineLists::WhoCanGrow(const MPKibboList& owned, const Kibbo& chosen) {
    MPKibboList able = owned;
    std::erase_if(able, [](const Kibbo& kibbo) {
        return kibbo->isTradeLocked || MPKibboDefs::EvolutionRequirement(kibbo->id) < 1;
    });
    // A copy is needed because erase_if moves elements within the list while the test still looks
    // for companions.
    const MPKibboList companions = able;
    std::erase_if(able, [&](const Kibbo& kibbo) {
        return std::ranges::none_of(companions,
                                    [&](const Kibbo& other) { return other != kibbo && CanJoin(*other, *kibbo); });
    });
    // Added before sorting, so that it takes its proper place among its kind.
    if (chosen && std::ranges::find(able, chosen) == able.end()) able.push_back(chosen);
    SortByLevel(able);

    std::vector<MPKibboList> kinds;
    for (const Kibbo& kibbo : able) {
        const auto kind = std::ranges::find(kinds, kibbo->id, [](const MPKibboList& known) { return known.front()->id; });
        if (kind == kinds.end()) kinds.push_back({kibbo});
        else kind->push_back(kibbo);
    }
    // Stable, so kinds of equal size stay in the order of their best Kibbo.
    std::ranges::stable_sort(kinds, std::greater(), &MPKibboList::size);
    able.clear();
    for (const MPKibboList& kind : kinds) able.insert(able.end(), kind.begin(), kind.end());
    return able;
}

MPKibboList MachineLists::WhoCanJoin(const MPKibboList& owned, const MPOpponentKibboData& grower) {
    MPKibboList able = owned;
    std::erase_if(able, [&](const Kibbo& kibbo) { return kibbo->netId == grower.netId || !CanJoin(*kibbo, grower); });
    SortByLevel(able);
    return able;
}
