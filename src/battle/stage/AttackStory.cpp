/*
 * Turns the outcomes of one attack into scenes with words. Tell() takes each outcome in turn,
 * picks the text by its type and counts the blows that landed on the defender; LastWords() reads
 * that count and the last blow, so it belongs after the final Tell(). An object serves a single
 * attack, since nothing here resets what it has counted.
 */
#include "battle/stage/AttackStory.h"

#include "content/KibboDefs.h"
#include "content/text/TextDefs.h"

// {0} is whose Kibbo it is, {1} its name.
template <class... Values>
static BattleMessage About(const AttackStory::Kibbo& kibbo, const LocalizedText& text, const Values&... values) {
    return BattleMessage(text, kibbo.yours, kibbo.name, values...);
}

BattleMessage AttackStory::Announcement(const Kibbo& attacker, const std::optional<std::string>& attack) {
    return About(attacker, TextDefs::BATTLE_ATTACK_USED, attack).For(1);
}

std::optional<BattleMessage> AttackStory::LastWords() const {
    // The flag starts as true, so this is the answer unless Tell() got at least one accurate
    // outcome.
    if (_hasMissed) return About(_attacker, TextDefs::BATTLE_ATTACK_MISSED);
    // An attack of one blow had its verdict with the blow itself, and where none landed there is
    // nothing to sum up.
    if (!_attack.isMultiHit || _blows == 0) return {};
    const float element = _lastBlow.elementModifier;
    if (_blows == 1) {
        // A copy, so that the critical flag can be cleared while _lastBlow stays as it is. A
        // critical blow with element 2 that knocks nobody out gets the plain super effective text
        // here; with element 1, or after a knockout, nothing more is said.
        AttackOutcome blow = _lastBlow;
        // That it was a critical one has been said.
        if (std::exchange(blow.isCritical, false) && (element == 1 || blow.isKnockout)) return {};
        return Verdict(blow);
    }
    // The last blow's element speaks for the whole series: three blows at 0.5 give the not very
    // effective text with the number 3.
    return BattleMessage(element > 1   ? TextDefs::BATTLE_ATTACK_MULTI_SUPER_EFFECTIVE
                         : element < 1 ? TextDefs::BATTLE_ATTACK_MULTI_NOT_VERY_EFFECTIVE
                                       : TextDefs::BATTLE_ATTACK_MULTI,
                         _blows);
}

// How well a blow struck; none for what isn't worth a word.
std::optional<BattleMessage> AttackStory::Verdict(const AttackOutcome& outcome) {
    const float element = outcome.elementModifier;
    if (element > 1)
        return BattleMessage(outcome.isCritical ? TextDefs::BATTLE_ATTACK_CRIT_SUPER_EFFECTIVE
                                                : TextDefs::BATTLE_ATTACK_SUPER_EFFECTIVE);
    // Nobody who falls over shrugs it off.
    if (element < 1 && outcome.isKnockout)
        return BattleMessage(outcome.isCritical ? TextDefs::BATTLE_ATTACK_CRITICAL
                                                : TextDefs::BATTLE_ATTACK_NOT_VERY_EFFECTIVE_FAINTED);
    if (element < 1)
        return BattleMessage(outcome.isCritical ? TextDefs::BATTLE_ATTACK_CRIT_NOT_VERY_EFFECTIVE
                                                : TextDefs::BATTLE_ATTACK_NOT_VERY_EFFECTIVE);
    if (outcome.isCritical) return BattleMessage(TextDefs::BATTLE_ATTACK_CRITICAL);
    return {};
}

static BattleMessage StatChange(const AttackOutcome& outcome, const AttackStory::Kibbo& target) {
    // An amount of 0 counts as a drop.
    const bool raises = outcome.amount > 0;
    if (outcome.stat == KibboDefs::kStatIDNextAttack)
        return About(target, raises ? TextDefs::BATTLE_NEXT_ATTACK_BUFF : TextDefs::BATTLE_NEXT_ATTACK_DEBUFF);
    if (outcome.stat == KibboDefs::kStatIDCurrentMoveCrit)
        return About(target,
                     raises ? TextDefs::BATTLE_CURRENT_MOVE_CRIT_BUFF : TextDefs::BATTLE_CURRENT_MOVE_CRIT_DEBUFF);
    // The limit matters for ordinary stats alone; the two above return before isAtLimit is looked
    // at.
    const LocalizedText& text =
        outcome.isAtLimit ? (raises ? TextDefs::BATTLE_ATTACK_BUFF_LIMIT : TextDefs::BATTLE_ATTACK_DEBUFF_LIMIT)
                          : (raises ? TextDefs::BATTLE_ATTACK_BUFF : TextDefs::BATTLE_ATTACK_DEBUFF);
    return About(target, text, TextDefs::GetKibboStatTextForType(outcome.stat));
}

static BattleMessage Ailment(const AttackOutcome& outcome, const AttackStory::Kibbo& target) {
    const bool isPoison = outcome.type == eAttackEffectType::Poison;
    // Comes before toSelf: whoever was ailing already gets this text, no matter who caused it.
    if (outcome.wasAiling)
        return About(target, isPoison ? TextDefs::BATTLE_ATTACK_POISONED_NO : TextDefs::BATTLE_ATTACK_PARALYSED_NO);
    if (outcome.toSelf)
        return About(target, isPoison ? TextDefs::BATTLE_ATTACK_POISONED_SELF : TextDefs::BATTLE_ATTACK_PARALYSED_SELF);
    return About(target, isPoison ? TextDefs::BATTLE_ATTACK_POISONED : TextDefs::BATTLE_ATTACK_PARALYSED);
}

static BattleMessage Meal(const AttackOutcome& outcome, const AttackStory::Kibbo& attacker) {
    // Cut to whole points, so 0.8 becomes 0 and gets the text without a number.
    const int points = static_cast<int>(outcome.amount);
    return points > 0 ? About(attacker, TextDefs::BATTLE_ATTACK_ABSORB, points)
                      : About(attacker, TextDefs::BATTLE_ATTACK_ABSORB_FULL);
}

AttackScene AttackStory::Blow(const AttackOutcome& outcome) {
    AttackScene scene{.type = eAttackEffectType::Hit,
                      .isOnAttacker = outcome.toSelf,
                      .element = _attack.element,
                      .thing = _attack.thing,
                      .isStrong = outcome.isCritical || outcome.elementModifier > 1};
    // Harm to oneself returns before the count, which keeps it out of what LastWords() sums up.
    if (outcome.toSelf) {
        scene.words = About(_attacker, TextDefs::BATTLE_ATTACK_SELF_HARM);
        return scene;
    }
    ++_blows;
    _lastBlow = outcome;
    // With several blows the verdict waits for LastWords(); a critical one is announced at once.
    if (!_attack.isMultiHit) scene.words = Verdict(outcome);
    else if (outcome.isCritical) scene.words = BattleMessage(TextDefs::BATTLE_ATTACK_CRITICAL);
    return scene;
}

std::vector<AttackScene> AttackStory::Tell(const AttackOutcome& outcome) {
    if (!outcome.isAccurate) return {};
    // One accurate part is enough, even one that strikes the attacker.
    _hasMissed = false;
    const Kibbo& target = outcome.toSelf ? _attacker : _defender;
    AttackScene scene{.type = outcome.type, .isOnAttacker = outcome.toSelf, .amount = outcome.amount};
    switch (outcome.type) {
        case eAttackEffectType::Hit: return {Blow(outcome)};
        case eAttackEffectType::Stat: scene.words = StatChange(outcome, target); break;
        case eAttackEffectType::Poison:
        case eAttackEffectType::Paralyse: scene.words = Ailment(outcome, target); break;
        case eAttackEffectType::Absorb:
            // An Absorb is a blow first, shown as a Hit. Below 1 damage the second scene, the meal
            // on the attacker's side, is left out.
            if (outcome.damage < 1) return {Blow(outcome)};
            scene.isOnAttacker = true;
            scene.words = Meal(outcome, _attacker);
            return {Blow(outcome), scene};
        case eAttackEffectType::None: return {};
    }
    return {scene};
}
