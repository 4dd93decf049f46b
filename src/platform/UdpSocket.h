#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

// Exchanges datagrams with one server and hears nobody else. Nothing waits: until the server's name is known, and
// whenever something fails, datagrams are lost, as they may be at any time.
class UdpSocket {
public:
    UdpSocket(const std::string& host, int port);
    ~UdpSocket();
    UdpSocket(const UdpSocket&) = delete;
    UdpSocket& operator=(const UdpSocket&) = delete;

    void Send(std::span<const std::uint8_t> datagram);
    // The oldest that has come, until the next call; empty if there is none.
    std::span<const std::uint8_t> Receive();

private:
    struct Socket {
        ~Socket();
        std::atomic<int> file = -1;
    };
    static void Connect(Socket& socket, const std::string& host, int port);

    std::shared_ptr<Socket> _socket;  // shared with the thread that looks up the name
    std::vector<std::uint8_t> _received = std::vector<std::uint8_t>(1 << 16);
};
