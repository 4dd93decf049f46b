/*
 * Checks how the classes that keep a player's files treat bad places, permissions and damaged
 * content. Each test works in a temporary folder and looks at the files themselves as well as at
 * what the objects report.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>

#include "platform/ActivityLog.h"
#include "platform/DataFolder.h"
#include "platform/LocalGamesService.h"
#include "platform/TrialStore.h"
#include "tests/profile/TemporaryFolder.h"

// A player without a place for their progress hears that, instead of losing it later.
TEST(DataFolder, IsAPlaceThatCanBeWritten) {
    TemporaryFolder folder;
    std::ofstream(folder / "file");
    const std::string home = std::getenv("HOME") ? std::getenv("HOME") : "";
    unsetenv("XDG_DATA_HOME");
    const char* program[] = {"glimora"};
    // With XDG_DATA_HOME unset, HOME decides. It is empty, then relative, then a regular file, and
    // none of these can hold a data folder.
    for (const std::string& place : {std::string(), std::string("here"), (folder / "file").string()}) {
        setenv("HOME", place.c_str(), true);
        EXPECT_THROW(DataFolder::FromArguments(1, program), std::runtime_error) << place;
    }
    setenv("HOME", folder.path().c_str(), true);
    EXPECT_TRUE(std::filesystem::is_directory(DataFolder::FromArguments(1, program).path()));
    // Nothing can be created beneath a regular file, so a folder named by argument has to be
    // refused too.
    const std::string inAFile = folder / "file/data";
    const char* arguments[] = {"glimora", "--data", inAFile.c_str()};
    EXPECT_THROW(DataFolder::FromArguments(3, arguments), std::runtime_error);
    setenv("HOME", home.c_str(), true);
}

TEST(ActivityLog, HoldsOnlyWhatThePlayerAllowsAndOnlyForThem) {
    TemporaryFolder folder;
    const auto file = folder / "activity.log";
    ActivityLog log(folder.path());
    // Flush brings the event out before the file is looked at.
    const auto note = [&] {
        log.LogEvent("walked", nullptr);
        log.Flush();
    };
    note();
    EXPECT_FALSE(std::filesystem::exists(file)) << "nobody was asked";
    log.Allow(true);
    note();
    EXPECT_GT(std::filesystem::file_size(file), 0u);
    EXPECT_EQ(std::filesystem::status(file).permissions(), std::filesystem::perms(0600));
    // This event has not been flushed when the permission ends. Neither it nor the next one may
    // bring the file back.
    log.LogEvent("waiting", nullptr);
    log.Allow(false);
    note();
    EXPECT_FALSE(std::filesystem::exists(file)) << "rejected";
}

TEST(LocalGamesService, KeepsItsCopyAsPrivateAsTheRecords) {
    TemporaryFolder folder;
    // The folder exists already with ordinary permissions, so the service has to narrow them and
    // not just create its own folders privately.
    std::filesystem::create_directory(folder / "cloud");
    const LocalGamesService games(folder / "cloud");
    EXPECT_EQ(std::filesystem::status(folder / "cloud").permissions(), std::filesystem::perms(0700));
}

TEST(TrialStore, PassesOverWhatMakesNoSense) {
    TemporaryFolder folder;
    // One entry of five survives: 7 is no object, {} lacks the fields, one orderId is a number and
    // one state is text. A bad entry must not cost the player the good one.
    std::ofstream(folder / "store.json") << R"([{"orderId": "one", "productId": "Coins", "state": 1}, 7, {},
        {"orderId": 2, "productId": "Coins", "state": 1}, {"orderId": "three", "productId": "Coins", "state": "paid"}])";
    const TrialStore store(folder / "store.json");
    ASSERT_EQ(store.open().size(), 1u);
    EXPECT_EQ(store.open()[0].orderId, "one");
    // An object where the list should be gives an empty store and no exception.
    std::ofstream(folder / "store.json") << R"({"orderId": [[]]})";
    EXPECT_TRUE(TrialStore(folder / "store.json").open().empty());
}
