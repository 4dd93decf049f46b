/*
 * Computes a creature's stats, attack slots and hit points from its species, level and hidden
 * values. Individual and effort values come first, SetLevel() turns them into stats, and SetHP()
 * keeps the hit points between 0 and hpStat. A changed hidden value shows in the stats only after
 * another SetLevel(), while AddStateBonus() writes to bonus and stat at once. attackIDs and
 * attackPPs run in parallel, so slots are filled and emptied through the methods that change both.
 */
#include "content/KibboData.h"

#include <cmath>

#include "content/AttackDefs.h"
#include "content/KibboDefs.h"
#include "engine/core/Guid.h"
#include "engine/core/Random.h"

namespace {

// What effort values add to a base value.
int Effort(int effortValue) {
    // A quarter of the square root, rounded down: 10000 gives 25, and the 65536 at which Grow()
    // stops gives 64.
    return static_cast<int>(std::floor(std::sqrt(static_cast<float>(effortValue)) * 0.25f));
}

void Grow(int& effortValue, int by) { effortValue = std::min(effortValue + by, 65536); }

bool IsAttack(const std::optional<std::string>& attackID) { return attackID && !attackID->empty(); }

int MaxPP(const std::string& attackID) {
    const AttackData* attack = AttackDefs::GetData(attackID);
    return attack ? attack->pp : 0;
}

}  // namespace

KibboData::KibboData(std::string species, int level, eIVSetUp ivSetUp, eEVSetUp evSetUp, bool isShiny)
    : NodeData(std::move(species)),
      guid(NewGuid()),
      dimensionCaught(Random::Int(KibboDefs::kDimensionNumberMin, KibboDefs::kDimensionNumberMax) + 1),
      attackIDs(KibboDefs::kAttacksPerKibboMax),
      attackPPs(KibboDefs::kAttacksPerKibboMax, -1),
      isShiny(isShiny) {
    if (ivSetUp == eIVSetUp::MAX) GenerateIVs(KibboDefs::kIVMax, KibboDefs::kIVMax);
    if (ivSetUp == eIVSetUp::RANDOM_RESTRICTED) GenerateIVs(0, KibboDefs::kIVRestrictedMax);
    if (ivSetUp == eIVSetUp::RANDOM) GenerateIVs(0, KibboDefs::kIVMax);
    // This changes the parameter, which hides the member of the same name. The member is still 0
    // until SetLevel() below, and RandomizeAttacks() reads the member, so it has to come after
    // that call. The hit points come last because they copy the finished hpStat.
    level = std::clamp(level, 1, KibboDefs::kKibboLevelMax);
    GenerateEVs(static_cast<float>(level), evSetUp);
    xp = KibboDefs::GetXPTarget(level);
    SetLevel(level);
    RandomizeAttacks();
    hp = hpStat;
}

const std::string& KibboData::GetGuid() {
    if (guid.empty()) guid = NewGuid();
    return guid;
}

void KibboData::SetLevel(int value) {
    level = std::clamp(value, 0, KibboDefs::kKibboLevelMax);
    // Whole-number arithmetic that multiplies before it divides, so the fraction is lost only
    // once. With level 10, individual value 16, base 45 and no effort, hit points are 10 * 111 /
    // 50 + 10 = 32, and attack without a bonus is 10 * 61 / 50 + 5 = 17.
    hpStat = level * (hpIV + KibboDefs::HPBase(id) + Effort(hpEV) + 50) / 50 + 10;
    attackStat = attackStatBonus + level * (attackIV + KibboDefs::AttackBase(id) + Effort(attackEV)) / 50 + 5;
    defenceStat = defenceStatBonus + level * (defenceIV + KibboDefs::DefenceBase(id) + Effort(defenceEV)) / 50 + 5;
    speedStat = speedStatBonus + level * (speedIV + KibboDefs::SpeedBase(id) + Effort(speedEV)) / 50 + 5;
}

void KibboData::GenerateIVs(int min, int max) {
    if (id == KibboDefs::kKibboDefaultID) {
        hpIV = attackIV = defenceIV = speedIV = max;
        return;
    }
    attackIV = Random::Int(min, max + 1);
    defenceIV = Random::Int(min, max + 1);
    speedIV = Random::Int(min, max + 1);
    // Not rolled but the mean of the other three, rounded down: 16, 8 and 3 give 9.
    hpIV = (attackIV + defenceIV + speedIV) / 3;
}

void KibboData::GenerateEVs(float level, eEVSetUp setUp) {
    // Nothing up to level 5, then rising evenly: level 55 allows half of kEVGeneratedMax. The
    // outer max keeps lower levels from going negative.
    const int cap = std::max(0, static_cast<int>(std::floor((level - 5) / 100 * KibboDefs::kEVGeneratedMax)));
    if (setUp == eEVSetUp::MAX) hpEV = attackEV = defenceEV = speedEV = cap;
    if (setUp == eEVSetUp::RANDOM) {
        hpEV = Random::Int(0, cap + 1);
        attackEV = Random::Int(0, cap + 1);
        defenceEV = Random::Int(0, cap + 1);
        speedEV = Random::Int(0, cap + 1);
    }
}

void KibboData::GenerateIVsFromCombine(const KibboData& highLevel, const KibboData& lowLevel) {
    for (const auto value : {&KibboData::hpIV, &KibboData::attackIV, &KibboData::defenceIV, &KibboData::speedIV}) {
        // Only the lower one's value is halved, as the division binds tighter than the sum: 10 and
        // 7 give 10 + 3 = 13. The sum is then cut at kIVMax.
        this->*value = std::clamp(highLevel.*value + lowLevel.*value / 2, 0, KibboDefs::kIVMax);
    }
}

void KibboData::GenerateEVsFromCombine(const KibboData& highLevel, const KibboData& lowLevel) {
    for (const auto value : {&KibboData::hpEV, &KibboData::attackEV, &KibboData::defenceEV, &KibboData::speedEV}) {
        this->*value = std::clamp(highLevel.*value + lowLevel.*value / 2, 0, KibboDefs::kEVMax);
    }
}

void KibboData::ApplyBattleEV(std::string_view defeatedKibboID) {
    ApplyHPEV(KibboDefs::HPBase(defeatedKibboID));
    ApplyAttackEV(KibboDefs::AttackBase(defeatedKibboID));
    ApplyDefenceEV(KibboDefs::DefenceBase(defeatedKibboID));
    ApplySpeedEV(KibboDefs::SpeedBase(defeatedKibboID));
}

void KibboData::ApplyHPEV(int value) { Grow(hpEV, value); }
void KibboData::ApplyAttackEV(int value) { Grow(attackEV, value); }
void KibboData::ApplyDefenceEV(int value) { Grow(defenceEV, value); }
void KibboData::ApplySpeedEV(int value) { Grow(speedEV, value); }

void KibboData::AddStateBonus(std::string_view type, int amount) {
    const auto add = [amount](int& bonus, int& stat) {
        // The stat changes at once, and the bonus is kept as well because SetLevel() computes the
        // stat anew and would otherwise drop it.
        bonus += amount;
        stat += amount;
    };
    if (type == KibboDefs::kStatIDAttack) add(attackStatBonus, attackStat);
    if (type == KibboDefs::kStatIDDefence) add(defenceStatBonus, defenceStat);
    if (type == KibboDefs::kStatIDSpeed) add(speedStatBonus, speedStat);
}

bool KibboData::HasAttack(std::string_view attackID) const {
    return std::ranges::any_of(attackIDs, [attackID](const auto& known) { return known && *known == attackID; });
}

int KibboData::GetAvailableAttackSlot() const {
    const auto free = std::find(attackIDs.begin(), attackIDs.end(), std::nullopt);
    return free == attackIDs.end() ? -1 : static_cast<int>(free - attackIDs.begin());
}

void KibboData::AddAttackToSlot(int index, std::string attackID) {
    // An index out of range throws, and so does the -1 of GetAvailableAttackSlot(), which turns
    // into a huge number here. Check for it first.
    attackIDs.at(static_cast<std::size_t>(index)) = std::move(attackID);
    RestorePPFull(index);
}

void KibboData::RemoveAttackFromSlot(int index) {
    attackIDs.at(static_cast<std::size_t>(index)).reset();
    attackPPs.at(static_cast<std::size_t>(index)) = -1;
}

void KibboData::RandomizeAttacks() {
    int learned = 0;
    for (auto& [atLevel, attackID] : KibboDefs::Attacks(id)) {
        if (atLevel > level) return;
        // The slots are used in a ring: with four of them, the fifth attack replaces the first and
        // the sixth the second. Since the loop ends at the first attack above the level, the
        // species must list its attacks by rising level.
        AddAttackToSlot(learned++ % KibboDefs::kAttacksPerKibboMax, std::move(attackID));
    }
}

int KibboData::SetHP(int value) {
    const int before = hp;
    // The answer is what really changed, not what was asked for: from 5 hit points, a loss of 20
    // returns -5. The inner max keeps the bounds in order, which clamp requires.
    hp = std::clamp(value, 0, std::max(hpStat, 0));
    if (hp == 0) ResetAilments();
    return hp - before;
}

float KibboData::GetHPPercentage() const { return static_cast<float>(hp) / static_cast<float>(hpStat); }

int KibboData::GetTotalRemainingPP() const {
    int total = 0;
    for (std::size_t slot = 0; slot < attackIDs.size(); ++slot) {
        if (IsAttack(attackIDs[slot])) total += attackPPs[slot];
    }
    return total;
}

int KibboData::GetTotalMaxPP() const {
    int total = 0;
    for (const auto& attackID : attackIDs) {
        if (IsAttack(attackID)) total += MaxPP(*attackID);
    }
    return total;
}

void KibboData::RestorePPFull(int index) {
    const auto slot = static_cast<std::size_t>(index);
    if (IsAttack(attackIDs.at(slot))) attackPPs.at(slot) = MaxPP(*attackIDs[slot]);
}

void KibboData::RestoreAllPP(float percent) {
    for (std::size_t slot = 0; slot < attackIDs.size(); ++slot) {
        if (!IsAttack(attackIDs[slot])) continue;
        const int max = MaxPP(*attackIDs[slot]);
        // Rounded up, so that a small share still gives something: half of 5 restores 3. The clamp
        // then stops at the maximum, so 4 of 5 becomes 5.
        const int restored = static_cast<int>(std::ceil(static_cast<float>(max) * percent));
        attackPPs[slot] = std::clamp(attackPPs[slot] + restored, 0, max);
    }
}

void KibboData::RestoreAllPPFull() {
    for (std::size_t slot = 0; slot < attackIDs.size(); ++slot) RestorePPFull(static_cast<int>(slot));
}

// Attack and defence answer with a bare factor, which ApplyDamage() combines with the stats
// itself; speed() below has its stat multiplied in already.
float KibboData::attack() const { return KibboDefs::GetBasicStatStepValue(attackModifier); }
float KibboData::defence() const { return KibboDefs::GetBasicStatStepValue(defenceModifier); }

int KibboData::speed() const {
    const float step = KibboDefs::GetBasicStatStepValue(speedModifier);
    return static_cast<int>(std::floor(step * static_cast<float>(speedStat)));
}

float KibboData::GetStatModifierValue(std::string_view stat) const {
    if (stat == KibboDefs::kStatIDAttack) return attackModifier;
    if (stat == KibboDefs::kStatIDDefence) return defenceModifier;
    if (stat == KibboDefs::kStatIDSpeed) return speedModifier;
    if (stat == KibboDefs::kStatIDAccuracy) return accuracyModifier;
    if (stat == KibboDefs::kStatIDEvade) return evadeModifier;
    if (stat == KibboDefs::kStatIDCritChance) return critModifier;
    if (stat == KibboDefs::kStatIDNextAttack) return nextAttackModifier;
    return 1;
}

void KibboData::ResetBattleModifiers() {
    // The stages are neutral at 0, while the two set to 1 on the next line are neutral at 1:
    // nextAttackModifier multiplies damage, so 0 there would cancel the hit.
    attackModifier = defenceModifier = speedModifier = accuracyModifier = evadeModifier = currentMoveCritModifier = 0;
    nextAttackModifier = critModifier = 1;
    ResetAilments();
}

void KibboData::ResetAilments() { isPoisoned = isParalysed = false; }

void KibboData::ReviveFull() {
    ResetBattleModifiers();
    SetHP(hpStat);
    RestoreAllPPFull();
}
