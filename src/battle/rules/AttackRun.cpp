/*
 * Carries out an attack effect by effect on the records of both creatures. TryStart comes first
 * and takes the use; then Next rolls for a hit, applies the effect and decides whether the attack
 * goes on. Apply changes the records and fills in the outcome, with Hit doing the damage for both
 * Hit and Absorb effects. End moves `_next` past the last effect, which makes isOver true.
 */
#include "battle/rules/AttackRun.h"

#include <cmath>
#include <utility>

#include "content/KibboDefs.h"
#include "content/Surroundings.h"
#include "engine/core/Random.h"

bool AttackRun::TryStart() {
    // Checked before the use is taken, so a paralysed attacker loses none. The run isn't marked as
    // over here: a caller that gets false must not call Next.
    if (_attacker.isParalysed && Random::Float(0, 1) < KibboDefs::kParalysisChance) return false;
    // It may not hold the attack at all: it struggles.
    const auto slot = std::ranges::find(_attacker.attackIDs, _attack.id);
    if (slot == _attacker.attackIDs.end()) return true;
    int& uses = _attacker.attackPPs[static_cast<std::size_t>(slot - _attacker.attackIDs.begin())];
    if (uses > 0) --uses;
    return true;
}

std::optional<AttackOutcome> AttackRun::Next() {
    if (isOver()) return {};
    const auto& effects = _attack.effectDatas;
    // Moves on at once, so that below isOver tells whether this was the last effect and
    // `effects[_next]` is the following one.
    const AttackEffectData& effect = effects[_next++];
    AttackOutcome outcome{.type = effect.type, .toSelf = effect.toSelf, .isAccurate = Lands(effect)};
    bool goesOn = !isOver();
    if (outcome.isAccurate) {
        Apply(effect, outcome);
        // What comes back to the attacker happens even if its target has fainted.
        const KibboData& target = effect.toSelf ? _attacker : _defender;
        // `goesOn` has to be tested first, since after the last effect there is no
        // `effects[_next]`.
        goesOn = goesOn && (!target.isFainted() || effects[_next].toSelf);
    } else {
        goesOn = goesOn && effect.accuracyContinue;
    }
    if (!goesOn) End();
    return outcome;
}

// One damaging attack, hit or miss, uses up what was prepared for it.
void AttackRun::End() {
    _next = _attack.effectDatas.size();
    for (const AttackEffectData& effect : _attack.effectDatas) {
        // A Hit counts whichever side it is aimed at, an Absorb only when aimed at the defender.
        if (effect.type == eAttackEffectType::Hit || (effect.type == eAttackEffectType::Absorb && !effect.toSelf)) {
            _attacker.nextAttackModifier = 1;
        }
    }
}

bool AttackRun::Lands(const AttackEffectData& effect) const {
    if (effect.accuracy == -1 || Surroundings::Get().IsTutorialBattle()) return true;
    float chance = effect.accuracy;
    // A change to the attacker's own stats keeps its bare accuracy. With accuracy at 1 and the
    // target's evasion at 2, other effects use the value for step -1.
    if (effect.type != eAttackEffectType::Stat || !effect.toSelf) {
        const KibboData& target = effect.toSelf ? _attacker : _defender;
        chance *= KibboDefs::GetAccuracyAndEvadeStepValue(_attacker.accuracyModifier - target.evadeModifier);
    }
    return Random::Float(0, 1) < chance;
}

void AttackRun::Apply(const AttackEffectData& effect, AttackOutcome& outcome) {
    KibboData& target = effect.toSelf ? _attacker : _defender;
    switch (effect.type) {
        case eAttackEffectType::Hit:
            Hit(effect, outcome);
            break;
        case eAttackEffectType::Absorb:
            Hit(effect, outcome);
            if (outcome.damage < 1) break;
            // Rounded up: half of 5 lost points asks for 3, and any damage gives at least 1 if the
            // percentage is above 0.
            outcome.amount = static_cast<float>(_attacker.IncrementHP(
                static_cast<int>(std::ceil(effect.percent * static_cast<float>(outcome.damage)))));
            break;
        case eAttackEffectType::Stat: {
            outcome.stat = effect.stat.value_or("");
            outcome.amount = effect.power;
            // Kept from before the change, because an unchanged value is how the limit is noticed.
            const float before = target.GetStatModifierValue(outcome.stat);
            // A stat that doesn't exist: nothing has happened.
            if (!KibboDefs::ApplyStatModifier(target, outcome.stat, effect.power)) {
                outcome.type = eAttackEffectType::None;
            }
            outcome.isAtLimit = outcome.stat != KibboDefs::kStatIDCurrentMoveCrit &&
                                target.GetStatModifierValue(outcome.stat) == before;
            break;
        }
        case eAttackEffectType::Poison:
            outcome.wasAiling = std::exchange(target.isPoisoned, true);
            break;
        case eAttackEffectType::Paralyse:
            outcome.wasAiling = std::exchange(target.isParalysed, true);
            break;
        case eAttackEffectType::None:
            break;
    }
}

void AttackRun::Hit(const AttackEffectData& effect, AttackOutcome& outcome) {
    KibboData& target = effect.toSelf ? _attacker : _defender;
    // The modifier of the current move is added as it is, while the other one multiplies the basic
    // chance.
    const float criticalChance =
        _attacker.currentMoveCritModifier + _attacker.critModifier * KibboDefs::kAttackCriticalChance;
    outcome.isCritical = !effect.toSelf && Random::Float(0, 1) < criticalChance;
    outcome.elementModifier = ElementModifierAgainst(target);
    outcome.damage = KibboDefs::ApplyDamage(_attacker, target, effect, outcome.isCritical, outcome.elementModifier);
    outcome.isKnockout = target.isFainted();
}

float AttackRun::ElementModifierAgainst(const KibboData& target) const {
    return KibboDefs::GetElementTypeModifier(_attack.element, KibboDefs::ElementType(target.id));
}
