/*
 * Runs coroutines across frames. Start carries a sequence to its first wait at once; after that
 * Run resumes it when IsDue says so, or Finish does when the sequence it awaited has ended. Each
 * Resume leads either to BeginWait, which notes what to wait for, or to Finish, which drops the
 * coroutine and resumes or stops its waiters. A coroutine can't be destroyed while it runs, so
 * Stop then only leaves a flag that ResumeToWait reads.
 */
#include "engine/core/StepRunner.h"

#include <algorithm>

#include "engine/core/Engine.h"

Running::operator bool() const { return _sequence && _sequence->state == Sequence::Going; }

Steps::Other Steps::promise_type::await_transform(const Running& other) {
    // An ended sequence is no reason to suspend. Otherwise BeginWait looks at its state, and an
    // empty Running costs one frame.
    if (other._sequence && other._sequence->state == Sequence::Ended) return {true};
    if (other._sequence) root->awaited = other._sequence;
    else root->wait = Wait{};
    return {false};
}

void Running::Stop() {
    if (*this) Engine::Get().steps.Stop(_sequence, true);
}

std::shared_ptr<Sequence> StepRunner::Start(Component& owner, Steps steps) {
    auto sequence = std::make_shared<Sequence>(std::move(steps));
    sequence->owner = &owner;
    sequence->patience = &owner.patience();
    // The body hasn't run yet, as coroutines here start suspended, so dropping it skips all its
    // steps. Whoever awaits such a sequence goes on in the next frame.
    if (!owner.object().isActive() || owner._tornDown) {
        sequence->state = Sequence::NeverStarted;
        sequence->steps.reset();
        return sequence;
    }
    auto& own = owner._sequences;
    // The owner's list is only weeded here, so that finished sequences don't pile up in it.
    std::erase_if(own, [](const auto& old) { return old.expired() || old.lock()->state != Sequence::Going; });
    own.push_back(sequence);
    _going.push_back(sequence);
    Resume(sequence);
    return sequence;
}

void StepRunner::Stop(const std::shared_ptr<Sequence>& sequence, bool asked) {
    if (sequence->state != Sequence::Going) return;
    if (sequence->resuming) {
        (asked ? sequence->stopAtReturn : sequence->stopAtWait) = true;
        return;
    }
    Finish(sequence, Sequence::Stopped);
}

void StepRunner::StopOthers(const std::vector<std::weak_ptr<Sequence>>& sequences) {
    std::vector<Sequence*> spared;
    // Spares the sequences that are running now and, through their waiters, those that depend on
    // them. If A calls this while B waits for A, both go on.
    for (const auto& calling : _calling) {
        std::vector<std::shared_ptr<Sequence>> open{calling};
        while (!open.empty()) {
            const auto next = std::move(open.back());
            open.pop_back();
            spared.push_back(next.get());
            for (const auto& waiter : next->waiters) {
                if (auto alive = waiter.lock()) open.push_back(alive);
            }
        }
    }
    // A copy, because stopping destroys coroutine locals, whose destructors may change the
    // original list.
    for (const auto& weak : std::vector(sequences)) {
        const auto sequence = weak.lock();
        if (sequence && std::ranges::find(spared, sequence.get()) == spared.end()) Stop(sequence, true);
    }
}

void StepRunner::RunFrame() { Run(false); }
void StepRunner::RunEndOfFrame() { Run(true); }

void StepRunner::Run(bool endOfFrame) {
    // The count is fixed beforehand: a sequence started during this pass has already run to its
    // first wait and isn't looked at until a later one.
    for (std::size_t i = 0, count = _going.size(); i < count; ++i) {
        if (_going[i]->state != Sequence::Going) continue;
        const auto sequence = _going[i];  // the list may grow meanwhile
        if (IsForsaken(*sequence)) {
            Finish(sequence, Sequence::Stopped);
            continue;
        }
        bool due = false;
        // A false from Guard counts as due, so the sequence goes on instead of asking its
        // condition again.
        if (!Guard(sequence->owner.get(), [&] { due = IsDue(*sequence, endOfFrame); })) due = true;
        if (due) Resume(sequence);
    }
    // Removed only after the loop, which relies on stable indexes.
    std::erase_if(_going, [](const auto& sequence) { return sequence->state != Sequence::Going; });
}

bool StepRunner::IsDue(const Sequence& sequence, bool endOfFrame) const {
    const auto& clock = Engine::Get().clock;
    // While the awaited sequence exists, Finish is what wakes this one, not the clock.
    if (sequence.resuming || !sequence.waitsFor.expired()) return false;
    if ((sequence.wait.kind == Wait::FrameEnd) != endOfFrame) return false;
    switch (sequence.wait.kind) {
        case Wait::FrameEnd: return sequence.due <= static_cast<double>(clock.endOfFrames);
        // A wait begun in frame 10 is due in frame 11 at the earliest, even for zero seconds. The
        // same check keeps a condition from being asked in the frame where its wait began.
        case Wait::Frame: return sequence.began < clock.frame;
        case Wait::ScaledSeconds: return sequence.began < clock.frame && clock.time >= sequence.due;
        case Wait::RealSeconds: return sequence.began < clock.frame && clock.realTime >= sequence.due;
        case Wait::Condition: return sequence.began < clock.frame && sequence.wait.condition();
    }
    return true;
}

// Nobody waits for what comes next: the component that it belongs to was torn down, or has no patience any more.
bool StepRunner::IsForsaken(const Sequence& sequence) {
    if (!sequence.patience) return true;
    for (auto* promise = sequence.steps->_handle.promise().innermost; promise; promise = promise->outer) {
        // A dead reference looks like one that was never set; isMember tells a lost object from a
        // free function, which has none. One lost object among the nested sequences ends the whole
        // sequence.
        if (promise->isMember && !(promise->member && promise->patience)) return true;
    }
    return false;
}

void StepRunner::Resume(const std::shared_ptr<Sequence>& sequence) {
    // Starting or finishing a sequence can resume another inside this call, so the running ones
    // form a stack that StopOthers reads.
    _calling.push_back(sequence);
    sequence->resuming = true;
    const bool waits = ResumeToWait(*sequence);
    sequence->resuming = false;
    _calling.pop_back();

    if (waits) BeginWait(sequence);
    else Finish(sequence, sequence->steps->_handle.done() ? Sequence::Ended : Sequence::Stopped);
}

// Runs on until the sequence waits. False when it has ended or is to stop.
bool StepRunner::ResumeToWait(Sequence& sequence) {
    auto& root = sequence.steps->_handle.promise();
    root.wait.reset();
    root.awaited.reset();
    // Awaiting inner Steps suspends without setting a wait: innermost then points to the inner
    // one, and the next round resumes it. When it ends, innermost points back to the outer one,
    // which the round after resumes. All this happens within one frame.
    while (!root.wait && !root.awaited) {
        Steps::Handle::from_promise(*root.innermost).resume();
        if (sequence.steps->_handle.done()) {
            // Errors of inner sequences are rethrown in the outer one, so only what nobody caught
            // arrives at the root.
            if (root.error) ReportError(sequence.owner.get(), root.error);
            return false;
        }
        if (sequence.stopAtReturn || IsForsaken(sequence)) return false;
    }
    return !sequence.stopAtWait;
}

void StepRunner::BeginWait(const std::shared_ptr<Sequence>& sequence) {
    const auto& clock = Engine::Get().clock;
    auto& root = sequence->steps->_handle.promise();
    sequence->began = clock.frame;
    // The plain frame wait set here also serves when the other never started, as waitsFor then
    // stays empty.
    if (auto other = std::move(root.awaited)) {
        sequence->wait = {};
        if (other->state == Sequence::Stopped) return Finish(sequence, Sequence::Stopped);
        if (other->state == Sequence::NeverStarted) return;
        other->waiters.push_back(sequence);
        sequence->waitsFor = other;
        return;
    }
    sequence->wait = std::move(*root.wait);
    switch (sequence->wait.kind) {
        // Counts passes, not time: begun when endOfFrames is 7, it is due at 8.
        case Wait::FrameEnd: sequence->due = static_cast<double>(clock.endOfFrames + 1); break;
        case Wait::ScaledSeconds: sequence->due = clock.time + sequence->wait.seconds; break;
        case Wait::RealSeconds: sequence->due = clock.realTime + sequence->wait.seconds; break;
        default: break;
    }
}

void StepRunner::Finish(const std::shared_ptr<Sequence>& sequence, Sequence::State state) {
    // Set before the waiters run, so that a Stop from their code finds this sequence already over.
    sequence->state = state;
    const auto waiters = std::move(sequence->waiters);
    sequence->waiters.clear();
    // The frame of the coroutine may own what the caller stands on: let it go last.
    const auto steps = std::exchange(sequence->steps, std::nullopt);
    for (const auto& weak : waiters) {
        const auto waiter = weak.lock();
        if (!waiter || waiter->state != Sequence::Going) continue;
        waiter->waitsFor.reset();
        // Waiters go on within this call, so a chain of sequences can end in a single frame.
        if (state == Sequence::Ended) Resume(waiter);
        else Stop(waiter, true);
    }
}
