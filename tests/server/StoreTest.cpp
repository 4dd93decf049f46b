/*
 * Puts small purses into a store on a real file and checks what is left after taking back, failed
 * writing, a killed process, damaged files and databases of older or newer servers. A change lives
 * in memory until Commit has it written, and the callback tells whether it is on the disk. Bank
 * stands in for the server's main loop: it collects the work the store hands back and runs it when
 * a test calls Commit. Beside bank.db there are its log and the copy bank.db.good, from which
 * RestoreDamaged can bring back a broken database, so it has to be called before a Bank opens the
 * file.
 */
#include "server/store/Table.h"

#include <sys/wait.h>

#include <fstream>

#include "content/Currency.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "tests/server/ServerTest.h"

namespace {

// The defaults matter: a field that is missing in a stored record keeps the value given here.
struct Purse {
    int coins = 0;
    int pockets = 3;
    WIRE_FIELDS(coins, pockets)
};

// What a later server might keep in the same table. It is used under the name of purse, so it
// brings in a member that Purse doesn't know.
struct LaterPurse {
    int coins = 0;
    std::vector<std::optional<eCurrencyType>> foreign;
    WIRE_FIELDS(coins, foreign)
};

// What the store hands back is done here, when the test says so.
struct Bank {
    // With the default of an hour no timed copy comes in the way of a test; those about copying
    // pass a millisecond.
    explicit Bank(const std::filesystem::path& folder, std::chrono::milliseconds copyEvery = std::chrono::hours(1))
        : store(
              folder / "bank.db",
              [this](std::function<void()> work) {
                  // The store may hand over work from another thread, so the queue is locked and
                  // the waiting Commit is woken.
                  std::scoped_lock lock(mutex);
                  waiting.push_back(std::move(work));
                  arrived.notify_one();
              },
              copyEvery) {
        store.Check();
    }

    // Runs the handed back work until the store has answered this very commit, and returns whether
    // it was saved. Work from earlier commits that was left waiting is run on the way.
    bool Commit() {
        // Empty means no answer yet, which is different from false for a failed write. The
        // callback may refer to this local because the function doesn't return before it was
        // called.
        std::optional<bool> saved;
        store.Commit([&](bool isSaved) { saved = isSaved; });
        while (!saved) {
            std::unique_lock lock(mutex);
            arrived.wait(lock, [this] { return !waiting.empty(); });
            const auto work = std::move(waiting.front());
            waiting.erase(waiting.begin());
            // Unlocked before the work runs, since it may lead to more work being handed over, and
            // that takes the same mutex.
            lock.unlock();
            work();
        }
        return *saved;
    }

    // The order of these members counts: the store's callback uses the first three, so they have
    // to be made before it and destroyed after it. The table needs the store in the same way.
    std::mutex mutex;
    std::condition_variable arrived;
    std::vector<std::function<void()>> waiting;
    Store store;
    Table<Purse> purses{store, "purse"};
};

}  // namespace

TEST(Store, KeepsWhatWasCommittedAndTakesBackTheRest) {
    const TemporaryFolder folder;
    {
        Bank bank(folder.path());
        bank.purses.Add("a", {5}, "anna");
        bank.purses.Add("b", {7}, "anna");
        EXPECT_TRUE(bank.Commit());
        // One change, one removal and one addition, so that taking back is checked for each. None
        // of them was committed.
        bank.purses.Change("a").coins = 1;
        bank.purses.Remove("b");
        bank.purses.Add("c", {9}, "anna");
        bank.store.TakeBack();
        EXPECT_EQ(bank.purses.Find("a")->coins, 5);
        EXPECT_EQ(bank.purses.Of("anna"), (std::vector<std::string>{"a", "b"}));
        EXPECT_FALSE(bank.purses.Find("c"));
        bank.purses.Change("b").coins = 8;
        EXPECT_TRUE(bank.Commit());
    }
    Bank bank(folder.path());
    EXPECT_EQ(bank.purses.Of("anna"), (std::vector<std::string>{"a", "b"}));
    EXPECT_EQ(bank.purses.Find("a")->coins, 5);
    EXPECT_EQ(bank.purses.Find("b")->coins, 8);
    // A holder that looks like SQL is compared as plain text: it matches nobody and does nothing
    // to the table.
    EXPECT_TRUE(bank.purses.Of("anna'; drop table purse; --").empty());
}

TEST(Store, KeepsOnlyThoseWaitingWhoSawWhatIsNotOnTheDisk) {
    const TemporaryFolder folder;
    Bank bank(folder.path());
    bank.purses.Add("a", {5}, "anna");
    bank.purses.Add("b", {7}, "ben");
    EXPECT_TRUE(bank.Commit());
    bank.purses.Change("a").coins = 1;
    bank.purses.Add("c", {9}, "anna");
    // Committed, but the work handed back isn't run, so for the test a and c stay on their way to
    // the disk until the next bank.Commit.
    bank.store.Commit([](bool) {});

    const auto isToldAtOnce = [&](const std::function<void()>& request) {
        request();
        // Shared, because the callback may be called long after this lambda has returned.
        const auto isTold = std::make_shared<bool>(false);
        bank.store.Commit([isTold](bool) { *isTold = true; });
        return *isTold;
    };
    // Whoever saw only Ben's things can be answered at once. Those who saw the changed purse or
    // Anna's list, which has a new entry, have to wait, or they would be told of something a crash
    // could still undo.
    EXPECT_TRUE(isToldAtOnce([&] { bank.purses.Of("ben"); }));
    EXPECT_TRUE(isToldAtOnce([&] {
        bank.purses.Change("b").coins = 0;
        bank.store.TakeBack();
    }));
    EXPECT_TRUE(isToldAtOnce([&] { bank.purses.Find("b"); }));
    EXPECT_FALSE(isToldAtOnce([&] { bank.purses.Find("a"); }));
    EXPECT_FALSE(isToldAtOnce([&] { bank.purses.Of("anna"); }));
    EXPECT_FALSE(isToldAtOnce([&] { bank.store.KeepOrder(); }));
    bank.purses.Change("b").coins = 8;
    // This also runs the work left from before, so afterwards even a can be told at once.
    EXPECT_TRUE(bank.Commit());
    EXPECT_TRUE(isToldAtOnce([&] { bank.purses.Find("a"); }));
}

TEST(Store, RemembersNothingOfWhatDoesNotExist) {
    const TemporaryFolder folder;
    Bank bank(folder.path());
    const std::size_t before = bank.purses.BytesInMemory();
    // A very long id that doesn't exist: if misses were remembered, asking for made-up ids would
    // fill the memory.
    EXPECT_FALSE(bank.purses.Find(std::string(60'000, 'a')));
    bank.purses.Add("refused", {5});
    bank.store.TakeBack();
    EXPECT_EQ(bank.purses.BytesInMemory(), before);
    bank.purses.Add("kept", {5});
    EXPECT_TRUE(bank.Commit());
    // Shows that the measure does react to a purse that stays, so the equality above means
    // something.
    EXPECT_GT(bank.purses.BytesInMemory(), before);
}

TEST(Store, ForgetsWhatCouldNotBeWritten) {
    const TemporaryFolder folder;
    Bank bank(folder.path());
    bank.purses.Add("a", {5});
    EXPECT_TRUE(bank.Commit());
    // A trigger added through a second connection makes every update fail, while reading goes on
    // as usual.
    SQLite::Database(folder / "bank.db", SQLite::OPEN_READWRITE)
        .exec("create trigger broken before update on purse begin select raise(abort, 'disk full'); end");
    // The failure is expected, so errors are kept quiet for this one commit and the former handler
    // is put back after it.
    const auto onError = std::exchange(Log::OnError, [](const std::string&) {});
    bank.purses.Change("a").coins = 1;
    EXPECT_FALSE(bank.Commit());
    Log::OnError = onError;
    // The refused change must be gone from memory too. Otherwise later answers would rest on a
    // value the disk doesn't have.
    EXPECT_EQ(bank.purses.Find("a")->coins, 5);
    SQLite::Database(folder / "bank.db", SQLite::OPEN_READWRITE).exec("drop trigger broken");
    bank.purses.Change("a").coins = 2;
    EXPECT_TRUE(bank.Commit());
}

// Coins go to and fro between two purses, and each time the sum is told once it is on the disk. The process is killed at any
// moment.
TEST(Store, LosesNothingWhenTheServerIsKilled) {
    const TemporaryFolder folder;
    { Bank(folder.path()); }
    int told = 0;
    for (int round = 0; round < 5; ++round) {
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t child = fork();
        if (child == 0) {
            // Opened after the fork, because neither SQLite's connections nor other threads may be
            // carried over into a child process.
            Bank bank(folder.path());
            for (const char* id : {"a", "b"})
                if (!bank.purses.Find(id)) bank.purses.Add(id, {});
            while (true) {
                const int next = ++bank.purses.Change("a").coins;
                --bank.purses.Change("b").coins;
                // A number is sent only after its commit, so whatever the parent reads must be on
                // the disk. The child leaves with _exit, without running the parent's test code or
                // clean-up.
                if (!bank.Commit() || write(ends[1], &next, sizeof next) < 0) _exit(1);
            }
        }
        // The parent has to close its writing end, or the read loop after the kill would wait for
        // ever instead of coming to the end.
        close(ends[1]);
        // 20, 27, 34, 41 and 48 numbers, so that the kill falls on different moments of the
        // child's work.
        for (int i = 0; i < 20 + round * 7; ++i) ASSERT_EQ(read(ends[0], &told, sizeof told), sizeof told);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        // Numbers sent just before the kill may still be in the pipe. They were told as well, so
        // the last of them is what counts.
        while (read(ends[0], &told, sizeof told) == sizeof told) {
        }
        close(ends[0]);
        EXPECT_FALSE(Store::RestoreDamaged(folder / "bank.db"));
        Bank bank(folder.path());
        // It may be more than was told, as the child can be killed between the commit and the
        // writing. Both purses change in one commit, so their sum stays zero.
        EXPECT_GE(bank.purses.Find("a")->coins, told);
        EXPECT_EQ(bank.purses.Find("a")->coins, -bank.purses.Find("b")->coins);
    }
}

TEST(Store, WhatCannotBeReadIsNotTakenForNothing) {
    const TemporaryFolder folder;
    { Bank bank(folder.path()); }
    const auto soundCopy = std::filesystem::last_write_time(folder / "bank.db.good");
    // A row that SQLite finds in order but whose record can't be read. So it isn't enough to ask
    // SQLite whether the file is sound.
    SQLite::Database(folder / "bank.db", SQLite::OPEN_READWRITE)
        .exec("insert into purse(id, holder, record) values('a', 'anna', 'torn')");
    EXPECT_THROW(Bank(folder.path()), Store::Damaged);
    EXPECT_EQ(std::filesystem::last_write_time(folder / "bank.db.good"), soundCopy) << "it is worth more";
    // While there was a copy, opening was refused so that it could be used. Without one there is
    // nothing better, and only what touches the torn record fails.
    std::filesystem::remove(folder / "bank.db.good");
    Bank bank(folder.path());  // the others can play
    // Twice, so that a failed first reading isn't remembered as a purse that doesn't exist.
    for (int i = 0; i < 2; ++i) {
        EXPECT_ANY_THROW(bank.purses.Find("a"));
        EXPECT_ANY_THROW(bank.purses.Of("anna"));
    }
}

TEST(Store, ADamagedDatabaseGoesOnAsItWasAtTheLastEnd) {
    // The keys are sorted by address, so the order of the accidents isn't fixed and each round has
    // to stand by itself. The scribbles overwrite the first 13 bytes, since opening with in
    // doesn't empty the file.
    const std::map<const char*, std::function<void(const std::filesystem::path&)>> accidents = {
        {"gone", [](const auto& file) { std::filesystem::remove(file); }},
        {"empty", [](const auto& file) { std::filesystem::resize_file(file, 0); }},
        {"a letter", [](const auto& file) { std::filesystem::resize_file(file, 1); }},
        {"a line", [](const auto& file) { std::filesystem::resize_file(file, 100); }},
        {"half", [](const auto& file) { std::filesystem::resize_file(file, std::filesystem::file_size(file) / 2); }},
        {"scribbles", [](const auto& file) { std::ofstream(file, std::ios::in) << "Anna was here"; }},
        {"one byte", [](const auto& file) {
             // The file stays a proper database, but without its colons the record can no longer
             // be read.
             SQLite::Database(file, SQLite::OPEN_READWRITE).exec("update purse set record = replace(record, ':', '!')");
         }}};
    const TemporaryFolder folder;
    int coins = 5;
    {
        Bank bank(folder.path());
        bank.purses.Add("a", {coins});
        ASSERT_TRUE(bank.Commit());
    }
    for (const auto& [what, happen] : accidents) {
        SCOPED_TRACE(what);
        {
            Bank bank(folder.path());
            // Each round ends with a new amount, 6, then 7 and so on, so a copy from an earlier
            // round would be noticed.
            bank.purses.Change("a").coins = ++coins;
            ASSERT_TRUE(bank.Commit());
        }
        happen(folder / "bank.db");
        EXPECT_TRUE(Store::RestoreDamaged(folder / "bank.db"));
        Bank bank(folder.path());
        ASSERT_TRUE(bank.purses.Find("a"));
        EXPECT_EQ(bank.purses.Find("a")->coins, coins);
    }
}

// SQLite passes over all that follows a broken part of the log, and in a new server's first run nearly everything is there.
TEST(Store, ABrokenLogLosesNothingThatTheCopyHas) {
    const TemporaryFolder running;
    const auto countIn = [](const std::filesystem::path& file) {
        return SQLite::Database(file, SQLite::OPEN_READWRITE).execAndGet("select count(*) from purse").getInt();
    };
    static constexpr const char *kCopy = "bank.db.good", *kLog = "bank.db-wal";
    Bank bank(running.path(), std::chrono::milliseconds(1));
    // Goes on past 50 purses if need be, until the first timed copy has appeared.
    for (int i = 0; i < 50 || !std::filesystem::exists(running / kCopy); ++i) {
        bank.purses.Add(std::to_string(i), {i});
        ASSERT_TRUE(bank.Commit());
    }
    for (int power = 0; power < 8; ++power) {
        const TemporaryFolder cut;
        // The bank is still open, so its log has not been cleared away and there is something to
        // break.
        for (const char* file : {kCopy, "bank.db", kLog}) std::filesystem::copy_file(running / file, cut / file);
        const int copied = countIn(cut / kCopy);
        std::fstream log(cut / kLog, std::ios::in | std::ios::out | std::ios::binary);
        const auto place = Random::Int(0, static_cast<int>(std::filesystem::file_size(cut / kLog)));
        SCOPED_TRACE("bit " + std::to_string(power) + " of byte " + std::to_string(place));
        log.seekg(place);
        // Turns over a single bit: with power 1 the byte 0x41 becomes 0x43. Which bit and byte it
        // was is in the trace, because the place is random.
        const int byte = log.get() ^ (1 << power);
        log.seekp(place);
        log.put(static_cast<char>(byte));
        log.close();
        // The result isn't checked, since it depends on the place whether anything has to be
        // restored. In both cases no fewer purses than in the copy may be left, and opening the
        // database must not make the copy poorer either.
        Store::RestoreDamaged(cut / "bank.db");
        EXPECT_GE(countIn(cut / "bank.db"), copied);
        { Bank(cut.path()); }
        EXPECT_GE(countIn(cut / kCopy), copied);
    }
}

// SQLite goes on with what comes before the first fault in its log. If what follows was moved into the file already, only some
// of it would be there.
TEST(Store, ABrokenLogLeadsBackToTheCopyOnlyOnceItWasMoved) {
    const TemporaryFolder running;
    // The fault is put at a fixed place in the log, far enough in that the first round of changes
    // lies before it.
    static constexpr int kPurses = 400, kFault = 1'000'000;
    const auto idOf = [](int place) { return std::string(1000, 'a') + std::to_string(place); };  // three fill a page
    // That leaves pages in the log that are as they were.
    const auto comeAndGo = [&](Bank& bank) {
        for (int i = 0; i < 10; ++i) bank.purses.Add(idOf(kPurses + i), {});
        EXPECT_TRUE(bank.Commit());
        for (int i = 0; i < 10; ++i) bank.purses.Remove(idOf(kPurses + i));
        EXPECT_TRUE(bank.Commit());
    };
    {
        Bank bank(running.path());
        for (int i = 0; i < kPurses; ++i) bank.purses.Add(idOf(i), {});
        ASSERT_TRUE(bank.Commit());
        comeAndGo(bank);
    }
    Bank bank(running.path());
    // Changes go to the log first, so a new time on the database file itself means that the log
    // was moved into it.
    const auto lastMove = [&] { return std::filesystem::last_write_time(running / "bank.db"); };
    // Runs until one round after the log was moved. In that last round the log is written from its
    // start again, and the fault lies in what remains of the old one.
    for (bool isMoved = false, isNewLog = false; !isNewLog;) {
        isNewLog = isMoved;
        const int coins = bank.purses.Find(idOf(0))->coins + 1;
        if (coins == 3) comeAndGo(bank);  // behind the fault
        const auto before = lastMove();
        for (int i = 0; i < kPurses; ++i) bank.purses.Change(idOf(i)).coins = coins;
        ASSERT_TRUE(bank.Commit());
        isMoved = lastMove() != before;
        for (const bool isBroken : {false, true}) {
            SCOPED_TRACE(std::to_string(coins) + (isBroken ? " coins, broken" : " coins"));
            const TemporaryFolder cut;
            for (const char* end : {"", "-wal", "-moved", ".good"})
                std::filesystem::copy_file(running / (std::string("bank.db") + end),
                                           cut / (std::string("bank.db") + end));
            if (isBroken)
                std::fstream(cut / "bank.db-wal", std::ios::in | std::ios::out).seekp(kFault) << "Anna was here";
            // Only a broken log that has been moved already calls for the copy. In the other cases
            // SQLite manages by itself, even if it loses the end of the log.
            EXPECT_EQ(Store::RestoreDamaged(cut / "bank.db"), isBroken && isMoved);
            Bank after(cut.path());
            // For example with 2 coins and a broken log: not moved yet, the first round's 1 is
            // left; moved, the copy brings back 0 from the first bank's end. Any other number, or
            // purses that differ, would be a mixture.
            const int left = !isBroken || isNewLog ? coins : isMoved ? 0 : 1;
            for (int i = 0; i < kPurses; ++i) ASSERT_EQ(after.purses.Find(idOf(i))->coins, left);
        }
    }
}

TEST(Store, ADamagedCopyTakesThePlaceOfNothing) {
    const TemporaryFolder folder;
    { Bank bank(folder.path()); }
    const auto size = std::filesystem::file_size(folder / "bank.db");
    // Both files get a broken beginning but keep their length, so a restore that didn't check the
    // copy first would put one wreck in place of the other.
    for (const char* file : {"bank.db", "bank.db.good"}) std::ofstream(folder / file, std::ios::in) << "Anna was here";
    EXPECT_FALSE(Store::RestoreDamaged(folder / "bank.db"));
    EXPECT_EQ(std::filesystem::file_size(folder / "bank.db"), size);
}

// One that is killed, or runs for months, has a copy that isn't old.
TEST(Store, IsCopiedWhileItRuns) {
    const TemporaryFolder folder;
    Bank bank(folder.path(), std::chrono::milliseconds(1));
    bank.purses.Add("a", {5});
    ASSERT_TRUE(bank.Commit());
    const auto isCopied = [&] {
        if (!std::filesystem::exists(folder / "bank.db.good")) return false;
        // Looks at a copy of the copy, so that opening it with SQLite doesn't touch the file the
        // store is working with.
        std::filesystem::copy_file(folder / "bank.db.good", folder / "copy.db",
                                   std::filesystem::copy_options::overwrite_existing);
        SQLite::Database copy(folder / "copy.db", SQLite::OPEN_READWRITE);  // the first one may be older than the table
        return copy.tableExists("purse") && copy.execAndGet("select count(*) from purse").getInt() == 1;
    };
    EXPECT_TRUE(HappensSoon(isCopied));
}

TEST(Store, LeavesADatabaseOfANewerServerAlone) {
    const TemporaryFolder folder;
    {
        Bank bank(folder.path());
        Table<LaterPurse> later(bank.store, "purse");
        EXPECT_TRUE(bank.store.members().contains("purse.foreign=COUPON"));
        // Bank's constructor has checked the store before the second table was there, so it is
        // checked once more to have the new member noted in the database.
        bank.store.Check();
    }
    EXPECT_THROW(Bank(folder.path()), std::runtime_error);
}

// A database that has something else looks like that of a newer server.
TEST_F(ServerTest, KnowsAllThatEarlierVersionsKept) {
    std::ifstream file("tests/server/kept.txt");
    // Words separated by white space, read from a path relative to the working folder. If the file
    // can't be opened the set is empty, and the second loop reports every member as new.
    const std::set<std::string> kept(std::istream_iterator<std::string>(file), {});
    for (const std::string& member : kept)
        EXPECT_TRUE(server->store.members().contains(member)) << member << " is gone: put it into kFormerMembers";
    for (const std::string& member : server->store.members())
        EXPECT_TRUE(kept.contains(member)) << member << " is new: put it into tests/server/kept.txt";
}

TEST(Store, ReadsWhatAnOlderServerWrote) {
    const TemporaryFolder folder;
    { Bank bank(folder.path()); }
    SQLite::Database old((folder.path() / "bank.db").string(), SQLite::OPEN_READWRITE);
    // Makes the database look as if it came from before the version was noted.
    old.exec("pragma user_version=0");
    old.exec("alter table purse add column note text");  // the owner's
    // The record has a field that Purse doesn't know and lacks pockets. The first is passed over,
    // the second gets its default of 3, and the additional column must not disturb the reading.
    old.exec(R"(insert into purse(id, record) values('a', '{"coins": 5, "buttons": 2}'))");  // buttons came to nothing
    Bank bank(folder.path());
    EXPECT_EQ(bank.purses.Find("a")->coins, 5);
    EXPECT_EQ(bank.purses.Find("a")->pockets, 3);
}
