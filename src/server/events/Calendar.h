#pragma once

#include "server/core/GameServer.h"

// An event that comes again and again, by the server's clock alone: CONFIG/events.json says when it first began, and how
// long each of its phases takes.
//
//   "arena": {"first": "2026-01-05T12:00:00Z", "phases": [{"phase": "ACTIVE", "minutes": 10065}, ...]}
//
// The listener is told of each phase once, in order. What a server slept through is told at its next start, but for
// whole events that came and went meanwhile: nobody took part in those. Where the machine's clock has been set back, the
// running event ends at once, and the one that is due by the new time begins.
class Calendar {
public:
    struct Stage {
        int event = 0;  // grows by one with each
        int phase = 0;  // its place in the list
        std::string name;
        double begins = 0, ends = 0;  // of the phase
        std::string id;               // of the event

        // The phase as one of an enumeration.
        template <class E>
        E As() const {
            return FromName<E>(name).value();
        }
    };
    using Listener = std::function<void(const Stage&)>;

    static constexpr double kLongest = 1e8;  // minutes or hours of anything in events.json

    Calendar(GameServer& server, const std::string& event, Listener onPhase);

    // The phase that was told last. Before the very first event it is as after one.
    Stage current() const;
    // When the running event comes to a phase, or came to it.
    double BeginOf(std::string_view phase) const;
    double nextEvent() const { return StageOf(current().event + 1, 0).begins; }

private:
    struct Phase {
        std::string phase;
        double minutes = 0;
        WIRE_FIELDS(phase, minutes)
    };
    struct Plan {
        Wire::Moment first;
        std::vector<Phase> phases;
        WIRE_FIELDS(first, phases)
    };
    struct Mark {
        int event = 0, phase = 0;
        int clocks = 0;  // how often the clock has been set back: no id comes twice
        WIRE_FIELDS(event, phase, clocks)
    };

    int EventAt(double time) const;
    Stage StageOf(int event, int phase) const;
    Stage StageOf(const Mark& mark) const { return StageOf(mark.event, mark.phase); }
    Mark Next() const;
    bool IsClockBehind() const;  // what was told lies in the future
    void Wait();
    void Begin();

    GameServer& _server;
    const std::string _name;
    const Plan _plan;
    double _length = 0;  // of all phases, in seconds
    const Listener _onPhase;
    mutable Table<Mark> _told;
    Schedule::Plan _next, _clockWatch;
};
