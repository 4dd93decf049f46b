#include "server/core/Schedule.h"

// Since the machine was started, its sleep included.
static double RunningTime() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

Schedule::Schedule(boost::asio::io_context& context, std::function<void(const std::function<void()>&)> run)
    : _run(std::move(run)),
      _timer(context),
      _offset(std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count() - RunningTime()) {}

double Schedule::Now() const { return _isStepped ? _offset : RunningTime() + _offset; }

bool Schedule::IsToCome(double time, double longest) const {
    const double left = time - Now();
    return left > 0 && left <= longest;
}

Schedule::Plan Schedule::At(double time, std::function<void()> work) {
    Plan plan;
    plan._work = std::make_shared<std::function<void()>>(std::move(work));
    const auto added = _plans.emplace(time, plan._work);
    if (added == _plans.begin()) Wait();
    return plan;
}

void Schedule::Advance(double seconds) {
    _offset += seconds;
    RunDue();
}

void Schedule::Step(double seconds) {
    _offset = Now();
    _isStepped = true;
    Advance(seconds);
}

void Schedule::RunDue() {
    while (!_plans.empty() && _plans.begin()->first <= Now()) {
        const auto work = std::move(_plans.extract(_plans.begin()).mapped());
        if (const auto todo = std::exchange(*work, nullptr)) _run(todo);
    }
    Wait();
}

void Schedule::Wait() {
    if (_plans.empty() || _isStepped) return;
    _timer.expires_after(std::chrono::duration_cast<std::chrono::steady_clock::duration>(
        std::chrono::duration<double>(std::max(0.0, _plans.begin()->first - Now()))));
    _timer.async_wait([this](boost::system::error_code error) {
        if (!error) RunDue();
    });
}
