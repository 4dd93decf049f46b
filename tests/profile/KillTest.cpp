#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <random>

#include "engine/core/Engine.h"
#include "platform/LocalGamesService.h"
#include "profile/SaveDataController.h"
#include "tests/profile/Samples.h"
#include "tests/profile/TemporaryFolder.h"

namespace {

struct NoCredentials : CredentialStore {
    std::optional<std::string> Load() override { return {}; }
    void Store(const std::string&) override {}
    void Remove() override {}
};

struct KilledGame {
    explicit KilledGame(const TemporaryFolder& folder)
        : games(folder / "cloud"), save(DataFolder(folder / "data"), "device", credentials, games) {
        games.isSignedIn = false;
        save.Load();
        save.InitSaveContainer();
    }
    Engine engine;
    NoCredentials credentials;
    LocalGamesService games;
    SaveDataController save;
};

// Plays on, frame by frame: each adds a coin and a ticket, which belong together, with a save of its own for either.
// Tells the count before it saves.
[[noreturn]] void Play(const TemporaryFolder& folder, int told) {
    KilledGame game(folder);
    while (true) {
        const int next = ++game.save.player.coins;
        if (write(told, &next, sizeof next) != sizeof next) _exit(1);
        game.save.SaveTogether([&] {
            game.save.Save(eSaveDataType::PLAYER);
            usleep(300);
            game.save.tournament.ownedTickets.push_back("KibboGold");
            game.save.Save(eSaveDataType::TOURNAMENT);
        });
        usleep(300);
    }
}

}  // namespace

// Whenever the process is killed, the profile is that of one of its saves, whole, and never older than the last time.
TEST(Kill, AtAnyMomentLeavesAWholeProfile) {
    TemporaryFolder folder;
    {
        KilledGame game(folder);
        game.save.player = samples::Player(300);
        game.save.player.coins = 0;
        game.save.Save(eSaveDataType::ALL);
    }
    std::mt19937 random(std::random_device{}());
    int before = 0;
    const char* rounds = std::getenv("KILL_ROUNDS");
    for (int round = rounds ? std::atoi(rounds) : 25; round > 0; --round) {
        int told[2];
        ASSERT_EQ(pipe(told), 0);
        const pid_t child = fork();
        if (child == 0) Play(folder, told[1]);
        close(told[1]);
        int last = before;
        if (read(told[0], &last, sizeof last) < 0) FAIL();  // it plays
        usleep(random() % (before == 0 ? 600'000 : 60'000));  // a busy disk takes its time for the first save
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        while (read(told[0], &last, sizeof last) > 0) {
        }
        close(told[0]);

        KilledGame game(folder);
        ASSERT_TRUE(game.save.TakeSaveProblems().empty());
        ASSERT_GE(game.save.player.coins, before);
        ASSERT_LE(game.save.player.coins, last);
        ASSERT_EQ(game.save.tournament.ownedTickets.size(), static_cast<std::size_t>(game.save.player.coins));
        ASSERT_EQ(game.save.player.currentTotalKibboCount(), 300);
        before = game.save.player.coins;
    }
    EXPECT_GT(before, 0);
}
