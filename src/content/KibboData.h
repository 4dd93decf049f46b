#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/NodeData.h"

// How a new creature gets its individual values (0 to 16) and its effort values.
enum class eIVSetUp { NONE = 0, RANDOM = 1, RANDOM_RESTRICTED = 2, MAX = 3 };
enum class eEVSetUp { NONE = 0, RANDOM = 1, MAX = 2 };

// One Kibbo of the campaign. Its `id` is the species. Party, storage, decks and battles share one record for a
// creature, so that a change is seen everywhere; never copy one to change it.
struct KibboData : NodeData {
    std::string guid;  // ask GetGuid()
    int dimensionCaught = 0;
    int level = 0;
    int xp = 0;
    int hp = 0;  // change it with SetHP()
    std::vector<std::optional<std::string>> attackIDs;  // always four; none is an empty slot
    std::vector<int> attackPPs;                         // uses left of each; -1 for an empty slot
    int hpStat = 0;
    int attackStat = 0;
    int defenceStat = 0;
    int speedStat = 0;
    int hpIV = 0;
    int attackIV = 0;
    int defenceIV = 0;
    int speedIV = 0;
    int hpEV = 0;
    int attackEV = 0;
    int defenceEV = 0;
    int speedEV = 0;
    int attackStatBonus = 0;
    int defenceStatBonus = 0;
    int speedStatBonus = 0;
    bool isShiny = false;
    float attackModifier = 0;
    float nextAttackModifier = 1;
    float defenceModifier = 0;
    float speedModifier = 0;
    float accuracyModifier = 0;
    float evadeModifier = 0;
    float critModifier = 1;
    float currentMoveCritModifier = 0;
    bool isPoisoned = false;
    bool isParalysed = false;

    KibboData() = default;
    // A new creature. KibboDefs::GetNewKibboData also makes sure that the species exists.
    KibboData(std::string id, int level, eIVSetUp ivSetUp, eEVSetUp evSetUp, bool isShiny);

    const std::string& GetGuid();

    // Sets the level and the four stats that follow from it; hit points stay.
    void SetLevel(int value);

    void GenerateIVs(int min, int max);
    void GenerateEVs(float level, eEVSetUp setUp);
    void GenerateIVsFromCombine(const KibboData& highLevel, const KibboData& lowLevel);
    void GenerateEVsFromCombine(const KibboData& highLevel, const KibboData& lowLevel);

    // Effort values grow here and count in the stats from the next SetLevel() on.
    void ApplyBattleEV(std::string_view defeatedKibboID);
    void ApplyHPEV(int value);
    void ApplyAttackEV(int value);
    void ApplyDefenceEV(int value);
    void ApplySpeedEV(int value);

    // A permanent bonus to "Attack", "Defence" or "Speed".
    void AddStateBonus(std::string_view type, int amount);

    bool HasAttack(std::string_view attackID) const;
    // The first free attack slot, or -1.
    int GetAvailableAttackSlot() const;
    void AddAttackToSlot(int index, std::string attackID);
    void RemoveAttackFromSlot(int index);
    // Takes the last four attacks that the species learns up to this level.
    void RandomizeAttacks();

    // Both answer by how much the hit points changed. At 0 the creature faints and loses its ailments.
    int SetHP(int value);
    int IncrementHP(int value) { return SetHP(hp + value); }
    bool isFainted() const { return hp < 1; }
    bool isAilment() const { return isPoisoned || isParalysed; }
    float GetHPPercentage() const;

    int GetTotalRemainingPP() const;
    int GetTotalMaxPP() const;
    void RestorePPFull(int index);
    // Gives every attack back a part of its uses: 0.5 for half.
    void RestoreAllPP(float percent);
    void RestoreAllPPFull();

    // How strong the battle modifiers make attack, defence and speed right now.
    float attack() const;
    float defence() const;
    int speed() const;
    float GetStatModifierValue(std::string_view stat) const;
    void ResetBattleModifiers();
    void ResetAilments();
    void ReviveFull();
};

using KibboList = std::vector<std::shared_ptr<KibboData>>;
