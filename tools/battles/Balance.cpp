/*
 * Plays seeded careers and adds each reported fight to the overall sums and to the score for its
 * badges and opponent.
 */
#include "tools/battles/Balance.h"

#include <algorithm>

void Balance::Play(int careers) {
    for (int seed = 1; seed <= careers; ++seed) {
        Career(static_cast<std::uint32_t>(seed), [this](const Career::Fight& fight) { Add(fight); })
            .PlayTo(kMostBadges);
    }
}

void Balance::Add(const Career::Fight& fight) {
    // The last step that has begun: 7 badges find 11 at index 3, so index 2 counts.
    const auto step = std::ranges::upper_bound(kSteps, fight.badges) - std::begin(kSteps) - 1;
    Score& score = _scores[step][static_cast<std::size_t>(fight.opponent)];
    ++score.fought;
    score.won += fight.opponent == eTrainerType::NONE ? fight.isDuelWon : fight.isWon();
    score.turns += fight.turns;
    score.levelsGained += fight.levelsGained;
    score.bestLevels += fight.bestLevel;
    ++battles;
    turns += fight.turns;
    secondsOfText += fight.secondsOfText;
}
