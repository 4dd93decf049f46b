/*
 * Declares the filter by division, with modes 1 to 4.
 */
#pragma once

#include "ui/filter/IKibboFilter.h"

// By division.
class FilterKibboRarity : public IKibboFilter {
public:
    // ModeOfDivision returns the division unchanged, so these values must equal the division
    // numbers.
    enum KibboRarity { common = 1, rare, epic, exotic };

    FilterKibboRarity();

    std::string GetLocalisedTitle() const override;
    std::string GetButtonTextFromFilterMode(int mode) const override;

protected:
    int ModeOf(const KibboData& kibboData) const override;
    int ModeOf(const MPOpponentKibboData& kibboData) const override;
};
