#include "server/transport/HttpServer.h"

#include <boost/asio/write.hpp>

namespace asio = boost::asio;
using asio::ip::tcp;

namespace {

// Somebody at one address, who asks as often as they are answered.
struct Asker {
    explicit Asker(const HttpServer& server) { socket.connect({asio::ip::address_v4::loopback(), server.port()}); }

    bool IsAnswered() {
        boost::system::error_code error;
        asio::write(socket, asio::buffer(std::string("GET /time HTTP/1.1\r\nHost: a\r\n\r\n")), error);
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
