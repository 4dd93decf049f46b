/*
 * Runs DesktopCredentialStore against a real keyring daemon on a D-Bus session of its own. The
 * fixture points the environment at a temporary folder, starts the bus and then the daemon; the
 * test locks, replaces, stops and continues that daemon by shell commands and signals. The stores
 * keep one file per player in a second folder. In each state the test checks whether a secret
 * comes from the keyring or from that file, and that no call waits long for a daemon that is
 * silent.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include <array>
#include <csignal>
#include <cstdio>
#include <cstdlib>

#include "platform/DesktopCredentialStore.h"
#include "tests/profile/TemporaryFolder.h"

// A desktop's keyring, open and empty. Its programs end with their bus.
class Keyring {
public:
    Keyring() {
        // This has to happen before the first command runs, because the bus and the daemon inherit
        // the environment of this process.
        for (const char* name : {"HOME", "XDG_DATA_HOME", "XDG_RUNTIME_DIR"})
            setenv(name, _folder.path().c_str(), true);
        const std::string bus = Run("dbus-daemon --session --fork --print-address=1 --print-pid=1 2>/dev/null");
        // The address stands on the first line and the process id on the second. Without a line
        // break no bus has started, and isThere stays false, which skips the test.
        const std::size_t line = bus.find('\n');
        if (line == std::string::npos) return;
        setenv("DBUS_SESSION_BUS_ADDRESS", bus.substr(0, line).c_str(), true);
        _bus = std::stoi(bus.substr(line + 1));
        isThere = StartUnlocked();
    }
    ~Keyring() {
        // With 0 in place of a process id, kill would signal the test's own process group.
        if (_bus > 0) kill(_bus, SIGTERM);
    }
    // In place of one that runs already.
    static bool StartUnlocked() {
        // The shell reaches echo when the daemon's command succeeds, so empty output means
        // failure, also where the program is not installed.
        return !Run("printf secret | gnome-keyring-daemon --replace --unlock --components=secrets 2>/dev/null && echo "
                    "yes")
                    .empty();
    }
    static void Signal(int signal) {
        // The bus knows which process owns the name. The number is the last word of its reply, so
        // the text after the last space is enough for stoi.
        const std::string answer = Run("dbus-send --session --print-reply=literal --dest=org.freedesktop.DBus / "
                                       "org.freedesktop.DBus.GetConnectionUnixProcessID string:org.freedesktop.secrets");
        kill(std::stoi(answer.substr(answer.rfind(' '))), signal);
    }
    static void Lock() {
        Run("dbus-send --session --print-reply --dest=org.freedesktop.secrets /org/freedesktop/secrets "
            "org.freedesktop.Secret.Service.Lock array:objpath:/org/freedesktop/secrets/collection/login");
    }
    bool isThere = false;

private:
    static std::string Run(const char* command) {
        std::string output;
        FILE* const pipe = popen(command, "r");
        for (std::array<char, 256> part; std::fgets(part.data(), part.size(), pipe);) output += part.data();
        pclose(pipe);
        return output;
    }
    const TemporaryFolder _folder;
    pid_t _bus = 0;
};

TEST(DesktopCredentialStore, NoAccountIsLostInALockedKeyring) {
    const Keyring keyring;
    if (!keyring.isThere) GTEST_SKIP() << "needs gnome-keyring";
    const TemporaryFolder folder;
    const auto store = [&](const char* player) { return DesktopCredentialStore(player, folder / player); };
    const auto await = [](DesktopCredentialStore& asked) {
        // Waits up to 30 seconds, 3000 times 10 ms.
        for (int i = 0; i < 3000 && asked.IsAsking(); ++i) usleep(10'000);
        return asked.Load();
    };
    // The first Load begins the question and its result is dropped; await returns what has arrived
    // by the end.
    const auto load = [&](const char* player) {
        auto loading = store(player);
        loading.Load();
        return await(loading);
    };
    for (const char* player : {"Ulf", "Rolf"}) {
        store(player).Store(player);
        // What a slow keyring took too late for the game goes with a later start.
        for (int i = 0; i < 100 && std::filesystem::exists(folder / player); ++i) load(player);
        // Without the file, the next load can be answered by the keyring alone.
        EXPECT_FALSE(std::filesystem::exists(folder / player));
        EXPECT_EQ(load(player), player);
    }
    EXPECT_FALSE(load("Wolf"));

    Keyring::Lock();
    auto locked = store("Ulf");
    EXPECT_FALSE(locked.Load());
    // This tells a locked keyring from one without an entry, as both load nothing.
    EXPECT_TRUE(locked.IsLocked());
    store("Wolf").Store("b");  // at once, without a question
    EXPECT_EQ(store("Wolf").Load(), "b");
    // The keyring still holds "Ulf" for this player from before the lock, so two values compete.
    store("Ulf").Store("c");
    EXPECT_EQ(store("Ulf").Load(), "c") << "the newer one counts";

    auto waiting = store("Rolf");
    EXPECT_FALSE(waiting.Load());
    ASSERT_TRUE(Keyring::StartUnlocked());
    // The same object asks again, now the unlocked daemon that has replaced the locked one.
    waiting.Unlock();
    EXPECT_EQ(await(waiting), "Rolf");

    // One that hangs holds up nobody, and may still answer.
    Keyring::Signal(SIGSTOP);
    // A stopped process keeps its name on the bus, so calls to it stay unanswered instead of
    // failing. The ten seconds cover all the loads and the store up to the check.
    const auto before = std::chrono::steady_clock::now();
    auto late = store("Rolf");
    EXPECT_FALSE(late.Load());
    EXPECT_TRUE(late.IsLocked());
    store("Wulf").Store("d");
    EXPECT_EQ(store("Wulf").Load(), "d");
    EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::seconds(10));
    Keyring::Signal(SIGCONT);
    EXPECT_EQ(await(late), "Rolf");
}
