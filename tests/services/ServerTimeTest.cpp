/*
 * Checks how the game keeps the server's time: it asks over HTTP, counts on from the answer by the
 * engine's frames and asks again after a failure or a leap of the device's clock.
 */
#include "app/App.h"
#include "app/ServerTimeController.h"
#include "app/TimeServer.h"
#include "engine/core/Engine.h"
#include "tests/support/FakeHttp.h"

class ServerTime : public testing::Test {
protected:
    ServerTime() {
        engine.clock.SetUtcSeconds(1000);
        // Must come before the controller is added, whose first request is already out when a test
        // begins.
        TimeServer::SetUp(&http, "https://time.example");
        time = &SceneObject::New("App").Add<ServerTimeController>();
    }
    ~ServerTime() override { TimeServer::SetUp(nullptr, {}); }
    void Run(float seconds) {
        for (float left = seconds; left > 0; left -= .1f) engine.Frame(.1f);
    }

    Engine engine;
    FakeHttp http;
    ServerTimeController* time;
};

TEST_F(ServerTime, FollowsTheServer) {
    EXPECT_NEAR(time->now(), 1000, .01) << "until then the device's clock has to do";
    // The timestamp is in milliseconds, here as a string, and becomes 1700000000.5 seconds.
    http.Answer(0, 200, R"({"utc_timestamp": "1700000000500"})");
    Run(.1f);
    EXPECT_TRUE(time->valid());
    EXPECT_NEAR(time->now(), 1700000000.5, .2);
    engine.clock.SetUtcSeconds(5);  // the player turns the clock
    Run(30);
    EXPECT_NEAR(time->now(), 1700000030.5, .5);
}

TEST_F(ServerTime, AsksAgainUntilSomebodyAnswers) {
    // An answer without utc_timestamp counts as none, so a second request follows within six
    // seconds.
    http.Answer(0, 200, R"({"time": 5})");
    Run(6);
    ASSERT_EQ(http.sent.size(), 2u);
    Run(11);  // this one never comes back
    EXPECT_FALSE(time->valid());
    Run(11);
    ASSERT_EQ(http.sent.size(), 3u);
    http.Answer(2, 200, R"({"utc_timestamp": 2000000})");
    Run(.1f);
    // The server's 2000 seconds plus about 1.6, as the request had been out for some 3.2.
    EXPECT_NEAR(time->now(), 2001.6, .2) << "half of the time since it was asked";
}

// Its clock would be a night behind, and all that ends online with it.
TEST_F(ServerTime, AsksAnewWhenTheDeviceHasSlept) {
    http.Answer(0, 200, R"({"utc_timestamp": 1000000})");
    Run(10);
    engine.clock.SetUtcSeconds(30'000);
    Run(.2f);
    ASSERT_EQ(http.sent.size(), 2u);
    // Until the new answer comes it keeps counting from the old one: 1000 plus 10 seconds.
    EXPECT_NEAR(time->now(), 1010, .5) << "the player may have turned the clock";
    http.Answer(1, 200, R"({"utc_timestamp": 30000000})");
    Run(60);
    EXPECT_NEAR(time->now(), 30'060, .5);
    EXPECT_EQ(http.sent.size(), 2u);
}

TEST_F(ServerTime, ReadsAnAnswerThatIsTheTimeAlone) {
    const struct {
        const char* body;
        bool fallsBack;
        double time;
    } cases[] = {{"1700000000.5", false, 1700000000.5},
                 {"soon", false, -1},
                 {"soon", true, 1700000000.5},
                 {"-5", false, -1}};
    // The order matters: the third case falls back on the time kept from the first. Without
    // fallback, unreadable or negative answers give -1.
    for (const auto& c : cases) {
        Reply<double> answer;
        time->Start(TimeServer::GetServerTimeURL("https://plain.example", c.fallsBack, answer));
        http.Answer(http.sent.size() - 1, 200, c.body);
        engine.Frame(.01f);
        EXPECT_NEAR(*answer, c.time, 1) << c.body;
    }
    EXPECT_EQ(TimeServer::lastServerTime, 1700000000.5) << "what it said is kept";
}
