/*
 * Runs planned work from two queues over one count of seconds: _waiting is keyed by Elapsed(),
 * _dated by Now(), which adds the offset _clock. A new first plan sets the timer, the timer calls
 * RunDue, and RunDue sets it again for what comes next. A Plan shares its function with the queued
 * entry, so cancelling empties the function and the entry is skipped at its turn.
 */
#include "server/core/Schedule.h"

#include "engine/core/Log.h"

// Since the machine was started, its sleep included.
static double RunningTime() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

Schedule::Schedule(boost::asio::io_context& context, std::function<void(const std::function<void()>&)> run)
    : _run(std::move(run)), _timer(context), _clock(MachineTime() - RunningTime()) {}

double Schedule::Elapsed() const { return _isStepped ? _skipped : RunningTime() + _skipped; }

bool Schedule::IsToCome(double time, double longest) const {
    const double left = time - Now();
    return left > 0 && left <= longest;
}

Schedule::Plan Schedule::Add(Plans& plans, double time, std::function<void()> work, double pause) {
    static constexpr int kLongestRow = 1000;
    static constexpr double kSameMoment = 1e-3, kRest = 1;  // seconds
    if (std::isnan(time)) throw std::logic_error("something is planned for no time");
    Plan plan;
    plan._work = std::make_shared<std::function<void()>>(std::move(work));
    // A step that a running one plans for the same moment continues its row, and the 1001st is put
    // off by a second. Whatever is planned a millisecond or more ahead starts at 0 again.
    int row = time < TimeOf(plans) + kSameMoment ? _row + 1 : 0;
    if (row > kLongestRow) {
        Log::Error("Something is planned for the same moment again and again");
        time = TimeOf(plans) + kRest;
        row = 0;
    }
    const auto added = plans.emplace(time, Planned{plan._work, pause, row});
    if (&plans == Next() && added == plans.begin()) Wait();
    return plan;
}

Schedule::Plan Schedule::OnClockSet(std::function<void()> work) {
    Plan plan;
    plan._work = _onClockSet.emplace_back(std::make_shared<std::function<void()>>(std::move(work)));
    return plan;
}

void Schedule::Advance(double seconds) {
    _skipped += seconds;
    RunDue();
}

void Schedule::Step(double seconds) {
    // Elapsed() must be read before the flag is set: the other way round, 500 seconds of running
    // time would drop out of the clock.
    _skipped = Elapsed();
    _isStepped = true;
    Advance(seconds);
}

Schedule::Plans* Schedule::Next() {
    if (_dated.empty()) return _waiting.empty() ? nullptr : &_waiting;
    // Compared by the time left, since the keys of the two queues count from different starts.
    return _waiting.empty() || TimeTo(_dated) < TimeTo(_waiting) ? &_dated : &_waiting;
}

void Schedule::FollowClock() {
    static constexpr double kNoticeable = 1;  // second
    const double clock = MachineTime() - RunningTime();
    if (_isStepped || std::abs(clock - _clock) < kNoticeable) return;
    Log::Info("The machine's clock has been set by " + std::to_string(std::llround(clock - _clock)) + " seconds");
    _clock = clock;
    std::erase_if(_onClockSet, [](const auto& work) { return !*work; });
    // Goes over a copy, because the work may call OnClockSet and change the list.
    for (const auto& work : std::vector(_onClockSet))
        if (const auto todo = *work) _run(todo);
}

void Schedule::RunDue() {
    FollowClock();
    for (Plans* next; (next = Next()) && TimeTo(*next) <= 0;) {
        const Planned step = std::move(next->extract(next->begin()).mapped());
        const auto todo = step.pause > 0 ? *step.work : std::exchange(*step.work, nullptr);
        if (!todo) continue;
        // Queued before it runs, so that an exception in the work doesn't end the repetition. The
        // pause counts from now: after a jump of 10 seconds, a pause of 3 gives one run, not
        // three.
        if (step.pause > 0) _waiting.emplace(Elapsed() + step.pause, step);
        _row = step.row;
        _run(todo);
        _row = 0;
    }
    Wait();
}

void Schedule::Wait() {
    const Plans* next = Next();
    if (!next || _isStepped) return;
    // At most a day ahead: if the next step is later, RunDue finds nothing due, checks the
    // machine's clock and waits again. Setting the timer cancels the earlier wait, whose handler
    // then gets an error and does nothing.
    _timer.expires_after(std::chrono::duration_cast<std::chrono::steady_clock::duration>(
        std::chrono::duration<double>(std::clamp(TimeTo(*next), 0.0, kDay))));
    _timer.async_wait([this](boost::system::error_code error) {
        if (!error) RunDue();
    });
}
