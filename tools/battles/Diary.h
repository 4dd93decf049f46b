#pragma once

#include "tools/battles/Career.h"

// What careers bring, half hour by half hour of play: money and what it buys, how strong the team is, how long a battle
// with a trainer takes, and how long nothing grows. To the end there should be a capsule in each half hour and
// something to save up for, a battle with a trainer should take 60 seconds and 40 taps, and nothing growing for ten
// minutes should be rare. The last battle should be won narrowly, not always at once.
class Diary {
public:
    static constexpr double kHalfHour = 30 * 60, kLongPause = 10 * 60;

    // Plays them to the end of the story or so many badges, whichever comes later.
    void Play(int careers, int badges);
    void Print() const;

    // Sums over `careers` that lasted that long.
    struct HalfHour {
        int careers = 0;
        double badges = 0, bestLevel = 0, teamLevel = 0;
        double coins = 0, coinsEarned = 0, wishes = 0;
        double coupons = 0, couponsEarned = 0, capsules = 0, greatCapsules = 0;
        int withoutCapsule = 0;
        int trainers = 0, trainersWon = 0;
        double trainerSeconds = 0, trainerTaps = 0;
        int tooLong = 0;  // trainers for whom a minute isn't enough
        int levels = 0, bestLevels = 0, attacks = 0, evolutions = 0;
        int longPauses = 0;
        double longestPause = 0;

        double Each(double sum) const { return careers > 0 ? sum / careers : 0; }
        double EachTrainer(double sum) const { return trainers > 0 ? sum / trainers : 0; }
    };
    const std::vector<HalfHour>& halfHours() const { return _halfHours; }

    struct Member {
        int fought = 0, won = 0;
        double levelsAhead = 0;  // of the player's best creature
        int standing = 0;        // of the player's creatures after the victories
    };
    // How battles with the members of the council end. The last of them ends the story.
    const std::array<Member, 6>& council() const { return _council; }

private:
    class Writer;

    std::vector<HalfHour> _halfHours;
    std::array<Member, 6> _council;
};
