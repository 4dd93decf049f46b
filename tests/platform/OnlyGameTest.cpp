/*
 * Checks that a folder belongs to one running game at a time. The first Claim returns an object
 * that holds the folder; a later one hands its link to the holder, which has to fetch it with
 * TakeStart, and returns nothing. The tests differ in what the holder does meanwhile: it answers,
 * hangs, shuts down or is killed.
 */
#include "platform/OnlyGame.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <future>
#include <thread>

#include "platform/StartProblem.h"
#include "tests/profile/TemporaryFolder.h"

TEST(OnlyGame, ASecondStartHandsItsLinkOver) {
    TemporaryFolder place;
    const auto folder = place / std::string(120, 'x');  // longer than a socket's address
    std::filesystem::create_directories(folder);
    auto first = OnlyGame::Claim(folder, "");
    ASSERT_TRUE(first);
    EXPECT_EQ(first->TakeStart(), std::nullopt);
    for (const std::string link : {"glimora://mail/?GoTo=GachaState", ""}) {
        // Claim waits for the holder's answer, so it needs a thread beside the one that calls
        // TakeStart.
        auto second = std::async(std::launch::async, [&] { return !OnlyGame::Claim(folder, link); });
        std::optional<std::string> taken;
        // Ends as well when the second start is over, so a lost link fails the check below instead
        // of looping forever. An empty link still arrives as "", not as nullopt.
        while (!taken && second.wait_for(std::chrono::milliseconds(1)) != std::future_status::ready)
            taken = first->TakeStart();
        EXPECT_EQ(taken, link);
        EXPECT_TRUE(second.get());
    }
    EXPECT_EQ(first->TakeStart(), std::nullopt);
}

TEST(OnlyGame, AStartBesideOneThatHangsSaysSo) {
    TemporaryFolder folder;
    const auto first = OnlyGame::Claim(folder.path(), "");
    // Nobody calls TakeStart here, so the claim gives up after its 100 ms.
    EXPECT_THROW(OnlyGame::Claim(folder.path(), "", std::chrono::milliseconds(100)), StartProblem);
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
        // No destructor runs after this signal, so the folder has to come free without the game's
        // help.
        raise(SIGKILL);
    }
    // Until the child is gone it may still hold the folder.
    waitpid(child, nullptr, 0);
    EXPECT_TRUE(OnlyGame::Claim(folder.path(), ""));
}
