#pragma once

#include <sys/types.h>

#include <chrono>
#include <filesystem>
#include <optional>
#include <string>

// The player's own game server: a process on this machine that ends with the game. Where one is open to friends
// already, that one is used.
class OwnServer {
public:
    // The one that was built with this program, wherever the project has been moved since.
    static std::filesystem::path Program();

    // The program, what it reads, and the folder of its database.
    OwnServer(std::filesystem::path program, std::filesystem::path content, std::filesystem::path data);
    ~OwnServer();
    OwnServer(const OwnServer&) = delete;
    OwnServer& operator=(const OwnServer&) = delete;

    // Starts it, unless it runs. It takes a moment until it can be reached.
    void Start();
    // Where it is; empty as long as it isn't known.
    std::string address();
    // Whether its database was damaged, and it went on with an older copy. Tells it once.
    bool TakeRestored();
    bool IsStarting() { return !HasEnded() && address().empty(); }
    // Why it couldn't start, in its own words; empty if nothing is wrong.
    const std::string& problem() const { return _problem; }
    static constexpr std::string_view kNewerData = "newer";  // one of them: a newer version has written its database
    // Lets so much time pass there at once, while nobody plays. Returns when all that came of it has been done.
    void Advance(double seconds) { Tell("later " + std::to_string(seconds)); }
    // The same for a game whose clock is stepped. From then on no other time passes there.
    void Step(double seconds) { Tell("step " + std::to_string(seconds)); }
    // Another key for that player's account; empty if it knows none. Nothing while the server can't be asked, as where
    // friends use it, too.
    std::optional<std::string> NewKeyFor(const std::string& playerId);

    // It only has to copy its database, and ends soon. No player waits longer for one that hangs.
    static inline std::chrono::milliseconds longestEnd = std::chrono::seconds(1);

private:
    bool HasEnded();
    void Hear();
    void LearnProblem();
    void Forget();
    std::string Tell(const std::string& line);  // answers with the server's

    const std::filesystem::path _program, _content, _data;
    pid_t _process = 0;
    int _line = -1;  // the server's input and output; it ends when this is closed
    std::string _said, _problem;
};
