#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct HttpExchange;

// What goes out. Without a body it is a GET, with one a POST.
struct HttpMessage {
    std::string url;
    std::vector<std::string> headers = {};  // "Name: value"
    std::optional<std::string> body = {};
    float timeout = 60, connectTimeout = 30;  // seconds; 0: as long as it goes on
    // Over a connection that wasn't used before: when one that was breaks, the library sends a message again by itself.
    bool onFreshConnection = false;
    std::size_t limit = 1 << 20;              // bytes of an answer that is kept in memory
    // Gets the answer's bytes instead, as they come; false gives up.
    std::function<bool(std::string_view)> receive = {};
    std::function<void(float)> progressed = {};  // 0 to 1, as far as the size is known
    std::function<void(const HttpExchange&)> finished = {};
};

enum class eHttpTrouble {
    NONE,
    SILENCE,       // for all the time there was, or the line broke
    UNKNOWN_HOST,  // nobody knows the name, as where there is no network
    CLOSED,        // nobody listens at that address and port
    OTHER_KEY,     // somebody answers who can't show that they are the server
    STRANGER,      // and somebody who doesn't speak HTTPS
};

// A message on its way, and then its answer.
struct HttpExchange {
    bool isFinished = false;
    eHttpTrouble trouble = eHttpTrouble::NONE;  // why nothing came back
    int status = 0;  // 0: nothing came back. Whoever receives the answer in parts knows it from the first one on
    bool wasSent = false;  // the other side may have it, also where nothing came back
    std::string body;

    bool HasAnswer() const { return isFinished && status != 0; }
};

// Talks to servers without ever making the game wait: exchanges go on and finish within Update().
class HttpClient {
public:
    virtual ~HttpClient() = default;
    // Letting go of the answer doesn't end the exchange.
    virtual std::shared_ptr<const HttpExchange> Send(HttpMessage message) = 0;
    // Breaks an exchange off: nobody hears of it again, and the server sees the connection end.
    virtual void Stop(const HttpExchange& exchange) = 0;
    virtual void Update() = 0;
    // What is sent from now on takes no connection that was there before, nor a place where a name led to: the network
    // may be another one, as when a laptop wakes up elsewhere, and then nobody answers there any more.
    virtual void StartAfresh() {}
    // For those whose clock runs ahead of the servers': while an answer is due, lets so much time pass or waits until
    // something comes.
    virtual void AwaitAnswer(std::chrono::milliseconds longest) {}

    // A server that shows a certificate of its own, which nobody vouches for: on that host this key alone is accepted.
    struct KnownServer {
        std::string host, key;  // the key as libcurl writes it: "sha256//..."
    } known;
};

// The host that an address leads to, in lower case; empty if it is none.
std::string HostOf(const std::string& url);
// Whether it is plain HTTP that never leaves this machine.
bool IsOnThisMachine(const std::string& url);
