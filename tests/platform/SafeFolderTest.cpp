#include "platform/SafeFolder.h"

#include <gtest/gtest.h>

#include <fstream>

#include "platform/FileWriting.h"
#include "tests/profile/TemporaryFolder.h"

namespace fs = std::filesystem;

static void Put(const fs::path& file, std::string_view text) { std::ofstream(file, std::ios::binary) << text; }

// The process may have ended between any two steps of putting several files in place.
TEST(SafeFolder, RecoversOnlyWhatWasComplete) {
    TemporaryFolder folder;
    Put(folder / "a", "old a");
    Put(folder / "b", "new b");
    Put(folder / "c", "old c");
    Put(folder / "a.new", "new a");
    Put(folder / "gone", "old");
    Put(folder / "changes.pending", "+a\n+b\n-gone\n");
    Put(folder / "c.new", "half of");           // of changes that never became complete
    Put(folder / "preferences.json.part", "{"); // somebody else's, being written
    SafeFolder files(folder.path());
    EXPECT_EQ(files.Read("a"), "new a");
    EXPECT_EQ(files.ReadLastGood("a"), "old a");
    EXPECT_EQ(files.Read("b"), "new b");
    EXPECT_EQ(files.Read("c"), "old c");
    EXPECT_EQ(files.Read("gone"), std::nullopt);
    EXPECT_FALSE(fs::exists(folder / "c.new"));
    EXPECT_FALSE(fs::exists(folder / "changes.pending"));
    EXPECT_TRUE(fs::exists(folder / "preferences.json.part"));
}

TEST(SafeFolder, SeesEveryFlippedBit) {
    TemporaryFolder folder;
    const std::string text = "four thousand coins";
    { SafeFolder(folder.path()).Write({{"a", text}}); }
    const std::string stored = ReadFile(folder / "a").value();
    SafeFolder files(folder.path());
    EXPECT_EQ(files.Read("a"), text);
    for (std::size_t bit = 0; bit < stored.size() * 8; ++bit) {
        std::string flipped = stored;
        flipped[bit / 8] = static_cast<char>(flipped[bit / 8] ^ 1 << bit % 8);
        Put(folder / "a", flipped);
        // In the checksum's own mark it makes the file one without a checksum, whose content is whole.
        const std::string read = files.Read("a").value();
        EXPECT_TRUE(read.empty() || read.starts_with(text)) << bit;
        EXPECT_TRUE(read.empty() || bit / 8 >= text.size()) << bit;
    }
    Put(folder / "a", text);
    EXPECT_EQ(files.Read("a"), text) << "of an older build";
}

// What stands in the way of the file is gone after a while, like a full disk.
class Obstacle {
public:
    explicit Obstacle(fs::path path) : _path(std::move(path)) { fs::create_directories(_path / "in the way"); }
    ~Obstacle() { fs::remove_all(_path); }

private:
    fs::path _path;
};

TEST(SafeFolder, TriesAgainWithoutBeingAsked) {
    TemporaryFolder folder;
    SafeFolder files(folder.path());
    {
        Obstacle full(folder / "a.new");
        files.Write({{"a", "coins"}});
        files.Finish();
        EXPECT_TRUE(files.TakeFailure());
    }
    for (int i = 0; i < 500 && !fs::exists(folder / "a"); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_EQ(SafeFolder::ReadChecked(folder / "a"), "coins");
}

TEST(SafeFolder, TriesAgainOnLeaving) {
    TemporaryFolder folder;
    {
        SafeFolder files(folder.path());
        Obstacle full(folder / "a.new");
        files.Write({{"a", "coins"}});
        files.Finish();
    }
    EXPECT_EQ(SafeFolder::ReadChecked(folder / "a"), "coins");
}

TEST(ReadFile, TellsUnreadableFromMissing) {
    TemporaryFolder folder;
    EXPECT_EQ(ReadFile(folder / "a"), std::nullopt);
    fs::create_symlink("/proc/self/mem", folder / "a");  // opens, and then answers with an error like a failing disk
    EXPECT_THROW(ReadFile(folder / "a"), UnreadableFile);
}
