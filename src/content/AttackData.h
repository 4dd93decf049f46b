#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

enum class eAttackEffectType { None = 0, Hit = 1, Stat = 2, Poison = 3, Paralyse = 4, Absorb = 5 };

// One thing that an attack does.
struct AttackEffectData {
    eAttackEffectType type = eAttackEffectType::None;
    bool toSelf = false;            // to the attacker instead of the opponent
    float accuracy = -1;            // chance to land from 0 to 1; -1 always lands
    bool accuracyContinue = false;  // a miss doesn't end the attack
    float power = 0;                // of a hit, or the steps by which a stat changes
    float percent = 1;              // how much of the damage an absorbing attacker regains
    std::optional<std::string> stat;

    // Takes values from "Type:Hit, Power:40, Accuracy:0.95". False if some can't be read.
    bool Read(std::string_view text);
};

// An attack that creatures learn.
struct AttackData {
    std::string id;
    std::optional<std::string> name;
    std::string element;
    std::string thing;  // the picture of what it strikes with, where that has one of its own
    int pp = 0;  // how often it can be used
    std::optional<std::string> description;  // only special attacks have one
    std::vector<AttackEffectData> effectDatas;
    bool isMultiHit = false;

    // Takes the name and description in the current language.
    void Localize();
    // From one group in braces for each effect: "{Type:Hit, Power:15},{Type:Hit, Power:15}".
    // False if some of it can't be read.
    bool SetUpEffectDatas(std::string_view effectsString);
};
