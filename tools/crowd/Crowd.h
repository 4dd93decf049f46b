#pragma once

#include <atomic>
#include <thread>

#include "tools/crowd/CrowdPlayer.h"

// Any number of players at once, who walk about, show emotes and ask the server this and that, each like somebody who holds
// a game in their hands.
class Crowd {
public:
    Crowd(unsigned short port, int players);

    // So many register at the same time as fast as the server lets them. Answers with how many a second.
    double Register();
    // They sign in, join a room and live there for a while.
    void Live(double seconds);

    struct Delays {
        std::vector<float> milliseconds;
        float Of(float share);  // 0.99: that of the slowest in a hundred
    };
    Delays answers, positions;
    std::atomic<int> failures = 0;

private:
    struct Member {
        int number = 0;
        std::unique_ptr<CrowdPlayer> player;
        std::array<std::atomic<double>, 256> toldAt{};  // by the position's sequence
        Delays answers, positions;
    };
    struct Group {
        boost::asio::io_context context{1};
        std::vector<Member*> members;
    };

    void Run(std::function<CrowdPlayer::Task<void>(Member&)> life);
    CrowdPlayer::Task<void> Live(Member& member, double end);
    CrowdPlayer::Task<void> AskSomething(Member& member, int turn);
    void Watch(Member& member);
    bool IsMeasured(double time) const { return time > _measuredFrom && time < _measuredUntil; }

    std::vector<std::unique_ptr<Group>> _groups;
    std::vector<std::unique_ptr<Member>> _members;
    std::map<Guid, Member*> _byId;
    double _measuredFrom = 0, _measuredUntil = 0;
};
