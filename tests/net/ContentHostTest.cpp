/*
 * Checks that a download of a pack stops at its promised size, by playing the server through the
 * callbacks of the request that was sent.
 */
#include "net/NetworkContentHost.h"

#include "net/NetworkController.h"
#include "tests/profile/TemporaryFolder.h"
#include "tests/support/Session.h"

// A host that sends more than it has promised would fill the disk.
TEST_F(SessionTest, APackIsNeverLongerThanPromised) {
    const TemporaryFolder folder;
    NetworkContentHost host(client, *net->general);
    const auto fetch = [&](std::uintmax_t size) {
        const auto download = host.Fetch("https://game.example/pack", folder / "pack", size);
        const HttpMessage& message = client.sent[client.Last("/pack")].message;
        // Offers up to 100 parts of 10 bytes, 1000 in all, until receive returns false. With a
        // promise of 25, two parts fit and the third would make 30.
        for (int part = 0; part < 100 && message.receive("0123456789"); ++part) {
        }
        HttpExchange answer;
        answer.status = 200;
        // The exchange ends with status 200 even when a part was refused, so the error must come
        // from the length.
        message.finished(answer);
        EXPECT_TRUE(download->isDone);
        return download->error;
    };
    EXPECT_EQ(fetch(1000), "");
    EXPECT_EQ(std::filesystem::file_size(folder / "pack"), 1000u);
    EXPECT_NE(fetch(25), "");
    EXPECT_LE(std::filesystem::file_size(folder / "pack"), 25u);
}
