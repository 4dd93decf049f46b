/*
 * Groups creatures by element and supplies the captions for it. Campaign and online creatures look
 * up their element in separate definitions, but both ModeOf overloads pass it through
 * ModeOfElement, so they are grouped by the same rule.
 */
#include "ui/filter/FilterElementType.h"

#include "content/KibboDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "content/text/TextDefs.h"

// noElement is the last mode, 4.
FilterElementType::FilterElementType() : IKibboFilter(&FilterSavedState::_elements, noElement, true) {}

std::string FilterElementType::GetLocalisedTitle() const { return StorageReworkDefs::FILTER_TITLE_ELEMENTTYPE(); }

std::string FilterElementType::GetButtonTextFromFilterMode(int mode) const {
    switch (mode) {
        case rock: return ToText(TextDefs::KIBBO_ELEMENT_ROCK());
        case paper: return ToText(TextDefs::KIBBO_ELEMENT_PAPER());
        case scissors: return ToText(TextDefs::KIBBO_ELEMENT_SCISSORS());
        default: return StorageReworkDefs::FILTER_OPTION_ELEMENT_NOELEMENT();
    }
}

static int ModeOfElement(std::string_view element) {
    if (element == KibboDefs::kTypeIDRock) return FilterElementType::rock;
    if (element == KibboDefs::kTypeIDPaper) return FilterElementType::paper;
    if (element == KibboDefs::kTypeIDScissors) return FilterElementType::scissors;
    // An empty or unknown element lands here too, so such a creature gets a mode of its own rather
    // than noFilter, which FilterKibboRarity gives for unknown divisions.
    return FilterElementType::noElement;
}

int FilterElementType::ModeOf(const KibboData& kibboData) const {
    return ModeOfElement(KibboDefs::ElementType(kibboData.id));
}
int FilterElementType::ModeOf(const MPOpponentKibboData& kibboData) const {
    return ModeOfElement(MPKibboDefs::ElementType(kibboData.id));
}
