#pragma once

#include <memory>
#include <vector>

#include "engine/core/Steps.h"

// One started sequence and what became of it.
struct Sequence {
    enum State { Going, Ended, Stopped, NeverStarted };

    explicit Sequence(Steps steps) : steps(std::move(steps)) {}

    std::optional<Steps> steps;
    Ref<Component> owner;
    Ref<Object> patience;  // the owner's
    State state = Going;
    Wait wait;
    double due = 0;           // clock time at which a timed wait ends
    unsigned long began = 0;  // frame in which the wait began
    bool resuming = false;
    bool stopAtWait = false;    // the owner went away: ends at the next wait
    bool stopAtReturn = false;  // all steps were stopped: ends at the next wait or return to an outer sequence
    std::vector<std::weak_ptr<Sequence>> waiters;
    std::weak_ptr<Sequence> waitsFor;
};

// Resumes all sequences of the scene when what they wait for has happened.
class StepRunner {
public:
    std::shared_ptr<Sequence> Start(Component& owner, Steps steps);

    // Stops a sequence and all that wait for it. `asked` tells a call by the game's code from an owner that went away.
    void Stop(const std::shared_ptr<Sequence>& sequence, bool asked);
    void StopOthers(const std::vector<std::weak_ptr<Sequence>>& sequences);

    void RunFrame();       // sequences whose frame, seconds or condition has come
    void RunEndOfFrame();  // sequences that wait for the end of the frame

    std::size_t count() const { return _going.size(); }

private:
    void Run(bool endOfFrame);
    bool IsDue(const Sequence& sequence, bool endOfFrame) const;
    void Resume(const std::shared_ptr<Sequence>& sequence);
    bool ResumeToWait(Sequence& sequence);
    void BeginWait(const std::shared_ptr<Sequence>& sequence);
    void Finish(const std::shared_ptr<Sequence>& sequence, Sequence::State state);
    static bool IsForsaken(const Sequence& sequence);

    std::vector<std::shared_ptr<Sequence>> _going;
    std::vector<std::shared_ptr<Sequence>> _calling;  // the one that runs now last
};
