/*
 * Drives SaveDataController through runs of the game and checks what a later run finds on disk, in
 * the credential store and at the games service. A Game builds an engine and a controller, loads,
 * and collects the copies that a conflict offers. Destroying it ends the run, so many tests keep
 * it in a block before the next Start reads the same folder. The fixture's folder, credentials and
 * games outlive the runs. Saves reach the service only once InitSaveContainer has been called and
 * has come to its end.
 */
#include "profile/SaveDataController.h"

#include <gmock/gmock.h>

#include <fstream>

#include "engine/core/Engine.h"
#include "platform/DesktopCredentialStore.h"
#include "platform/Device.h"
#include "platform/FileWriting.h"
#include "platform/LocalGamesService.h"
#include "profile/DeviceDataController.h"
#include "profile/RecordCodec.h"
#include "tests/profile/Samples.h"
#include "tests/profile/TemporaryFolder.h"

namespace {

using testing::ElementsAre;
using enum eSaveDataType;

struct TestCredentials : CredentialStore {
    std::optional<std::string> secret;
    bool answers = true, isUnlocked = true;  // the latter once the player is asked
    // A silent store looks the same as one without a secret; only IsLocked tells the two apart.
    std::optional<std::string> Load() override { return answers ? secret : std::nullopt; }
    bool IsLocked() const override { return !answers; }
    // Never takes an answer away: a store that already answers goes on doing so whatever
    // isUnlocked says.
    void Unlock() override { answers |= isUnlocked; }
    void Store(const std::string& value) override { secret = value; }
    void Remove() override { secret.reset(); }
};

// The game from its start to its end, on one device.
class Game : public Component {
public:
    Game(const std::filesystem::path& folder, CredentialStore& credentials, GamesService& games,
         const char* device = "here", const std::filesystem::path& former = {})
        : save(DataFolder(folder, former), device, credentials, games) {
        // Added before Load, so that no conflict raised from then on is missed.
        save.SaveContainerConflictEvent.Add(this, &Game::OnConflict);
        save.Load();
    }
    void OnConflict(const ContainerList& containers) { choices = containers; }
    // A player who has begun the campaign and owns this many coins.
    void Earn(int coins) {
        if (save.player.storiesSeen.empty()) save.player.storiesSeen.push_back("GarageIntro");
        save.player.coins = coins;
        save.Save(PLAYER);
    }
    // Declared before the controller, so that the engine exists when the controller is built and
    // is still there when it is destroyed.
    Engine engine;
    SaveDataController save;
    ContainerList choices;
};

class Saves : public testing::Test {
protected:
    // Each device has a folder of its own, but all share the credentials and the games service.
    std::unique_ptr<Game> Start(const char* device = "here") {
        return std::make_unique<Game>(folder / device, credentials, games, device);
    }
    int CloudCoins() {
        // A missing file, an unreadable one and a container without a player all give -1, which no
        // test uses as an amount of coins.
        const auto cloud = DecodeRecord<CloudContainer>(ReadFile(folder / "cloud" / "CloudContainer.dat").value_or(""));
        return cloud && cloud->player ? cloud->player->coins : -1;
    }
    void Damage(const std::string& file) { std::ofstream(folder / "here" / file, std::ios::binary) << "\0mould"; }

    // Must stay above games, whose initialiser uses it.
    TemporaryFolder folder;
    TestCredentials credentials;
    LocalGamesService games{folder / "cloud"};
};

}  // namespace

TEST_F(Saves, KeepAllRecords) {
    {
        auto run = Start();
        EXPECT_EQ(run->save.player.playerAvatarID, "AvatarZorvDefault");
        run->save.player = samples::Player();
        run->save.segmentedWorld = samples::World();
        run->save.promotions.campaignGachaInfoJsonStr = "{}";
        run->save.Save(ALL);
    }
    {
        auto run = Start();
        EXPECT_EQ(EncodeRecord(run->save.player), EncodeRecord(samples::Player()));
        EXPECT_EQ(run->save.segmentedWorld.worldID, "Sockland");
        EXPECT_EQ(run->save.promotions.campaignGachaInfoJsonStr, "{}");
        EXPECT_EQ(run->save.settings.deviceId, "here");
        run->save.Delete(SEGMENTED_WORLD);
        // Checked again in the next run, since deleting has to remove the file as well as the
        // record in memory.
        EXPECT_FALSE(run->save.segmentedWorld.worldID);
        run->save.player.coins = 1;
        run->save.Save(ALL | PLAYER);  // not ALL: that counts only on its own
        // Not saved, so the next run has to find 1: ending the game stores nothing that Save was
        // not called for.
        run->save.player.coins = 2;
    }
    auto run = Start();
    EXPECT_EQ(run->save.player.coins, 1);
    EXPECT_FALSE(run->save.segmentedWorld.worldID);
}

TEST_F(Saves, DamagedFilesComeFromCopies) {
    const struct {
        const char* what;
        std::vector<std::string> damaged;
        int coins;
        eSaveProblem problem;
    } cases[] = {
        {"from the container", {"Player.dat"}, 20, eSaveProblem::RESTORED},
        {"from the last good copy", {"Player.dat", "CloudContainer.dat"}, 20, eSaveProblem::RESTORED},
        {"no copy", {"Player.dat", "CloudContainer.dat", "Player.dat.good"}, 0, eSaveProblem::LOST},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // Both places are emptied, or a copy left by the case before could rescue this one.
        std::filesystem::remove_all(folder / "here");
        std::filesystem::remove_all(folder / "cloud" / "CloudContainer.dat");
        {
            auto run = Start();
            // Needed for the first case: only after this does a save go into the container too.
            run->save.InitSaveContainer();
            run->Earn(20);
        }
        Start();  // writes all files again, so that the last good copy is as new as the file
        for (const auto& file : c.damaged) Damage(file);
        {
            // InitSaveContainer is left out here, so the copy at the games service can't help.
            // That is why the last case ends with 0 coins although the service still has 20.
            auto run = Start();
            EXPECT_EQ(run->save.player.coins, c.coins);
            EXPECT_THAT(run->save.TakeSaveProblems(), ElementsAre(c.problem));
            // Taking the problems empties the list, so the player is told once.
            EXPECT_TRUE(run->save.TakeSaveProblems().empty());
        }
        EXPECT_TRUE(std::filesystem::exists(folder / "here" / "Player.dat.damaged"));
        // The next start finds nothing wrong, so the repair has reached the disk, and a loss is
        // not reported again either.
        EXPECT_TRUE(Start()->save.TakeSaveProblems().empty());
    }
}

// A disk that fails, or a file of another user, may be whole again tomorrow.
TEST_F(Saves, WhatCantBeReadNowIsNeitherReplacedNorTakenForDamaged) {
    { Start()->Earn(20); }
    const auto player = folder / "here" / "Player.dat", whole = folder / "whole";
    std::filesystem::rename(player, whole);
    std::filesystem::create_symlink("/proc/self/mem", player);  // opens, and then answers with an error
    // Starting with an empty player instead would sooner or later overwrite the real one.
    EXPECT_THROW(Start(), UnreadableFile);
    // The link is still in its place, so the file was neither set aside as damaged nor written
    // anew.
    EXPECT_TRUE(std::filesystem::is_symlink(player));
    std::filesystem::rename(whole, player);
    EXPECT_EQ(Start()->save.player.coins, 20);
}

TEST_F(Saves, AFailedWriteReachesThePlayerOnceAndIsTriedAgain) {
    {
        auto run = Start();
        // A folder under the name of the temporary file stops the write for any user, even one
        // whom permissions don't hold back. It has something in it, so it can't be removed like an
        // empty one.
        std::filesystem::create_directories(folder / "here" / "Player.dat.new" / "in the way");
        const auto saveAndWait = [&](int coins) {
            run->Earn(coins);
            // The failure may show only some time after Save has returned, so the test waits
            // before OnUpdate.
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
            run->save.OnUpdate();
        };
        // The condition itself takes the first report away. The limit of 99 saves keeps the test
        // from running forever if none comes.
        for (int coins = 1; run->save.TakeSaveProblems().empty() && coins < 100; ++coins) saveAndWait(coins);
        // This save fails as well, but must not bring a second report.
        saveAndWait(7);
        EXPECT_TRUE(run->save.TakeSaveProblems().empty());
        std::filesystem::remove_all(folder / "here" / "Player.dat.new");
        // Only the settings are asked for. The player's record, whose last write failed, has to be
        // tried again along with them.
        run->save.Save(SETTINGS);
    }
    EXPECT_EQ(Start()->save.player.coins, 7);
}

TEST_F(Saves, OlderFolderIsMovedOnce) {
    { Start("old")->Earn(5); }
    const auto start = [&] {
        return std::make_unique<Game>(folder / "new", credentials, games, "new", folder / "old");
    };
    { EXPECT_EQ(start()->save.player.coins, 5); }
    { start()->Earn(6); }
    // The former folder still says 5. Reading it a second time would undo what was played since.
    EXPECT_EQ(start()->save.player.coins, 6);
    // The former folder keeps its own record and can still be played from.
    EXPECT_EQ(Start("old")->save.player.coins, 5);
}

TEST_F(Saves, AContainerOlderThanItsRecordsIsBuiltAnew) {
    {
        auto run = Start();
        run->save.InitSaveContainer();
        run->Earn(1);
    }
    { Start()->Earn(2); }  // before the init, saves leave the container alone
    // Without the service only the container on this device is left, and it still holds 1 coin.
    // The newer record with 2 has to win.
    games.isSignedIn = false;
    auto run = Start();
    run->save.InitSaveContainer();
    EXPECT_EQ(run->save.player.coins, 2);
}

TEST_F(Saves, SecretStaysInTheCredentialStore) {
    {
        auto run = Start();
        run->save.multiplayer.username = "Zorv";
        run->save.multiplayer.secretID = "hush!";
        run->save.Save(MULTIPLAYER);
    }
    // Goes through the cloud folder as well, which lies below the same one.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder.path())) {
        EXPECT_EQ(ReadFile(entry.path()).value_or("").find("hush!"), std::string::npos) << entry.path();
    }
    credentials.answers = false;  // a store that fails must not cost the account
    {
        auto run = Start();
        EXPECT_FALSE(run->save.multiplayer.HasSaveData());
        // Saving while the secret can't be read must not store its absence.
        run->save.Save(ALL);
    }
    auto run = Start();
    // A new run with the store still silent: the account is known to exist, though its secret is
    // not.
    EXPECT_TRUE(run->save.IsSecretLocked());
    EXPECT_TRUE(run->save.multiplayer.HasAccount()) << "nobody may register over it";
    // UnlockSecret is a coroutine, so it needs a component to run on and a frame to move it
    // forward.
    SceneObject::New("Player").Add<Component>().Start(run->save.UnlockSecret());
    run->engine.Frame(.1f);
    EXPECT_TRUE(run->save.multiplayer.HasSaveData());
    run->save.Delete(MULTIPLAYER);
    run->save.Save(ALL);
    // Here the secret is missing because the player deleted the account, so this time it has to
    // leave the store.
    EXPECT_FALSE(credentials.secret);
}

TEST_F(Saves, ANewKeyLeavesTheFormerOnesOnTheRing) {
    {
        auto run = Start();
        for (const char* key : {"a", "b", "c"}) run->save.TakeKey(key);
        run->save.Save(MULTIPLAYER);
    }
    auto run = Start();
    EXPECT_EQ(run->save.keyCount(), 3);
    // The key taken last is the current one, and each turn goes to the one taken before it. After
    // "a", the oldest, it starts over with "c".
    for (const char* key : {"c", "b", "a", "c"}) {
        EXPECT_EQ(run->save.multiplayer.secretID, key);
        run->save.TurnKeys();
    }
}

TEST_F(Saves, EachServerHasAnAccountOfItsOwn) {
    TestCredentials others;
    // Both servers use the same folder and device; they differ only in the credential store and
    // the server's name.
    const auto start = [&](bool isOwn) {
        auto save = std::make_unique<SaveDataController>(DataFolder(folder / "here"), "here", isOwn ? credentials : others,
                                                         games, isOwn ? "" : "friends");
        save->Load();
        save->InitSaveContainer();
        return save;
    };
    // No Game is built in this test, so it has to provide the engine itself.
    Engine engine;
    for (const bool isOwn : {true, false}) {
        const auto save = start(isOwn);
        EXPECT_FALSE(save->multiplayer.username);
        // In the first pass the tutorial is still open. It is finished there, so the second pass
        // finds it done although the account is a different one.
        EXPECT_EQ(save->multiplayer.spTutorialComplete, !isOwn) << "this counts everywhere";
        save->multiplayer.username = isOwn ? "Ulf" : "Wolf";
        save->multiplayer.secretID = isOwn ? "a" : "b";
        save->multiplayer.spTutorialComplete = true;
        save->Save(ALL);
    }
    for (const bool isOwn : {true, false}) {
        const auto save = start(isOwn);
        EXPECT_EQ(save->multiplayer.username, isOwn ? "Ulf" : "Wolf");
        EXPECT_EQ(save->multiplayer.secretID, isOwn ? "a" : "b");
        // The player has been given another list of servers.
        save->ChangeServer(isOwn ? others : credentials, isOwn ? "friends" : "");
        EXPECT_EQ(save->multiplayer.username, isOwn ? "Wolf" : "Ulf");
        EXPECT_EQ(save->multiplayer.secretID, isOwn ? "b" : "a");
        // Saves under the server just changed to. The second pass shows that neither account has
        // been written over the other.
        save->Save(ALL);
    }
}

TEST_F(Saves, WhatAnOlderBuildKeptElsewhereIsReadOnce) {
    {
        Game before(folder / "former", credentials, games);
        before.save.multiplayer.username = "Ulf";
        before.save.Save(ALL);
    }
    TestCredentials others;
    Game now(folder / "here", credentials, games, "here", folder / "former");
    now.save.multiplayer.username = "Wolf";
    now.save.Save(ALL);
    // Going away and coming back makes the controller read the first server's account again. It
    // must find "Wolf" in its own folder and not fall back to "Ulf" in the former one.
    now.save.ChangeServer(others, "friends");
    now.save.ChangeServer(credentials, "");
    EXPECT_EQ(now.save.multiplayer.username, "Wolf");
}

// The copy from the other device knows nothing of it, and this one's secret is out of reach.
TEST_F(Saves, ALockedAccountOutlivesAnotherDevicesProgress) {
    {
        auto here = Start();
        here->save.multiplayer.username = "Ulf";
        here->save.multiplayer.secretID = "a";
        here->save.Save(ALL);
    }
    // The other device has its own credentials, so its container carries progress but no account.
    TestCredentials others;
    {
        Game there(folder / "there", others, games, "there");
        there.save.InitSaveContainer();
        there.Earn(5);
    }
    credentials.answers = false;
    auto here = Start();
    here->save.InitSaveContainer();
    // The account must survive whether or not a choice is offered.
    if (!here->choices.empty()) here->save.TryResolveConflicWithContainer(here->choices.front());
    EXPECT_EQ(here->save.multiplayer.username, "Ulf");
}

TEST_F(Saves, CloudCopyIsComparedBeforeAnythingIsSent) {
    {
        auto run = Start();
        run->save.InitSaveContainer();
        run->Earn(100);
        EXPECT_EQ(CloudCoins(), 100);
    }
    games.fails = true;  // another device, new to the player, that can't reach the service at first
    {
        auto run = Start("tablet");
        run->save.InitSaveContainer();
        games.fails = false;
        // The service works again, but this device has not seen its copy yet. Sending now would
        // replace 100 coins with 0.
        run->Earn(0);
        EXPECT_EQ(CloudCoins(), 100);
    }
    auto run = Start("phone");
    run->save.InitSaveContainer();
    // A device without progress of its own takes the copy over without asking.
    EXPECT_EQ(run->save.player.coins, 100);
    EXPECT_EQ(run->save.initSaveContainerStatus, eInitSaveContainerStatus::COMPLETE);
    run->Earn(101);
    EXPECT_EQ(CloudCoins(), 101);
}

TEST_F(Saves, ThePlayerChoosesBetweenDevices) {
    for (const bool takesCloud : {true, false}) {
        for (const bool isServiceConflict : {true, false}) {
            SCOPED_TRACE(std::to_string(takesCloud) + std::to_string(isServiceConflict));
            // The four combinations share one fixture, so each begins by clearing what the last
            // one left.
            for (const char* place : {"here", "tablet", "cloud/CloudContainer.dat"})
                std::filesystem::remove_all(folder / place);
            // Signed out, so that the tablet's 30 coins stay on the tablet and differ from the 20
            // sent below.
            games.isSignedIn = false;
            { Start("tablet")->Earn(30); }
            games.isSignedIn = true;
            {
                auto run = Start();
                run->save.InitSaveContainer();
                run->Earn(20);
            }
            if (isServiceConflict) {
                // A third copy with the 4711 coins of the sample. Neither choice picks it, but it
                // must be offered.
                auto other = samples::Container();
                other.settings->deviceId = "another";
                games.competingData = EncodeRecord(other);
            }
            auto run = Start("tablet");
            // From here on the service holds its replies back until Answer is called, which leaves
            // the controller halfway through opening.
            games.answersLate = true;
            run->save.InitSaveContainer();
            run->save.Save(PLAYER);
            // The save above came before the comparison, so it must not have reached the cloud.
            EXPECT_EQ(CloudCoins(), 20);
            games.Answer();
            EXPECT_EQ(run->save.initSaveContainerStatus, eInitSaveContainerStatus::AWAITING_CONFLICT_RESOLVE);
            ASSERT_EQ(run->choices.size(), isServiceConflict ? 3u : 2u);
            for (const auto& choice : run->choices) {
                if (choice->player->coins != (takesCloud ? 20 : 30)) continue;
                // A further conflict would replace the list this loop walks through, so the loop
                // ends right after the call.
                run->save.TryResolveConflicWithContainer(choice);
                break;
            }
            // Delivers the replies to what resolving the conflict has sent.
            games.Answer();
            games.answersLate = false;
            EXPECT_EQ(run->save.initSaveContainerStatus, eInitSaveContainerStatus::COMPLETE);
            EXPECT_EQ(run->save.player.coins, takesCloud ? 20 : 30);
            EXPECT_EQ(CloudCoins(), run->save.player.coins);
        }
    }
}

TEST_F(Saves, AServiceThatStaysSilentHoldsNobodyUp) {
    { Start()->Earn(20); }
    {
        auto other = samples::Container();
        other.settings->deviceId = "another";
        ReplaceFile(folder / "cloud" / "CloudContainer.dat", EncodeRecord(other));
    }
    games.answersLate = true;
    auto run = Start();
    run->save.InitSaveContainer();
    run->save.OnUpdate();
    EXPECT_EQ(run->save.initSaveContainerStatus, eInitSaveContainerStatus::OPENING);
    // The wait is measured on the engine's clock, so the test moves that on instead of sleeping.
    // Eleven seconds are enough to end it.
    run->engine.clock.Advance(11);
    run->save.OnUpdate();
    EXPECT_EQ(run->save.initSaveContainerStatus, eInitSaveContainerStatus::COMPLETE);
    run->Earn(21);
    games.Answer();  // too late: nothing is asked, taken or sent
    EXPECT_TRUE(run->choices.empty());
    EXPECT_EQ(run->save.player.coins, 21);
    EXPECT_EQ(CloudCoins(), samples::Container().player->coins);
}

TEST_F(Saves, NothingIsSentWhileThePlayerChoosesAgain) {
    auto here = Start();
    here->save.InitSaveContainer();
    here->Earn(10);
    auto other = samples::Container();
    other.settings->deviceId = "another";
    ReplaceFile(folder / "cloud" / "CloudContainer.dat", EncodeRecord(other));
    // The service now holds a copy from another device, so a second init raises the question again
    // after the first had been completed.
    here->save.InitSaveContainer();
    ASSERT_EQ(here->choices.size(), 2u);
    here->Earn(11);
    EXPECT_EQ(CloudCoins(), other.player->coins);
    // The first choice is this device's own copy, listed when it had 10 coins. The 11 expected
    // below show that what was earned during the choice is sent too.
    here->save.TryResolveConflicWithContainer(here->choices[0]);
    EXPECT_EQ(CloudCoins(), 11);
}

// The clock was a year ahead and has been put right. What was played since then still counts as newer.
TEST_F(Saves, AnOldCopyFromAClockThatWasAheadDoesNotWin) {
    {
        auto run = Start();
        run->engine.clock.SetUtcSeconds(run->engine.clock.UtcSeconds() + 365 * 86400.0);
        run->save.InitSaveContainer();
        run->Earn(10);
    }
    // Keeps the copy whose time lies a year ahead, to be put back later.
    const std::string old = ReadFile(folder / "cloud" / "CloudContainer.dat").value();
    {
        // A new Game has a new engine and with it a clock that is right again.
        auto run = Start();
        run->save.InitSaveContainer();
        run->Earn(20);
    }
    ReplaceFile(folder / "cloud" / "CloudContainer.dat", old);  // the last save never arrived there
    auto run = Start();
    run->save.InitSaveContainer();
    // Bare clock times would let the old copy win, since the 20 coins were saved at what looks
    // like an earlier time.
    EXPECT_EQ(run->save.player.coins, 20);
}

TEST_F(Saves, ASecondInitKeepsWhatWasPlayedSince) {
    games.isSignedIn = false;
    auto run = Start();
    run->save.InitSaveContainer();
    run->Earn(50);
    // The second call must not load an earlier state over the 50 coins.
    run->save.InitSaveContainer();
    EXPECT_EQ(run->save.player.coins, 50);
}

TEST_F(Saves, UnreadableVersionsAreKeptUntilThePlayerAgrees) {
    std::ofstream(folder / "cloud" / "CloudContainer.dat") << "from the future";
    games.competingData = "from the far future";
    auto run = Start();
    run->save.InitSaveContainer();
    run->Earn(3);
    EXPECT_EQ(ReadFile(folder / "cloud" / "CloudContainer.dat"), "from the future");
    // Neither unreadable copy can be offered, so the only choice is the local one. Taking it is
    // the player's consent to replace the others.
    ASSERT_EQ(run->choices.size(), 1u);
    run->save.TryResolveConflicWithContainer(run->choices[0]);
    run->save.Save(PLAYER);
    EXPECT_EQ(CloudCoins(), 3);
}

TEST(SaveConflicts, SettledAndForeignCopies) {
    const auto copy = [](std::int64_t modified, const char* device, std::vector<std::int64_t> resolved = {}) {
        auto container = std::make_shared<CloudContainer>();
        container->lastModifiedTimestamp = modified;
        container->resolvedConflictTimestamps = std::move(resolved);
        container->settings.emplace().deviceId = device;
        return container;
    };
    const auto local = copy(50, "a", {10}), settled = copy(10, "b"), other = copy(70, "b", {50}), twin = copy(70, "c");
    SaveConflicts conflicts;
    // "settled" falls out because its time 10 is in local's list of resolved ones, and "twin"
    // because "other" already has the time 70. "local" stays although "other" lists its 50 as
    // resolved.
    EXPECT_THAT(conflicts.GetUncheckedContainers({local, settled, other, twin}, 50), ElementsAre(local, other));

    // Keeps the newest copy of each device: 60 beats 50 for "a", and of two with 60 the first
    // stays. The result is in the order of the device names, so the nameless one leads.
    const auto nameless = copy(1, ""), newer = copy(60, "a");
    EXPECT_THAT(SaveConflicts::ResolveContainersByDeviceID({local, other, nameless, newer, copy(60, "a")}),
                ElementsAre(nameless, newer, other));

    // Times count in units of 100 ns, so a day has 864,000,000,000 of them.
    constexpr std::int64_t kDay = 24ll * 3600 * 10'000'000, kChosen = 1000 * kDay;
    // Of ten entries that are 40 days old six remain, while ten that are 10 days old all stay: age
    // and number both count.
    for (const auto& [age, kept] : std::map<int, std::size_t>{{40, 6}, {10, 10}}) {
        SaveConflicts trimmed;
        std::vector<std::int64_t> resolved;
        // Subtracting the number makes the ten times differ, so that none is lost as a duplicate.
        for (int number = 0; number < 10; ++number) resolved.push_back(kChosen - age * kDay - number);
        trimmed.GetUncheckedContainers({copy(kChosen, "a", resolved)}, kChosen);
        EXPECT_EQ(trimmed.TrimmedResolvedSaveTimestamps(kChosen).size(), kept) << age;
    }
}

TEST(DesktopCredentialStore, KeepsTheSecretInAFileOfItsOwnersWhereThereIsNoStore) {
    // Points to a bus that does not exist, which leaves the store with nothing but its file.
    setenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere", true);
    const TemporaryFolder folder;
    const auto file = folder.path() / "account";
    // A new store for each call, so the secret can come only from the disk and not from memory.
    const auto store = [&] { return DesktopCredentialStore("here", file); };
    EXPECT_FALSE(store().Load());
    store().Store("hush!");
    EXPECT_EQ(store().Load(), "hush!");
    using std::filesystem::perms;
    EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write);
    for (const char* damaged : {"account", "account.good"}) {
        // Empty, as long as the secret but all zeros, and cut short: a check of the length alone
        // would miss the second.
        for (const std::string& content : {std::string(), std::string(5, '\0'), std::string("hus")}) {
            std::ofstream(folder / damaged) << content;
            // Besides finding the other copy, Load has to repair the damaged one. Otherwise, when
            // the turn of "account.good" comes, "account" would still be broken and no copy would
            // be left.
            EXPECT_EQ(store().Load(), "hush!");
        }
    }
    // The second copy has to go as well, or the next Load would bring the secret back.
    store().Remove();
    EXPECT_FALSE(store().Load());
}

TEST(DeviceData, IdentifierStays) {
    TemporaryFolder folder;
    // Builds the preferences and the controller anew, as another start of the game would.
    const auto load = [&] {
        Preferences preferences(folder.path());
        DeviceDataController device;
        device.Load(preferences);
        return device.GetDeviceId();
    };
    const std::string first = load();
    // The length of a UUID as text: 32 digits and 4 hyphens.
    EXPECT_EQ(first.size(), 36u);
    EXPECT_EQ(load(), first);
    for (const char* damaged : {"preferences.json", "preferences.json.good"}) {
        std::ofstream(folder / damaged) << "[";
        EXPECT_EQ(load(), first);
    }
}

TEST_F(Saves, SupportMail) {
    std::string link;
    Device::OnOpenUrl = [&](const std::string& url) { link = url; };
    auto run = Start();
    run->save.EmailSaveContainerToSupport();
    // The handler refers to a local variable, so it must not outlive the test.
    Device::OnOpenUrl = nullptr;
    EXPECT_TRUE(link.starts_with("mailto:"));
    EXPECT_NE(link.find("?subject=Glimora%20Support&body=If%20you%27re"), std::string::npos);
    // Spaces have to be written as %20. The plus sign stands for a space only in web forms, and a
    // mail program would show it as it is.
    EXPECT_EQ(link.find_first_of("+ \n"), std::string::npos);
    EXPECT_NE(run->save.SaveContainerToSupport().find("Username: not available\nDevice Name: "), std::string::npos);
}

TEST_F(Saves, ForgetACopyAtTheGamesService) {
    auto run = Start();
    run->save.InitSaveContainer();
    run->Earn(7);
    ASSERT_EQ(CloudCoins(), 7);
    games.isSignedIn = false;
    // Signed out, the call has to leave the file alone and not fail.
    run->save.DeleteCloudFile("CloudContainer.dat");
    EXPECT_EQ(CloudCoins(), 7) << "nobody is signed in";
    games.isSignedIn = true;
    run->save.DeleteCloudFile("CloudContainer.dat");
    EXPECT_EQ(CloudCoins(), -1);
}

TEST_F(Saves, ShowTheirBytes) {
    auto run = Start();
    // The length is given because the last byte is a zero, at which a plain literal would end.
    std::ofstream(folder / "here" / "four.dat", std::ios::binary) << std::string("\x0a\x1b\xff\0", 4);
    // Two lower-case digits for each byte and a space after every second one, the last pair
    // included.
    EXPECT_EQ(run->save.DeserializeFileToString("four.dat"), "0a1b ff00 ");
    EXPECT_FALSE(run->save.DeserializeFileToString("five.dat"));
}
