#include <sys/resource.h>
#include <sys/stat.h>

#include <boost/asio/posix/stream_descriptor.hpp>
#include <boost/asio/read_until.hpp>
#include <boost/asio/signal_set.hpp>
#include <boost/asio/streambuf.hpp>
#include <cstdio>
#include <istream>

#include "engine/core/Parse.h"
#include "server/core/GameServer.h"

namespace asio = boost::asio;

// The game that started this server holds the other end of standard input: the server ends with it, even if it crashed.
// A line with a number lets so many seconds pass at once.
static void FollowGame(GameServer& server, asio::posix::stream_descriptor& input, asio::streambuf& text) {
    asio::async_read_until(input, text, '\n', [&](boost::system::error_code ended, std::size_t) {
        if (ended) return server.context.stop();
        std::string line;
        std::istream stream(&text);
        std::getline(stream, line);
        if (const auto seconds = ParseNumber<double>(line)) server.schedule.Advance(*seconds);
        FollowGame(server, input, text);
    });
}

// glimora-server CONTENT DATA: the player's own server, on a free port of this machine. The first line it prints is the port.
int main(int count, char** arguments) {
    if (count != 3) {
        std::fputs("glimora-server CONTENT DATA\n", stderr);
        return 2;
    }
    umask(077);  // nobody else reads what lies in the database
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);

    const std::filesystem::path content(arguments[1]);
    ServerSettings settings{.tables = content / "tables", .config = content / "config", .data = arguments[2]};
    std::filesystem::create_directories(settings.data);
    asio::io_context context(1);
    GameServer server(context, settings);
    std::printf("%d\n", server.port());
    std::fflush(stdout);

    asio::posix::stream_descriptor input(context, STDIN_FILENO);
    asio::streambuf text;
    FollowGame(server, input, text);
    asio::signal_set signals(context, SIGINT, SIGTERM);
    signals.async_wait([&](auto, auto) { context.stop(); });
    context.run();
}
