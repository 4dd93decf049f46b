#pragma once

#include <string>

#include "content/KibboData.h"
#include "content/MPOpponentKibboData.h"
#include "ui/filter/FilterSavedState.h"

// Narrows lists of creatures by one of their properties. Modes count from 1; a creature passes if it has a chosen one,
// and every creature passes while none is chosen.
class IKibboFilter {
public:
    using MPKibboList = std::vector<std::shared_ptr<MPOpponentKibboData>>;
    static constexpr int noFilter = 0;

    virtual ~IKibboFilter() = default;

    // The creatures that pass, grouped by mode.
    virtual KibboList FilterSPKibboData(const KibboList& kibboDatas) const { return Filtered(kibboDatas); }
    MPKibboList FilterMPKibboData(const MPKibboList& kibboDatas) const { return Filtered(kibboDatas); }

    // Chooses a mode, or gives it up if it was chosen; `noFilter` gives up all. Answers those that are chosen then.
    std::vector<int> SetFilterMode(int modeIdx);
    void ResetFilterMode() { SetFilterMode(noFilter); }
    bool IsFilterApplied() const { return !_currentFilterModes->empty(); }
    const std::vector<int>& currentFilterModes() const { return *_currentFilterModes; }
    // From now on the choice lives in this record.
    void SetCurrentFilterModesFromSavedData(const FilterSavedState& saveData) {
        _currentFilterModes = saveData.*_place;
    }

    virtual std::string GetLocalisedTitle() const = 0;
    virtual std::string GetButtonTextFromFilterMode(int mode) const = 0;
    std::vector<std::string> GetDisplayStrings() const;

protected:
    IKibboFilter(FilterModes FilterSavedState::*place, int modeCount, bool allowsSeveral)
        : _place(place), _modeCount(modeCount), _allowsSeveral(allowsSeveral) {}

    // The one mode that a creature has, or `noFilter`.
    virtual int ModeOf(const KibboData& kibboData) const = 0;
    virtual int ModeOf(const MPOpponentKibboData& kibboData) const = 0;
    // The order of the groups.
    virtual std::vector<int> Groups() const { return *_currentFilterModes; }

private:
    template <class Kibbo>
    std::vector<std::shared_ptr<Kibbo>> Filtered(const std::vector<std::shared_ptr<Kibbo>>& kibboDatas) const;

    FilterModes FilterSavedState::*_place;
    FilterModes _currentFilterModes = std::make_shared<std::vector<int>>();
    int _modeCount;
    bool _allowsSeveral;
};
