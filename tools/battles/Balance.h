#pragma once

#include "tools/battles/Career.h"

// How often a fair player wins, by badges and kind of opponent, over whole careers. Trainers on the way are beaten
// nearly always but wear the party out; the others should win one battle in ten to one in three.
//
// A battle with a trainer is won when the player wins it. A whole party against a single wild Kibbo can hardly lose:
// there it counts whether the one that was sent out beats or catches it, without anybody's help.
class Balance {
public:
    // Each step lasts until the next one begins.
    static constexpr int kSteps[] = {1, 3, 6, 11, 16, 20, 30, 42};
    static constexpr int kMostBadges = 48;
    static constexpr eTrainerType kOpponents[] = {eTrainerType::NONE, eTrainerType::DEFAULT, eTrainerType::GYM_LEADER,
                                                  eTrainerType::COUNCIL_MEMBER};

    void Play(int careers);

    struct Score {
        int fought = 0, won = 0, turns = 0, levelsGained = 0, bestLevels = 0;
        double Each(int sum) const { return fought > 0 ? static_cast<double>(sum) / fought : 0; }
        int percent() const { return fought > 0 ? 100 * won / fought : 0; }
    };
    // `step` counts from 0.
    const Score& ScoreOf(std::size_t step, eTrainerType opponent) const {
        return _scores[step][static_cast<std::size_t>(opponent)];
    }

    int battles = 0, turns = 0;
    double secondsOfText = 0;

private:
    void Add(const Career::Fight& fight);

    Score _scores[std::size(kSteps)][std::size(kOpponents)];
};
