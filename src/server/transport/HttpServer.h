#pragma once

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl/context.hpp>
#include <functional>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <thread>

#include "content/Wire.h"
#include "server/transport/Allowance.h"
#include "server/transport/EventStream.h"

struct HttpRequest {
    std::string path, body;
    std::string host;    // as the client named this server, without the port
    std::string client;  // its own header: "PLATFORM/VERSION"; empty if it is none of ours
    std::string base;    // "http://HOST:PORT" of this server, as the client named it
    std::string address;  // that the client asks from
    int number = 0;       // that the client gave it; 0: an older one, which doesn't count
};
struct HttpAnswer {
    int status = 200;
    std::string body;
    std::shared_ptr<EventStream> stream = {};  // instead of a body: goes on until either side ends it
    std::string player = {};                   // who has asked, if they are signed in
};

// What everybody behind one address may do together. 0: as much as they like. What a game needs whose player is signed in
// doesn't count, for as many players as strangers may have connections.
struct GuestLimits {
    int connections = 0;
    float requests_per_second = 0;  // in the long run; a long one counts for several
    float newcomers_per_hour = 0;   // as many at once, such as a school's first lesson with the game
    int places_in_room = 0;         // others shall find some, too
    WIRE_FIELDS(connections, requests_per_second, newcomers_per_hour, places_in_room)
};

// Speaks HTTP, or HTTPS, on a thread of its own: connections, handshakes and streams never hold up the game.
class HttpServer {
public:
    using Respond = std::function<void(HttpAnswer)>;
    // Called on the network's thread; the answer may come later, from any thread.
    using Handler = std::function<void(HttpRequest, Respond)>;

    // Port 0 takes a free one. Throws where the address can't be had.
    HttpServer(const boost::asio::ip::tcp::endpoint& address, std::shared_ptr<boost::asio::ssl::context> tls,
               Handler handler, GuestLimits limits = {});
    ~HttpServer();

    unsigned short port() const { return _acceptor.local_endpoint().port(); }
    // Runs that on the network's thread, once all that the streams were given before is on the line.
    void AfterNews(std::function<void()> work);

    // Who asks: the strangers behind one address, or a player there who is signed in. Each of their connections holds it.
    struct Guest;
    using Guests = std::map<std::string, std::shared_ptr<Guest>>;
    struct Guest {
        std::string address;
        Allowance requests;
        int mostPlayers = 0;
        Guest* house = nullptr;  // of a player: all behind that address
        Guests players = {};     // of an address
        bool isHeldBack = false;

        // By the length of what is asked.
        bool MayAsk(std::size_t length);
        // Null where the player has as many connections as a game needs, or there are too many players.
        std::shared_ptr<Guest> Welcome(const std::string& player);
    };

    // What the connections share.
    struct Common {
        Handler handler;
        const std::shared_ptr<boost::asio::io_context> context = std::make_shared<boost::asio::io_context>(1);
        std::set<std::shared_ptr<void>> asking = {};  // connections that wait for the handler's answer
    };

private:
    static void Forget(Guests& guests);
    void Accept();
    // Null for one connection too many.
    std::shared_ptr<Guest> Greet(const boost::asio::ip::tcp::socket& socket);

    Common _common;
    const GuestLimits _limits;
    Guests _guests;  // by address
    double _lookedOver = 0;  // when those who are gone were forgotten, by PlayTime
    std::shared_ptr<boost::asio::ssl::context> _tls;  // null: in the clear, for this machine
    boost::asio::ip::tcp::acceptor _acceptor;
    std::thread _thread;
};
