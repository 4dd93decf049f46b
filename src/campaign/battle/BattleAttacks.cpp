// What attacks do, and ailments at the end of a turn.
#include <cmath>

#include "campaign/battle/Battle.h"
#include "content/AttackDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Random.h"

namespace {

// A creature may not hold the attack at all: it struggles.
void SpendUse(KibboData& kibboData, const std::string& attackID) {
    for (std::size_t slot = 0; slot < kibboData.attackIDs.size(); ++slot) {
        if (kibboData.attackIDs[slot] != attackID) continue;
        if (kibboData.attackPPs[slot] > 0) --kibboData.attackPPs[slot];
        return;
    }
}

}  // namespace

Steps Battle::PerformMoveAttack(BattleOpponent& attacker, BattleOpponent& defender) {
    KibboData& kibboData = *attacker.currentKibboData;
    const AttackData& attack = *attacker.move->attackData;
    const auto name = KibboDefs::Name(kibboData.id);
    const auto announcement = [&] {
        return BattleMessage(TextDefs::BATTLE_ATTACK_USED, attacker.pronounYours, name, attack.name).For(1);
    };

    if (kibboData.isParalysed && Random::Float(0, 1) < KibboDefs::kParalysisChance) {
        co_await _stage.Say(announcement());
        co_await _stage.ShowEffect(eAttackEffectType::Paralyse, 0, attacker);
        co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_PARALYSE);
        co_return;
    }
    if (attack.id == AttackDefs::kAttackIDStruggle) {
        co_await _stage.Say(BattleMessage(TextDefs::BATTLE_PLAYER_OUT_OF_PP, name));
    }
    SpendUse(kibboData, attack.id);
    co_await _stage.Say(announcement());
    co_await ApplyAllAttackEffects(attacker, defender);
}

bool Battle::DoesEffectLand(const AttackEffectData& effect, const BattleOpponent& attacker,
                            const BattleOpponent& target) {
    if (effect.accuracy == -1 || Surroundings::Get().IsTutorialBattle()) return true;
    float chance = effect.accuracy;
    if (effect.type != eAttackEffectType::Stat || !effect.toSelf) {
        chance *= KibboDefs::GetAccuracyAndEvadeStepValue(attacker.currentKibboData->accuracyModifier -
                                                          target.currentKibboData->evadeModifier);
    }
    return Random::Float(0, 1) < chance;
}

Steps Battle::ApplyAllAttackEffects(BattleOpponent& attacker, BattleOpponent& defender) {
    const AttackData& attack = *attacker.move->attackData;
    const auto& effects = attack.effectDatas;
    int landed = 0;
    for (std::size_t i = 0; i < effects.size(); ++i) {
        const AttackEffectData& effect = effects[i];
        BattleOpponent& target = effect.toSelf ? attacker : defender;
        if (DoesEffectLand(effect, attacker, target)) {
            co_await ApplyAttackEffect(attacker, target, effect);
            ++landed;
            const bool isNextToSelf = i + 1 < effects.size() && effects[i + 1].toSelf;
            if (target.currentKibboData->isFainted() && !isNextToSelf) break;
            if (i + 1 < effects.size()) co_await _stage.PauseBetweenEffects();
        } else if (!effect.accuracyContinue) {
            break;
        }
    }

    // One damaging attack, hit or miss, uses up what was prepared for it.
    for (const AttackEffectData& effect : effects) {
        if (effect.type == eAttackEffectType::Hit || (effect.type == eAttackEffectType::Absorb && !effect.toSelf)) {
            attacker.currentKibboData->nextAttackModifier = 1;
        }
    }
    if (landed == 0) {
        _stage.ShowMiss(attacker);
        co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_MISSED);
    } else if (attack.isMultiHit) {
        const float element = attacker.move->elementModifier;
        co_await _stage.Say(BattleMessage(element > 1   ? TextDefs::BATTLE_ATTACK_MULTI_SUPER_EFFECTIVE
                                          : element < 1 ? TextDefs::BATTLE_ATTACK_MULTI_NOT_VERY_EFFECTIVE
                                                        : TextDefs::BATTLE_ATTACK_MULTI,
                                          attacker.move->successfulHitsOnDefender));
    }
}

Steps Battle::ApplyAttackEffect(BattleOpponent& attacker, BattleOpponent& target, const AttackEffectData& effect) {
    attacker.move->lastEffectDamage = 0;
    switch (effect.type) {
        case eAttackEffectType::Hit:
            co_await ApplyAttackHitEffect(attacker, target, effect);
            break;
        case eAttackEffectType::Stat:
            co_await ApplyAttackStatEffect(target, effect);
            break;
        case eAttackEffectType::Poison:
        case eAttackEffectType::Paralyse:
            co_await ApplyAttackAilmentEffect(attacker, target, effect);
            break;
        case eAttackEffectType::Absorb:
            co_await ApplyAttackHitEffect(attacker, target, effect);
            co_await ApplyAttackAbsorbEffect(attacker, effect);
            break;
        case eAttackEffectType::None:
            break;
    }
}

Steps Battle::ApplyAttackHitEffect(BattleOpponent& attacker, BattleOpponent& target, const AttackEffectData& effect) {
    BattleMove& move = *attacker.move;
    const KibboData& kibboData = *attacker.currentKibboData;
    const bool isSelfHarm = &attacker == &target;
    const float criticalChance =
        kibboData.currentMoveCritModifier + kibboData.critModifier * KibboDefs::kAttackCriticalChance;
    move.isCritical = !isSelfHarm && Random::Float(0, 1) < criticalChance;
    move.elementModifier = KibboDefs::GetElementTypeModifier(move.attackData->element,
                                                             KibboDefs::ElementType(target.currentKibboData->id));
    move.lastEffectDamage =
        KibboDefs::ApplyDamage(kibboData, *target.currentKibboData, effect, move.isCritical, move.elementModifier);
    co_await _stage.ShowEffect(eAttackEffectType::Hit, effect.power, target);

    if (isSelfHarm) {
        co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_SELF_HARM);
        co_return;
    }
    ++move.successfulHitsOnDefender;
    const bool isPlain = move.attackData->isMultiHit || move.elementModifier == 1;
    if (isPlain) {
        if (move.isCritical) co_await _stage.Say(BattleMessage(TextDefs::BATTLE_ATTACK_CRITICAL));
    } else if (move.elementModifier > 1) {
        co_await _stage.Say(BattleMessage(move.isCritical ? TextDefs::BATTLE_ATTACK_CRIT_SUPER_EFFECTIVE
                                                          : TextDefs::BATTLE_ATTACK_SUPER_EFFECTIVE));
    } else {
        co_await _stage.Say(BattleMessage(move.isCritical ? TextDefs::BATTLE_ATTACK_CRIT_NOT_VERY_EFFECTIVE
                                                          : TextDefs::BATTLE_ATTACK_NOT_VERY_EFFECTIVE));
    }
}

Steps Battle::ApplyAttackStatEffect(BattleOpponent& target, const AttackEffectData& effect) {
    const std::string stat = effect.stat.value_or("");
    if (!KibboDefs::ApplyStatModifier(*target.currentKibboData, stat, effect.power)) co_return;
    co_await _stage.ShowEffect(eAttackEffectType::Stat, effect.power, target);

    const bool raises = effect.power > 0;
    if (stat == KibboDefs::kStatIDNextAttack) {
        co_await SayOf(target, raises ? TextDefs::BATTLE_NEXT_ATTACK_BUFF : TextDefs::BATTLE_NEXT_ATTACK_DEBUFF);
    } else if (stat == KibboDefs::kStatIDCurrentMoveCrit) {
        co_await SayOf(target,
                       raises ? TextDefs::BATTLE_CURRENT_MOVE_CRIT_BUFF : TextDefs::BATTLE_CURRENT_MOVE_CRIT_DEBUFF);
    } else {
        co_await SayOf(target, raises ? TextDefs::BATTLE_ATTACK_BUFF : TextDefs::BATTLE_ATTACK_DEBUFF,
                       TextDefs::GetKibboStatTextForType(stat));
    }
}

Steps Battle::ApplyAttackAilmentEffect(BattleOpponent& attacker, BattleOpponent& target,
                                       const AttackEffectData& effect) {
    const bool isPoison = effect.type == eAttackEffectType::Poison;
    KibboData& kibboData = *target.currentKibboData;
    bool& isSick = isPoison ? kibboData.isPoisoned : kibboData.isParalysed;
    const bool wasSick = std::exchange(isSick, true);
    co_await _stage.ShowEffect(effect.type, effect.power, target);
    if (wasSick) {
        co_await SayOf(target, isPoison ? TextDefs::BATTLE_ATTACK_POISONED_NO : TextDefs::BATTLE_ATTACK_PARALYSED_NO);
    } else if (&attacker == &target) {
        co_await SayOf(target,
                       isPoison ? TextDefs::BATTLE_ATTACK_POISONED_SELF : TextDefs::BATTLE_ATTACK_PARALYSED_SELF);
    } else {
        co_await SayOf(target, isPoison ? TextDefs::BATTLE_ATTACK_POISONED : TextDefs::BATTLE_ATTACK_PARALYSED);
    }
}

Steps Battle::ApplyAttackAbsorbEffect(BattleOpponent& attacker, const AttackEffectData& effect) {
    const int damage = attacker.move->lastEffectDamage;
    if (damage < 1) co_return;
    const int gained = attacker.currentKibboData->IncrementHP(
        static_cast<int>(std::ceil(effect.percent * static_cast<float>(damage))));
    co_await _stage.ShowEffect(eAttackEffectType::Absorb, effect.power, attacker);
    co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_ABSORB, gained);
}

Steps Battle::ApplyTurnEndEffects(BattleOpponent& opponent) {
    if (opponent.currentKibboData->isPoisoned) {
        KibboDefs::ApplyPoisonDamage(*opponent.currentKibboData);
        co_await _stage.ShowEffect(eAttackEffectType::Poison, 0, opponent);
        co_await SayOf(opponent, TextDefs::BATTLE_ATTACK_POISON);
    }
    if (opponent.currentKibboData->isFainted()) {
        co_await FaintKibbo(opponent);
        co_await SwitchKibboTrySendOutNext(opponent);
        opponent.move.reset();
    }
}
