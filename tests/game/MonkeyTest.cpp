#include "tests/support/TestGame.h"
#include "tools/monkey/Monkey.h"

// From the first start on, and from the hub after so many members of the council.
class RandomPlay : public testing::TestWithParam<int> {};

TEST_P(RandomPlay, BreaksNothing) {
    const TemporaryFolder data;
    std::vector<std::string> start;
    if (GetParam() > 0) start = {"career " + std::to_string(GetParam()), "campaign Zenhold:ZenholdCouncilChambers"};
    const auto seed = static_cast<std::uint32_t>(1 + GetParam() + GTEST_FLAG_GET(random_seed));
    EXPECT_EQ(Monkey("build/content", data, seed, start).Play(300), "");
}
INSTANTIATE_TEST_SUITE_P(CouncilMembers, RandomPlay, testing::Values(0, 1, 4));
