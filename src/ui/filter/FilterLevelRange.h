/*
 * Narrows lists of creatures to level ranges, of which several may be chosen at once.
 */
#pragma once

#include "ui/filter/IKibboFilter.h"

// By level.
class FilterLevelRange : public IKibboFilter {
public:
    // The last value doubles as the number of modes.
    enum KibboLevelRange { range0 = 1, range1, range2, range3, range4, range5 };

    FilterLevelRange();

    std::string GetLocalisedTitle() const override;
    std::string GetButtonTextFromFilterMode(int mode) const override;

protected:
    int ModeOf(const KibboData& kibboData) const override;
    int ModeOf(const MPOpponentKibboData& kibboData) const override;
};
