#pragma once

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <array>
#include <atomic>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// The line between a game and a server on this machine, which can lose answers: the server has done what it was asked,
// and the game never hears of it.
class HttpRelay {
public:
    explicit HttpRelay(int serverPort) : _server(Address(serverPort)) {
        const sockaddr_in any = Address(0);
        bind(_door, reinterpret_cast<const sockaddr*>(&any), sizeof any);
        listen(_door, 16);
        _opening = std::thread([this] { Work(); });
    }
    ~HttpRelay() {
        _isEnding = true;
        _opening.join();
        for (std::thread& line : _lines) line.join();
        close(_door);
    }
    int port() const {
        sockaddr_in address{};
        socklen_t size = sizeof address;
        getsockname(_door, reinterpret_cast<sockaddr*>(&address), &size);
        return ntohs(address.sin_port);
    }
    // The next answers to requests of that path.
    void Lose(const std::string& path, int answers = 1) {
        std::scoped_lock lock(_mutex);
        _toLose[path] = answers;
    }
    // How many are still to be lost.
    int LeftToLose(const std::string& path) {
        std::scoped_lock lock(_mutex);
        return _toLose[path];
    }

private:
    static sockaddr_in Address(int port) {
        return {.sin_family = AF_INET,
                .sin_port = htons(static_cast<std::uint16_t>(port)),
                .sin_addr = {htonl(INADDR_LOOPBACK)}};
    }
    static bool IsReadable(int file) {
        pollfd waiting{file, POLLIN, 0};
        return poll(&waiting, 1, 5) > 0;
    }

    void Work() {
        while (!_isEnding)
            if (IsReadable(_door)) _lines.emplace_back([this, game = accept(_door, nullptr, nullptr)] { Carry(game); });
    }

    void Carry(int game) {
        const int server = socket(AF_INET, SOCK_STREAM, 0);
        connect(server, reinterpret_cast<const sockaddr*>(&_server), sizeof _server);
        bool isLost = false;
        while (!_isEnding) {
            pollfd waiting[] = {{game, POLLIN, 0}, {server, POLLIN, 0}};
            poll(waiting, 2, 5);
            std::array<char, 1 << 16> bytes;
            if (waiting[0].revents) {
                const ssize_t size = recv(game, bytes.data(), bytes.size(), 0);
                if (size <= 0) break;
                isLost |= IsToLose({bytes.data(), static_cast<std::size_t>(size)});
                send(server, bytes.data(), static_cast<std::size_t>(size), MSG_NOSIGNAL);
            }
            if (waiting[1].revents) {
                const ssize_t size = recv(server, bytes.data(), bytes.size(), 0);
                if (size <= 0 || isLost) break;
                send(game, bytes.data(), static_cast<std::size_t>(size), MSG_NOSIGNAL);
            }
        }
        close(game);
        close(server);
    }

    bool IsToLose(std::string_view request) {
        std::scoped_lock lock(_mutex);
        for (auto& [path, left] : _toLose)
            if (left > 0 && request.starts_with("POST " + path + " ")) return left-- > 0;
        return false;
    }

    const sockaddr_in _server;
    const int _door = socket(AF_INET, SOCK_STREAM, 0);
    std::mutex _mutex;
    std::map<std::string, int> _toLose;
    std::atomic<bool> _isEnding = false;
    std::vector<std::thread> _lines;  // one for each connection
    std::thread _opening;             // makes them
};
