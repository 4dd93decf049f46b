#pragma once

// Helps the player's creatures in battle while the player's badges lie between two counts. The help can fade towards
// the second one.
class BalanceDefs {
public:
    static void SetUp();
    static void Remove();

    static int AttackBoostStartingLevel();
    static int AttackBoostEndLevel();
    static bool AttackBoostShouldFade();
    // As a fraction: 0.2 for 20 percent.
    static float AttackBoostPercentage();
    static int DefenceBoostStartingLevel();
    static int DefenceBoostEndLevel();
    static bool DefenceBoostShouldFade();
    static float DefenceBoostPercentage();

    static int AttackBoosted(float attackValue, int badgesCollected);
    static int DefenceBoosted(float value, int badgesCollected);
};
