#pragma once

#include "app/App.h"
#include "app/ServerTimeController.h"

// Events by their ids, in the order in which they became known, and which of them runs.
template <class T>
class MPEventDataStore {
public:
    // Takes the place of an older record of the same event.
    void RegisterEventData(T record) {
        const auto known = std::ranges::find(_events, record.EventID(), &T::EventID);
        if (known == _events.end()) _events.push_back(std::move(record));
        else *known = std::move(record);
    }
    // Null if none runs then.
    const T* GetActiveEventForTime(double time) const {
        const auto found = std::ranges::find_if(_events, [time](const T& event) {
            return event.ActiveStartTime() <= time && time <= event.ActiveEndTime();
        });
        return found == _events.end() ? nullptr : &*found;
    }
    const T* GetActiveForCurrentServerTime() const {
        return GetActiveEventForTime(std::floor(App::serverTime->now()));
    }

private:

    std::vector<T> _events;
};
