#pragma once

#include "ui/filter/IKibboFilter.h"

// By whether an online creature is held back by its owner or a trade. Those of the campaign all pass.
class FilterKibboLocked : public IKibboFilter {
public:
    enum KibboLockedState { locked = 1, unlocked };

    FilterKibboLocked();

    KibboList FilterSPKibboData(const KibboList& kibboDatas) const override { return kibboDatas; }

    std::string GetLocalisedTitle() const override;
    std::string GetButtonTextFromFilterMode(int mode) const override;

protected:
    int ModeOf(const KibboData& kibboData) const override;
    int ModeOf(const MPOpponentKibboData& kibboData) const override;
};
