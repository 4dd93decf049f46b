/*
 * Passes datagrams between a game and a server over the loopback interface, dropping some and
 * sending the rest later. The game sends to port(), where the first socket waits; the second
 * socket is connected to the server. One thread runs Work(), which queues what it doesn't lose and
 * sends it from the opposite socket when it is due. The sockets are bound before that thread
 * starts and closed only after it has been joined.
 */
#pragma once

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <deque>
#include <random>
#include <thread>
#include <vector>

// A bad line between one game and a server on this machine: it loses datagrams and holds up the others, both ways.
class UdpRelay {
public:
    struct Line {
        double lost = 0;  // share
        std::chrono::milliseconds delay{};
    };
    UdpRelay(int serverPort, Line line) : _line(line) {
        Bind(_ends[0]);
        Bind(_ends[1]);
        const sockaddr_in server = Address(serverPort);
        connect(_ends[1], reinterpret_cast<const sockaddr*>(&server), sizeof server);
        _thread = std::thread([this] { Work(); });
    }
    ~UdpRelay() {
        _isEnding = true;
        _thread.join();
        for (const int end : _ends) close(end);
    }
    int port() const {
        sockaddr_in address{};
        socklen_t size = sizeof address;
        getsockname(_ends[0], reinterpret_cast<sockaddr*>(&address), &size);
        return ntohs(address.sin_port);
    }

private:
    using Clock = std::chrono::steady_clock;
    struct Datagram {
        int to;
        std::vector<char> bytes;
        Clock::time_point due;
    };

    static sockaddr_in Address(int port) {
        return {.sin_family = AF_INET,
                .sin_port = htons(static_cast<std::uint16_t>(port)),
                .sin_addr = {htonl(INADDR_LOOPBACK)}};
    }
    static void Bind(int file) {
        const sockaddr_in address = Address(0);
        bind(file, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    }

    void Work() {
        std::mt19937 chance(1);
        std::deque<Datagram> held;
        while (!_isEnding) {
            pollfd waiting[] = {{_ends[0], POLLIN, 0}, {_ends[1], POLLIN, 0}};
            // Waits a millisecond at most, so that held datagrams leave about on time and the end
            // is noticed even if nothing arrives.
            poll(waiting, 2, 1);
            for (int end = 0; end < 2; ++end) {
                std::vector<char> bytes(1 << 16);
                sockaddr_in from{};
                socklen_t length = sizeof from;
                const ssize_t size = recvfrom(_ends[end], bytes.data(), bytes.size(), MSG_DONTWAIT,
                                              reinterpret_cast<sockaddr*>(&from), &length);
                if (size <= 0) continue;
                // The game's port is unknown until it sends. Once connected to it, the socket can
                // send the server's answers back without an address.
                if (end == 0) connect(_ends[0], reinterpret_cast<const sockaddr*>(&from), length);
                bytes.resize(static_cast<std::size_t>(size));
                // The draw lies between 0 and 1: a share of 0 loses nothing, .25 loses a draw of
                // .2 and keeps one of .3.
                if (std::uniform_real_distribution<>()(chance) >= _line.lost)
                    held.push_back({_ends[1 - end], std::move(bytes), Clock::now() + _line.delay});
            }
            // The delay is the same both ways, so the queue is in order of due time and its front
            // is enough to look at.
            for (; !held.empty() && held.front().due <= Clock::now(); held.pop_front())
                [[maybe_unused]] const auto sent =
                    send(held.front().to, held.front().bytes.data(), held.front().bytes.size(), 0);
        }
    }

    const Line _line;
    // To the game and to the server.
    const int _ends[2] = {socket(AF_INET, SOCK_DGRAM, 0), socket(AF_INET, SOCK_DGRAM, 0)};
    std::atomic<bool> _isEnding = false;
    std::thread _thread;
};
