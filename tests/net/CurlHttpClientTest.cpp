/*
 * Tests the HTTP client over real sockets, with small servers that run on threads inside the test.
 * One server gives a single answer and keeps the request for inspection; the other answers once on
 * each connection and then stays silent. Both let the system choose a port and publish it in url.
 * Wait drives the client on the test's own thread until an exchange is finished or time is up.
 */
#include "platform/CurlHttpClient.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <thread>

// Hears one request on this machine and gives one answer.
class OneAnswer {
public:
    explicit OneAnswer(std::string answer) : _socket(socket(AF_INET, SOCK_STREAM, 0)) {
        // The port is left at 0, so the system picks a free one, and getsockname reads it back for
        // the url. Listening starts before the thread does, so a client that is faster than accept
        // is queued and not refused.
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        listen(_socket, 1);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
        _thread = std::thread([this, answer = std::move(answer)] {
            const int caller = accept(_socket, nullptr, nullptr);
            char bytes[4096];
            // Takes what a single recv brings, up to 4096 bytes. An error gives -1, which becomes
            // an empty request instead of a huge size.
            request.assign(bytes, static_cast<std::size_t>(std::max<ssize_t>(0, recv(caller, bytes, sizeof bytes, 0))));
            // Without MSG_NOSIGNAL, a client that has already hung up could end the whole test
            // program with SIGPIPE.
            send(caller, answer.data(), answer.size(), MSG_NOSIGNAL);
            close(caller);
        });
    }
    ~OneAnswer() {
        Finish();
        close(_socket);
    }
    // After the join, request may be read without a lock, as the thread that writes it is over. It
    // blocks until somebody has connected, so a test must send something first. The destructor
    // calls it again, which joinable makes harmless.
    void Finish() {
        if (_thread.joinable()) _thread.join();
    }

    std::string url, request;

private:
    int _socket;
    std::thread _thread;
};

// The transfer moves on only while Update is called. After 10 seconds the exchange is returned as
// it is, perhaps unfinished. The reference lives only as long as somebody holds the shared
// pointer.
static const HttpExchange& Wait(CurlHttpClient& client, const std::shared_ptr<const HttpExchange>& exchange) {
    const auto latest = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (!exchange->isFinished && std::chrono::steady_clock::now() < latest) {
        client.Update();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return *exchange;
}

TEST(CurlHttpClient, SendsAndReceives) {
    CurlHttpClient client;
    OneAnswer server("HTTP/1.1 201 Created\r\nContent-Length: 5\r\n\r\nhello");
    // No method is named; the body is what makes it a POST.
    const auto exchange = client.Send({.url = server.url, .headers = {"X-Test: yes"}, .body = "{}"});
    const HttpExchange& answer = Wait(client, exchange);
    server.Finish();
    EXPECT_EQ(answer.status, 201);
    EXPECT_EQ(answer.body, "hello");
    EXPECT_TRUE(server.request.starts_with("POST / "));
    EXPECT_NE(server.request.find("X-Test: yes"), std::string::npos);
}

TEST(CurlHttpClient, KnowsWhatStaysOnThisMachine) {
    // The host has to match as a whole. What stands before an @ is user information, so the host
    // there is "example", and an address inside a query does not count either.
    const struct {
        const char* url;
        bool isHere;
    } cases[] = {
        {"http://127.0.0.1:8080/a", true},     {"http://localhost/", true},
        {"http://127.0.0.1.example/", false},  {"http://localhost.example/", false},
        {"http://127.0.0.1:80@example/", false}, {"http://example/?http://127.0.0.1:80/", false},
        {"https://localhost/", false},         {"", false},
    };
    for (const auto& c : cases) EXPECT_EQ(IsOnThisMachine(c.url), c.isHere) << c.url;
}

TEST(CurlHttpClient, GivesUp) {
    CurlHttpClient client;
    {
        OneAnswer large("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello");
        // The answer has 5 bytes, one more than the limit allows.
        const auto exchange = client.Send({.url = large.url, .limit = 4});
        EXPECT_FALSE(Wait(client, exchange).HasAnswer()) << "an answer beyond the limit";
    }
    // Each fails in its own way: an address reserved for documentation, a scheme that is not HTTP,
    // a port where nobody is expected to listen, and no URL at all.
    for (const char* url : {"http://198.51.100.1/", "file:///etc/hostname", "http://127.0.0.1:1/", "nonsense"}) {
        const auto exchange = client.Send({.url = url, .timeout = 2});
        EXPECT_FALSE(Wait(client, exchange).HasAnswer()) << url;
    }
}

// Answers the first request on each connection, and no other.
class TiredServer {
public:
    TiredServer() {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        bind(_door, reinterpret_cast<sockaddr*>(&address), size);
        listen(_door, 9);
        getsockname(_door, reinterpret_cast<sockaddr*>(&address), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
        _thread = std::thread([this] {
            // The caller is stored in the loop's last expression, which continue also runs, so
            // each accepted connection stays open until the destructor. That is what makes it look
            // alive while nobody reads from it any more.
            for (int caller; (caller = accept(_door, nullptr, nullptr)) >= 0; _callers.push_back(caller)) {
                static constexpr std::string_view kAnswer = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi";
                char bytes[4096];
                if (recv(caller, bytes, sizeof bytes, 0) <= 0) continue;
                send(caller, kAnswer.data(), kAnswer.size(), MSG_NOSIGNAL);
            }
        });
    }
    ~TiredServer() {
        // The shutdown wakes the thread from accept, whose error ends the loop. Only after the
        // join are the sockets closed, and the list of callers can then be read without a lock.
        shutdown(_door, SHUT_RDWR);
        _thread.join();
        close(_door);
        for (const int caller : _callers) close(caller);
    }

    std::string url;

private:
    const int _door = socket(AF_INET, SOCK_STREAM, 0);
    std::vector<int> _callers;
    std::thread _thread;
};

// Where the network has changed, kept connections look open, and nobody is at the other end.
TEST(CurlHttpClient, AConnectionThatHasGoneSilentIsNotAskedTwice) {
    CurlHttpClient client;
    TiredServer server;
    const auto ask = [&](float timeout) {
        // The shared pointer is a temporary that lasts to the end of this expression, so the
        // status is copied out in time.
        return Wait(client, client.Send({.url = server.url, .timeout = timeout})).status;
    };
    // The first request opens a connection. After StartAfresh the second must open another, or it
    // would meet silence instead of a 200. The third goes over that kept connection and ends after
    // .2 with status 0. The fourth succeeds only if the silent connection was given up.
    EXPECT_EQ(ask(10), 200);
    client.StartAfresh();
    EXPECT_EQ(ask(10), 200);
    EXPECT_EQ(ask(.2f), 0) << "over the connection that was kept";
    EXPECT_EQ(ask(10), 200);
}
