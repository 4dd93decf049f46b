#pragma once

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <cmath>
#include <deque>
#include <list>
#include <map>
#include <mutex>
#include <random>
#include <string>
#include <thread>
#include <vector>

// The line between a game and a server on this machine. It can lose answers: the server has done what it was asked, and
// the game never hears of it. And it can be as slow as a train's, and silent now and then.
class HttpRelay {
public:
    struct Line {
        double delay = 0, jitter = 0;   // seconds, each way; a new connection takes one way there and back more
        double silence = 0, every = 1;  // how long nothing gets through, and how often, from now on
    };

    explicit HttpRelay(int serverPort) : _server(Address(serverPort)) {
        const sockaddr_in any = Address(0);
        bind(_door, reinterpret_cast<const sockaddr*>(&any), sizeof any);
        listen(_door, 64);
        _thread = std::thread([this] { Work(); });
    }
    ~HttpRelay() {
        _isEnding = true;
        _thread.join();
        for (const Connection& connection : _connections) Close(connection);
        close(_door);
    }
    int port() const {
        sockaddr_in address{};
        socklen_t size = sizeof address;
        getsockname(_door, reinterpret_cast<sockaddr*>(&address), &size);
        return ntohs(address.sin_port);
    }
    // What it is from now on.
    void Become(Line line) {
        std::scoped_lock lock(_mutex);
        _line = line;
        _since = Now();
    }
    // Lets so much time pass. From then on no other time passes here.
    void Step(double seconds) {
        std::scoped_lock lock(_mutex);
        _now = Now() + seconds;
        _isStepped = true;
        Carry();
    }
    // The next answers to requests of that path.
    void Lose(const std::string& path, int answers = 1) {
        std::scoped_lock lock(_mutex);
        _toLose[path] = answers;
    }
    // The next request to that path comes so many seconds late.
    void HoldUp(const std::string& path, double seconds) {
        std::scoped_lock lock(_mutex);
        _toHoldUp[path] = seconds;
    }
    // The game is in another network now: nothing gets through any more on the connections that it has.
    void Abandon() {
        std::scoped_lock lock(_mutex);
        for (Connection& connection : _connections) connection.isAbandoned = true;
    }
    // How many are still to be lost.
    int LeftToLose(const std::string& path) {
        std::scoped_lock lock(_mutex);
        return _toLose[path];
    }

private:
    struct Sent {
        std::string bytes;  // none: the end
        double due;
    };
    struct Connection {
        std::array<int, 2> ends;  // the game's and the server's
        std::array<std::deque<Sent>, 2> under = {};  // way, from each of them
        bool isNew = true, isLost = false, isAbandoned = false, isOver = false;
    };

    static sockaddr_in Address(int port) {
        return {.sin_family = AF_INET,
                .sin_port = htons(static_cast<std::uint16_t>(port)),
                .sin_addr = {htonl(INADDR_LOOPBACK)}};
    }
    // Games that the test starts meanwhile would keep the line open.
    static int Socket() { return socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0); }
    static void Close(const Connection& connection) {
        for (const int end : connection.ends) close(end);
    }
    double Now() const {
        using Clock = std::chrono::steady_clock;
        return _isStepped ? _now : std::chrono::duration<double>(Clock::now().time_since_epoch()).count();
    }

    void Work() {
        while (!_isEnding) {
            std::vector<pollfd> waiting{{_door, POLLIN, 0}};
            {
                std::scoped_lock lock(_mutex);
                Carry();
                for (const Connection& connection : _connections)
                    for (std::size_t i = 0; i < 2 && !connection.isAbandoned; ++i)
                        if (!HasEnded(connection.under[i])) waiting.push_back({connection.ends[i], POLLIN, 0});
            }
            poll(waiting.data(), waiting.size(), 1);
        }
    }

    void Carry() {
        for (pollfd door{_door, POLLIN, 0}; poll(&door, 1, 0) > 0;) {
            const int game = accept4(_door, nullptr, nullptr, SOCK_CLOEXEC), server = Socket();
            connect(server, reinterpret_cast<const sockaddr*>(&_server), sizeof _server);
            _connections.push_back({{game, server}});
        }
        for (Connection& connection : _connections) {
            if (connection.isAbandoned) continue;
            for (std::size_t from = 0; from < 2; ++from) Take(connection, from);
            for (std::size_t from = 0; from < 2; ++from) Deliver(connection, from);
            if (connection.isOver) Close(connection);
        }
        std::erase_if(_connections, [](const Connection& connection) { return connection.isOver; });
    }

    static bool HasEnded(const std::deque<Sent>& way) { return !way.empty() && way.back().bytes.empty(); }

    void Take(Connection& connection, std::size_t from) {
        std::array<char, 1 << 16> bytes;
        auto& way = connection.under[from];
        if (HasEnded(way)) return;
        const ssize_t size = recv(connection.ends[from], bytes.data(), bytes.size(), MSG_DONTWAIT);
        if (size < 0 && (errno == EAGAIN || errno == EWOULDBLOCK)) return;
        std::string sent(bytes.data(), static_cast<std::size_t>(std::max<ssize_t>(size, 0)));
        if (from == 0) connection.isLost |= IsToLose(sent);
        else if (connection.isLost) sent.clear();
        const double opening = std::exchange(connection.isNew, false) ? 2 * _line.delay : 0;
        const double late = (from == 0 ? LatenessOf(sent) : 0) + std::uniform_real_distribution<>(0, _line.jitter)(_chance);
        double due = Now() + opening + _line.delay + late;
        // What gets lost is sent again, each time after a longer pause.
        for (double pause = 2 * _line.delay + .2; IsSilent(due); pause *= 2) due += pause;
        way.push_back({std::move(sent), std::max(due, way.empty() ? 0 : way.back().due)});
    }

    bool IsSilent(double time) const {
        return _line.silence > 0 && std::fmod(time - _since, _line.every) < _line.silence;
    }

    void Deliver(Connection& connection, std::size_t from) {
        const double now = Now();
        for (auto& way = connection.under[from]; !way.empty() && way.front().due <= now; way.pop_front()) {
            const std::string& bytes = way.front().bytes;
            connection.isOver |= bytes.empty() ||
                                 send(connection.ends[1 - from], bytes.data(), bytes.size(), MSG_NOSIGNAL) < 0;
        }
    }

    static bool IsTo(const std::string& path, std::string_view request) {
        return request.starts_with("POST " + path + " ");
    }
    bool IsToLose(std::string_view request) {
        for (auto& [path, left] : _toLose)
            if (left > 0 && IsTo(path, request)) return left-- > 0;
        return false;
    }
    double LatenessOf(std::string_view request) {
        for (auto& [path, seconds] : _toHoldUp)
            if (IsTo(path, request)) return std::exchange(seconds, 0);
        return 0;
    }

    const sockaddr_in _server;
    const int _door = Socket();
    std::mutex _mutex;
    Line _line;
    double _now = 0, _since = 0;
    bool _isStepped = false;
    std::mt19937 _chance{1};
    std::map<std::string, int> _toLose;
    std::map<std::string, double> _toHoldUp;
    std::list<Connection> _connections;
    std::atomic<bool> _isEnding = false;
    std::thread _thread;
};
