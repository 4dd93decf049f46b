#pragma once

#include <atomic>
#include <filesystem>
#include <mutex>
#include <random>

#include "tools/crowd/CrowdPlayer.h"

// A game server that is killed in the middle of whatever it does, again and again, with people on it who come back. Their
// connections break, too, a third of them each minute. The server's clock jumps ahead, and back with the next start. Now
// and then somebody else holds the database for ten seconds.
//
// People live on several threads. Who shares one may look at each other's things: see NeighbourOf().
class MortalServer {
public:
    template <class T>
    using Task = CrowdPlayer::Task<T>;
    using Clock = std::chrono::steady_clock;

    struct Visitor : CrowdPlayer {
        using CrowdPlayer::CrowdPlayer;
        std::optional<Clock::time_point> lost;  // when they were cut off
        Clock::time_point nextPing;
        std::atomic<bool> isSettled = false;  // signed in, and done with the first deed
    };
    using Life = std::function<Task<void>(Visitor&, int number)>;

    MortalServer();
    ~MortalServer();

    // Each of `count` people lives for so long, unless they are done before. Then the server dies, if it shall.
    void Live(int count, double seconds, bool isKilled, const Life& life);

    std::atomic<bool> isOver = false;  // people go when they see it
    double longestAbsence = 0;         // seconds from a cut connection, or the server's death, until the next session

    static int NeighbourOf(int number, int count);
    static std::mt19937& Chance();
    // Walks about for so long, or until that event is heard. Throws when cut off.
    static Task<void> Walk(Visitor& visitor, double seconds, std::string_view until = "nothing");
    // How long people rest between two deeds: thousands don't do more together than the server can bear.
    static double Rest(int people);

private:
    Task<void> ComeBack(Visitor& visitor, int number, Life life);
    void BreakConnections(std::vector<std::unique_ptr<Visitor>>& visitors);
    std::string StateOf(pid_t server) const;

    const std::filesystem::path _data;
    const Clock::time_point _start = Clock::now();
    Clock::time_point _died = _start;
    int _lives = 0;
    std::mutex _measuring;
    double _longestNow = 0;  // of this life
};
