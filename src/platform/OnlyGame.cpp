#include "platform/OnlyGame.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <thread>
#include <utility>

#include "platform/StartProblem.h"

namespace {

constexpr const char* kSocket = "game.socket";
constexpr std::size_t kLongestLink = 4096;
constexpr std::chrono::seconds kLongestWait{5};

int OpenSocket() { return socket(AF_UNIX, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0); }

// By way of the open folder: the address has room for 107 characters only.
sockaddr_un AddressIn(int folder) {
    sockaddr_un address{.sun_family = AF_UNIX};
    std::snprintf(address.sun_path, sizeof address.sun_path, "/proc/self/fd/%d/%s", folder, kSocket);
    return address;
}

bool Send(int folder, const std::string& link) {
    const int socket = OpenSocket();
    const sockaddr_un address = AddressIn(folder);
    const auto sent = sendto(socket, link.data(), link.size(), 0, reinterpret_cast<const sockaddr*>(&address),
                             sizeof address);
    close(socket);
    return sent >= 0;
}

}  // namespace

std::optional<OnlyGame> OnlyGame::Claim(const std::filesystem::path& folder, const std::string& link) {
    const int opened = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    const int lock = openat(opened, "game.lock", O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    const auto latest = std::chrono::steady_clock::now() + kLongestWait;
    while (flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        const bool isSent = Send(opened, link.substr(0, kLongestLink));
        const bool isTooLate = std::chrono::steady_clock::now() > latest;
        if (isSent || isTooLate) {
            close(lock);
            close(opened);
            if (isSent) return {};
            throw StartProblem("it is running already, but doesn't answer", "START_PROBLEM_RUNNING");
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(50));  // it is just starting or ending
    }
    return OnlyGame(lock, opened);
}

OnlyGame::OnlyGame(int lock, int folder) : _lock(lock), _folder(folder), _socket(OpenSocket()) {
    unlinkat(_folder, kSocket, 0);  // left behind by a game that was killed
    const sockaddr_un address = AddressIn(_folder);
    const mode_t usual = umask(0177);
    bind(_socket, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    umask(usual);
}

OnlyGame::OnlyGame(OnlyGame&& other) noexcept
    : _lock(std::exchange(other._lock, -1)), _folder(std::exchange(other._folder, -1)),
      _socket(std::exchange(other._socket, -1)) {}

OnlyGame::~OnlyGame() {
    if (_lock < 0) return;
    StopAnswering();
    close(_folder);
    close(_lock);
}

void OnlyGame::StopAnswering() {
    if (_socket < 0) return;
    unlinkat(_folder, kSocket, 0);
    close(std::exchange(_socket, -1));
}

std::optional<std::string> OnlyGame::TakeStart() {
    char link[kLongestLink];
    const auto size = recv(_socket, link, sizeof link, 0);
    return size < 0 ? std::nullopt : std::optional(std::string(link, static_cast<std::size_t>(size)));
}
