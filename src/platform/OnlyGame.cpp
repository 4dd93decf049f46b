/*
 * Lets one game run per folder: the lock on "game.lock" decides which, and a socket beside it
 * takes the links of later starts. Claim() tries for the lock and, while another holds it, offers
 * the link through Hand(). The running game has to call TakeStart() regularly, or those starts
 * wait until their patience ends.
 */
#include "platform/OnlyGame.h"

#include <fcntl.h>
#include <poll.h>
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
constexpr char kStart = '!';  // comes before a link, which may be empty, and is the answer
constexpr std::chrono::milliseconds kPause{50};

// SOCK_SEQPACKET keeps messages whole, so one recv() gets a link with its length. Nothing blocks
// on the socket itself; waiting is left to IsReadable().
int OpenSocket() { return socket(AF_UNIX, SOCK_SEQPACKET | SOCK_NONBLOCK | SOCK_CLOEXEC, 0); }

bool IsReadable(int socket) {
    pollfd waiting{socket, POLLIN, 0};
    return poll(&waiting, 1, static_cast<int>(kPause.count())) > 0;
}

// By way of the open folder: the address has room for 107 characters only.
sockaddr_un AddressIn(int folder) {
    sockaddr_un address{.sun_family = AF_UNIX};
    std::snprintf(address.sun_path, sizeof address.sun_path, "/proc/self/fd/%d/%s", folder, kSocket);
    return address;
}

// Whether the running game has taken the link. One that hangs lets everybody wait.
bool Hand(int folder, const std::string& link, std::chrono::steady_clock::time_point latest) {
    const int socket = OpenSocket();
    const sockaddr_un address = AddressIn(folder);
    char answer = 0;
    // The mark makes even an empty link a message of one byte; "abc" goes out as "!abc", four
    // bytes.
    if (connect(socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 &&
        send(socket, (kStart + link).data(), link.size() + 1, MSG_NOSIGNAL) > 0) {
        while (!IsReadable(socket) && std::chrono::steady_clock::now() < latest) continue;
        recv(socket, &answer, 1, 0);
    }
    close(socket);
    return answer == kStart;
}

}  // namespace

std::optional<OnlyGame> OnlyGame::Claim(const std::filesystem::path& folder, const std::string& link,
                                        std::chrono::milliseconds patience) {
    const int opened = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    const int lock = openat(opened, "game.lock", O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    const auto latest = std::chrono::steady_clock::now() + patience;
    while (flock(lock, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        // Cut to what TakeStart() has room for, as the rest of a longer message would be lost
        // there.
        const bool isTaken = Hand(opened, link.substr(0, kLongestLink), latest);
        const bool isTooLate = std::chrono::steady_clock::now() > latest;
        if (isTaken || isTooLate) {
            close(lock);
            close(opened);
            if (isTaken) return {};
            throw StartProblem("it is running already, but doesn't answer", "START_PROBLEM_RUNNING");
        }
        std::this_thread::sleep_for(kPause);  // it is just starting or ending
    }
    return OnlyGame(lock, opened);
}

OnlyGame::OnlyGame(int lock, int folder) : _lock(lock), _folder(folder), _socket(OpenSocket()) {
    // Only the holder of the lock gets here, so no running game loses its socket. bind() would
    // fail on a name that exists.
    unlinkat(_folder, kSocket, 0);  // left behind by a game that was killed
    const sockaddr_un address = AddressIn(_folder);
    // 0777 without 0177 leaves 0600, so other ordinary users can't connect. The mask holds for the
    // whole process and is put back at once.
    const mode_t usual = umask(0177);
    bind(_socket, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    umask(usual);
    listen(_socket, 8);
}

// The -1 left behind tells the destructor to do nothing; otherwise the moved-from object would
// remove the socket and give up the lock.
OnlyGame::OnlyGame(OnlyGame&& other) noexcept
    : _lock(std::exchange(other._lock, -1)), _folder(std::exchange(other._folder, -1)),
      _socket(std::exchange(other._socket, -1)) {}

OnlyGame::~OnlyGame() {
    if (_lock < 0) return;
    // The socket's name has to go while the lock is still held, or it could be the next game's
    // socket that is removed.
    StopAnswering();
    close(_folder);
    close(_lock);
}

// May be called early and more than once. The lock stays, so later starts keep waiting until this
// game has ended.
void OnlyGame::StopAnswering() {
    if (_socket < 0) return;
    unlinkat(_folder, kSocket, 0);
    close(std::exchange(_socket, -1));
}

// Comes back at once if nobody has connected. An empty string is a start without a link; nothing
// means no start.
std::optional<std::string> OnlyGame::TakeStart() {
    const int start = accept4(_socket, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
    if (start < 0) return {};
    char link[1 + kLongestLink];
    const auto size = IsReadable(start) ? recv(start, link, sizeof link, 0) : 0;
    if (size > 0) send(start, &kStart, 1, MSG_NOSIGNAL);
    close(start);
    return size > 0 ? std::optional(std::string(link + 1, static_cast<std::size_t>(size - 1))) : std::nullopt;
}
