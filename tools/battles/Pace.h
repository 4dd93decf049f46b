#pragma once

#include <map>
#include <set>

#include "tools/battles/Career.h"

// What careers are like for somebody who reads, by badges: how long battles take, how often leaders are beaten, worlds
// lost and wild Kibbos caught, and how long it takes until something new comes.
class Pace {
public:
    // Each band lasts until the next one begins.
    static constexpr int kBands[] = {1, 3, 4, 5, 6, 8, 13, 20, 32, 45};
    static constexpr int kMostBadges = 45;

    struct Band {
        double seconds = 0;  // of play
        int trainers = 0, leaders = 0, leadersBeaten = 0, worldsLost = 0;
        double trainerSeconds = 0, leaderSeconds = 0;
        int briefTrainers = 0, longTrainers = 0;  // in less than half a minute, and in more than two
        int costlyTrainers = 0;                   // who made somebody faint
        int hunts = 0, caught = 0;
        int coupons = 0;
        int news = 0, longWaits = 0;
        int battles = 0, species = 0;  // those met within the hour before each battle's end

        double worldsLostPercent() const { return Percent(worldsLost, worldsLost + leadersBeaten); }
        static double Percent(double part, double all) { return all > 0 ? 100 * part / all : 0; }
    };

    void Play(int careers);
    // The same careers by somebody who hardly ever switches, for the leaders alone.
    void PlayPlain(int careers);
    void Print() const;

    // `index` counts from 0.
    const Band& band(std::size_t index) const { return _bands[index]; }

private:
    class Reader;
    struct Score {
        int fought = 0, won = 0;

        void Count(const Career::Fight& fight) {
            ++fought;
            won += fight.isWon();
        }
        double percent() const { return Band::Percent(won, fought); }
    };
    static constexpr double kLongWait = 15 * 60, kHour = 60 * 60, kBrief = 30, kLong = 2 * 60;
    // A blow that fells what was to be caught makes nobody happy: it should happen no more often than this.
    static constexpr int kCaught[] = {46, 71, 71, 67, 47, 32, 35, 36, 38};

    Band _bands[std::size(kBands) - 1];
    std::map<int, Score> _leadersByBadge, _leadersOfThePlain;
    Score _lastBattle;
};
