/*
 * Chooses the move of a wild creature or a trainer for one turn. RefreshMove tries an item, then a
 * switch, then an attack, and the first that sets `move` wins; a tutorial battle goes its own way.
 * Before a regular turn currentKibboData and the enemy must be set, since switches and attacks are
 * judged against the enemy. `_intelligence` decides whether a switch is considered, how likely it
 * is and how closely the choice of attack follows the scores.
 */
#include "battle/rules/BattleOpponentAI.h"

#include <algorithm>
#include <cmath>

#include "content/AttackDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/Surroundings.h"
#include "content/TrainerDefs.h"
#include "engine/core/Random.h"

BattleOpponentAI::BattleOpponentAI(std::shared_ptr<KibboData> wildKibbo)
    : BattleOpponent(eBattleOpponentType::AI_WILD_KIBBO, eBattleOpponentSide::RIGHT, "", "", {std::move(wildKibbo)},
                     nullptr) {
    SetIntelligence(-1);
}

// The base reads the trainer before `trainerData` takes over the pointer. It keeps only the
// address of the bag, which stays valid because `trainerData` holds on to the trainer.
BattleOpponentAI::BattleOpponentAI(std::shared_ptr<TrainerData> trainer, std::string assetID, std::string name,
                                   float intelligence)
    : BattleOpponent(eBattleOpponentType::AI_TRAINER, eBattleOpponentSide::RIGHT, std::move(assetID), std::move(name),
                     trainer->kibboies, &trainer->items),
      trainerData(std::move(trainer)),
      _intelligence(intelligence) {}

BattleOpponentAI::BattleOpponentAI(const std::shared_ptr<TrainerData>& trainer)
    : BattleOpponentAI(trainer, TrainerDefs::AssetID(trainer->id), TrainerDefs::Name(trainer->id).value_or(""), 0) {
    // Must be set before SetIntelligence, which goes by it.
    trainerType = trainer->type;
    SetIntelligence(-1);
}

void BattleOpponentAI::SetIntelligence(float forceValue) {
    // Any value above -1 is taken as it is; -1 chooses by the kind of opponent.
    if (forceValue > -1) {
        _intelligence = forceValue;
    } else if (!isTrainer()) {
        _intelligence = 0.25f;
    } else if (trainerType == eTrainerType::GYM_LEADER) {
        _intelligence = 0.75f;
    } else if (trainerType == eTrainerType::COUNCIL_MEMBER) {
        _intelligence = 0.9f;
    } else {
        _intelligence = 0.5f;
    }
}

void BattleOpponentAI::SetEnemyKibbo(const std::shared_ptr<KibboData>& kibboData) {
    _enemyKibboData = kibboData;
    // A creature that comes back keeps its count, so it isn't treated as new again.
    _enemyMoveCount.try_emplace(kibboData.get(), 0);
}

void BattleOpponentAI::RefreshMove() {
    // Has to be empty first, since the steps below go on only while there is no move.
    move.reset();
    ++_movesSinceSwitching;
    if (Surroundings::Get().IsTutorialBattle()) {
        RefreshTutorialMove();
    } else {
        RefreshItemMove();
        // An ordinary trainer has exactly 0.5 and a wild creature 0.25, so by default neither
        // switches here; a gym leader with 0.75 may.
        if (!move && _intelligence > 0.5f) RefreshSwitchMove(false);
        if (!move) RefreshAttackMove();
    }
    // Counted after the choice, so that the first choice against an enemy still sees 0.
    ++_enemyMoveCount[_enemyKibboData.get()];
}

// Hits once, and from then on only uses what doesn't hurt.
void BattleOpponentAI::RefreshTutorialMove() {
    for (const auto& attackID : currentKibboData->attackIDs) {
        const AttackData* attack = attackID ? AttackDefs::GetData(*attackID) : nullptr;
        if (!attack) continue;
        const bool hits = std::ranges::any_of(attack->effectDatas, [](const AttackEffectData& effect) {
            return effect.type == eAttackEffectType::Hit;
        });
        // On the first move only an attack that hits passes, later only one that doesn't. If none
        // fits, it struggles and the count stays.
        if (hits != (_tutorialMoveCount == 0)) continue;
        ++_tutorialMoveCount;
        move = std::make_unique<BattleAttackMove>(attack);
        return;
    }
    move = std::make_unique<BattleAttackMove>(AttackDefs::GetData(AttackDefs::kAttackIDStruggle));
}

// ---- Items

bool BattleOpponentAI::Has(std::string_view itemID) const { return items && items->contains(itemID); }

bool BattleOpponentAI::TryUse(std::string_view itemID, const std::shared_ptr<KibboData>& target) {
    if (!target || !Has(itemID)) return false;
    move = std::make_unique<BattleItemMove>(std::string(itemID), target);
    return true;
}

// Who could revive thinks of nothing else.
void BattleOpponentAI::RefreshItemMove() {
    if (!items) return;
    if (Has(ItemDefs::kPureVitrolixID) || Has(ItemDefs::kVitrolixID)) {
        const auto fainted = std::ranges::find_if(kibboDatas, [](const auto& member) { return member->isFainted(); });
        if (fainted == kibboDatas.end()) return;
        TryUse(ItemDefs::kPureVitrolixID, *fainted) || TryUse(ItemDefs::kVitrolixID, *fainted);
        return;
    }
    RefreshHPItemMove();
    if (move) return;

    const bool curesPoison = Has(ItemDefs::kPoisonCureID);
    std::shared_ptr<KibboData> sick;
    for (const auto& member : kibboDatas) {
        // The last match in the team's order is the one that remains.
        if (!member->isFainted() && (curesPoison ? member->isPoisoned : member->isParalysed)) sick = member;
    }
    TryUse(curesPoison ? ItemDefs::kPoisonCureID : ItemDefs::kParalysisCureID, sick);
}

// Heals the weakest with the item that fits best what it has lost.
void BattleOpponentAI::RefreshHPItemMove() {
    // Sorts a copy, because the order of the team itself decides who FirstAble finds.
    KibboList weakestFirst = kibboDatas;
    std::ranges::stable_sort(weakestFirst, {}, [](const auto& member) { return member->hp; });
    for (const auto& member : weakestFirst) {
        if (member->isFainted()) continue;
        // Past this line at most 30% is left, so `missing` is above 0 and can be divided by.
        if (member->GetHPPercentage() > 0.3f) return;

        const auto missing = static_cast<float>(member->hpStat - member->hp);
        std::string_view best;
        float bestRatio = 0;
        for (const auto& [itemID, count] : *items) {
            const float ratio = ItemDefs::EffectValue(itemID) / missing;
            if (ItemDefs::EffectType(itemID) != ItemDefs::kEffectTypeRestoreHP || ratio <= 0) continue;
            // The ratio nearest to 1 wins: with 40 points missing, an item of 50 gives 1.25 and is
            // 0.25 off, which beats one of 20 at 0.5. On a tie the earlier one stays.
            if (!best.empty() && std::abs(1 - ratio) >= std::abs(1 - bestRatio)) continue;
            best = itemID;
            bestRatio = ratio;
        }
        if (best.empty()) continue;

        // More than three times what is missing is spent only on the last one standing. From 0.75
        // to 3 the item is used. Below that the stronger remedies come first, and the item itself
        // follows only above 0.25: 20 points for 100 missing aren't worth a turn.
        if (bestRatio > 3) {
            const bool isLast = !FirstAble(member.get());
            if (isLast) TryUse(best, member);
        } else if (bestRatio >= 0.75f) {
            TryUse(best, member);
        } else {
            (member->isAilment() && TryUse(ItemDefs::kFullRecoverID, member)) ||
                TryUse(ItemDefs::kPureSeriumID, member) || (bestRatio > 0.25f && TryUse(best, member));
        }
        return;
    }
}

// ---- Switching

float BattleOpponentAI::ElementModifierAgainstEnemy(std::string_view element) const {
    return KibboDefs::GetElementTypeModifier(element, KibboDefs::ElementType(_enemyKibboData->id));
}

void BattleOpponentAI::RefreshSwitchMove(bool force) {
    const auto modifier = [this](const std::shared_ptr<KibboData>& member) {
        return ElementModifierAgainstEnemy(KibboDefs::ElementType(member->id));
    };
    KibboList strongestFirst = kibboDatas;
    // With the strongest first, the search below finds the best match, and equal ones stay in the
    // team's order.
    std::ranges::stable_sort(strongestFirst, std::ranges::greater(), modifier);

    const float own = modifier(currentKibboData);
    // A creature at a disadvantage gives way to one that is at least even, an even one only to one
    // with an advantage. With an advantage of its own nobody counts as better: at 0.5 it yields to
    // a 1, at 1 only to more.
    const auto better = std::ranges::find_if(strongestFirst, [&](const auto& member) {
        const float theirs = modifier(member);
        return !member->isFainted() && member != currentKibboData && (own < 1 ? theirs >= 1 : own == 1 && theirs > 1);
    });
    if (better != strongestFirst.end() &&
        (force || (_movesSinceSwitching > _kSwitchAttemptMovesRequired &&
                   Random::Float(0, 1) < _intelligence * _kSwitchAttemptNurfIntelligence))) {
        move = std::make_unique<BattleSwitchMove>(*better);
        _movesSinceSwitching = 0;
    } else if (force) {
        // A forced switch without a better match takes the first that stands. If there is none,
        // `move` stays as it was.
        if (auto next = FirstAble(currentKibboData.get())) move = std::make_unique<BattleSwitchMove>(std::move(next));
    }
}

// ---- Attacks

void BattleOpponentAI::RefreshAttackMove() {
    const AttackData* best = nullptr;
    float bestScore = 0;
    for (std::size_t slot = 0; slot < currentKibboData->attackIDs.size(); ++slot) {
        const auto& attackID = currentKibboData->attackIDs[slot];
        const AttackData* attack = attackID ? AttackDefs::GetData(*attackID) : nullptr;
        // The uses lie in the same slots as the attacks, so both lists are read with one index.
        if (!attack || currentKibboData->attackPPs[slot] < 1) continue;
        // The lower the intelligence, the wider the spread: at 0.5 a score of 0.8 lands between
        // 0.4 and 0.8 and may lose to a 0.6, at 0.9 it stays above 0.7.
        const float score = Score(*attack) * Random::Float(_intelligence, 1);
        // The first usable attack is taken even with a negative score, so struggling is left for
        // when no attack is usable.
        if (best && score <= bestScore) continue;
        best = attack;
        bestScore = score;
    }
    if (!best) best = AttackDefs::GetData(AttackDefs::kAttackIDStruggle);
    move = std::make_unique<BattleAttackMove>(best);
}

float BattleOpponentAI::Score(const AttackData& attack) {
    const float elementModifier = ElementModifierAgainstEnemy(attack.element);
    float score = 0;
    for (const AttackEffectData& effect : attack.effectDatas) score += Score(effect, elementModifier);
    // Cleared after the sum, so the opening bonus counts once per attack however many of its
    // effects qualify.
    _firstAttackBonusApplied = false;
    return score;
}

float BattleOpponentAI::Score(const AttackEffectData& effect, float elementModifier) {
    const float ownHealth = currentKibboData->GetHPPercentage(), enemyHealth = _enemyKibboData->GetHPPercentage();
    // A power of 80 against an element that doubles it gives 1.6.
    const float harm = effect.power * 0.01f * elementModifier;
    // An ailment is worth something on a healthy enemy that doesn't have it yet.
    const auto ailment = [&](bool KibboData::*has) {
        // Harming itself costs 0.4, or nothing if it has the ailment already. An enemy at 80%
        // health makes it worth 0.32, one at half or less nothing.
        if (effect.toSelf) return *currentKibboData.*has ? 0 : -0.4f;
        return !(*_enemyKibboData.*has) && enemyHealth > 0.5f ? enemyHealth * 0.4f : 0;
    };

    float score = 0;
    bool isOpening = false;  // good to begin with
    switch (effect.type) {
        case eAttackEffectType::Hit:
            if (!effect.toSelf) score = harm;
            break;
        case eAttackEffectType::Stat:
            // With either side at a quarter of its health or below, changing stats scores nothing
            // and earns no opening bonus.
            if (ownHealth > 0.25f && enemyHealth > 0.25f) score = ScoreStat(effect, isOpening);
            break;
        case eAttackEffectType::Poison:
            score = ailment(&KibboData::isPoisoned);
            isOpening = !effect.toSelf;
            break;
        case eAttackEffectType::Paralyse:
            score = ailment(&KibboData::isParalysed);
            isOpening = !effect.toSelf;
            break;
        case eAttackEffectType::Absorb:
            // What it regains counts only below 90% of its own health and with the enemy above
            // 10%: a harm of 0.6 at 50% then becomes 0.9.
            if (!effect.toSelf) score = harm * (enemyHealth > 0.1f && ownHealth < 0.9f ? 1 + effect.percent : 1);
            break;
        case eAttackEffectType::None:
            break;
    }
    if (isOpening && !_firstAttackBonusApplied && IsFirstMoveAgainstEnemy()) {
        score += Random::Float(0.2f, 0.4f);
        _firstAttackBonusApplied = true;
    }
    // A negative accuracy stands for an effect that needs no roll, so the score stays whole;
    // otherwise 1.6 at 0.5 becomes 0.8.
    return effect.accuracy >= 0 ? score * effect.accuracy : score;
}

bool BattleOpponentAI::IsFirstMoveAgainstEnemy() { return _enemyMoveCount[_enemyKibboData.get()] == 0; }

float BattleOpponentAI::ScoreStat(const AttackEffectData& effect, bool& isOpening) const {
    const KibboData& target = effect.toSelf ? *currentKibboData : *_enemyKibboData;
    const float step = target.GetStatModifierValue(effect.stat.value_or(""));
    const float power = effect.power;
    if (power == 0) return 0;

    // Whatever helps this side is worth it once; what helps the other costs more the further it has gone already.
    const bool raises = power > 0;
    if (raises == effect.toSelf) {
        isOpening = true;
        // A power of 1 gives 0.25 and one of 4 gives 1.25, as long as the stat hasn't yet moved in
        // the helpful direction.
        return (raises ? step <= 0 : step >= 0) ? std::sqrt(std::abs(power)) - 0.75f : 0;
    }
    const float gone = effect.toSelf ? std::abs(std::min(step, 0.0f)) : std::max(step, 0.0f);
    // Three steps gone give -1, none gives 0.
    return -(std::sqrt(gone + 1) - 1);
}
