#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/KibboData.h"
#include "content/Species.h"
#include "content/TrainerData.h"
#include "engine/core/Color.h"
#include "engine/core/Range.h"

class DefinitionTable;
struct AttackEffectData;

// For whom a creature's level is balanced.
enum class eBalanceType { NONE = 0, WILD_KIBBO = 1, DEFAULT_TRAINER = 2, GYM_LEADER = 3, REWARD = 4 };

// Which species to choose from.
struct KibboIDListParams {
    std::optional<std::vector<std::string>> overrideStartingIds;  // instead of the whole table
    bool isGacha = false;
    bool badgeLevelLock = false;  // only what the player's badges allow
    std::optional<Range<int>> evolutionTierLock;
    std::optional<Range<int>> divisionLock;
    std::optional<Range<int>> statTotalLock;
};

// The species of the campaign, and the maths of their creatures: damage, experience, levels and how strong the world
// is.
class KibboDefs {
public:
    static constexpr int kIVMax = 16;
    static constexpr int kIVRestrictedMax = 10;
    static constexpr int kEVMax = 65535;
    static constexpr int kEVGeneratedMax = 20000;
    static constexpr float kBattleModifierMin = -6;
    static constexpr float kBattleModifierMax = 6;
    static constexpr float kBattleModifierCritMin = -0.5f;
    static constexpr float kBattleModifierCritMax = 0.5f;
    static constexpr int kAttacksPerKibboMax = 4;
    static constexpr float kAttackCriticalChance = 0.1f;
    static constexpr float kAttackDamageModifierMin = 0.85f;
    static constexpr float kAttackCriticalModifier = 1.75f;
    static constexpr float kAttackWeakTypeModifier = 0.75f;
    static constexpr float kAttackStrongTypeModifier = 1.75f;
    static constexpr float kParalysisChance = 0.2f;
    static constexpr int kKibboLevelMax = 100;
    static constexpr float kTrainedKibboXPModifier = 1.5f;
    static constexpr int kDimensionNumberMin = 100;
    static constexpr int kDimensionNumberMax = 999;
    static constexpr int kEggHatchAtLevel = 20;
    static constexpr int kDivisionRare = 2;
    static constexpr int kDivisionEpic = 3;
    static constexpr int kDivisionExotic = 4;

    static constexpr std::string_view kKibboDefaultID = "KibboDefault";
    static constexpr std::string_view kKibboEggID = "KibboEgg";
    static constexpr std::string_view kTutorialWildID = "KibboBaby";
    static constexpr std::string_view kOldTutorialWildID = "KibboScruffy";

    static constexpr std::string_view kStatIDLevel = "Level";
    static constexpr std::string_view kStatIDAttack = "Attack";
    static constexpr std::string_view kStatIDDefence = "Defence";
    static constexpr std::string_view kStatIDSpeed = "Speed";
    static constexpr std::string_view kStatIDAccuracy = "Accuracy";
    static constexpr std::string_view kStatIDEvade = "Evade";
    static constexpr std::string_view kStatIDAll = "All";
    static constexpr std::string_view kStatIDPoison = "Poison";
    static constexpr std::string_view kStatIDParalysis = "Paralysis";
    static constexpr std::string_view kStatIDCritChance = "Crit";
    static constexpr std::string_view kStatIDNextAttack = "Next_attack";
    static constexpr std::string_view kStatIDCurrentMoveCrit = "Current_move_crit";

    static constexpr std::string_view kTypeIDRock = "Rock";
    static constexpr std::string_view kTypeIDPaper = "Paper";
    static constexpr std::string_view kTypeIDScissors = "Scissors";

    static void SetUp();
    static void Remove();

    static int idCount();
    static bool IsIDActive(std::string_view id);
    static std::optional<std::string> GetId(int index);

    static std::string AssetID(std::string_view id);
    // As pages about it tell.
    static Species GetSpecies(std::string_view id);
    static std::vector<std::string> GetListOfOrderedKibboIds();  // as the Kibbodex counts them
    // The species that this one becomes; empty if none.
    static std::string Evolution(std::string_view id);
    static int EvolutionTier(std::string_view id);
    static int BadgeReq(std::string_view id);
    static int Division(std::string_view id);
    static bool IncludeInGacha(std::string_view id);
    static std::string ElementType(std::string_view id);
    static int DefeatedXP(std::string_view id);
    static int HPBase(std::string_view id);
    static int AttackBase(std::string_view id);
    static int DefenceBase(std::string_view id);
    static int SpeedBase(std::string_view id);
    static int StatTotal(std::string_view id);
    // What the species learns: levels and attack ids, in the order of learning.
    static std::vector<std::pair<int, std::string>> Attacks(std::string_view id);
    // As another table of species has it.
    static std::vector<std::pair<int, std::string>> ReadAttacks(const DefinitionTable& table, std::string_view id);
    static std::optional<std::string> Name(std::string_view id);
    static std::optional<std::string> Description(std::string_view id);

    static std::vector<std::string> GetIDs(const KibboIDListParams& params);
    // None if no species fits; with `forceOnFail` then any species but the first of the table.
    static std::optional<std::string> GetRandomID(const KibboIDListParams& params, bool forceOnFail);
    // Three groups of species, with their evolutions, that a generated world is peopled from: its natives before
    // others.
    static std::vector<std::vector<std::string>> GetIDListsForWorld(const std::vector<std::string>& natives = {});
    // What a species can have grown into by now: itself and the forms that the player's badges unlock.
    static std::vector<std::string> GetUnlockedForms(const std::string& id);

    // Nothing for a species that doesn't exist.
    static std::shared_ptr<KibboData> GetNewKibboData(std::string_view id, int level, eIVSetUp ivSetUp,
                                                      eEVSetUp evSetUp);
    static std::shared_ptr<KibboData> GetNewRandomKibboData(int level, eIVSetUp ivSetUp, eEVSetUp evSetUp,
                                                            const KibboIDListParams& params, bool forceOnFail);

    static float GetElementTypeModifier(std::string_view attackingType, std::string_view defendingType);
    // The element that beats this one.
    static std::optional<std::string> GetStrongerElementType(std::string_view type);

    // Hits the defender and answers how many hit points it lost. In a tutorial no hit is critical.
    static int ApplyDamage(const KibboData& attacker, KibboData& defender, const AttackEffectData& effect,
                           bool& isCritical, float typeModifier);
    static int ApplyPoisonDamage(KibboData& kibboData);
    // False for a stat that doesn't exist.
    static bool ApplyStatModifier(KibboData& kibboData, std::string_view stat, float statValue);
    // What a modifier of so many steps multiplies by.
    static float GetBasicStatStepValue(float step);
    static float GetAccuracyAndEvadeStepValue(float step);

    static int GetXPEarned(const KibboData& attackingKibbo, const KibboData& defeatedKibbo, bool isWild);
    // All the experience that a creature of this level has.
    static int GetXPTarget(int level);
    // Adds as much as the present level takes, and subtracts it from `xp`. True if the next level is due, which
    // IncrementLevel gives. Repeat it until nothing is left.
    static bool AddXP(KibboData& kibboData, int& xp);
    // False at the highest level. The text tells what happened.
    static bool IncrementLevel(KibboData& kibboData, bool resetXPToLevel, std::string_view userPronounYours,
                               std::optional<std::string>& resultText);

    // How many creatures of which level suit the player's progress.
    static int GetBalancedKibboCount(bool isHighCount);
    static int GetBalancedKibboLevel(eBalanceType type, bool isLowerLevel, bool applyRandom);
    static int GetBalancedKibboLevelForTrainerType(eTrainerType type, bool isLowerLevel);

    static Color GetDivisionColor(int division);
};
