#pragma once

#include "server/core/GameServer.h"

// An event that comes again and again, by the server's clock alone: CONFIG/events.json says when it first began, and how
// long each of its phases takes. One that isn't named there is passed at once.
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

    // Which of a list is due with an event: they take turns. One that is still to end has none where the list is empty now.
    template <class T>
    static const T& InTurn(const std::vector<T>& list, int event) {
        static const T none{};
        return list.empty() ? none : list[static_cast<std::size_t>(event) % list.size()];
    }

    // `phases`: all that the event has, in their order. One that isn't held comes to its end, and no other begins.
    template <class E>
    Calendar(GameServer& server, const std::string& event, std::initializer_list<E> phases, Listener onPhase,
             bool isHeld = true)
        : Calendar(server, event, NamesOf(phases), std::move(onPhase), isHeld) {}

    // The phase that was told last. Before the very first event it is as after one.
    Stage current() const;
    // When the running event comes to a phase, or came to it.
    double BeginOf(std::string_view phase) const;
    // Nothing where no other is held.
    std::optional<Wire::Moment> nextEvent() const;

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
        bool operator==(const Mark&) const = default;
    };

    Calendar(GameServer& server, const std::string& event, std::vector<Phase> phases, Listener onPhase, bool isHeld);
    template <class E>
    static std::vector<Phase> NamesOf(std::initializer_list<E> phases) {
        std::vector<Phase> names;
        for (const E phase : phases) names.push_back({std::string(NameOf(phase))});
        return names;
    }
    // As the settings have it.
    Plan Read(std::vector<Phase> phases) const;

    int EventAt(double time) const;
    Stage StageOf(int event, int phase) const;
    Stage StageOf(const Mark& mark) const { return StageOf(mark.event, mark.phase); }
    const Mark* Told() const { return _told.Find(_name); }  // null before the very first phase
    Mark Next() const;
    bool IsClockBehind() const;  // what was told lies in the future
    void Wait();
    void Begin();

    GameServer& _server;
    const std::string _name;
    const Plan _plan;
    double _length = 0;  // of all phases, in seconds
    const Listener _onPhase;
    const bool _isHeld;
    mutable Table<Mark> _told;
    std::optional<Mark> _beginning;  // what the listener is being told, or could not be told
    Schedule::Plan _next, _clockWatch;
};
