#include "content/BalanceDefs.h"

#include <cmath>

#include "content/DefinitionTable.h"
#include "content/PlayerView.h"

namespace {

constexpr std::string_view kDefaultConfig = "DEFAULT";
DefinitionTable table("SPBalanceBoostInfo");

int Boosted(float value, int badges, int start, int end, bool shouldFade, float percentage) {
    if (badges > end || badges < start) return static_cast<int>(std::floor(value));
    if (!shouldFade) return static_cast<int>((1 + percentage) * value);
    const float left = static_cast<float>(end - PlayerView::Get().BadgeCount()) / static_cast<float>(std::max(end, 1));
    return static_cast<int>(value + percentage * value * std::clamp(left, 0.0f, 1.0f));
}

}  // namespace

void BalanceDefs::SetUp() { table.SetUp(); }
void BalanceDefs::Remove() { table.Remove(); }

int BalanceDefs::AttackBoostStartingLevel() { return table.Int(kDefaultConfig, "attackbooststartinglevel"); }
int BalanceDefs::AttackBoostEndLevel() { return table.Int(kDefaultConfig, "attackboostendlevel"); }
bool BalanceDefs::AttackBoostShouldFade() { return table.Bool(kDefaultConfig, "attackboostshouldfade"); }
float BalanceDefs::AttackBoostPercentage() { return table.Float(kDefaultConfig, "attackboostpercentage") / 100; }
int BalanceDefs::DefenceBoostStartingLevel() { return table.Int(kDefaultConfig, "defencebooststartinglevel"); }
int BalanceDefs::DefenceBoostEndLevel() { return table.Int(kDefaultConfig, "defenceboostendlevel"); }
bool BalanceDefs::DefenceBoostShouldFade() { return table.Bool(kDefaultConfig, "defenceboostshouldfade"); }
float BalanceDefs::DefenceBoostPercentage() { return table.Float(kDefaultConfig, "defenceboostpercentage") / 100; }

int BalanceDefs::AttackBoosted(float attackValue, int badgesCollected) {
    return Boosted(attackValue, badgesCollected, AttackBoostStartingLevel(), AttackBoostEndLevel(),
                   AttackBoostShouldFade(), AttackBoostPercentage());
}

int BalanceDefs::DefenceBoosted(float value, int badgesCollected) {
    return Boosted(value, badgesCollected, DefenceBoostStartingLevel(), DefenceBoostEndLevel(),
                   DefenceBoostShouldFade(), DefenceBoostPercentage());
}
