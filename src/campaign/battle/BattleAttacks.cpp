// Tells what attacks do, and applies ailments at the end of a turn.
#include "campaign/battle/Battle.h"
#include "content/AttackDefs.h"
#include "content/text/TextDefs.h"

Steps Battle::PerformMoveAttack(BattleOpponent& attacker, BattleOpponent& defender) {
    KibboData& kibboData = *attacker.currentKibboData;
    const AttackData& attack = *attacker.move->attackData;
    const auto name = KibboDefs::Name(kibboData.id);
    const auto announcement = [&] {
        return BattleMessage(TextDefs::BATTLE_ATTACK_USED, attacker.pronounYours, name, attack.name).For(1);
    };

    AttackRun run(kibboData, *defender.currentKibboData, attack);
    if (!run.TryStart()) {
        co_await _stage.Say(announcement());
        co_await _stage.ShowEffect(eAttackEffectType::Paralyse, 0, attacker);
        co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_PARALYSE);
        co_return;
    }
    if (attack.id == AttackDefs::kAttackIDStruggle) {
        co_await _stage.Say(BattleMessage(TextDefs::BATTLE_PLAYER_OUT_OF_PP, name));
    }
    co_await _stage.Say(announcement());

    while (const auto outcome = run.Next()) {
        if (!outcome->isAccurate) continue;
        attacker.move->outcome = *outcome;
        co_await TellOutcome(attacker, outcome->toSelf ? attacker : defender, *outcome);
        if (!run.isOver()) co_await _stage.PauseBetweenEffects();
    }
    if (run.hasMissed()) {
        _stage.ShowMiss(attacker);
        co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_MISSED);
    } else if (attack.isMultiHit) {
        const float element = run.elementModifier();
        co_await _stage.Say(BattleMessage(element > 1   ? TextDefs::BATTLE_ATTACK_MULTI_SUPER_EFFECTIVE
                                          : element < 1 ? TextDefs::BATTLE_ATTACK_MULTI_NOT_VERY_EFFECTIVE
                                                        : TextDefs::BATTLE_ATTACK_MULTI,
                                          run.hitsOnDefender()));
    }
}

Steps Battle::TellOutcome(BattleOpponent& attacker, BattleOpponent& target, AttackOutcome outcome) {
    switch (outcome.type) {
        case eAttackEffectType::Hit:
            co_await TellHit(attacker, target, outcome);
            break;
        case eAttackEffectType::Stat:
            co_await TellStat(target, outcome);
            break;
        case eAttackEffectType::Poison:
        case eAttackEffectType::Paralyse:
            co_await TellAilment(target, outcome);
            break;
        case eAttackEffectType::Absorb:
            co_await TellHit(attacker, target, outcome);
            if (outcome.damage < 1) break;
            co_await _stage.ShowEffect(eAttackEffectType::Absorb, outcome.amount, attacker);
            co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_ABSORB, static_cast<int>(outcome.amount));
            break;
        case eAttackEffectType::None:
            break;
    }
}

Steps Battle::TellHit(BattleOpponent& attacker, BattleOpponent& target, AttackOutcome outcome) {
    co_await _stage.ShowEffect(eAttackEffectType::Hit, 0, target);
    if (outcome.toSelf) {
        co_await SayOf(attacker, TextDefs::BATTLE_ATTACK_SELF_HARM);
        co_return;
    }
    const bool isPlain = attacker.move->attackData->isMultiHit || outcome.elementModifier == 1;
    if (isPlain) {
        if (outcome.isCritical) co_await _stage.Say(BattleMessage(TextDefs::BATTLE_ATTACK_CRITICAL));
    } else if (outcome.elementModifier > 1) {
        co_await _stage.Say(BattleMessage(outcome.isCritical ? TextDefs::BATTLE_ATTACK_CRIT_SUPER_EFFECTIVE
                                                             : TextDefs::BATTLE_ATTACK_SUPER_EFFECTIVE));
    } else {
        co_await _stage.Say(BattleMessage(outcome.isCritical ? TextDefs::BATTLE_ATTACK_CRIT_NOT_VERY_EFFECTIVE
                                                             : TextDefs::BATTLE_ATTACK_NOT_VERY_EFFECTIVE));
    }
}

Steps Battle::TellStat(BattleOpponent& target, AttackOutcome outcome) {
    co_await _stage.ShowEffect(eAttackEffectType::Stat, outcome.amount, target);
    const bool raises = outcome.amount > 0;
    if (outcome.stat == KibboDefs::kStatIDNextAttack) {
        co_await SayOf(target, raises ? TextDefs::BATTLE_NEXT_ATTACK_BUFF : TextDefs::BATTLE_NEXT_ATTACK_DEBUFF);
    } else if (outcome.stat == KibboDefs::kStatIDCurrentMoveCrit) {
        co_await SayOf(target,
                       raises ? TextDefs::BATTLE_CURRENT_MOVE_CRIT_BUFF : TextDefs::BATTLE_CURRENT_MOVE_CRIT_DEBUFF);
    } else {
        co_await SayOf(target, raises ? TextDefs::BATTLE_ATTACK_BUFF : TextDefs::BATTLE_ATTACK_DEBUFF,
                       TextDefs::GetKibboStatTextForType(outcome.stat));
    }
}

Steps Battle::TellAilment(BattleOpponent& target, AttackOutcome outcome) {
    const bool isPoison = outcome.type == eAttackEffectType::Poison;
    co_await _stage.ShowEffect(outcome.type, 0, target);
    if (outcome.wasAiling) {
        co_await SayOf(target, isPoison ? TextDefs::BATTLE_ATTACK_POISONED_NO : TextDefs::BATTLE_ATTACK_PARALYSED_NO);
    } else if (outcome.toSelf) {
        co_await SayOf(target,
                       isPoison ? TextDefs::BATTLE_ATTACK_POISONED_SELF : TextDefs::BATTLE_ATTACK_PARALYSED_SELF);
    } else {
        co_await SayOf(target, isPoison ? TextDefs::BATTLE_ATTACK_POISONED : TextDefs::BATTLE_ATTACK_PARALYSED);
    }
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
