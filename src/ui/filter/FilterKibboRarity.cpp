/*
 * Groups creatures by division, whose number serves directly as the mode, for the caption as well
 * as for both ModeOf overloads.
 */
#include "ui/filter/FilterKibboRarity.h"

#include "content/KibboDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"

FilterKibboRarity::FilterKibboRarity() : IKibboFilter(&FilterSavedState::_rarity, exotic, true) {}

std::string FilterKibboRarity::GetLocalisedTitle() const { return StorageReworkDefs::FILTER_TITLE_RARITY(); }

std::string FilterKibboRarity::GetButtonTextFromFilterMode(int mode) const {
    return ToText(TextDefs::GetKibboDivisionText(mode));
}

static int ModeOfDivision(int division) {
    // Keeps numbers without a mode out: 4 stays exotic, while 0 or 5 becomes noFilter. A further
    // division needs its own enumerator and a new upper bound here.
    const bool isKnown = division >= FilterKibboRarity::common && division <= FilterKibboRarity::exotic;
    return isKnown ? division : IKibboFilter::noFilter;
}

int FilterKibboRarity::ModeOf(const KibboData& kibboData) const {
    return ModeOfDivision(KibboDefs::Division(kibboData.id));
}
int FilterKibboRarity::ModeOf(const MPOpponentKibboData& kibboData) const {
    return ModeOfDivision(MPKibboDefs::Division(kibboData.id));
}
