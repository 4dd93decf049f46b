/*
 * Decides the player's moves in a battle and answers what the battle asks its stage, without
 * waiting for anybody. Move tries to heal, to catch and to switch, in this order, and attacks if
 * none of these applies. The stage's methods add up reading time, choose replacements and check
 * the rules when a turn ends. They reach the battle through the pointer that Watch sets, so Watch
 * has to come before them. BestAttack and Relief need no object, so that others can use the same
 * judgement.
 */
#include "tools/battles/FairPlayer.h"

#include <algorithm>
#include <stdexcept>

#include "content/AttackDefs.h"
#include "content/ItemDefs.h"
#include "engine/core/Random.h"

namespace {

// A rough measure for comparing attacks, without levels or stats. Power 40 with an element
// modifier of 2 and an accuracy of .5 gives 40; a negative accuracy counts as certain to hit.
// Effects on oneself and those that do no damage add nothing.
float ExpectedDamage(const AttackData& attack, const KibboData& target) {
    const float element = KibboDefs::GetElementTypeModifier(attack.element, KibboDefs::ElementType(target.id));
    float damage = 0;
    for (const AttackEffectData& effect : attack.effectDatas) {
        const bool hurts = effect.type == eAttackEffectType::Hit || effect.type == eAttackEffectType::Absorb;
        if (hurts && !effect.toSelf) damage += effect.power * element * (effect.accuracy < 0 ? 1 : effect.accuracy);
    }
    return damage;
}

// Goes by the elements of the two creatures, not by those of their attacks, which may differ.
float ElementAgainst(const KibboData& attacker, const KibboData& defender) {
    return KibboDefs::GetElementTypeModifier(KibboDefs::ElementType(attacker.id), KibboDefs::ElementType(defender.id));
}

// Whether a turn is well spent on it: it gives back a third of all hit points or more.
bool IsWorthATurn(std::string_view itemID, const KibboData& target) {
    if (ItemDefs::EffectType(itemID) != ItemDefs::kEffectTypeRestoreHP) return false;
    const int restored = static_cast<int>(ItemDefs::EffectValue(itemID));
    // Multiplied rather than divided, so that nothing is rounded away: of 100 hit points, 33
    // restored are too few (99) and 34 are enough (102).
    return restored == 0 || 3 * restored >= target.hpStat;  // 0 for all of them
}

void Require(bool holds, const char* rule) {
    if (!holds) throw std::logic_error(std::string("a battle broke a rule: ") + rule);
}

}  // namespace

int FairPlayer::BestAttack(const KibboData& own, const KibboData& enemy) {
    int best = -1;
    // Below 0, so that an attack without damage is still chosen when there is nothing else. The
    // result is -1 only if no slot has an attack with uses left.
    float bestDamage = -1;
    for (int slot = 0; slot < KibboDefs::kAttacksPerKibboMax; ++slot) {
        const auto index = static_cast<std::size_t>(slot);
        if (!own.attackIDs[index] || own.attackPPs[index] < 1) continue;
        // The random factor varies the choice: 60 may shrink to 30 and lose against 40, but an
        // attack worth less than half of another cannot beat it.
        const float damage = ExpectedDamage(*AttackDefs::GetData(*own.attackIDs[index]), enemy) * Random::Float(.5f, 1);
        if (damage <= bestDamage) continue;
        best = slot;
        bestDamage = damage;
    }
    return best;
}

void FairPlayer::Move(Battle& battle) {
    // The first that applies has already made its choice in the battle, and the rest are not
    // tried, so a turn gets one move.
    if (TryHeal(battle) || TryCatch(battle) || TrySwitch(battle)) return;
    const int attack = BestAttack(*battle.player().currentKibboData, *battle.enemy().currentKibboData);
    if (attack < 0) {
        battle.ChooseStruggle();
    } else {
        battle.ChooseAttack(attack);
    }
}

bool FairPlayer::TryHeal(Battle& battle) {
    const std::shared_ptr<KibboData> own = battle.player().currentKibboData;
    if (own->GetHPPercentage() > .3f) return false;
    // Takes the first item in the bag's order that is worth it, not the strongest.
    for (const auto& [itemID, count] : *battle.player().items) {
        if (!IsWorthATurn(itemID, *own)) continue;
        battle.Choose(std::make_unique<BattleItemMove>(itemID, own));
        return true;
    }
    return false;
}

bool FairPlayer::TryCatch(Battle& battle) {
    if (!_wantsToCatch || battle.enemy().currentKibboData->GetHPPercentage() > .4f) return false;
    if (!battle.player().items->contains(std::string(ItemDefs::kKibboChipID))) return false;
    battle.Choose(
        std::make_unique<BattleItemMove>(std::string(ItemDefs::kKibboChipID), battle.player().currentKibboData));
    return true;
}

std::shared_ptr<KibboData> FairPlayer::Relief(const BattleOpponent& player, const KibboData& enemy) {
    std::shared_ptr<KibboData> relief;
    // The bar starts at the element of who fights and rises with each better member. From .5, a
    // member with 1 is taken, then one with 2 instead. Who fights cannot be the result, as only a
    // strictly better one passes.
    float best = ElementAgainst(*player.currentKibboData, enemy);
    if (best >= 1) return nullptr;  // good enough to stay
    for (const auto& member : player.kibboDatas) {
        // Half the level of who fights is the least: level 20 can be relieved from level 10 on.
        // Who has fainted fails the test for hit points.
        const bool isFit = member->GetHPPercentage() > .3f && 2 * member->level >= player.currentKibboData->level;
        if (!isFit || ElementAgainst(*member, enemy) <= best) continue;
        relief = member;
        best = ElementAgainst(*member, enemy);
    }
    return relief;
}

bool FairPlayer::TrySwitch(Battle& battle) {
    const BattleOpponent& player = battle.player();
    if (_switchesSensibly) {
        std::shared_ptr<KibboData> relief = Relief(player, *battle.enemy().currentKibboData);
        if (!relief) return false;
        battle.Choose(std::make_unique<BattleSwitchMove>(std::move(relief)));
        return true;
    }
    // Without sensible switching, a bad element leads to a switch in about one turn of five, and
    // then only to somebody with a real advantage.
    if (ElementAgainst(*player.currentKibboData, *battle.enemy().currentKibboData) >= 1 || Random::Float(0, 1) > .2f) {
        return false;
    }
    std::shared_ptr<KibboData> better = BestAgainstEnemy();
    if (!better || ElementAgainst(*better, *battle.enemy().currentKibboData) <= 1) return false;
    battle.Choose(std::make_unique<BattleSwitchMove>(std::move(better)));
    return true;
}

std::shared_ptr<KibboData> FairPlayer::BestAgainstEnemy() const {
    const BattleOpponent& player = _battle->player();
    std::shared_ptr<KibboData> best;
    for (const auto& member : player.kibboDatas) {
        // Unlike Relief, this accepts anybody who still stands, however weak, because it also has
        // to find a replacement. The result is null if nobody else is left.
        if (member->isFainted() || member == player.currentKibboData) continue;
        const KibboData& enemy = *_battle->enemy().currentKibboData;
        if (!best || ElementAgainst(*member, enemy) > ElementAgainst(*best, enemy)) best = member;
    }
    return best;
}

Steps FairPlayer::Say(BattleMessage message) {
    _secondsOfText += message.readDelay;
    co_return;
}

Steps FairPlayer::TurnEnds() {
    CheckRules();
    co_return;
}

Steps FairPlayer::AnnounceKibbo(const BattleOpponent&, std::shared_ptr<KibboData> kibboData) {
    // AskToSwitch compares against this one instead of the enemy on the field, so it has to be
    // announced first.
    _announced = std::move(kibboData);
    co_return;
}

Steps FairPlayer::AskToSwitch(KibboReply answer) {
    if (!_switchesSensibly) co_return;
    std::shared_ptr<KibboData> relief = Relief(_battle->player(), *_announced);
    // Counted before the pointer is moved away. Null is passed on as an answer too, and means
    // staying.
    _switchesBetweenTurns += relief != nullptr;
    answer(std::move(relief));
}

Steps FairPlayer::AskForNextKibbo(KibboReply answer) {
    answer(BestAgainstEnemy());
    co_return;
}

// The weakest attack makes room.
Steps FairPlayer::AskForgottenAttack(std::shared_ptr<KibboData> kibboData, Reply<int> answer) {
    ++_attacksLearned;
    const auto strength = [&](const std::optional<std::string>& attackID) {
        // All slots must hold an attack here, as each is looked up unchecked. The estimate uses
        // the learner itself as the target, and attacks without damage come out at 0, so they go
        // first.
        return ExpectedDamage(*AttackDefs::GetData(*attackID), *kibboData);
    };
    answer(
        static_cast<int>(std::ranges::min_element(kibboData->attackIDs, {}, strength) - kibboData->attackIDs.begin()));
    co_return;
}

void FairPlayer::CheckRules() const {
    // The cast gives both pointers one type, which the list in the loop needs.
    for (const BattleOpponent* side : {&_battle->player(), static_cast<BattleOpponent*>(&_battle->enemy())}) {
        // Checked when a turn ends, so a replacement must be on the field by then.
        Require(!side->currentKibboData->isFainted(), "who has fainted leaves the field");
        // Pointers are compared, so a copy of the fighter in the party would not count.
        Require(std::ranges::count(side->kibboDatas, side->currentKibboData) == 1, "who fights is in the party once");
        for (const auto& kibboData : side->kibboDatas) {
            Require(kibboData->hp >= 0 && kibboData->hp <= kibboData->hpStat, "hit points stay within their stat");
            Require(kibboData->level >= 1 && kibboData->level <= KibboDefs::kKibboLevelMax, "levels go from 1 to 100");
            Require(kibboData->xp >= KibboDefs::GetXPTarget(kibboData->level), "experience fits the level");
            Require(!kibboData->isFainted() || !kibboData->isAilment(), "who has fainted has no ailments");
            for (std::size_t slot = 0; slot < kibboData->attackIDs.size(); ++slot) {
                const auto& attackID = kibboData->attackIDs[slot];
                const int uses = kibboData->attackPPs[slot];
                // An empty slot is marked by -1 uses, which keeps it apart from an attack that is
                // used up and has 0.
                Require(attackID ? uses >= 0 && uses <= AttackDefs::GetData(*attackID)->pp : uses == -1,
                        "an attack has 0 uses up to all");
            }
        }
        if (!side->items) continue;
        for (const auto& [itemID, count] : *side->items) Require(count > 0, "a bag holds no item 0 times");
    }
}
