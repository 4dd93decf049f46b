#include "platform/OnlyGame.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <thread>

#include "tests/profile/TemporaryFolder.h"

TEST(OnlyGame, ASecondStartHandsItsLinkOver) {
    TemporaryFolder place;
    const auto folder = place / std::string(120, 'x');  // longer than a socket's address
    std::filesystem::create_directories(folder);
    auto first = OnlyGame::Claim(folder, "");
    ASSERT_TRUE(first);
    EXPECT_EQ(first->TakeStart(), std::nullopt);
    EXPECT_FALSE(OnlyGame::Claim(folder, "glimora://mail/?GoTo=GachaState"));
    EXPECT_FALSE(OnlyGame::Claim(folder, ""));
    EXPECT_EQ(first->TakeStart(), "glimora://mail/?GoTo=GachaState");
    EXPECT_EQ(first->TakeStart(), "");
    EXPECT_EQ(first->TakeStart(), std::nullopt);
}

TEST(OnlyGame, AStartDuringTheEndOfAnotherWaitsForIt) {
    TemporaryFolder folder;
    auto first = OnlyGame::Claim(folder.path(), "");
    first->StopAnswering();  // it saves for the last time
    std::thread end([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        first.reset();
    });
    EXPECT_TRUE(OnlyGame::Claim(folder.path(), ""));
    end.join();
}

TEST(OnlyGame, AKilledGameLeavesTheFolderFree) {
    TemporaryFolder folder;
    const pid_t child = fork();
    if (child == 0) {
        const auto game = OnlyGame::Claim(folder.path(), "");
        raise(SIGKILL);
    }
    waitpid(child, nullptr, 0);
    EXPECT_TRUE(OnlyGame::Claim(folder.path(), ""));
}
