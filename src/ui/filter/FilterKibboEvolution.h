#pragma once

#include "ui/filter/IKibboFilter.h"

// By whether a creature can still evolve. One of the two at a time.
class FilterKibboEvolution : public IKibboFilter {
public:
    enum KibboEvolution { canBeEvolved = 1, fullyEvolved };

    FilterKibboEvolution();

    std::string GetLocalisedTitle() const override;
    std::string GetButtonTextFromFilterMode(int mode) const override;

protected:
    int ModeOf(const KibboData& kibboData) const override;
    int ModeOf(const MPOpponentKibboData& kibboData) const override;
};
