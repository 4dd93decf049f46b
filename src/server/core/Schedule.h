#pragma once

#include <boost/asio/steady_timer.hpp>
#include <map>

// The server's clock, and what is to happen by it. Seasons, raids, respawns and waiting times go by it alone, so that a
// test can let a week pass at once.
class Schedule {
public:
    static constexpr double kDay = 24 * 3600, kWeek = 7 * kDay, kFirstMonday = 4 * kDay;  // seconds since 1970

    // `run` gets the work that is due.
    Schedule(boost::asio::io_context& context, std::function<void(const std::function<void()>&)> run);

    double Now() const;  // seconds since 1970
    // For waiting times that are written down. Whoever waits longer than there is to wait does so by a clock that was
    // ahead: that is over.
    bool IsToCome(double time, double longest) const;
    // Takes back what was planned when it goes.
    class Plan {
    public:
        Plan() = default;
        Plan(Plan&& other) noexcept : _work(std::move(other._work)) {}
        Plan& operator=(Plan&& other) noexcept {
            std::swap(_work, other._work);
            return *this;
        }
        ~Plan() { Cancel(); }
        void Cancel() {
            if (_work) *_work = nullptr;
            _work.reset();
        }

    private:
        friend Schedule;
        std::shared_ptr<std::function<void()>> _work;
    };
    [[nodiscard]] Plan At(double time, std::function<void()> work);
    [[nodiscard]] Plan After(double seconds, std::function<void()> work) { return At(Now() + seconds, std::move(work)); }

    // Time jumps forward, and what became due happens in its order.
    void Advance(double seconds);

private:
    void RunDue();
    void Wait();

    std::function<void(const std::function<void()>&)> _run;
    boost::asio::steady_timer _timer;
    double _offset;  // from the time that the machine has run to this one
    std::multimap<double, std::shared_ptr<std::function<void()>>> _plans;
};
