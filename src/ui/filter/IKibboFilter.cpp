/*
 * Keeps the chosen modes and picks out the creatures that have one of them. SetFilterMode changes
 * the shared list in place, so a saved record has the change at once; Filtered reads it on its
 * next call.
 */
#include "ui/filter/IKibboFilter.h"

std::vector<int> IKibboFilter::SetFilterMode(int modeIdx) {
    std::vector<int>& modes = *_currentFilterModes;
    // Choosing 2, 5, 2 gives {2}, {2, 5}, {5} if several are allowed, otherwise {2}, {5}, {2}.
    if (modeIdx == noFilter) modes.clear();
    else if (std::erase(modes, modeIdx) == 0) {
        if (!_allowsSeveral) modes.clear();
        modes.push_back(modeIdx);
    }
    return modes;
}

std::vector<std::string> IKibboFilter::GetDisplayStrings() const {
    std::vector<std::string> texts;
    for (int mode = 1; mode <= _modeCount; ++mode) texts.push_back(GetButtonTextFromFilterMode(mode));
    return texts;
}

template <class Kibbo>
std::vector<std::shared_ptr<Kibbo>> IKibboFilter::Filtered(
    const std::vector<std::shared_ptr<Kibbo>>& kibboDatas) const {
    if (!IsFilterApplied()) return kibboDatas;
    // Slot 0 takes creatures without a mode. ModeOf must stay within 0 and _modeCount, or `at`
    // throws.
    std::vector<std::vector<std::shared_ptr<Kibbo>>> byMode(static_cast<std::size_t>(_modeCount) + 1);
    for (const auto& kibbo : kibboDatas) byMode.at(static_cast<std::size_t>(ModeOf(*kibbo))).push_back(kibbo);
    std::vector<std::shared_ptr<Kibbo>> passed;
    // Creatures keep their order within a group; the groups come in the order of choice unless a
    // subclass overrides Groups.
    for (const int mode : Groups()) {
        const auto& group = byMode.at(static_cast<std::size_t>(mode));
        passed.insert(passed.end(), group.begin(), group.end());
    }
    return passed;
}
template KibboList IKibboFilter::Filtered(const KibboList&) const;
template IKibboFilter::MPKibboList IKibboFilter::Filtered(const MPKibboList&) const;
