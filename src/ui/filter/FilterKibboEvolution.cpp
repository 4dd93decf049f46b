/*
 * Splits creatures into those that can evolve and those that can't, with a different test for
 * campaign and online ones.
 */
#include "ui/filter/FilterKibboEvolution.h"

#include "content/KibboDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/StorageReworkDefs.h"

FilterKibboEvolution::FilterKibboEvolution() : IKibboFilter(&FilterSavedState::_evolutionState, fullyEvolved, false) {}

std::string FilterKibboEvolution::GetLocalisedTitle() const {
    return StorageReworkDefs::FILTER_TITLE_EVOLUTIONSTATUS();
}

std::string FilterKibboEvolution::GetButtonTextFromFilterMode(int mode) const {
    // Any mode but canBeEvolved gets the other caption.
    return mode == canBeEvolved ? StorageReworkDefs::FILTER_OPTION_EVOLUTION_CANBEEVOLVED()
                                : StorageReworkDefs::FILTER_OPTION_EVOLUTION_FULLYEVOLVED();
}

int FilterKibboEvolution::ModeOf(const KibboData& kibboData) const {
    // An empty evolution entry means there is nothing left to become.
    return KibboDefs::Evolution(kibboData.id).empty() ? fullyEvolved : canBeEvolved;
}
int FilterKibboEvolution::ModeOf(const MPOpponentKibboData& kibboData) const {
    // Online it is a number that decides: 0 means fully evolved, 1 or more can evolve.
    return MPKibboDefs::EvolutionRequirement(kibboData.id) > 0 ? canBeEvolved : fullyEvolved;
}
