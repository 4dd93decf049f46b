#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "platform/OwnServer.h"

// Each test meets the same chances wherever and whenever it runs; --gtest_random_seed=NUMBER gives it others.
class SameChances : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        Random::Seed(static_cast<std::uint32_t>(GTEST_FLAG_GET(random_seed)));
    }
};

// What the game would log and survive is a failure in a test.
int main(int argc, char** argv) {
    // To look for leaks takes a game server as long as to start. Its own tests do, within their process.
    setenv("ASAN_OPTIONS", "detect_leaks=0", false);
    Log::OnError = [](const std::string& message) { ADD_FAILURE() << message; };
    OwnServer::longestEnd = std::chrono::hours(1);  // it would still write to the test's folder
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new SameChances);  // which owns it
    return RUN_ALL_TESTS();
}
