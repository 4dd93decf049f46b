/*
 * Starts a GameServer with a certificate it made itself and sends it the same request under four
 * settings of CurlHttpClient::known. Only the right host together with the right pin gets an
 * answer.
 */
#include "platform/CurlHttpClient.h"
#include "server/transport/Certificate.h"
#include "tests/server/ServerTest.h"
#include "tests/support/FreePort.h"

// A server that nobody vouches for is believed by its key alone, and that key counts on its host alone.
TEST(KnownKey, IsTheOnlyOneThatCounts) {
    TemporaryFolder folder;
    const Certificate certificate = Certificate::Make();
    ServerSettings settings{.data = folder.path(), .tls = certificate.Context()};
    boost::asio::io_context context;
    settings.open.emplace(boost::asio::ip::address_v4::loopback(), FreePort());
    GameServer server(context, settings);

    std::string wrong = certificate.Pin();
    // An 'A' becomes 'B' and anything else becomes 'A', so the pin is sure to differ and keeps its
    // length.
    wrong.at(12) = wrong.at(12) == 'A' ? 'B' : 'A';
    const struct { const char* what; HttpClient::KnownServer known; int status; } cases[] = {
        {"the key", {"127.0.0.1", certificate.Pin()}, 200},
        {"another key", {"127.0.0.1", wrong}, 0},
        {"another host's key", {"game.example", certificate.Pin()}, 0},
        {"no key", {}, 0},
    };
    for (const auto& c : cases) {
        CurlHttpClient client;
        client.known = c.known;
        const auto answer =
            client.Send({.url = "https://127.0.0.1:" + std::to_string(settings.open->port()) + "/time", .timeout = 10});
        // The client moves on only in Update and the context only in run_for, so the loop has to
        // give each its turn.
        while (!answer->isFinished) {
            client.Update();
            context.run_for(std::chrono::milliseconds(1));
        }
        EXPECT_EQ(answer->status, c.status) << c.what;
    }
}
