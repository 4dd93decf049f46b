#pragma once

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

// Not one of those that other programs' outgoing connections take at any moment.
inline unsigned short FreePort() {
    static constexpr int kFirst = 10'000, kCount = 10'000;
    for (int port = kFirst + getpid() % kCount;; ++port) {
        const int file = socket(AF_INET, SOCK_STREAM, 0);
        const sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(static_cast<unsigned short>(port))};
        const bool isFree = bind(file, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0;
        close(file);
        if (isFree) return static_cast<unsigned short>(port);
    }
}
