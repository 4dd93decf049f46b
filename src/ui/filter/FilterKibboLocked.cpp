/*
 * Tells locked online creatures from unlocked ones and names both modes.
 */
#include "ui/filter/FilterKibboLocked.h"

#include "content/text/StorageReworkDefs.h"

FilterKibboLocked::FilterKibboLocked() : IKibboFilter(&FilterSavedState::_LockedState, unlocked, false) {}

std::string FilterKibboLocked::GetLocalisedTitle() const { return StorageReworkDefs::FILTER_TITLE_LOCKEDSTATUS(); }

std::string FilterKibboLocked::GetButtonTextFromFilterMode(int mode) const {
    return mode == locked ? StorageReworkDefs::FILTER_OPTION_LOCKED() : StorageReworkDefs::FILTER_OPTION_UNLOCKED();
}

// Plays no part in FilterSPKibboData, which hands the campaign's list back whole.
int FilterKibboLocked::ModeOf(const KibboData&) const { return noFilter; }

int FilterKibboLocked::ModeOf(const MPOpponentKibboData& kibboData) const {
    // Either flag is enough; only a creature with neither counts as unlocked.
    return kibboData.isLocked || kibboData.isTradeLocked ? locked : unlocked;
}
