#pragma once

// Changes what the player's creatures deal out and withstand in battle while the player's badges lie between two
// counts. The change can fade towards the second one. More of the one and less of the other makes battles shorter, not
// easier.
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
