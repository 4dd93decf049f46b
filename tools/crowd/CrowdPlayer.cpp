/*
 * Speaks to a game server on this machine as a player would, with one connection for requests, one
 * for the stream of events and a UDP socket for positions. Ask writes a request and Post carries
 * it; signing in starts a coroutine that reads events into a queue, and joining a room starts one
 * that reads positions. Hear and HearEnd sleep on a shared timer until one of these readers, or
 * HangUp, wakes them to look again. Registering yields the secret that signing in needs. It all
 * counts on running on the context's one thread, as nothing is locked.
 */
#include "tools/crowd/CrowdPlayer.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/http.hpp>

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
using asio::use_awaitable;
using boost::system::error_code;

// The longest that WaitUntil waits before it throws.
static constexpr auto kPatience = std::chrono::seconds(60);
static constexpr auto kIdleTime = std::chrono::seconds(120);
static constexpr int kMostOverOne = 150;
static constexpr std::size_t kRemembered = 200;  // events that nobody has asked for

CrowdPlayer::CrowdPlayer(asio::io_context& context, unsigned short port)
    : _context(context), _port(port), _requests(context), _events(context), _positions(context),
      _news(context, asio::steady_timer::time_point::max()) {}

// The two reading coroutines are detached and may resume after the player is gone. They hold their
// own share of this flag and look at it after each read, before they touch a member.
CrowdPlayer::~CrowdPlayer() { *_isThere = false; }

// ---- Requests

CrowdPlayer::Task<void> CrowdPlayer::Connect(beast::tcp_stream& stream) {
    co_await stream.async_connect({asio::ip::address_v4::loopback(), _port}, use_awaitable);
    // Small requests go out at once instead of being held back to be joined with later ones.
    stream.socket().set_option(asio::ip::tcp::no_delay(true));
}

CrowdPlayer::Task<std::string> CrowdPlayer::Post(std::string_view path, std::string body) {
    // Idle connections are closed by the server after a while, and at once those that carry too much.
    const auto now = std::chrono::steady_clock::now();
    // The time of this request is stored while that of the last one is compared. 150 requests go
    // over one connection; the 151st finds the count above the limit, closes it and counts as the
    // first on a new one.
    if (now > std::exchange(_lastRequest, now) + kIdleTime || ++_carried > kMostOverOne) {
        _requests.close();
        _carried = 1;
    }
    if (!_requests.socket().is_open()) co_await Connect(_requests);
    http::request<http::string_body> request(http::verb::post, path, 11, std::move(body));
    request.set(http::field::host, "127.0.0.1:" + std::to_string(_port));
    request.set(http::field::content_type, "application/json");
    request.set("X-QXCLIENT", "crowd/1.0.0");
    request.prepare_payload();
    // Taken after connecting, so onAnswered hears of the time for writing and reading alone.
    const auto asked = std::chrono::steady_clock::now();
    co_await http::async_write(_requests, request, use_awaitable);
    http::response<http::string_body> response;
    co_await http::async_read(_requests, _buffer, response, use_awaitable);
    if (onAnswered)
        onAnswered(std::chrono::duration<float, std::milli>(std::chrono::steady_clock::now() - asked).count());
    // Any status but 200 becomes a Refused. Its code stays empty if the answer has no error entry.
    if (response.result() == http::status::ok) co_return std::move(response.body());
    const auto refusal = Json::Parse(response.body());
    std::string code;
    if (refusal.contains("error")) Json::Read(refusal["error"], "code", code);
    throw Refused(path, code);
}

CrowdPlayer::Task<void> CrowdPlayer::Register(std::string name, std::vector<std::string> avatars) {
    const auto registered = co_await Ask(::Register{std::move(name), std::move(avatars)});
    secret = registered.secret;
    playerId = registered.player_id;
}

CrowdPlayer::Task<void> CrowdPlayer::SignIn() {
    const std::string url = (co_await Ask(Login{secret})).session_url;
    // Must be cleared before Hear below, which would otherwise take an earlier stream's end for
    // this one's and throw.
    _hasEnded = false;
    // Searching from index 8 passes the two slashes after the scheme, at 5 and 6 for http or 6 and
    // 7 for https, so the path begins at the first slash behind the host.
    asio::co_spawn(_context, ReadStream(url.substr(url.find('/', 8))), asio::detached);
    const auto start = Wire::As<ESStartResponse>(co_await Hear(ES_SESSION_START));
    sessionId = start.session_id;
}

CrowdPlayer::Task<void> CrowdPlayer::Join(std::string worldId) {
    room = co_await Ask(JoinRoom{worldId});
    // Positions go out under the id that the room gave for them, not under playerId.
    _own.id = *ReadGuid(room.room_udp_id);
    // Closing ends the receive of an earlier room's reader with an error, and that reader returns.
    // A new one is started for the new socket.
    if (_positions.is_open()) _positions.close();
    _positions.open(asio::ip::udp::v4());
    _positions.connect({asio::ip::address_v4::loopback(), static_cast<unsigned short>(room.room_udp_port)});
    asio::co_spawn(_context, ReadPositions(), asio::detached);
    Stand();
}

CrowdPlayer::Task<void> CrowdPlayer::Enter(std::string name, std::string worldId) {
    co_await Register(std::move(name));
    co_await SignIn();
    co_await Join(std::move(worldId));
}

void CrowdPlayer::HangUp() {
    // Set before waking, so that whoever waits in Hear finds the end and throws instead of
    // sleeping on. Closing the event connection also makes ReadStream finish, which clears
    // isSignedIn.
    _hasEnded = true;
    Wake();
    _requests.close();
    _events.close();
    error_code ignored;
    _positions.close(ignored);
}

// ---- Events

CrowdPlayer::Task<void> CrowdPlayer::ReadStream(std::string path) {
    const auto isThere = _isThere;
    error_code error;
    if (_events.socket().is_open()) _events.close();
    co_await Connect(_events);
    http::request<http::empty_body> request(http::verb::get, path, 11);
    request.set(http::field::host, "127.0.0.1:" + std::to_string(_port));
    request.set("X-QXCLIENT", "crowd/1.0.0");
    co_await http::async_write(_events, request, use_awaitable);
    std::string text;
    isSignedIn = true;
    // The HTTP header of the answer isn't parsed. It stays at the front of the text, where the
    // search for the first event's name passes over it.
    while (true) {
        char bytes[4096];
        const std::size_t count =
            co_await _events.async_read_some(asio::buffer(bytes), asio::redirect_error(use_awaitable, error));
        // Comes before the error is looked at, because the lines after the loop write to members.
        if (!*isThere) co_return;
        if (error) break;
        text.append(bytes, count);
        ReadEvents(text);
    }
    isSignedIn = false;
    _hasEnded = true;
    Wake();
}

void CrowdPlayer::ReadEvents(std::string& text) {
    // Works off each event that has been closed by an empty line and leaves an unfinished rest for
    // the next bytes. The erasing is part of the loop's step, so blocks without a name or data,
    // skipped by continue, are removed as well.
    for (std::size_t end; (end = text.find("\n\n")) != std::string::npos; text.erase(0, end + 2)) {
        const std::string_view event = std::string_view(text).substr(0, end);
        const std::size_t name = event.find("event: "), data = event.find("\ndata: ");
        if (name == std::string_view::npos || data == std::string_view::npos) continue;
        // Both marks are 7 characters long. In "event: x\ndata: {}" the name's mark is at 0 and
        // the data's at 8, so the name is 1 character from 7 on, and the data begins at 15.
        _heard.push_back({std::string(event.substr(name + 7, data - name - 7)), std::string(event.substr(data + 7))});
        if (onHeard) onHeard(_heard.back());
        if (_heard.size() > kRemembered) _heard.pop_front();
        Wake();
    }
}

bool CrowdPlayer::HasHeard(std::string_view event) const {
    return std::ranges::find(_heard, event, &PushedEvent::name) != _heard.end();
}

CrowdPlayer::Task<Wire::Value> CrowdPlayer::Hear(std::string_view event) {
    const std::string name(event);
    // An event that came before the call counts too, so it doesn't matter whether the answer to a
    // request or its event arrives first. Remembered events can still be heard after the stream
    // has ended.
    co_await WaitUntil([this, name] { return HasHeard(name) || _hasEnded; }, name);
    if (!HasHeard(name)) throw std::runtime_error("cut off while waiting for " + name);
    const auto found = std::ranges::find(_heard, name, &PushedEvent::name);
    const Wire::Value data = Json::Parse(found->data);
    // Drops the found event and the older ones, so a second call for the same name waits for the
    // next. The data was parsed before, as found points into the queue.
    _heard.erase(_heard.begin(), found + 1);
    co_return data;
}

CrowdPlayer::Task<void> CrowdPlayer::HearEnd() {
    co_await WaitUntil([this] { return !isSignedIn; }, "the stream's end");
}

void CrowdPlayer::Wake() {
    // Cancels only if WaitUntil sleeps. The pause in Collect uses the same timer without setting
    // the flag, so events don't cut it short.
    if (std::exchange(_isWaiting, false)) _news.cancel();
}

CrowdPlayer::Task<void> CrowdPlayer::WaitUntil(std::function<bool()> isSo, std::string what) {
    // The end is fixed once, so being woken by unrelated events doesn't lengthen the wait. After
    // each waking the condition is tested before the time, so something that comes at the last
    // moment still counts.
    const auto end = std::chrono::steady_clock::now() + kPatience;
    while (!isSo()) {
        if (std::chrono::steady_clock::now() >= end) throw std::runtime_error("never heard of " + what);
        _news.expires_at(end);
        _isWaiting = true;
        error_code woken;
        co_await _news.async_wait(asio::redirect_error(use_awaitable, woken));
    }
}

// ---- Positions

CrowdPlayer::Task<RoomPickupCollectResponse> CrowdPlayer::Collect(Wire::Value pickup) {
    cell = Wire::As<Coord>(pickup["placement"]);
    Stand();
    const CollectPickup request{pickup["pickup_id"]};
    // The position travels by UDP and the request by TCP, so the request may overtake it and fail.
    // There are up to six attempts with five pauses of 20 ms between them, 100 ms in all; then, or
    // for another code, the refusal goes to the caller.
    for (int tries = 5;; --tries) {
        try {
            co_return co_await Ask(request);
        } catch (const Refused& refused) {
            if (refused.code != "FAILED" || tries == 0) throw;
        }
        // The pause stands behind the catch block because C++ allows no co_await inside a handler.
        _news.expires_after(std::chrono::milliseconds(20));
        error_code woken;
        co_await _news.async_wait(asio::redirect_error(use_awaitable, woken));
    }
}

void CrowdPlayer::Walk(eDirection direction) {
    cell.x += direction == eDirection::RIGHT ? 1 : direction == eDirection::LEFT ? -1 : 0;
    cell.z += direction == eDirection::UP ? 1 : direction == eDirection::DOWN ? -1 : 0;
    _own.facing = direction;
    Stand();
}

void CrowdPlayer::Stand() {
    _own.cell = cell;
    // A failed send is ignored: positions may get lost in any case, and before Join there is no
    // open socket.
    error_code ignored;
    _positions.send(asio::buffer(_own.Write()), 0, ignored);
    ++_own.sequence;
}

CrowdPlayer::Task<void> CrowdPlayer::ReadPositions() {
    const auto isThere = _isThere;
    std::array<std::uint8_t, 2048> bytes;
    error_code error;
    while (true) {
        const std::size_t count =
            co_await _positions.async_receive(asio::buffer(bytes), asio::redirect_error(use_awaitable, error));
        if (!*isThere || error) co_return;
        // One datagram may hold several records, one behind the other. A rest shorter than a
        // record is left alone.
        for (std::size_t at = 0; at + PositionRecord::kSize <= count; at += PositionRecord::kSize) {
            auto record = PositionRecord::Read(PositionRecord::Bytes(bytes.data() + at, PositionRecord::kSize));
            if (GuidText(record.id) == playerId) {  // the server makes sure that one is here
                // The server's question comes under playerId; the same record goes back under the
                // room's id, which is how it knows the sender. It isn't passed on to onSeen.
                record.id = _own.id;
                _positions.send(asio::buffer(record.Write()), 0, error);
                continue;
            }
            if (onSeen) onSeen(record);
        }
        Wake();
    }
}
