/*
 * Declares the filter by element, with four modes numbered from 1.
 */
#pragma once

#include "ui/filter/IKibboFilter.h"

// By element.
class FilterElementType : public IKibboFilter {
public:
    // Starts at 1 to match FilterButtonGroup, which sends index + 1.
    enum KibboElementType { rock = 1, paper, scissors, noElement };

    FilterElementType();

    std::string GetLocalisedTitle() const override;
    std::string GetButtonTextFromFilterMode(int mode) const override;

protected:
    int ModeOf(const KibboData& kibboData) const override;
    int ModeOf(const MPOpponentKibboData& kibboData) const override;
};
