/*
 * Accepts connections, in the clear or with TLS, and reads requests from them one after another.
 * Each request goes to the handler, whose answer is posted back to the network's thread and is
 * either a plain reply or an event stream, which then has the connection to itself until it ends.
 * While the server runs, connections and guests are touched on that thread alone and need no lock.
 * A connection lives through its pending operations and holds a Guest, whose use count tells how
 * many connections it has and whose allowance pays for their requests.
 */
#include "server/transport/HttpServer.h"

#include <boost/asio/ssl.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/ssl.hpp>

#include <charconv>

#include "engine/core/Log.h"

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
using boost::system::error_code;
using asio::ip::tcp;

namespace {

// A longer body makes the read fail, which ends the connection without an answer.
constexpr std::uint64_t kLongestBody = 64 * 1024;
constexpr auto kHandshakeTime = std::chrono::seconds(10);
// The client's library gives up idle connections earlier, so that none breaks under a request.
constexpr auto kIdleTime = std::chrono::seconds(180);
constexpr auto kWritingTime = std::chrono::seconds(30);
constexpr auto kFarewellTime = std::chrono::seconds(3);  // for the end of a stream

// "host:80" and "[::1]:80" without the port and the brackets.
std::string_view HostAlone(std::string_view host) {
    // In "[::1]:80" the bracket closes at 4, so 3 characters from 1 on are left: "::1".
    if (host.starts_with('[')) return host.substr(1, host.find(']') - 1);
    return host.substr(0, host.find(':'));
}

// One client's connection: requests one after another, of which one may turn it into an event stream.
template <class Socket>
class Connection : public std::enable_shared_from_this<Connection<Socket>> {
public:
    template <class... Arguments>
    Connection(HttpServer::Common& common, std::shared_ptr<HttpServer::Guest> guest, Arguments&&... socket)
        : _common(common), _guest(std::move(guest)), _socket(std::forward<Arguments>(socket)...) {}

    // For a connection that goes without Drop. Drop empties `_stream`, so the stream isn't
    // detached a second time.
    ~Connection() {
        if (_stream) _stream->Detach();
    }

    // Needs a shared_ptr to exist already, so it can't be part of the constructor. From here on
    // each pending operation holds the connection; a callback that starts no other lets it go, and
    // the socket closes.
    void Begin() {
        if constexpr (kIsSecure) {
            Lowest().expires_after(kHandshakeTime);
            _socket.async_handshake(asio::ssl::stream_base::server, [self = this->shared_from_this()](error_code error) {
                if (!error) self->Read();
            });
        } else {
            Read();
        }
    }

private:
    static constexpr bool kIsSecure = !std::is_same_v<Socket, beast::tcp_stream>;

    beast::tcp_stream& Lowest() { return beast::get_lowest_layer(_socket); }

    void Read() {
        // A parser serves for one message only. `_buffer` stays, as it may already hold the start
        // of the next request.
        _parser.emplace();
        _parser->body_limit(kLongestBody);
        Lowest().expires_after(kIdleTime);
        http::async_read(_socket, _buffer, *_parser, [self = this->shared_from_this()](error_code error, std::size_t) {
            // Whoever fails here gets no answer: nothing new is started, so the connection ends.
            // Its own allowance is asked first, so that one flooding connection doesn't use up
            // what it shares with others.
            if (!error && self->_allowance.Take() && self->_guest->MayAsk(self->_parser->get().body().size())) self->Ask();
        });
    }

    void Ask() {
        const auto& message = _parser->get();
        const std::string_view host = message[http::field::host];
        HttpRequest request{.path = message.target(), .body = std::move(_parser->get().body())};
        request.host = HostAlone(host);
        request.client = message["X-QXCLIENT"];
        request.address = _guest->address;
        const std::string_view number = message["X-QXNUMBER"];
        // A missing or unreadable number leaves the 0 in place.
        std::from_chars(number.data(), number.data() + number.size(), request.number);
        request.base.append(kIsSecure ? "https://" : "http://").append(host);
        // No operation is pending while the handler works, and the handler's callback holds the
        // connection only weakly. Without this entry it would be gone before the answer. Answer
        // takes it out again.
        _common.asking.insert(this->shared_from_this());
        // The server may have ended by then, and the connection with it.
        _common.handler(std::move(request), [weak = this->weak_from_this(),
                                             server = std::weak_ptr(_common.context)](HttpAnswer answer) {
            const auto context = server.lock();
            if (!context) return;
            // The answer may come on any thread, but a connection may only be touched on the
            // network's.
            asio::post(*context, [weak, answer = std::move(answer)]() mutable {
                if (const auto self = weak.lock()) self->Answer(std::move(answer));
            });
        });
    }

    void Answer(HttpAnswer answer) {
        _common.asking.erase(this->shared_from_this());
        const std::string& player = answer.stream ? answer.stream->player : answer.player;
        // Once the player is known, the connection counts for them and no longer for the strangers
        // at that address. Null means that it stays with the guest it has.
        if (auto guest = player.empty() ? nullptr : _guest->Welcome(player)) _guest = std::move(guest);
        Lowest().expires_after(kWritingTime);
        if (answer.stream) return BeginStream(std::move(answer.stream));
        const bool stays = _parser->get().keep_alive();
        const std::string_view reason = http::obsolete_reason(static_cast<http::status>(answer.status));
        _text = "HTTP/1.1 " + std::to_string(answer.status) + ' ';
        _text.append(reason).append("\r\nContent-Type: application/json\r\nCache-Control: no-store\r\nConnection: ");
        _text.append(stays ? "keep-alive" : "close").append("\r\nContent-Length: ");
        _text.append(std::to_string(answer.body.size())).append("\r\n\r\n").append(answer.body);
        // The buffer only refers to `_text`, which is why that is a member and must not change
        // until the write is done.
        asio::async_write(_socket, asio::buffer(_text),
                          [self = this->shared_from_this(), stays](error_code error, std::size_t) {
                              if (!error && stays) self->Read();
                              else if (!error) self->End();
                          });
    }

    void End() {
        Lowest().expires_after(kWritingTime);
        if constexpr (kIsSecure) {
            _socket.async_shutdown([self = this->shared_from_this()](error_code) {});
        } else {
            error_code ignored;
            _socket.socket().shutdown(tcp::socket::shutdown_send, ignored);
        }
    }

    // ---- As an event stream

    void BeginStream(std::shared_ptr<EventStream> stream) {
        _stream = std::move(stream);
        // A stream may be silent for long, so the time limit set for the answer must not cut it
        // off.
        Lowest().expires_never();
        _text =
            "HTTP/1.1 200 OK\r\nContent-Type: text/event-stream\r\nCache-Control: no-store\r\nConnection: close\r\n\r\n"
            ": open\n\n";
        Write();
        ReadToEnd();
    }

    // Only reading notices at once that the other side has closed it.
    void ReadToEnd() {
        _socket.async_read_some(asio::buffer(_ignored), [self = this->shared_from_this()](error_code error, std::size_t) {
            // This comes before the error, because Finish cancels the read and so brings it here
            // with one.
            if (self->_isFinished) self->SayGoodbye();
            else if (error) self->Drop();
            else self->ReadToEnd();
        });
    }

    void Write() {
        asio::async_write(_socket, asio::buffer(_text), [self = this->shared_from_this()](error_code error, std::size_t) {
            if (error) return self->Drop();
            self->_text.clear();
            // The stream is attached only when the head is out, so no event can get ahead of it.
            if (!self->_isAttached) self->Attach();
            else self->WriteMore();
        });
    }

    void Attach() {
        _isAttached = true;
        _stream->Attach([weak = this->weak_from_this(), executor = _socket.get_executor()] {
            // The stream calls this with its mutex locked, and from any thread. Taking the text
            // right here would lock the same mutex twice, so the work is posted.
            asio::post(executor, [weak] {
                const auto self = weak.lock();
                if (!self) return;
                if (self->_stream && self->_stream->IsClosed()) self->EndSoon();
                self->WriteMore();
            });
        });
    }

    // Also if the other side has stopped reading, or is gone without a word.
    void EndSoon() {
        // Later wakes don't prolong the time that the first one has set.
        if (std::exchange(_isEnding, true)) return;
        _end.expires_after(kFarewellTime);
        _end.async_wait([weak = this->weak_from_this()](error_code error) {
            if (const auto self = weak.lock(); self && !error) self->Drop();
        });
    }

    void WriteMore() {
        // `_text` is empty just when no write is under way. So two writes never overlap, and what
        // is sent meanwhile goes out together in the next one.
        if (!_text.empty() || !_stream) return;  // it is called again when that is out
        auto more = _stream->Take();
        if (!more) return Finish();
        _text = std::move(*more);
        // An empty text isn't the end: an earlier turn has already taken what this wake was for.
        if (!_text.empty()) Write();
    }

    void Finish() {
        if (!kIsSecure) return Drop();
        if (!std::exchange(_isFinished, true)) Lowest().cancel();  // the reading, which says goodbye
    }

    // So that the other side knows that nothing was cut off. It reads, too, so nobody else may do that meanwhile.
    void SayGoodbye() {
        if constexpr (kIsSecure) _socket.async_shutdown([self = this->shared_from_this()](error_code) { self->Drop(); });
    }

    void Drop() {
        Lowest().close();
        // Several callbacks may end up here, but only the first still finds the stream to detach.
        if (const auto stream = std::exchange(_stream, nullptr)) stream->Detach();
    }

    HttpServer::Common& _common;
    std::shared_ptr<HttpServer::Guest> _guest;
    Socket _socket;
    beast::flat_buffer _buffer;
    std::optional<http::request_parser<http::string_body>> _parser;
    Allowance _allowance{200, 50};

    std::shared_ptr<EventStream> _stream;
    bool _isAttached = false, _isEnding = false, _isFinished = false;
    asio::steady_timer _end{_socket.get_executor()};
    std::string _text;  // on its way
    char _ignored[64];
};

}  // namespace

HttpServer::HttpServer(const tcp::endpoint& address, std::shared_ptr<asio::ssl::context> tls, Handler handler,
                       GuestLimits limits)
    : _common{std::move(handler)}, _limits(limits), _tls(std::move(tls)), _acceptor(*_common.context, address) {
    // Accepting has to begin before the thread starts: without any work, run() would return at
    // once.
    Accept();
    _thread = std::thread([this] { _common.context->run(); });
}

HttpServer::~HttpServer() {
    _common.context->stop();
    // The thread uses the members, so it must be over before they go.
    _thread.join();
}

void HttpServer::AfterNews(std::function<void()> work) {
    // What comes while a stream still writes goes out one turn later.
    asio::post(*_common.context, [this, work = std::move(work)] { asio::post(*_common.context, work); });
}

bool HttpServer::Guest::MayAsk(std::size_t length) {
    static constexpr std::size_t kUsual = 4 << 10;
    // Whole steps of 4096 bytes beyond the first: 10000 bytes give 2, and a stranger pays 3 for
    // them.
    const auto more = static_cast<float>(length / kUsual);
    // The player pays 1 and the house the rest: of 10000 bytes 5904 are left, for which it pays 1
    // + 1. With `more` above 0 the subtraction can't go below zero.
    if (house && requests.Take()) return more == 0 || house->MayAsk(length - kUsual);
    // The player's own allowance is used up, so the house pays for the whole request.
    if (house) return house->MayAsk(length);
    const bool may = requests.Take(1 + more);
    if (!may && !std::exchange(isHeldBack, true)) Log::Info(address + " asks too much and is held back");
    return may;
}

std::shared_ptr<HttpServer::Guest> HttpServer::Guest::Welcome(const std::string& player) {
    static constexpr int kConnections = 4;  // one hears events, and two or three ask
    static constexpr Allowance kRequests{200, 5};
    // A connection that already counts for a player stays with that one, whoever signs in on it
    // later. Without a limit on connections there is no need to tell players apart.
    if (house || mostPlayers < 1) return nullptr;
    Forget(players);
    // A player who is already known gets in even when all places are taken.
    if (std::ssize(players) >= mostPlayers && !players.contains(player)) return nullptr;
    std::shared_ptr<Guest>& known = players[player];
    if (!known) known = std::make_shared<Guest>(Guest{.address = address, .requests = kRequests, .house = this});
    // The map holds one reference itself. With three connections the count is 4 and a fourth may
    // join; with four it is 5, and the next stays among the strangers.
    return known.use_count() > kConnections ? nullptr : known;
}

// Who hangs up and comes back has no new allowance.
void HttpServer::Forget(Guests& guests) {
    std::erase_if(guests, [](const auto& entry) {
        // More than the map's own reference means that a connection is still open.
        if (entry.second.use_count() > 1) return false;
        Forget(entry.second->players);
        // Players point to their house without owning it, so an address has to outlast all of its
        // players.
        return entry.second->players.empty() && entry.second->requests.IsFull();
    });
}

std::shared_ptr<HttpServer::Guest> HttpServer::Greet(const tcp::socket& socket) {
    static constexpr float kUnlimited = 1e9f;
    static constexpr int kBurst = 10;  // seconds' worth
    error_code error;
    const asio::ip::address address = socket.remote_endpoint(error).address();
    std::string name = address.to_string();
    // The same client may come by IPv4 or by its IPv6 form; both get one name and so one
    // allowance.
    if (address.is_v6() && address.to_v6().is_v4_mapped()) {
        name = asio::ip::make_address_v4(asio::ip::v4_mapped, address.to_v6()).to_string();
    } else if (address.is_v6()) {  // whoever has one of the newer addresses has a whole net of them
        auto bytes = address.to_v6().to_bytes();
        // The first 8 of 16 bytes remain, so a whole /64 net counts as one guest.
        std::fill(bytes.begin() + 8, bytes.end(), 0);
        name = asio::ip::address_v6(bytes).to_string();
    }
    // Looking over all guests for every connection would cost too much when many come at once, so
    // it is done once a second at most.
    if (PlayTime::Now() - _lookedOver > 1) {
        Forget(_guests);
        _lookedOver = PlayTime::Now();
    }
    std::shared_ptr<Guest>& guest = _guests[name];
    // A new entry is still null and counts 0. With a limit of 8, the ninth connection finds 8 and
    // the map's own reference, 9 in all, and is refused. Connections of signed-in players hold
    // another Guest and don't count.
    if (_limits.connections > 0 && guest.use_count() > _limits.connections) return nullptr;
    if (!guest) {
        const float rate = _limits.requests_per_second > 0 ? _limits.requests_per_second : kUnlimited;
        // At 5 requests a second this allows 50 at once.
        guest = std::make_shared<Guest>(
            Guest{.address = name, .requests = Allowance(rate * kBurst, rate), .mostPlayers = _limits.connections});
    }
    return guest;
}

void HttpServer::Accept() {
    _acceptor.async_accept([this](error_code error, tcp::socket socket) {
        if (error) {  // no file handle is free: later there is
            const auto pause = std::make_shared<asio::steady_timer>(*_common.context, std::chrono::milliseconds(100));
            // The timer's callback holds the timer, which would otherwise be destroyed, and its
            // wait cancelled, on return.
            return pause->async_wait([this, pause](error_code) { Accept(); });
        }
        socket.set_option(tcp::no_delay(true), error);
        // Without a guest the socket closes as it goes out of scope, and the client gets no
        // answer.
        if (auto guest = Greet(socket)) {
            using Secure = Connection<beast::ssl_stream<beast::tcp_stream>>;
            using Plain = Connection<beast::tcp_stream>;
            if (_tls) std::make_shared<Secure>(_common, std::move(guest), std::move(socket), *_tls)->Begin();
            else std::make_shared<Plain>(_common, std::move(guest), std::move(socket))->Begin();
        }
        Accept();
    });
}
