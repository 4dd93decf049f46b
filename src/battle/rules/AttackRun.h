#pragma once

#include <optional>
#include <string>

#include "content/AttackData.h"
#include "content/KibboData.h"

// What one effect of an attack has done.
struct AttackOutcome {
    eAttackEffectType type = eAttackEffectType::None;
    bool toSelf = false;      // to the attacker instead of the defender
    bool isAccurate = false;  // nothing else counts for a miss
    bool isCritical = false;
    float elementModifier = 1;
    int damage = 0;            // hit points lost
    bool isKnockout = false;   // and they were the last
    std::string stat;          // which one a Stat effect changed
    float amount = 0;          // the steps it changed by, or the hit points that an absorbing attacker regained
    bool isAtLimit = false;    // the stat couldn't go any further
    bool wasAiling = false;    // already poisoned or paralysed

    // Whose record is another one now.
    bool changesAttacker() const { return isAccurate && (toSelf || type == eAttackEffectType::Absorb); }
    bool changesDefender() const { return isAccurate && !toSelf; }
};

// An attack, one effect at a time, so that each can be shown, or written down, before the next one happens. Both
// creatures must outlast it.
//
//   AttackRun run(attacker, defender, attack);
//   if (!run.TryStart()) ...  // paralysed
//   while (const auto outcome = run.Next()) ...
class AttackRun {
public:
    AttackRun(KibboData& attacker, KibboData& defender, const AttackData& attack)
        : _attacker(attacker), _defender(defender), _attack(attack) {}

    // Takes one use of the attack. False if paralysis holds the attacker back; then that's all.
    bool TryStart();
    // Does the next effect. None when the attack is over.
    std::optional<AttackOutcome> Next();
    bool isOver() const { return _next >= _attack.effectDatas.size(); }

    // How the attack's element suits the defender's.
    float elementModifier() const { return ElementModifierAgainst(_defender); }

private:
    bool Lands(const AttackEffectData& effect) const;
    void Apply(const AttackEffectData& effect, AttackOutcome& outcome);
    void Hit(const AttackEffectData& effect, AttackOutcome& outcome);
    float ElementModifierAgainst(const KibboData& target) const;
    void End();

    KibboData& _attacker;
    KibboData& _defender;
    const AttackData& _attack;
    std::size_t _next = 0;
};
