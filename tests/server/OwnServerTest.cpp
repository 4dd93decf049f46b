#include "platform/OwnServer.h"

#include <sys/wait.h>
#include <unistd.h>

#include <fstream>

#include "server/core/Claim.h"
#include "tests/profile/TemporaryFolder.h"
#include "tests/support/HappensSoon.h"

// The server as a game starts it, with folders as the content packer lays them out.
class OwnServerTest : public testing::Test {
protected:
    OwnServerTest() {
        std::filesystem::create_directory_symlink(std::filesystem::absolute("assets/tables"), content / "tables");
        std::filesystem::create_directory_symlink(std::filesystem::absolute("server/config"), content / "config");
    }
    static std::string AddressOf(OwnServer& server) {
        HappensSoon([&] { return !server.address().empty(); });
        return server.address();
    }

    TemporaryFolder content, data;
};

TEST_F(OwnServerTest, TwoGamesOfOneFolderMeetOnOneServer) {
    OwnServer second(GLIMORA_SERVER_PROGRAM, content.path(), data.path());
    {
        OwnServer first(GLIMORA_SERVER_PROGRAM, content.path(), data.path());
        first.Start();
        const std::string address = AddressOf(first);
        EXPECT_FALSE(address.empty());
        second.Start();
        EXPECT_EQ(AddressOf(second), address);
        EXPECT_EQ(first.NewKeyFor("nobody"), "");
        EXPECT_EQ(second.NewKeyFor("nobody"), std::nullopt) << "only the server's owner gets one";
    }
    // The one that served both has ended with its game. The other game notices, and starts one of its own.
    EXPECT_TRUE(HappensSoon([&] { return second.address().empty(); }));
    second.Start();
    EXPECT_FALSE(AddressOf(second).empty());
}

// An old server may take its time to end. Who waits for that doesn't outlive the game.
TEST_F(OwnServerTest, WhoeverWaitsForAnotherEndsWithTheGame) {
    const auto old = Claim::Take(data.path());
    ASSERT_TRUE(old);
    {
        OwnServer server(GLIMORA_SERVER_PROGRAM, content.path(), data.path());
        server.Start();
        EXPECT_TRUE(server.IsStarting());
    }
    pid_t waiting = 0;
    for (int i = 0; i < 1000 && (waiting = waitpid(-1, nullptr, WNOHANG)) == 0; ++i) usleep(10'000);
    EXPECT_NE(waiting, 0);
}

TEST_F(OwnServerTest, TheGameHearsOnceThatTheDatabaseWasDamaged) {
    for (const bool isDamaged : {false, true}) {
        if (isDamaged) std::ofstream(data / "server.db") << "scribbles";
        OwnServer server(GLIMORA_SERVER_PROGRAM, content.path(), data.path());
        server.Start();
        EXPECT_FALSE(AddressOf(server).empty());
        EXPECT_EQ(server.TakeRestored(), isDamaged);
        EXPECT_FALSE(server.TakeRestored());
        EXPECT_FALSE(server.address().empty());
    }
}
