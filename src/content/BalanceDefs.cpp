/*
 * Raises battle values by a percentage while a badge count lies within a range, with range,
 * percentage and fading read from the DEFAULT entry of one table. AttackBoosted and DefenceBoosted
 * each fetch their own four settings and leave the sum to Boosted. SetUp has to run first: from an
 * empty table every setting reads as 0 or false, and values come back only rounded.
 */
#include "content/BalanceDefs.h"

#include <cmath>

#include "content/DefinitionTable.h"
#include "content/PlayerView.h"

namespace {

constexpr std::string_view kDefaultConfig = "DEFAULT";
DefinitionTable boosts("SPBalanceBoostInfo");

int Boosted(float value, int badges, int start, int end, bool shouldFade, float percentage) {
    // Both ends belong to the range.
    if (badges > end || badges < start) return static_cast<int>(std::floor(value));
    // The cast drops the fraction: 50 at 0.25 gives 62.5 and so 62.
    if (!shouldFade) return static_cast<int>((1 + percentage) * value);
    // The share of the boost that is left: an end of 8 and a BadgeCount of 4 give 0.5, so 100 at
    // 0.5 becomes 125. The max keeps an end of 0 from dividing by zero.
    const float left = static_cast<float>(end - PlayerView::Get().BadgeCount()) / static_cast<float>(std::max(end, 1));
    return static_cast<int>(value + percentage * value * std::clamp(left, 0.0f, 1.0f));
}

}  // namespace

void BalanceDefs::SetUp() { boosts.SetUp(); }
void BalanceDefs::Remove() { boosts.Remove(); }

int BalanceDefs::AttackBoostStartingLevel() { return boosts.Int(kDefaultConfig, "attackbooststartinglevel"); }
int BalanceDefs::AttackBoostEndLevel() { return boosts.Int(kDefaultConfig, "attackboostendlevel"); }
bool BalanceDefs::AttackBoostShouldFade() { return boosts.Bool(kDefaultConfig, "attackboostshouldfade"); }
float BalanceDefs::AttackBoostPercentage() { return boosts.Float(kDefaultConfig, "attackboostpercentage") / 100; }
int BalanceDefs::DefenceBoostStartingLevel() { return boosts.Int(kDefaultConfig, "defencebooststartinglevel"); }
int BalanceDefs::DefenceBoostEndLevel() { return boosts.Int(kDefaultConfig, "defenceboostendlevel"); }
bool BalanceDefs::DefenceBoostShouldFade() { return boosts.Bool(kDefaultConfig, "defenceboostshouldfade"); }
float BalanceDefs::DefenceBoostPercentage() { return boosts.Float(kDefaultConfig, "defenceboostpercentage") / 100; }

int BalanceDefs::AttackBoosted(float attackValue, int badgesCollected) {
    return Boosted(attackValue, badgesCollected, AttackBoostStartingLevel(), AttackBoostEndLevel(),
                   AttackBoostShouldFade(), AttackBoostPercentage());
}

int BalanceDefs::DefenceBoosted(float value, int badgesCollected) {
    return Boosted(value, badgesCollected, DefenceBoostStartingLevel(), DefenceBoostEndLevel(),
                   DefenceBoostShouldFade(), DefenceBoostPercentage());
}
