#pragma once

#include <boost/asio/steady_timer.hpp>
#include <map>

// The server's clock, and what is to happen by it. Seasons, raids, respawns and waiting times go by it alone, so that a
// test can let a week pass at once. Whoever owns the machine may put its clock right at any time: what is to happen at a
// date follows, and what is to happen after some seconds goes on as if nothing had been. Steps that plan one another for
// the same moment on and on are held up, so that everything else goes on.
class Schedule {
public:
    static constexpr double kDay = 24 * 3600, kWeek = 7 * kDay, kFirstMonday = 4 * kDay;  // seconds since 1970

    // `run` gets the work that is due.
    Schedule(boost::asio::io_context& context, std::function<void(const std::function<void()>&)> run);

    double Now() const { return Elapsed() + _clock; }  // seconds since 1970
    // For waiting times that nobody writes down: seconds that pass whatever becomes of the clock.
    double Elapsed() const;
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
    [[nodiscard]] Plan At(double time, std::function<void()> work) { return Add(_dated, time, std::move(work)); }
    [[nodiscard]] Plan After(double seconds, std::function<void()> work) {
        return Add(_waiting, Elapsed() + seconds, std::move(work));
    }
    // Again and again after such a pause, whatever goes wrong with it.
    [[nodiscard]] Plan Every(double seconds, std::function<void()> work) {
        return Add(_waiting, Elapsed() + seconds, std::move(work), seconds);
    }
    // Each time that the machine's clock has been set: for what follows from the date.
    [[nodiscard]] Plan OnClockSet(std::function<void()> work);

    // Time jumps forward, and what became due happens in its order.
    void Advance(double seconds);
    // The same for a game whose clock is stepped. From then on time no longer passes by itself.
    void Step(double seconds);

    // Seconds since 1970 by the machine's clock.
    static inline double (*MachineTime)() = [] {
        return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
    };

private:
    struct Planned {
        std::shared_ptr<std::function<void()>> work;
        double pause = 0;  // until it comes again; 0: it doesn't
        int row = 0;       // so many steps before it led to one another at the same moment
    };
    using Plans = std::multimap<double, Planned>;

    Plan Add(Plans& plans, double time, std::function<void()> work, double pause = 0);
    Plans* Next();  // those whose first comes next; null if nothing is planned
    double TimeOf(const Plans& plans) const { return &plans == &_dated ? Now() : Elapsed(); }
    double TimeTo(const Plans& plans) const { return plans.begin()->first - TimeOf(plans); }
    void FollowClock();
    void RunDue();
    void Wait();

    std::function<void(const std::function<void()>&)> _run;
    boost::asio::steady_timer _timer;
    bool _isStepped = false;
    double _skipped = 0;  // seconds beside those for which the machine has run; all there are once time is stepped
    double _clock;        // from Elapsed() to the date
    Plans _waiting, _dated;
    int _row = 0;  // that the running step belongs to
    std::vector<std::shared_ptr<std::function<void()>>> _onClockSet;
};
