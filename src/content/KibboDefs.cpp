/*
 * Looks up species in one definition table and applies the rules of battle, experience and balance
 * to creatures. The lookups by id feed the rest: GetIDs() filters species, GetRandomID() picks one
 * of them, and GetNewKibboData() builds the creature. In battle, ApplyDamage() reads the modifiers
 * that ApplyStatModifier() has set and takes hit points through SetHP(), which handles fainting.
 * AddXP() and IncrementLevel() split levelling between them: the first reports that a level is
 * due, the second grants it. The player's badge count, read from PlayerView, steers which species
 * are offered, how strong opponents are and how damage is balanced.
 */
#include "content/KibboDefs.h"

#include <algorithm>
#include <cmath>

#include "content/AttackData.h"
#include "content/BalanceDefs.h"
#include "content/DefinitionTable.h"
#include "content/PlayerView.h"
#include "content/SocialDefs.h"
#include "content/SpeciesTable.h"
#include "content/Surroundings.h"
#include "content/text/TextDefs.h"
#include "engine/core/Choice.h"
#include "engine/core/Format.h"
#include "engine/core/Parse.h"
#include "engine/core/Split.h"

namespace {

DefinitionTable species("KibboInfo");

std::optional<std::string> KibboText(std::string_view id, std::string_view column) {
    return LocalizationDefs::GetLocalizedString(eGooglePage::Kibbo, id, column);
}

int Floor(float value) { return static_cast<int>(std::floor(value)); }

bool IsInCurrentParty(const KibboData& kibboData) {
    const KibboList& party = PlayerView::Get().CurrentParty();
    // Compares addresses, not guids: a copy of a party member doesn't count as one, and would miss
    // the boosts in ApplyDamage().
    return std::any_of(party.begin(), party.end(), [&](const auto& member) { return member.get() == &kibboData; });
}

}  // namespace

void KibboDefs::SetUp() { species.SetUp(); }
void KibboDefs::Remove() { species.Remove(); }

int KibboDefs::idCount() { return species.Count(); }
bool KibboDefs::IsIDActive(std::string_view id) { return species.Contains(id); }
std::optional<std::string> KibboDefs::GetId(int index) { return species.Id(index); }

std::string KibboDefs::AssetID(std::string_view id) { return species.Text(id, "assetid"); }
std::string KibboDefs::Evolution(std::string_view id) { return species.Text(id, "evolution"); }
int KibboDefs::EvolutionTier(std::string_view id) { return species.Int(id, "evolutiontier"); }
int KibboDefs::BadgeReq(std::string_view id) { return species.Int(id, "badgereq"); }
int KibboDefs::Division(std::string_view id) { return species.Int(id, "division"); }
bool KibboDefs::IncludeInGacha(std::string_view id) { return species.Bool(id, "includeingacha"); }
std::string KibboDefs::ElementType(std::string_view id) { return species.Text(id, "elementtype"); }
int KibboDefs::DefeatedXP(std::string_view id) { return species.Int(id, "defeatedxp"); }
int KibboDefs::HPBase(std::string_view id) { return species.Int(id, "hpbase"); }
int KibboDefs::AttackBase(std::string_view id) { return species.Int(id, "attackbase"); }
int KibboDefs::DefenceBase(std::string_view id) { return species.Int(id, "defensebase"); }
int KibboDefs::SpeedBase(std::string_view id) { return species.Int(id, "speedbase"); }
int KibboDefs::StatTotal(std::string_view id) { return species.Int(id, "stattotal"); }

std::optional<std::string> KibboDefs::Name(std::string_view id) { return KibboText(id, "name"); }
std::optional<std::string> KibboDefs::Description(std::string_view id) { return KibboText(id, "description"); }

Species KibboDefs::GetSpecies(std::string_view id) {
    return SpeciesTable::Read(species, id, AssetID(id), ElementType(id));
}

std::vector<std::string> KibboDefs::GetListOfOrderedKibboIds() { return SpeciesTable::IdsByNumber(species); }

std::vector<std::pair<int, std::string>> KibboDefs::Attacks(std::string_view id) { return ReadAttacks(species, id); }

std::vector<std::pair<int, std::string>> KibboDefs::ReadAttacks(const DefinitionTable& table, std::string_view id) {
    std::vector<std::pair<int, std::string>> attacks;
    // Each item is a name, a colon and a level, so "Bite:5" becomes {5, "Bite"}. An item without a
    // colon or a readable level is reported and left out, and the others still count. The table's
    // order is kept, which KibboData::RandomizeAttacks() depends on.
    for (const std::string& item : table.List(id, "attacks", ", ")) {
        const auto colon = item.find(':');
        const auto level =
            colon == item.npos ? std::nullopt : ParseNumber<int>(std::string_view(item).substr(colon + 1));
        if (level) {
            attacks.emplace_back(*level, item.substr(0, colon));
        } else {
            table.ReportUnreadable(id, "attacks");
        }
    }
    return attacks;
}

std::vector<std::string> KibboDefs::GetIDs(const KibboIDListParams& params) {
    const int badges = PlayerView::Get().BadgeCount();
    // A lock that isn't set excludes nothing.
    const auto isOutside = [](const std::optional<Range<int>>& lock, int value) {
        return lock && !lock->ContainsValue(value);
    };
    auto ids = params.overrideStartingIds ? *params.overrideStartingIds : species.Ids();
    std::erase_if(ids, [&](const std::string& id) {
        if (!IsIDActive(id)) return true;
        if (params.isGacha && !IncludeInGacha(id)) return true;
        // With the badge lock on, a negative requirement means never offered, however many badges
        // there are.
        if (params.badgeLevelLock && (BadgeReq(id) < 0 || badges < BadgeReq(id))) return true;
        if (isOutside(params.divisionLock, Division(id))) return true;
        // The tier lock applies only to species that can still evolve; one without a further
        // evolution passes whatever its tier.
        if (!Evolution(id).empty() && isOutside(params.evolutionTierLock, EvolutionTier(id))) return true;
        return isOutside(params.statTotalLock, StatTotal(id));
    });
    return ids;
}

std::optional<std::string> KibboDefs::GetRandomID(const KibboIDListParams& params, bool forceOnFail) {
    const auto ids = GetIDs(params);
    if (!ids.empty()) return PickRandom(ids);
    // The forced choice draws from the whole table and ignores all the filters in params, so a
    // caller that sets forceOnFail must cope with a species they would have excluded.
    return forceOnFail ? GetId(Random::Int(1, idCount())) : std::nullopt;
}

std::vector<std::vector<std::string>> KibboDefs::GetIDListsForWorld(const std::vector<std::string>& natives) {
    auto candidates = GetIDs({.badgeLevelLock = true, .evolutionTierLock = Range(1)});
    Shuffle(candidates);
    // Natives move to the front and keep their shuffled order, so the lists below are filled with
    // them first, and others follow only when natives run out.
    std::ranges::stable_partition(
        candidates, [&](const std::string& id) { return std::ranges::find(natives, id) != natives.end(); });

    std::vector<std::vector<std::string>> lists;
    for (std::size_t first = 0; first < 3 && first < candidates.size(); ++first) {
        // The lists hold one, two and three candidates and overlap: the first takes candidate 0,
        // the second 1 and 2, the third 2 to 4. With fewer candidates they get shorter or are left
        // out.
        const std::size_t end = std::min(2 * first + 1, candidates.size());
        std::vector<std::string> list(candidates.begin() + static_cast<long>(first),
                                      candidates.begin() + static_cast<long>(end));
        const auto forms = GetUnlockedForms(list.front());
        // The first form is the species itself, already in the list, so it is skipped.
        // GetUnlockedForms() always returns at least that one, which makes begin() + 1 valid.
        list.insert(list.end(), forms.begin() + 1, forms.end());
        lists.push_back(std::move(list));
    }
    return lists;
}

std::vector<std::string> KibboDefs::GetUnlockedForms(const std::string& id) {
    const int badges = PlayerView::Get().BadgeCount();
    std::vector forms{id};
    // Stops at the first form that needs more badges, even if a later one would need fewer. The
    // check inside ends the loop when evolutions in the table lead back to a form already taken.
    for (std::string next = Evolution(id); !next.empty() && BadgeReq(next) <= badges; next = Evolution(next)) {
        if (std::find(forms.begin(), forms.end(), next) != forms.end()) break;
        forms.push_back(next);
    }
    return forms;
}

std::shared_ptr<KibboData> KibboDefs::GetNewKibboData(std::string_view id, int level, eIVSetUp ivSetUp,
                                                      eEVSetUp evSetUp) {
    // An unknown species gives a null pointer, which GetNewRandomKibboData() passes on; callers
    // have to check for it.
    if (!IsIDActive(id)) return nullptr;
    return std::make_shared<KibboData>(std::string(id), std::clamp(level, 1, kKibboLevelMax), ivSetUp, evSetUp, false);
}

std::shared_ptr<KibboData> KibboDefs::GetNewRandomKibboData(int level, eIVSetUp ivSetUp, eEVSetUp evSetUp,
                                                            const KibboIDListParams& params, bool forceOnFail) {
    const auto id = GetRandomID(params, forceOnFail);
    return id ? GetNewKibboData(*id, level, ivSetUp, evSetUp) : nullptr;
}

float KibboDefs::GetElementTypeModifier(std::string_view attackingType, std::string_view defendingType) {
    // Paper attacking Rock is strong, as Paper is what beats Rock; Rock attacking Paper is weak by
    // the same rule turned round. Equal types give 1, and so does a type outside the three, since
    // an empty optional equals no text.
    if (GetStrongerElementType(defendingType) == attackingType) return kAttackStrongTypeModifier;
    if (GetStrongerElementType(attackingType) == defendingType) return kAttackWeakTypeModifier;
    return 1;
}

std::optional<std::string> KibboDefs::GetStrongerElementType(std::string_view type) {
    if (type == kTypeIDRock) return std::string(kTypeIDPaper);
    if (type == kTypeIDPaper) return std::string(kTypeIDScissors);
    if (type == kTypeIDScissors) return std::string(kTypeIDRock);
    return {};
}

int KibboDefs::ApplyDamage(const KibboData& attacker, KibboData& defender, const AttackEffectData& effect,
                           bool& isCritical, float typeModifier) {
    // The flag belongs to the caller, who thereby learns that the hit wasn't critical after all.
    if (Surroundings::Get().IsTutorialBattle()) isCritical = false;
    const int badges = PlayerView::Get().BadgeCount();

    float level = static_cast<float>(attacker.level);
    // A critical hit raises the attacker's level in the formula, not the damage itself, so it also
    // shrinks the defender's lead computed next.
    if (isCritical) level *= kAttackCriticalModifier;
    const float ahead = static_cast<float>(defender.level) - level;
    // A defender of higher level lifts the attacker's level by less than one, however great the
    // lead: 2 levels ahead adds 0.8, 10 ahead about 0.95.
    if (ahead > 0) level += ahead / (ahead + 0.5f);

    float defence = static_cast<float>(defender.defenceStat);
    if (IsInCurrentParty(defender)) defence = static_cast<float>(BalanceDefs::DefenceBoosted(defence, badges));
    const float ratio = static_cast<float>(attacker.attackStat) / defence;

    const float strength = (2 * level + 10) / 250 * (attacker.attack() / defender.defence());
    // With level 10, equal stats, neutral modifiers and power 40, strength is 30 / 250 = 0.12 and
    // the hit is 1.5 * 0.12 * 40 + 2 = 9.2. The random factor on the next line has 1 as its upper
    // bound, so it is there to lower this, not to raise it.
    const float hit = (1 + 0.5f * ratio) * strength * effect.power + 2;
    const float rolled = typeModifier * (Random::Float(kAttackDamageModifierMin, 1) * hit);

    // A weakened next attack does nothing at worst: it never heals.
    int damage = std::max(Floor(rolled), 1) * std::max(static_cast<int>(attacker.nextAttackModifier), 0);
    if (IsInCurrentParty(attacker)) damage = BalanceDefs::AttackBoosted(static_cast<float>(damage), badges);
    // Returns the hit points really lost: 12 damage to a defender with 5 left gives 5.
    return std::abs(defender.SetHP(defender.hp - damage));
}

int KibboDefs::ApplyPoisonDamage(KibboData& kibboData) {
    // A tenth of the full hit points, rounded down but at least 1: 32 gives 3. Poison can make the
    // creature faint, and SetHP() then clears the ailment.
    return std::abs(kibboData.IncrementHP(-std::max(1, kibboData.hpStat / 10)));
}

bool KibboDefs::ApplyStatModifier(KibboData& kibboData, std::string_view stat, float statValue) {
    const auto change = [statValue](float& modifier, float min, float max) {
        // True means that the stat is known, not that anything changed: a modifier already at its
        // limit stays there and still answers true.
        modifier = std::clamp(modifier + statValue, min, max);
        return true;
    };
    const auto changeStep = [&](float& modifier) { return change(modifier, kBattleModifierMin, kBattleModifierMax); };
    if (stat == kStatIDAttack) return changeStep(kibboData.attackModifier);
    if (stat == kStatIDDefence) return changeStep(kibboData.defenceModifier);
    if (stat == kStatIDSpeed) return changeStep(kibboData.speedModifier);
    if (stat == kStatIDAccuracy) return changeStep(kibboData.accuracyModifier);
    if (stat == kStatIDEvade) return changeStep(kibboData.evadeModifier);
    if (stat == kStatIDNextAttack) return changeStep(kibboData.nextAttackModifier);
    if (stat == kStatIDCritChance) {
        // This range lies around 1, the resting value of critModifier. currentMoveCritModifier
        // rests at 0, so its range below isn't shifted.
        return change(kibboData.critModifier, 1 + kBattleModifierCritMin, 1 + kBattleModifierCritMax);
    }
    if (stat == kStatIDCurrentMoveCrit) {
        return change(kibboData.currentMoveCritModifier, kBattleModifierCritMin, kBattleModifierCritMax);
    }
    return false;
}

float KibboDefs::GetBasicStatStepValue(float step) {
    const float steps = std::clamp(std::floor(step), kBattleModifierMin, kBattleModifierMax);
    // Steps up and down mirror each other: +2 gives 6 / 4 = 1.5 and -2 gives 4 / 6, its
    // reciprocal. Zero falls in the second branch and gives 1. Part steps were rounded down
    // before, so -0.5 counts as -1.
    return steps > 0 ? (steps + 4) / 4 : 4 / (4 - steps);
}

float KibboDefs::GetAccuracyAndEvadeStepValue(float step) {
    const float steps = std::clamp(std::floor(step), kBattleModifierMin, kBattleModifierMax);
    // The same shape with 15 in place of 4, so a step weighs less: +1 gives 16 / 15, not 5 / 4.
    return steps > 0 ? (15 + steps) / 15 : 15 / (15 - steps);
}

int KibboDefs::GetXPEarned(const KibboData& attackingKibbo, const KibboData& defeatedKibbo, bool isWild) {
    const float ahead = static_cast<float>(attackingKibbo.level - defeatedKibbo.level);
    // Full experience against an equal or higher level, a quarter less for each level the attacker
    // is ahead, and never under a fifth. Two levels ahead halves it: a wild creature of level 10
    // with a defeatedxp of 70 yields 70 * 10 / 7 * 0.5 = 50.
    const float share = std::clamp(1 - 0.25f * ahead, 0.2f, 1.0f);
    const float yield = (isWild ? 1 : kTrainedKibboXPModifier) * static_cast<float>(DefeatedXP(defeatedKibbo.id));
    return Floor(yield * static_cast<float>(defeatedKibbo.level) / 7 * share);
}

int KibboDefs::GetXPTarget(int level) { return level * level * level; }

bool KibboDefs::AddXP(KibboData& kibboData, int& xp) {
    const int target = GetXPTarget(kibboData.level + 1);
    // Takes only what the next level needs and leaves the rest in xp for another call. At level 4
    // with 100, the target is 125: of 40 offered, 25 are taken, 15 remain and the answer is true.
    // The level itself isn't raised here, so call IncrementLevel() before going on. xp mustn't be
    // negative, or the bounds of clamp would be reversed.
    const int toAdd = std::clamp(target - kibboData.xp, 0, xp);
    kibboData.xp += toAdd;
    xp -= toAdd;
    if (kibboData.xp < target) return false;
    if (kibboData.level < kKibboLevelMax) return true;
    xp = 0;  // the highest level takes no more
    return false;
}

bool KibboDefs::IncrementLevel(KibboData& kibboData, bool resetXPToLevel, std::string_view userPronounYours,
                               std::optional<std::string>& resultText) {
    if (kibboData.level >= kKibboLevelMax) {
        resultText = Format(TextDefs::KIBBO_MAX_LEVEL_REACHED(), Name(kibboData.id));
        return false;
    }
    const int hpStatBefore = kibboData.hpStat;
    kibboData.SetLevel(kibboData.level + 1);
    // Hit points rise by as much as the maximum, so the damage taken stays the same: 20 of 32
    // becomes 22 of 34. A fainted creature is passed over, as the gain would revive it.
    if (!kibboData.isFainted()) kibboData.IncrementHP(kibboData.hpStat - hpStatBefore);
    // For a level that wasn't earned by experience: xp would otherwise lag behind the new level.
    if (resetXPToLevel) kibboData.xp = GetXPTarget(kibboData.level);
    for (const auto id : {SocialDefs::ACH_LVL_KIBBO_TO_10, SocialDefs::ACH_LVL_KIBBO_TO_20,
                          SocialDefs::ACH_LVL_KIBBO_TO_30}) {
        const float target = SocialDefs::GetAchievementTarget(id);
        // Tests for at least the target, not for equality, so an achievement is submitted again at
        // each later level-up too.
        if (static_cast<float>(kibboData.level) >= target) Surroundings::Get().SubmitAchievement(id, 100);
    }
    resultText = Format(TextDefs::BATTLE_REWARD_LEVEL(), userPronounYours, Name(kibboData.id), kibboData.level);
    return true;
}

int KibboDefs::GetBalancedKibboCount(bool isHighCount) {
    const PlayerView& player = PlayerView::Get();
    const int badges = player.BadgeCount();
    // The egg, once caught, is taken off the number owned, as the truth value counts as 1.
    const int owned = player.CurrentTotalKibboCount() - player.HasCaughtKibbo(kKibboEggID);
    if (badges > 19) return 5;
    // Either enough creatures or enough badges will do, checked from the top down: 5 badges with
    // one creature owned gives 2, or 3 for a high count. The high count adds one at each stage
    // except the last, and at the first only from 2 badges on.
    if (owned > 4 || badges >= 15) return 4 + isHighCount;
    if (owned > 3 || badges >= 9) return 3 + isHighCount;
    if (owned > 2 || badges >= 4) return 2 + isHighCount;
    return 1 + (isHighCount && badges > 1);
}

int KibboDefs::GetBalancedKibboLevel(eBalanceType type, bool isLowerLevel, bool applyRandom) {
    const int badges = PlayerView::Get().BadgeCount();
    const float slowdown = std::clamp(1 - 0.01f * static_cast<float>(badges), 0.85f, 1.0f);
    // Each badge adds a little less than a level, down to 0.85 from 15 badges on, and each full
    // ten add one more. With 12 badges: 0.88 * 12 rounds down to 10, plus 5 and 1, makes 16.
    int level = Floor(slowdown * static_cast<float>(badges)) + 5 + badges / 10;
    // The spread of the random part grows with the badges: below steps up at 10 and 20, above at
    // 6, 12 and 18.
    const int below = std::clamp(badges / 10, 0, 2);
    const int above = std::clamp(badges / 6, 0, 3);
    if (isLowerLevel) level -= below + 1;
    if (applyRandom) {
        if (type == eBalanceType::WILD_KIBBO) level += Random::Int(-below, 1);
        if (type == eBalanceType::DEFAULT_TRAINER) level += Random::Int(-below - 1, above + 1);
        if (type == eBalanceType::GYM_LEADER) level += Random::Int(1 - below, above + 2);
        if (type == eBalanceType::REWARD) level += Random::Int(0, 2);
    }
    // The lower bound matters early on: without badges the level starts at 5, isLowerLevel takes 1
    // off, and a trainer's random part could go further down.
    return std::clamp(level, 4, kKibboLevelMax);
}

int KibboDefs::GetBalancedKibboLevelForTrainerType(eTrainerType type, bool isLowerLevel) {
    // Other trainer types become NONE, for which GetBalancedKibboLevel() has no random part, so
    // their level follows from the badges alone.
    const eBalanceType balance = type == eTrainerType::DEFAULT      ? eBalanceType::DEFAULT_TRAINER
                                 : type == eTrainerType::GYM_LEADER ? eBalanceType::GYM_LEADER
                                                                    : eBalanceType::NONE;
    return GetBalancedKibboLevel(balance, isLowerLevel, true);
}

Color KibboDefs::GetDivisionColor(int division) {
    if (division == kDivisionRare) return {0.56f, 0.86f, 0.46f, 1};
    if (division == kDivisionEpic) return {0.72f, 0.62f, 0.96f, 1};
    if (division == kDivisionExotic) return {1, 0.79f, 0.24f, 1};
    // The colour for a division that is none of the three above.
    return {0.84f, 0.9f, 0.93f, 1};
}
