#pragma once

#include "ui/filter/IKibboFilter.h"

// By the finish of online creatures. Those of the campaign all pass.
class FilterKibboVariant : public IKibboFilter {
public:
    enum KibboVariantFilterMode { normal = 1, shiny, pulsing };

    FilterKibboVariant();

    KibboList FilterSPKibboData(const KibboList& kibboDatas) const override { return kibboDatas; }

    std::string GetLocalisedTitle() const override;
    std::string GetButtonTextFromFilterMode(int mode) const override;

protected:
    int ModeOf(const KibboData& kibboData) const override;
    int ModeOf(const MPOpponentKibboData& kibboData) const override;
    std::vector<int> Groups() const override;
};
