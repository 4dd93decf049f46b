#include "tests/support/TestGame.h"
#include "tools/monkey/Monkey.h"

class RandomPlay : public testing::TestWithParam<std::uint32_t> {};

TEST_P(RandomPlay, BreaksNothing) {
    const auto data = std::filesystem::temp_directory_path() / ("glimora-monkey-test-" + std::to_string(getpid()));
    EXPECT_EQ(Monkey("build/content", data, GetParam()).Play(300), "");
    std::filesystem::remove_all(data);
}
INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlay, testing::Values(1, 2));
