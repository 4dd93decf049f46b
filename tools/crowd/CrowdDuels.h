#pragma once

#include <atomic>
#include <mutex>

#include "tools/crowd/CrowdFighter.h"

// Any number of pairs who fight each other by random moves, battle after battle. After each turn both must see the
// same, and after each battle what the server's books say.
class CrowdDuels {
public:
    CrowdDuels(unsigned short port, int pairs);

    // Everybody comes, each pair into one room.
    void Meet();
    // Each pair fights so many battles, with a pause between the turns.
    void Fight(int battles, double pause);

    std::atomic<int> battles = 0, turns = 0, failures = 0;
    std::vector<float> delays;  // milliseconds from a choice until the other one hears what came of it

private:
    struct Pair {
        Pair(boost::asio::io_context& context, unsigned short port)
            : players{CrowdPlayer(context, port), CrowdPlayer(context, port)}, first(players[0]), second(players[1]) {}
        std::array<CrowdPlayer, 2> players;
        CrowdFighter first, second;
        std::vector<float> delays;
        double nextPing = 0;
    };
    struct Group {
        boost::asio::io_context context{1};
        std::vector<std::unique_ptr<Pair>> pairs;
    };

    CrowdPlayer::Task<void> Meet(Group& group, std::string crowd);
    CrowdPlayer::Task<void> Fight(Pair& pair, int count, double pause);
    CrowdPlayer::Task<void> Duel(Pair& pair, double pause);
    CrowdPlayer::Task<void> Rest(Pair& pair, double seconds);
    void Report(const std::string& what);

    std::vector<std::unique_ptr<Group>> _groups;
    std::mutex _reporting;
};
