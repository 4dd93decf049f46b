/*
 * Resolves and connects on a detached thread, so the constructor returns at once; until that
 * thread stores a descriptor, Send drops datagrams and Receive gives an empty span.
 */
#include "platform/UdpSocket.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

UdpSocket::Socket::~Socket() {
    if (file >= 0) close(file);
}

UdpSocket::UdpSocket(const std::string& host, int port) : _socket(std::make_shared<Socket>()) {
    // The thread's own shared_ptr keeps the Socket alive if the UdpSocket goes first; the last
    // owner closes the descriptor.
    std::thread([socket = _socket, host, port] { Connect(*socket, host, port); }).detach();
}

UdpSocket::~UdpSocket() = default;

void UdpSocket::Connect(Socket& socket, const std::string& host, int port) {
    const addrinfo wanted{.ai_flags = AI_NUMERICSERV, .ai_socktype = SOCK_DGRAM};
    addrinfo* found = nullptr;
    if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0) return;
    for (const addrinfo* address = found; address; address = address->ai_next) {
        const int file = ::socket(address->ai_family, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
        if (file < 0) continue;
        // For datagrams this sends nothing; it fixes the peer, so other senders are filtered out.
        if (connect(file, address->ai_addr, address->ai_addrlen) == 0) {
            socket.file = file;
            break;
        }
        close(file);
    }
    freeaddrinfo(found);
}

void UdpSocket::Send(std::span<const std::uint8_t> datagram) {
    if (_socket->file >= 0) [[maybe_unused]] const auto sent = send(_socket->file, datagram.data(), datagram.size(), 0);
}

std::span<const std::uint8_t> UdpSocket::Receive() {
    if (_socket->file < 0) return {};
    const ssize_t size = recv(_socket->file, _received.data(), _received.size(), 0);
    // recv gives -1 when nothing waits; that becomes an empty span.
    return std::span(_received).first(static_cast<std::size_t>(std::max<ssize_t>(size, 0)));
}
