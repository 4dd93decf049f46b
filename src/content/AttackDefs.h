#pragma once

#include "content/AttackData.h"

// How an attack is shown.
enum class eAttackCatagory { Normal = 0, Buff = 1, Debuff = 2, Golden = 3 };

// The attacks of the campaign.
class AttackDefs {
public:
    // What a creature does that has no uses left.
    static constexpr std::string_view kAttackIDStruggle = "AttackStruggle";

    static void SetUp();
    static void Remove();
    // Renames the attacks after a change of language.
    static void Localize();

    // Null for an attack that doesn't exist.
    static const AttackData* GetData(std::string_view id);

    static eAttackCatagory GetAttackCatagory(std::string_view id);
    static eAttackCatagory GetAttackCatagory(const AttackData& data);
    static std::optional<std::string> GetAttackStatEffectTitle(const AttackEffectData& effect);

    // The two short values of an attack's popup: power and accuracy, or the stat and how strongly it changes.
    static std::optional<std::string> GetPopUpValue1(const AttackData& data);
    static std::optional<std::string> GetPopUpValue2(const AttackData& data);
};
