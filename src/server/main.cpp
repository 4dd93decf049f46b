#include <poll.h>
#include <sys/resource.h>
#include <sys/stat.h>

#include <boost/asio/posix/stream_descriptor.hpp>
#include <boost/asio/read_until.hpp>
#include <boost/asio/signal_set.hpp>
#include <boost/asio/streambuf.hpp>
#include <csignal>
#include <cstdio>
#include <regex>
#include <sstream>
#include <thread>

#include "engine/core/Log.h"
#include "server/accounts/Accounts.h"
#include "server/core/Claim.h"
#include "server/core/GameServer.h"
#include "server/core/Identity.h"
#include "server/core/SettingsRules.h"
#include "server/transport/PlayTime.h"

namespace asio = boost::asio;

static void Pause() { std::this_thread::sleep_for(std::chrono::milliseconds(20)); }

static void Tell(const std::string& line) {
    std::puts(line.c_str());
    std::fflush(stdout);
}

// The game that started this server holds the other end of standard input: the server ends with it, even if it crashed.
// "later 3600" lets so many seconds pass at once, while nobody plays. "step 0.1" is for a game whose clock is stepped:
// from then on no other time passes. "key ID" asks for another key to that player's account, as the game has lost its own.
// A line answers when all that came of it is done: "key KEY", without one if there is no such account, or an empty one.
static void FollowGame(GameServer& server, asio::posix::stream_descriptor& input, asio::streambuf& text) {
    asio::async_read_until(input, text, '\n', [&](boost::system::error_code ended, std::size_t) {
        if (ended) return server.context.stop();
        std::string line, how, playerId, answer;
        std::istream stream(&text);
        std::getline(stream, line);
        double seconds = 0;
        std::istringstream words(line);
        words >> how;
        if (how == "key") {
            words >> playerId;
            answer = "key " + server.Get<Accounts>().NewKeyFor(playerId);
        } else if (how == "step") {
            words >> seconds;
            PlayTime::Step(seconds);
            server.schedule.Step(seconds);
        } else {
            words >> seconds;
            server.schedule.Advance(seconds);
        }
        server.WhenDone([answer](bool isSaved) { Tell(isSaved ? answer : ""); });
        FollowGame(server, input, text);
    });
}

// Until the signal that ends the server, or its terminal closes; the players' games hear of it.
static void Run(GameServer& server) {
    asio::signal_set signals(server.context, SIGINT, SIGTERM);
    if (signal(SIGHUP, SIG_IGN) != SIG_IGN) signals.add(SIGHUP);  // not with nohup
    signal(SIGPIPE, SIG_IGN);  // the log's reader may end first
    asio::steady_timer farewell(server.context, std::chrono::milliseconds(200));
    signals.async_wait([&](boost::system::error_code, int) {
        server.Close();
        farewell.expires_after(std::chrono::milliseconds(200));
        farewell.async_wait([&](boost::system::error_code) { server.context.stop(); });
    });
    server.context.run();
}

static bool HasGameEnded() {
    pollfd game{STDIN_FILENO, 0, 0};
    return poll(&game, 1, 0) > 0;
}

// The player's own server, for the game that started this process. Where one is open to friends already, that is it.
static void ServeGame(ServerSettings settings) {
    std::optional<Claim> claim;
    while (!(claim = Claim::Take(settings.data))) {
        const auto holder = Claim::HolderOf(settings.data);
        if (!holder) {  // it begins or ends
            if (HasGameEnded()) return;
            Pause();
            continue;
        }
        Tell(std::to_string(holder->port));
        // Ends with the game or with that server, whichever is first.
        asio::io_context context(1);
        asio::posix::stream_descriptor input(context, STDIN_FILENO);
        char ignored[16];
        std::function<void()> follow = [&] {
            input.async_read_some(asio::buffer(ignored), [&](boost::system::error_code ended, std::size_t) {
                if (ended) return context.stop();
                Tell("");  // time passes there by itself
                follow();
            });
        };
        follow();
        while (!context.stopped() && kill(holder->process, 0) == 0) context.run_for(std::chrono::seconds(1));
        return;
    }
    const bool isRestored = Store::RestoreDamaged(settings.data / "server.db");
    asio::io_context context(1);
    GameServer server(context, std::move(settings));
    claim->Tell(server.port(), false);
    Tell(std::to_string(server.port()) + (isRestored ? " restored" : ""));
    asio::posix::stream_descriptor input(context, STDIN_FILENO);
    asio::streambuf text;
    FollowGame(server, input, text);
    Run(server);
    claim->Retract();
}

// All addresses of this machine, old and new ones.
static asio::ip::address Everywhere() {
    asio::io_context context;
    boost::system::error_code error;
    asio::ip::tcp::socket(context).open(asio::ip::tcp::v6(), error);
    if (error) return asio::ip::address_v4::any();
    return asio::ip::address_v6::any();
}

// What the owner calls this machine, as it stands in a URL.
static std::string HostOf(const std::string& address) {
    if (address.empty())
        throw std::runtime_error("this machine has no address in a network. Tell the one by which friends reach it");
    const bool isInBrackets = address.front() == '[' && address.back() == ']';
    boost::system::error_code error;
    const auto ip = asio::ip::make_address(isInBrackets ? address.substr(1, address.size() - 2) : address, error);
    if (!error && ip.is_v6() && !ip.to_v6().is_link_local()) return "[" + ip.to_string() + "]";
    if (!error && ip.is_v4() && !isInBrackets) return ip.to_string();
    static const std::regex name("([a-z0-9]([a-z0-9-]*[a-z0-9])?\\.)*[a-z]([a-z0-9-]*[a-z0-9])?\\.?", std::regex::icase);
    if (error && address.size() < 254 && std::regex_match(address, name)) return address;
    throw std::runtime_error("\"" + address + "\" is no address. It is a name like play.example.org, or an IP address");
}

// The same for friends at this address, until Ctrl-C.
static void ServeFriends(ServerSettings settings, const std::string& address, std::optional<unsigned short> chosenPort) {
    const std::string host = HostOf(address);
    Log::isDated = true;
    std::optional<Claim> claim;
    for (bool isAsked = false; !(claim = Claim::Take(settings.data)); Pause()) {
        const auto holder = Claim::HolderOf(settings.data);
        if (!holder) continue;
        if (holder->isOpen)
            throw std::runtime_error("another one is open to friends with this database already (process " +
                                     std::to_string(holder->process) + "). End that one first: its players are told");
        // A game is open on this machine: its server makes way, and the game finds this one.
        if (!std::exchange(isAsked, true)) kill(holder->process, SIGTERM);
    }
    Store::RestoreDamaged(settings.data / "server.db");
    const auto [certificate, port] = Identity::Of(settings.data, chosenPort);
    settings.tls = certificate.Context();
    settings.open.emplace(Everywhere(), port);
    asio::io_context context(1);
    std::optional<GameServer> server;
    try {
        server.emplace(context, std::move(settings));
    } catch (const boost::system::system_error& error) {
        throw std::runtime_error("port " + std::to_string(port) + ": " + error.code().message());
    }
    claim->Tell(server->port(), true);
    const Json::Object forFriends{{"game", "https://" + host + ":" + std::to_string(port)}, {"key", certificate.Pin()}};
    std::printf("%s\n", static_cast<const Json::Value&>(forFriends).dump(4).c_str());
    std::fflush(stdout);
    Log::Info("Open at port " + std::to_string(port));
    Run(*server);
    claim->Retract();
    Log::Info("Closed");
}

static constexpr const char* kHelp =
    R"(glimora-server CONTENT DATA            the player's own server, for a game on this machine
glimora-server CONTENT DATA ADDRESS    open to friends, who reach this machine at ADDRESS

CONTENT  the folder with the tables and the settings (build/content/server after a build)
DATA     the folder of the database; it is made if need be

The first form prints its port, and ends when its standard input does. The second prints the servers.json for friends,
and ends with Ctrl-C; players are told. Both may be started for one DATA at the same time: the game then uses the server
that is open.

Settings, in CONTENT/config/server.json (what a file of that name in DATA/config says goes before it):
  port          for friends, TCP and UDP. Without it a new server takes 24790, and one that has run keeps its own
  per_address   what one address may do: connections (200), requests_per_second (100), newcomers_per_hour (100), who
                register and may all come at once, and places_in_room (12 of a room's 20); 0: no limit
  ping_interval, keep_alive
                seconds after which silence is noticed (5)
The other files there say what players get, pay and meet; events.json is the calendar of events. They are read at the
start; "maintenance" in events.json closes the arena or the chase within seconds.

DATA/server.db holds all that lasts, also the key by which the games know this server. To save it while the server runs:
  (umask 077; sqlite3 DATA/server.db ".backup FILE")
To go on from there, on any machine, put FILE as server.db into an empty DATA, and DATA/config beside it.
An ordinary certificate is taken in from DATA/server.key and DATA/server.crt at the next start. Do that before friends
come, and renew it with the same key: with another one it is another server to their games, where they have no account.
)";

// A game that waits for this server tells its player why there is none.
static int GiveUp(const std::exception& error, bool isForGame, std::string_view reason) {
    if (isForGame) Tell("can't start: " + std::string(reason));
    std::fprintf(stderr, "The game server can't start: %s\n", error.what());
    return 1;
}

int main(int count, char** arguments) {
    const bool isAsked = count == 2 && std::string_view(arguments[1]) == "--help";
    if (count < 3 || count > 4) {
        std::fputs(kHelp, isAsked ? stdout : stderr);
        return isAsked ? 0 : 2;
    }
    umask(077);  // nobody else reads what lies in the database
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
    try {
        const std::filesystem::path content(arguments[1]);
        ServerSettings settings{.tables = content / "tables", .config = content / "config", .data = arguments[2]};
        const SettingsFile config = GameServer::Config(settings, "server");
        SettingsRules::Check("server", config);
        settings.pingInterval = config.As<float>("/ping_interval");
        settings.keepAlive = config.As<float>("/keep_alive");
        settings.perAddress = config.As<GuestLimits>("/per_address");
        const auto port = config.As<std::optional<unsigned short>>("/port");
        std::filesystem::create_directories(settings.data);
        // Whoever puts a saved database here may have made the folder for all to read.
        std::filesystem::permissions(settings.data, std::filesystem::perms::owner_all);
        const auto serve = [&] { count == 3 ? ServeGame(settings) : ServeFriends(settings, arguments[3], port); };
        try {
            serve();
        } catch (const Store::Damaged& damaged) {
            Log::Info(damaged.what());
            serve();
        }
    } catch (const Store::Newer& error) {
        return GiveUp(error, count == 3, "newer");
    } catch (const std::exception& error) {
        return GiveUp(error, count == 3, error.what());
    }
}
