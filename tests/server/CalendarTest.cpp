/*
 * Runs an event calendar through simulated time and compares the phases it announces with those
 * that are due. The constructor writes a private copy of the settings with a "fair" added, opens a
 * server on it and moves on to the moment a fair begins, so the tests count their hours from
 * there. Pass moves the time, the calendar answers through Hear, and Hear collects the answers in
 * told. Open keeps told as it is, which lets a test see what a restart adds.
 */
#include "server/events/Calendar.h"

#include <fstream>

#include "content/multiplayer/MPLTEEventData.h"
#include "engine/core/Log.h"

#include "tests/server/ServerTest.h"

// A fair that builds up for an hour, is open for a day, and pauses for an hour.
class CalendarTest : public ServerTest {
protected:
    CalendarTest() {
        std::filesystem::copy("server/config", folder.path() / "config", std::filesystem::copy_options::recursive);
        std::ifstream file("server/config/events.json");
        Json::Value events = Json::Value::parse(file);
        events["fair"] = Json::Value::parse(R"({"calendar": {"first": "2026-01-01T00:00:00Z", "phases": [
            {"phase": "BUILD_UP", "minutes": 60}, {"phase": "ACTIVE", "minutes": 1440}, {"phase": "ENDED", "minutes": 60}
        ]}})");
        std::ofstream(folder.path() / "config/events.json") << events;
        settings.config = folder.path() / "config";
        Open();
        // The server may start in the middle of a fair, so the tests wait for the next one. A
        // round takes 60 + 1440 + 60 minutes, or 26 hours: from here ACTIVE begins after 1 hour,
        // ENDED after 25 and the next fair after 26.
        PassUntil(fair->nextEvent()->seconds);
        told.clear();
    }
    // A new server, so many seconds after the last one.
    void Open(double pause = 0) {
        // The calendar is built on the old server, so it has to go before Restart replaces that.
        fair.reset();
        Restart(pause);
        fair.emplace(*server, "fair", std::initializer_list<eLTEPhase>{eLTEPhase::BUILD_UP, eLTEPhase::ACTIVE, eLTEPhase::ENDED},
                     [this](const Calendar::Stage& stage) { Hear(stage); });
        Pass(0);
    }
    void Pass(double seconds) {
        server->schedule.Advance(seconds);
        // Polling over some 20 milliseconds gives work that follows from other work its turn
        // before a test looks at the result. Real time goes by meanwhile, which is why tests
        // compare times with some tolerance.
        for (int i = 0; i < 20; ++i) {
            context.poll();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    void Hear(const Calendar::Stage& stage) {
        // Throwing before the push keeps a phase that failed out of told.
        if (stage.name == failing) throw std::runtime_error("nobody listens");
        told.push_back(stage.id + " " + stage.name);
    }
    void PassUntil(double time) { Pass(time - server->schedule.Now()); }

    static constexpr double kHour = 3600, kDay = 24 * kHour;
    std::optional<Calendar> fair;
    std::vector<std::string> told;
    std::string failing;  // phase
};

TEST_F(CalendarTest, TellsEachPhaseOnceAlsoOverRestarts) {
    const double start = server->schedule.Now();
    const std::string first = fair->current().id;
    Pass(kHour);
    EXPECT_EQ(fair->current().name, "ACTIVE");
    EXPECT_NEAR(fair->BeginOf("ENDED"), start + kHour + kDay, 60);
    Open();
    EXPECT_EQ(told, (std::vector{first + " ACTIVE"})) << "a restart tells nothing twice";
    told.clear();
    // Thirty rounds of 26 hours lead to the same point of a later fair, so it is ACTIVE again.
    // Three entries leave no room for the 29 fairs in between: they are passed over in silence.
    Open(30 * (kDay + 2 * kHour));  // a month without a server
    ASSERT_EQ(told.size(), 3u);
    EXPECT_EQ(told.front(), first + " ENDED") << "what had begun is brought to its end";
    EXPECT_EQ(told.back(), fair->current().id + " ACTIVE");
}

TEST_F(CalendarTest, AClockThatIsSetBackEndsTheEventAndBeginsAnother) {
    Pass(20 * kDay);
    const std::string ahead = fair->current().id;
    told.clear();
    // The last server saw a fair 20 days ahead of this clock. A calendar that waited for that fair
    // to end would say nothing until then.
    Open(-20 * kDay);  // by the right clock
    ASSERT_FALSE(told.empty());
    const std::string now = fair->current().id;
    EXPECT_NE(now, ahead);
    EXPECT_LE(fair->current().begins, server->schedule.Now() + 1);
    EXPECT_GT(fair->nextEvent()->seconds, server->schedule.Now());
    told.clear();
    Pass(fair->nextEvent()->seconds - server->schedule.Now());
    EXPECT_EQ(told.back(), fair->current().id + " BUILD_UP") << "and so it goes on";
}

TEST_F(CalendarTest, GoesOnWhateverAPhaseMeets) {
    int errors = 0;
    const auto onError = std::exchange(Log::OnError, [&](const std::string&) { ++errors; });
    failing = "ACTIVE";
    const std::string first = fair->current().id;
    Pass(kHour);
    EXPECT_EQ(fair->current().name, "ACTIVE");
    EXPECT_TRUE(told.empty());
    EXPECT_EQ(errors, 1);
    Pass(kDay);
    // The handler refers to the local errors, so it must be gone before the test returns.
    Log::OnError = onError;
    EXPECT_EQ(told, (std::vector{first + " ENDED"}));
}

TEST_F(CalendarTest, AnEventThatIsHeldNoLongerComesToItsEnd) {
    Pass(kHour);
    told.clear();
    // The server stays, and emplace destroys the former calendar before it builds this one, which
    // therefore meets a fair that was left ACTIVE. The last argument is what makes it end that
    // fair early and plan no other.
    fair.emplace(*server, "fair", std::initializer_list<eLTEPhase>{eLTEPhase::BUILD_UP, eLTEPhase::ACTIVE, eLTEPhase::ENDED},
                 [this](const Calendar::Stage& stage) { Hear(stage); }, false);
    Pass(0);
    EXPECT_EQ(told, (std::vector{fair->current().id + " ENDED"}));
    EXPECT_FALSE(fair->nextEvent());
    Pass(30 * kDay);
    EXPECT_EQ(told.size(), 1u);
}

TEST_F(CalendarTest, StepsThatPlanEachOtherForTheSameMomentHoldUpNothingElse) {
    const auto onError = std::exchange(Log::OnError, [](const std::string&) {});
    Schedule::Plan again;
    // Time 0 is long past, so each step is due the moment it is planned, and it plans the next. A
    // schedule that ran due steps until none was left would never get to the other plan.
    std::function<void()> plan = [&] { again = server->schedule.At(0, plan); };
    plan();
    int times = 0;
    const auto other = server->schedule.Every(10, [&] { ++times; });
    Pass(kHour);
    Pass(kHour);
    EXPECT_GE(times, 2);
    Log::OnError = onError;
}

static double clockError = 0;

TEST_F(CalendarTest, AClockThatIsPutRightIsFollowedAtOnce) {
    static const auto rightTime = Schedule::MachineTime;
    const auto setClock = [this](double error) {
        clockError = error;
        told.clear();
        Pass(0);
    };
    // Both values are static, so this clock needs no capture. It agrees with the right one until
    // setClock changes the error.
    Schedule::MachineTime = [] { return rightTime() + clockError; };
    int timesWaited = 0;
    const auto waiting = server->schedule.After(kDay, [&] { ++timesWaited; });
    const std::string first = fair->current().id;
    const double start = server->schedule.Now();
    // 30 days are 720 hours: 27 rounds take 702, and the remaining 18 fall between hour 1 and hour
    // 25 of a fair.
    setClock(30 * kDay);
    EXPECT_NEAR(server->schedule.Now(), start + 30 * kDay, 60);
    EXPECT_EQ(fair->current().name, "ACTIVE") << "by then it is open again";
    EXPECT_NE(fair->current().id, first);
    setClock(0);
    EXPECT_NEAR(server->schedule.Now(), start, 60);
    EXPECT_LE(fair->current().begins, server->schedule.Now() + 1);
    EXPECT_EQ(timesWaited, 0) << "a day has not passed";
    Pass(kDay);
    EXPECT_EQ(timesWaited, 1);
    // The clock is shared by all schedules of the process, so later tests would run on the changed
    // one.
    Schedule::MachineTime = rightTime;
}

TEST_F(CalendarTest, TimesByWhichNothingCanRunAreRefused) {
    const std::pair<std::string, double> cases[] = {
        {"raid/calendar/phases/1/minutes", .2},   {"sale/calendar/phases/0/minutes", -1}, {"roaming/cycle_minutes", 0},
        {"arena/season/energy_refill_time_minutes", 0}, {"raid/permits/hours", 0},
    };
    const Json::Value events = GameServer::Config(settings, "events").value();
    fair.reset();
    for (const auto& [key, time] : cases) {
        // Each case starts from the good settings, so one value alone is wrong and the error must
        // name it. The JSON pointer needs a leading slash, which the error message leaves out.
        Json::Value wrong = events;
        wrong[Json::Value::json_pointer("/" + key)] = time;
        std::ofstream(folder.path() / "config/events.json") << wrong;
        server.reset();
        try {
            Start();
            ADD_FAILURE() << "it starts with " << key;
        } catch (const std::runtime_error& error) {
            EXPECT_NE(std::string(error.what()).find("events.json: " + key), std::string::npos) << error.what();
        }
    }
}
