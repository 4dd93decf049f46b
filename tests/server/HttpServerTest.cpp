#include "server/transport/HttpServer.h"

#include <unistd.h>

#include <boost/asio/ssl.hpp>
#include <boost/asio/write.hpp>

#include "server/transport/Certificate.h"

namespace asio = boost::asio;
using asio::ip::tcp;

namespace {

// Somebody at one address, who asks as often as they are answered.
struct Asker {
    explicit Asker(const HttpServer& server) { socket.connect({asio::ip::address_v4::loopback(), server.port()}); }

    bool IsAnswered(const std::string& path = "/time") {
        boost::system::error_code error;
        asio::write(socket, asio::buffer("GET " + path + " HTTP/1.1\r\nHost: a\r\n\r\n"), error);
        char answer[1000];
        return socket.read_some(asio::buffer(answer), error) > 0;
    }

    asio::io_context context;
    tcp::socket socket{context};
};

struct Web {
    explicit Web(GuestLimits limits)
        : server({asio::ip::address_v4::loopback(), 0}, nullptr, [](const auto&, const auto& respond) { respond({}); }, limits) {}
    HttpServer server;
};

}  // namespace

TEST(HttpServer, NewConnectionsBringNoNewAllowance) {
    Web web({.requests_per_second = 3});
    int answers = 0;
    for (int i = 0; i < 20; ++i)
        for (Asker asker(web.server); asker.IsAnswered();) ++answers;
    EXPECT_GE(answers, 30) << "ten seconds' worth at once";
    EXPECT_LT(answers, 60);
}

// As a game server ends: what it was about to answer is still on its way to the disk.
TEST(HttpServer, AnAnswerMayComeAfterItsEnd) {
    HttpServer::Respond late;
    std::atomic<bool> isAsked = false;
    std::optional<HttpServer> server;
    server.emplace(tcp::endpoint(asio::ip::address_v4::loopback(), 0), nullptr, [&](const auto&, const auto& respond) {
        late = respond;
        isAsked = true;
    });
    Asker asker(*server);
    std::thread asking([&] { EXPECT_FALSE(asker.IsAnswered()); });
    while (!isAsked) std::this_thread::yield();
    server.reset();
    late({});
    late = nullptr;
    asking.join();
}

TEST(HttpServer, OneAddressHoldsOnlySoManyConnections) {
    Web web({.connections = 3});
    std::vector<std::unique_ptr<Asker>> askers;
    for (int i = 0; i < 4; ++i) {
        askers.push_back(std::make_unique<Asker>(web.server));
        EXPECT_EQ(askers.back()->IsAnswered(), i < 3);
    }
    askers.erase(askers.begin());
    bool isLetIn = false;  // once the server has noticed that there is room
    for (int i = 0; i < 500 && !isLetIn; ++i) isLetIn = Asker(web.server).IsAnswered();
    EXPECT_TRUE(isLetIn);
}

// A school class plays behind one address. Nobody fills the server by signing in again and again, either.
TEST(HttpServer, WhoIsSignedInTakesNoPlaceOfOthers) {
    const HttpServer server({asio::ip::address_v4::loopback(), 0}, nullptr, [](const HttpRequest& request, const auto& respond) {
        respond({.player = request.path.substr(1)});
    }, {.connections = 3});
    std::vector<std::unique_ptr<Asker>> askers;
    const auto isLetIn = [&](const std::string& path) {
        return askers.emplace_back(std::make_unique<Asker>(server))->IsAnswered(path);
    };
    for (int i = 0; i < 12; ++i) EXPECT_TRUE(isLetIn("/player" + std::to_string(i % 3))) << i;
    for (const char* path : {"/player0", "/player3", "/"}) EXPECT_TRUE(isLetIn(path)) << path;
    EXPECT_FALSE(isLetIn("/player1"));
}

// Somebody who neither reads nor hangs up holds a place among those of their address, but not for long.
TEST(HttpServer, TheConnectionOfAnEndedStreamEnds) {
    const auto stream = std::make_shared<EventStream>([] {});
    HttpServer server({asio::ip::address_v4::loopback(), 0}, Certificate::Make().Context(),
                      [&](const auto&, const auto& respond) { respond({.stream = stream}); }, {.connections = 1});
    asio::io_context context;
    const auto connect = [&] {
        auto tls = std::make_unique<asio::ssl::context>(asio::ssl::context::tls_client);
        auto socket = std::make_unique<asio::ssl::stream<tcp::socket>>(context, *tls);
        boost::system::error_code error;
        socket->next_layer().connect({asio::ip::address_v4::loopback(), server.port()}, error);
        socket->handshake(asio::ssl::stream_base::client, error);
        return error ? nullptr : std::move(socket);
    };
    const auto guest = connect();
    asio::write(*guest, asio::buffer(std::string("GET /stream HTTP/1.1\r\nHost: a\r\n\r\n")));
    char answer[1000];
    guest->read_some(asio::buffer(answer));
    stream->Send(std::string(EventStream::kLongest, ' '));  // more than the line holds
    EXPECT_FALSE(connect());
    stream->Close();
    bool isLetIn = false;
    for (int i = 0; i < 100 && !isLetIn; ++i, usleep(100'000)) isLetIn = connect() != nullptr;
    EXPECT_TRUE(isLetIn);
}
