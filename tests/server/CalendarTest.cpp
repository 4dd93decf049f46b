#include "server/events/Calendar.h"

#include <fstream>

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
        PassUntil(fair->nextEvent());
        told.clear();
    }
    // The server starts at the time that it has come to.
    void Open() {
        fair.reset();
        Restart();
        server->schedule.Advance(passed);
        fair.emplace(*server, "fair", [this](const Calendar::Stage& stage) { told.push_back(stage.id + " " + stage.name); });
        Pass(0);
    }
    void Pass(double seconds) {
        passed += seconds;
        server->schedule.Advance(seconds);
        for (int i = 0; i < 20; ++i) {
            context.poll();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    void PassUntil(double time) { Pass(time - server->schedule.Now()); }

    double passed = 0;
    static constexpr double kHour = 3600, kDay = 24 * kHour;
    std::optional<Calendar> fair;
    std::vector<std::string> told;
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
    passed += 30 * (kDay + 2 * kHour);  // a month without a server
    Open();
    ASSERT_EQ(told.size(), 3u);
    EXPECT_EQ(told.front(), first + " ENDED") << "what had begun is brought to its end";
    EXPECT_EQ(told.back(), fair->current().id + " ACTIVE");
}

TEST_F(CalendarTest, AClockThatIsSetBackEndsTheEventAndBeginsAnother) {
    Pass(20 * kDay);
    const std::string ahead = fair->current().id;
    told.clear();
    passed = 0;
    Open();  // by the right clock
    ASSERT_FALSE(told.empty());
    const std::string now = fair->current().id;
    EXPECT_NE(now, ahead);
    EXPECT_LE(fair->current().begins, server->schedule.Now() + 1);
    EXPECT_GT(fair->nextEvent(), server->schedule.Now());
    told.clear();
    Pass(fair->nextEvent() - server->schedule.Now());
    EXPECT_EQ(told.back(), fair->current().id + " BUILD_UP") << "and so it goes on";
}
