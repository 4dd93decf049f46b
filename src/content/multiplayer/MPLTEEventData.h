/*
 * Holds the state of a limited-time event and derives from its phase what may be shown. Fields
 * ties the members to their keys, and subclasses can supply the alert pictures.
 */
#pragma once

#include "content/Wire.h"

// The order matters: isDisplayingAsActive compares phases as a range.
enum class eLTEPhase { NONE, NOT_STARTED, BUILD_UP, ACTIVE, GRACE_NO_NEW_BATTLES, GRACE_KICKOUT, ENDED };

// A limited-time event in one of the worlds.
struct MPLTEEventData {
    std::string id;
    eLTEPhase phase = eLTEPhase::NONE;
    Wire::Moment nextStateTimestamp;
    int dimension_id = -1;

    MPLTEEventData() = default;
    virtual ~MPLTEEventData() = default;

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("event_id", self.id);
        visit("phase", Wire::AnyCase(self.phase));
        visit("event_state_next_timestamp", self.nextStateTimestamp);
        visit("dimension_id", self.dimension_id);
    }
    // Reads with the Fields of this class, so a subclass with more fields has to override it.
    virtual void SetFromDict(const Wire::Value& dict);

    // Pictures of its alert.
    virtual std::string GetBuildUpAlertIconName() const { return {}; }
    virtual std::string GetActiveAlertIconName() const { return {}; }
    virtual std::string GetCleanupIconName() const { return {}; }

    bool isDisplayingAsActive() const { return phase >= eLTEPhase::ACTIVE && phase <= eLTEPhase::GRACE_KICKOUT; }
    bool canDisplayFtue() const { return isDisplayingAsActive() || phase == eLTEPhase::BUILD_UP; }
    // An event that was never filled has phase NONE and so counts as finished.
    bool isInFinishedState() const { return phase == eLTEPhase::NONE || phase == eLTEPhase::ENDED; }
};
