/*
 * Groups online creatures by variant; campaign creatures have no mode here and yield noFilter.
 */
#include "ui/filter/FilterKibboVariant.h"

#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"

FilterKibboVariant::FilterKibboVariant() : IKibboFilter(&FilterSavedState::_variant, pulsing, true) {}

std::string FilterKibboVariant::GetLocalisedTitle() const { return StorageReworkDefs::FILTER_TITLE_VARIANT(); }

std::string FilterKibboVariant::GetButtonTextFromFilterMode(int mode) const {
    if (mode == normal) return ToText(TextDefs::VARIANT_NORMAL());
    // Whatever is neither normal nor shiny gets the pulsing caption.
    return ToText(mode == shiny ? TextDefs::VARIANT_SHINY() : TextDefs::VARIANT_PULSING());
}

int FilterKibboVariant::ModeOf(const KibboData&) const { return noFilter; }

int FilterKibboVariant::ModeOf(const MPOpponentKibboData& kibboData) const {
    switch (kibboData.variant()) {
        case KibboVariant::Normal: return normal;
        case KibboVariant::Shiny: return shiny;
        case KibboVariant::Pulsing: return pulsing;
        // A variant without a mode of its own belongs to none of the three.
        default: return noFilter;
    }
}

// The order of choice doesn't matter here.
std::vector<int> FilterKibboVariant::Groups() const {
    // Sorts a copy, so the order in which the modes were chosen is kept elsewhere: {3, 1} is
    // returned as {1, 3}.
    std::vector<int> modes = currentFilterModes();
    std::ranges::sort(modes);
    return modes;
}
