/*
 * Runs the server as a child process and talks with it in lines of text over one socket pair,
 * which serves as the child's standard input and output. Start() spawns it, and closing the game's
 * end of the line is the sign for it to end. What the child says unasked gathers in _said, from
 * which the address, the word about a restored database and the reason of a failed start are read.
 * HasEnded() stands before most of the work: once the child is gone, it collects the process and
 * drops the line with all that was heard.
 */
#include "platform/OwnServer.h"

#include <poll.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <thread>

#include "engine/core/Log.h"

std::filesystem::path OwnServer::Program() {
    constexpr const char* kPlace = "src/server/glimora-server";
    // The link leads to the running program. The search climbs from its folder and stops at the
    // root at the latest; the path returned then names no file, and Start() reports that as a
    // problem.
    auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    while (folder.has_relative_path() && !exists(folder / kPlace)) folder = folder.parent_path();
    return folder / kPlace;
}

OwnServer::OwnServer(std::filesystem::path program, std::filesystem::path content, std::filesystem::path data)
    : _program(std::move(program)), _content(std::move(content)), _data(std::move(data)) {}

OwnServer::~OwnServer() {
    if (_process == 0) return;
    // The line has to be closed before the wait, because that is what makes the server end. The
    // wait also collects the process, but gives up after longestEnd.
    Forget();
    const auto latest = std::chrono::steady_clock::now() + longestEnd;
    while (waitpid(_process, nullptr, WNOHANG) == 0 && std::chrono::steady_clock::now() < latest)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
}

void OwnServer::Start() {
    if (!HasEnded()) return;
    _problem.clear();
    int ends[2];
    // Both ends close by themselves when another program is started. The copies made by dup2 below
    // don't have that flag, so the child keeps just its input and output.
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0) return;
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
    posix_spawn_file_actions_addclosefrom_np(&actions, STDERR_FILENO + 1);
    const char* arguments[] = {_program.c_str(), _content.c_str(), _data.c_str(), nullptr};
    const int failed =
        posix_spawn(&_process, _program.c_str(), &actions, nullptr, const_cast<char* const*>(arguments), environ);
    posix_spawn_file_actions_destroy(&actions);
    // If the game kept the child's end open, reading would never report that the child has closed
    // the line.
    close(ends[1]);
    _line = ends[0];
    if (failed == 0) return;
    // After a failed spawn the number can be anything, and 0 is what stands for "no process"
    // everywhere here.
    _process = 0;
    Forget();
    _problem = _program.filename().string() + ": " + std::strerror(failed);
    Log::Info("There is no game server to start: " + _program.string());
}

bool OwnServer::HasEnded() {
    if (_process != 0 && waitpid(_process, nullptr, WNOHANG) == 0) return false;
    // The exchange lets the reason be read once for each process. It has to happen before
    // Forget(), which closes the line and clears the text it is read from.
    if (std::exchange(_process, 0) != 0) LearnProblem();
    Forget();
    return true;
}

// The player reads it in a box that isn't large: the log has the rest.
void OwnServer::LearnProblem() {
    static constexpr std::string_view kWord = "can't start: ";
    static constexpr std::size_t kLongest = 80;
    Hear();
    if (!_said.starts_with(kWord)) return;
    // From "can't start: newer" and a line's end at 18, the 13 letters of the word are skipped and
    // 18 - 13 = 5 are kept: "newer". Without a line's end the length is huge, and substr takes all
    // the rest.
    _problem = _said.substr(kWord.size(), _said.find('\n') - kWord.size());
    const std::string folder = _data.string() + "/";
    const std::size_t place = _problem.find(folder);
    if (place != std::string::npos) _problem.erase(place, folder.size());
    if (_problem.size() > kLongest) _problem = _problem.substr(0, kLongest) + " ...";
}

void OwnServer::Hear() {
    char text[128];
    // Never waits: recv gives -1 when nothing has come yet and 0 when the other end is closed, and
    // both end the loop.
    for (ssize_t size; (size = recv(_line, text, sizeof text, MSG_DONTWAIT)) > 0;)
        _said.append(text, static_cast<std::size_t>(size));
}

std::string OwnServer::address() {
    if (HasEnded()) return {};
    Hear();
    // Waits for the whole line, as half a port number would look like a valid one. "41234
    // restored" gives port 41234, while a line that starts with a letter is no address.
    if (_said.find('\n') == std::string::npos || !std::isdigit(_said.front())) return {};
    return "http://127.0.0.1:" + _said.substr(0, _said.find_first_of(" \n"));
}

bool OwnServer::TakeRestored() {
    static constexpr std::string_view kWord = " restored";
    const std::size_t place = _said.find(kWord);
    if (place == std::string::npos) return false;
    _said.erase(place, kWord.size());
    return true;
}

// Asking for the address first also reads out what has come so far, so that it isn't taken for the
// answer. Blocks for up to kPatience; a failure gives the same empty text as an empty answer.
std::string OwnServer::Tell(const std::string& line) {
    static constexpr int kPatience = 10'000;  // milliseconds
    if (address().empty()) return {};
    // Without MSG_NOSIGNAL, a server that has just ended would take the game with it through
    // SIGPIPE.
    if (send(_line, (line + "\n").data(), line.size() + 1, MSG_NOSIGNAL) < 0) return {};
    pollfd answer{_line, POLLIN, 0};
    char text[128];
    if (poll(&answer, 1, kPatience) <= 0) return {};
    const ssize_t size = recv(_line, text, sizeof text, MSG_DONTWAIT);
    return size > 0 ? std::string(text, static_cast<std::size_t>(size - 1)) : "";  // without the line's end
}

std::optional<std::string> OwnServer::NewKeyFor(const std::string& playerId) {
    static constexpr std::string_view kWord = "key ";
    const std::string answer = Tell(std::string(kWord) + playerId);
    // "key abc" gives "abc", a bare "key " gives an empty key, and no answer at all gives nothing.
    return answer.starts_with(kWord) ? std::optional(answer.substr(kWord.size())) : std::nullopt;
}

void OwnServer::Forget() {
    if (_line >= 0) close(std::exchange(_line, -1));
    _said.clear();
}
