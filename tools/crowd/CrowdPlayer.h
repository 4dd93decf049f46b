#pragma once

#include <boost/asio/awaitable.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/udp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/core/tcp_stream.hpp>
#include <deque>

#include "net/wire/Account.h"
#include "net/wire/PositionRecord.h"
#include "net/wire/Room.h"

// A request that the server refused.
struct Refused : std::runtime_error {
    Refused(std::string_view path, std::string code)
        : runtime_error(std::string(path) + " was refused: " + code), code(std::move(code)) {}
    std::string code;
};

// A player without a game, who knows the server over the wire alone: the other player of a test, or one of thousands.
// Everything happens on the context's thread; a `co_await` waits for the server.
class CrowdPlayer {
public:
    template <class T>
    using Task = boost::asio::awaitable<T>;
    struct PushedEvent {
        std::string name, data;
    };

    static constexpr int kGroups = 4;  // many players are played by so many threads
    static double Now() {
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
    }

    CrowdPlayer(boost::asio::io_context& context, unsigned short port);
    ~CrowdPlayer();

    // Throws Refused. With the id of an earlier request that paid or gave, it is that one again.
    template <ServerRequest R>
    Task<typename R::Reply> Ask(R request, std::string requestId = NewRequestId());
    Task<void> Register(std::string name, std::vector<std::string> avatars = {"AvatarZorvDefault"});
    Task<void> SignIn();  // until the session has started
    Task<void> Join(std::string worldId);
    // All that a new player does before walking about.
    Task<void> Enter(std::string name, std::string worldId = "1");
    void HangUp();  // the game crashes

    // The data of the next event of that name, and forgets those before it. Throws if none comes for a while.
    Task<Wire::Value> Hear(std::string_view event);
    bool HasHeard(std::string_view event) const;
    // Until the server has closed the stream.
    Task<void> HearEnd();

    // Steps beside it. The server may hear of that only after the request.
    Task<RoomPickupCollectResponse> Collect(Wire::Value pickup);
    void Walk(eDirection direction);  // one cell
    void Stand();                     // tells where one is
    std::uint8_t sequence() const { return _own.sequence; }  // of the next position told

    std::string secret, playerId, sessionId;
    RoomJoinedResponse room;
    Coord cell;
    bool isSignedIn = false;
    std::function<void(const PositionRecord&)> onSeen = {};  // hears every position of the others
    std::function<void(const PushedEvent&)> onHeard = {};    // and every event
    std::function<void(float milliseconds)> onAnswered = {};  // how long each answer took

private:
    Task<std::string> Post(std::string_view path, std::string body);
    Task<void> Connect(boost::beast::tcp_stream& stream);
    Task<void> ReadStream(std::string path);
    void ReadEvents(std::string& text);
    Task<void> ReadPositions();
    void Wake();
    Task<void> WaitUntil(std::function<bool()> isSo, std::string what);

    boost::asio::io_context& _context;
    const unsigned short _port;
    boost::beast::tcp_stream _requests, _events;
    boost::beast::flat_buffer _buffer;
    std::chrono::steady_clock::time_point _lastRequest;
    int _carried = 0;  // requests over that connection
    boost::asio::ip::udp::socket _positions;
    boost::asio::steady_timer _news;
    bool _isWaiting = false, _hasEnded = false;  // the stream, after which nothing more is heard
    std::deque<PushedEvent> _heard;
    PositionRecord _own;
    std::shared_ptr<bool> _isThere = std::make_shared<bool>(true);
};

template <ServerRequest R>
CrowdPlayer::Task<typename R::Reply> CrowdPlayer::Ask(R request, std::string requestId) {
    Wire::Value body = Wire::Write(request, Wire::eAbsent::NULLED);
    if (R::kRequest.session != eSessionKey::NONE) body["session_id"] = sessionId;
    if (R::kRequest.spends) body["request_id"] = requestId;
    const std::string answer = co_await Post(R::kRequest.path, body.dump());
    typename R::Reply reply{};
    Wire::Take(Json::Value::parse(answer), reply);
    co_return reply;
}
