#include "platform/OwnServer.h"

#include <unistd.h>

#include <fstream>

#include "tests/profile/TemporaryFolder.h"

// The server as a game starts it, with folders as the content packer lays them out.
class OwnServerTest : public testing::Test {
protected:
    OwnServerTest() {
        std::filesystem::create_directory_symlink(std::filesystem::absolute("assets/tables"), content / "tables");
        std::filesystem::create_directory_symlink(std::filesystem::absolute("server/config"), content / "config");
    }
    static std::string AddressOf(OwnServer& server) {
        for (int i = 0; i < 1000 && server.address().empty(); ++i) usleep(10'000);
        return server.address();
    }

    TemporaryFolder content, data;
};

TEST_F(OwnServerTest, TwoGamesOfOneFolderMeetOnOneServer) {
    OwnServer second(SERVER_PROGRAM, content.path(), data.path());
    {
        OwnServer first(SERVER_PROGRAM, content.path(), data.path());
        first.Start();
        const std::string address = AddressOf(first);
        EXPECT_FALSE(address.empty());
        second.Start();
        EXPECT_EQ(AddressOf(second), address);
        EXPECT_EQ(first.NewKeyFor("nobody"), "");
        EXPECT_EQ(second.NewKeyFor("nobody"), std::nullopt) << "only the server's owner gets one";
    }
    // The one that served both has ended with its game. The other game notices, and starts one of its own.
    for (int i = 0; i < 500 && !second.address().empty(); ++i) usleep(10'000);
    second.Start();
    EXPECT_FALSE(AddressOf(second).empty());
}

TEST_F(OwnServerTest, TheGameHearsOnceThatTheDatabaseWasDamaged) {
    for (const bool isDamaged : {false, true}) {
        if (isDamaged) std::ofstream(data / "server.db") << "scribbles";
        OwnServer server(SERVER_PROGRAM, content.path(), data.path());
        server.Start();
        EXPECT_FALSE(AddressOf(server).empty());
        EXPECT_EQ(server.TakeRestored(), isDamaged);
        EXPECT_FALSE(server.TakeRestored());
        EXPECT_FALSE(server.address().empty());
    }
}
