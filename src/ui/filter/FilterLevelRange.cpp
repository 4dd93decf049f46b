/*
 * Sorts creatures into six level ranges, numbered from 1, and words the button of each. Texts and
 * modes both come from one table of upper bounds, so the enum needs one value more than the table.
 */
#include "ui/filter/FilterLevelRange.h"

#include <array>

#include "content/text/StorageReworkDefs.h"

// The highest level of each range; the last one has no end.
static constexpr std::array kHighest{10, 20, 40, 60, 80};

FilterLevelRange::FilterLevelRange() : IKibboFilter(&FilterSavedState::_levelRanges, range5, true) {}

std::string FilterLevelRange::GetLocalisedTitle() const { return StorageReworkDefs::FILTER_TITLE_LEVELRANGE(); }

std::string FilterLevelRange::GetButtonTextFromFilterMode(int mode) const {
    if (mode == range0) return Format(StorageReworkDefs::FILTER_OPTION_LEVELRANGE_LESSTHAN(), kHighest.front());
    // Mode 2 starts at 10 + 1 = 11 and ends at 20; mode 6 starts at 81. Mode 1 returns earlier, as
    // it has no bound before it.
    const int lowest = kHighest.at(static_cast<std::size_t>(mode) - 2) + 1;
    if (mode == range5) return Format(StorageReworkDefs::FILTER_OPTION_LEVELRANGE_GREATERTHAN(), lowest);
    return Format(StorageReworkDefs::FILTER_OPTION_LEVELRANGE_BETWEEN(), lowest,
                  kHighest.at(static_cast<std::size_t>(mode) - 1));
}

static int ModeOfLevel(int level) {
    if (level < 1) return IKibboFilter::noFilter;
    // Level 10 finds its own bound and gets mode 1, 11 gets 2, and 81 finds none and gets 5 + 1 =
    // 6.
    return static_cast<int>(std::ranges::lower_bound(kHighest, level) - kHighest.begin()) + 1;
}

int FilterLevelRange::ModeOf(const KibboData& kibboData) const { return ModeOfLevel(kibboData.level); }
int FilterLevelRange::ModeOf(const MPOpponentKibboData& kibboData) const { return ModeOfLevel(kibboData.level); }
