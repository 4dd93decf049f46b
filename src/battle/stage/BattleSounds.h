#pragma once

#include <string_view>

#include "battle/rules/BattleOpponent.h"
#include "content/TrainerData.h"

// What one hears in a battle. The player's side is on the left.
struct BattleSounds {
    static void Engage(eTrainerType opponent);
    static void SendOut(bool isPlayer);
    static void BringIn();
    static void Effect(eAttackEffectType type, float value, eBattleOpponentSide side);
    static void StrongHit(eBattleOpponentSide side);
    static void Hurt(const BattleOpponent& target);
    static void Worry();
    static void Faint(const BattleOpponent& fainted);
    static void UseItem(std::string_view itemID);
    static void UseItemOnBench();
    static void Capture(bool isSuccess);
    static void GainXP();
    static void LevelUp();
    static void TrainerBeaten(eTrainerType opponent);
    static void WildKibboBeaten();
    static void Lost(bool isAgainstWild);
};
