#pragma once

#include <vector>

#include "battle/rules/AttackRun.h"
#include "ui/attacks/BattleMessage.h"

// What one sees of a part of an attack, and what is said once it has been seen.
struct AttackScene {
    eAttackEffectType type = eAttackEffectType::None;
    bool isOnAttacker = false;
    std::string element;    // of a blow: each hits in its own way
    std::string thing;      // and with its own thing (see AttackData)
    bool isStrong = false;  // and what hurts most looks it
    float amount = 0;       // of a stat: up or down
    std::optional<BattleMessage> words;
};

// Tells what an attack does, in both game modes. To add an effect of attacks: its rule is in AttackRun, its words are
// here, and BattleFigures shows it.
class AttackStory {
public:
    // As the texts speak of it: whose it is, and its name.
    struct Kibbo {
        std::string yours, name;
    };
    // Of an attack of several blows it is said at the end, once for all, how well they struck.
    AttackStory(Kibbo attacker, Kibbo defender, AttackData attack)
        : _attacker(std::move(attacker)), _defender(std::move(defender)), _attack(std::move(attack)) {}

    static BattleMessage Announcement(const Kibbo& attacker, const std::optional<std::string>& attack);
    // Nothing for what missed.
    std::vector<AttackScene> Tell(const AttackOutcome& outcome);
    // Of all that was told.
    bool hasMissed() const { return _hasMissed; }
    // That everything missed, or how many of several blows landed, and how well.
    std::optional<BattleMessage> LastWords() const;

private:
    static std::optional<BattleMessage> Verdict(const AttackOutcome& outcome);
    AttackScene Blow(const AttackOutcome& outcome);

    Kibbo _attacker, _defender;
    AttackData _attack;
    bool _hasMissed = true;
    int _blows = 0;            // that landed on the defender
    AttackOutcome _lastBlow;
};
