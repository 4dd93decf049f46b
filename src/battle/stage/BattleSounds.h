#pragma once

#include <string>
#include <string_view>

#include "battle/rules/BattleOpponent.h"
#include "content/TrainerData.h"

// What one hears in a battle. The player's side is on the left; the player speaks with the voice of the avatar.
class BattleSounds {
public:
    explicit BattleSounds(std::string avatarCategory = "") : _avatarCategory(std::move(avatarCategory)) {}

    void PlayerSays(const char* line, float delay = 0) const;
    void Engage(eTrainerType opponent) const;
    void SendOut(bool isPlayer) const;
    void Faint(eBattleOpponentSide side, bool isLast, bool isRaidBoss = false) const;
    void Capture(bool isSuccess) const;
    void TrainerBeaten(eTrainerType opponent) const;
    void WildKibboBeaten() const;
    void Lost(bool isAgainstWild) const;

    static void BringIn();
    static void Effect(eAttackEffectType type, float value, eBattleOpponentSide side);
    static void StrongHit(eBattleOpponentSide side);
    static void Hurt(eBattleOpponentSide side);
    static void Worry();
    static void MeetNext();  // half of the time worried
    static void RaidBossIntro();
    static void RaidBossAttack();
    static void RaidBossHurt();
    static void UseItem(std::string_view itemID, std::string_view effectType);
    static void UseItemOnBench();
    static void GainXP();
    static void LevelUp();

private:
    std::string _avatarCategory;
};
