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
        for (const char* name : {"HOME", "XDG_DATA_HOME", "XDG_RUNTIME_DIR"})
            setenv(name, _folder.path().c_str(), true);
        const std::string bus = Run("dbus-daemon --session --fork --print-address=1 --print-pid=1 2>/dev/null");
        const std::size_t line = bus.find('\n');
        if (line == std::string::npos) return;
        setenv("DBUS_SESSION_BUS_ADDRESS", bus.substr(0, line).c_str(), true);
        _bus = std::stoi(bus.substr(line + 1));
        isThere = StartUnlocked();
    }
    ~Keyring() {
        if (_bus > 0) kill(_bus, SIGTERM);
    }
    // In place of one that runs already.
    static bool StartUnlocked() {
        return !Run("printf secret | gnome-keyring-daemon --replace --unlock --components=secrets 2>/dev/null && echo "
                    "yes")
                    .empty();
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
    store("Ulf").Store("a");
    EXPECT_FALSE(std::filesystem::exists(folder / "Ulf"));
    EXPECT_EQ(store("Ulf").Load(), "a");
    EXPECT_FALSE(store("Wolf").Load());
    store("Rolf").Store("r");

    Keyring::Lock();
    auto locked = store("Ulf");
    EXPECT_FALSE(locked.Load());
    EXPECT_TRUE(locked.IsLocked());
    store("Wolf").Store("b");  // at once, without a question
    EXPECT_EQ(store("Wolf").Load(), "b");
    store("Ulf").Store("c");
    EXPECT_EQ(store("Ulf").Load(), "c") << "the newer one counts";

    auto waiting = store("Rolf");
    EXPECT_FALSE(waiting.Load());
    ASSERT_TRUE(Keyring::StartUnlocked());
    waiting.Unlock();
    for (int i = 0; i < 1000 && waiting.IsUnlocking(); ++i) usleep(10'000);
    EXPECT_EQ(waiting.Load(), "r");
}
