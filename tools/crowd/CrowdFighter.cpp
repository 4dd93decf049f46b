/*
 * Plays battles over the wire for a CrowdPlayer and checks what the server tells. Begin fills two
 * pictures, the player's own side and the enemy's; then moves are chosen and results heard in turn
 * until the outcome is final. A result is applied act by act, so the picture comes from what was
 * told and no damage is worked out here. The outcome of the last result decides which moves are
 * drawn next. Afterwards the picture can be held against the server's books and against the
 * opponent's picture.
 */
#include "tools/crowd/CrowdFighter.h"

#include <random>

#include "content/ItemDefs.h"

using enum eMPBattleTurnResult;

// Gives a number from 0 to count - 1, so count must not be zero. Each thread has its own
// generator, seeded once, so players on different threads share no state here.
static std::size_t Chance(std::size_t count) {
    thread_local std::minstd_rand generator(std::random_device{}());
    return generator() % count;
}

// A battle goes on while the outcome asks for a move or a switch; whatever else it holds ends it.
// That includes the initial NONE, so Begin has to set CONTINUE before this can be asked with
// sense.
bool CrowdFighter::isOver() const { return outcome != CONTINUE && outcome != ASK_SWITCH && outcome != FORCE_SWITCH; }

CrowdFighter::Task<void> CrowdFighter::Fight() {
    // The start is heard before a move is made, since moves carry the battleId from it. The loop
    // tests at its end because a started battle has at least one turn.
    co_await Begin();
    do {
        co_await MoveAtRandom();
        co_await HearResult();
    } while (!isOver());
}

CrowdFighter::Task<void> CrowdFighter::Begin() {
    const auto start = Wire::As<BattleStartResponse>(co_await player.Hear(ES_BATTLE_START));
    battleId = start.battle_id;
    battleType = start.battle_type;
    self = MPUserData(start.player);
    enemy = MPUserData(start.opponent);
    current = self.battleStartKibboId;
    currentEnemy = enemy.battleStartKibboId;
    // Sets back what an earlier battle left, so that PossibleMoves offers the full choice for the
    // first turn.
    outcome = CONTINUE;
    turns = 0;
}

// ---- Choosing

SelectBattleMove CrowdFighter::Make(eMPBattleMoveType type, std::string kibbo, std::optional<std::string> id) const {
    return {battleId, std::string(NameOf(type)), std::move(kibbo), std::move(id)};
}

// Takes the first attack, in the order of the container, whose PP is above zero. If there is none
// it names AttackStruggle, so there is an answer in either case.
SelectBattleMove CrowdFighter::Attack() const {
    for (const auto& [position, attack] : self.GetKibboData(current)->attacks)
        if (attack.PP > 0) return Make(eMPBattleMoveType::ATTACK, current, attack.id);
    return Make(eMPBattleMoveType::ATTACK, current, "AttackStruggle");
}

std::vector<SelectBattleMove> CrowdFighter::PossibleMoves() const {
    // The list works like a bag of lots: a move that stands in it ten times is drawn ten times as
    // often as one that stands there once.
    std::vector<SelectBattleMove> moves;
    for (const auto& kibbo : self.kibboies)
        if (!kibbo->isFainted() && kibbo->netId != current)
            moves.push_back(Make(eMPBattleMoveType::SWITCH, current, kibbo->netId));
    // When asked whether to switch, one may also decline. After a forced switch only the switches
    // gathered above remain.
    if (outcome == ASK_SWITCH) moves.push_back(Make(eMPBattleMoveType::NONE, current));
    if (outcome != CONTINUE) return moves;
    // Say two attacks have PP left and one other kibbo can fight: the first attack gets 10 lots
    // here and 10 below, the second 10, the switch 1. So 30 of 31 draws attack. These ten also
    // keep the list filled when no attack has PP left.
    moves.insert(moves.end(), 10, Attack());  // mostly, or it never ends
    for (const auto& [position, attack] : self.GetKibboData(current)->attacks)
        if (attack.PP > 0) moves.insert(moves.end(), 10, Make(eMPBattleMoveType::ATTACK, current, attack.id));
    const std::string chip(ItemDefs::kKibboChipID), serum(ItemDefs::kSeriumID);
    if (battleType == BattleTypes::kBattleTypePVWM && self.items.contains(chip))
        moves.push_back(Make(eMPBattleMoveType::ITEM, current, chip));
    // The serum names the kibbo to be healed, which may be one that isn't fighting, while the chip
    // above goes with the current one. Fainted ones and those at full hpStat are left out.
    for (const auto& kibbo : self.kibboies)
        if (self.items.contains(serum) && !kibbo->isFainted() && kibbo->hp < kibbo->hpStat)
            moves.push_back(Make(eMPBattleMoveType::ITEM, kibbo->netId, serum));
    const bool canRun = battleType != BattleTypes::kBattleTypePVRB && battleType != BattleTypes::kBattleTypePVS &&
                        battleType != BattleTypes::kBattleTypePVCB;
    // Running gets a single lot, and that in one turn of twenty on average, so that few battles
    // end early by it.
    if (canRun && Chance(20) == 0) moves.push_back(Make(eMPBattleMoveType::RUN, current));
    return moves;
}

CrowdFighter::Task<void> CrowdFighter::MoveAtRandom() {
    const auto moves = PossibleMoves();
    co_await Move(moves.at(Chance(moves.size())));
}

CrowdFighter::Task<void> CrowdFighter::Move(SelectBattleMove move) {
    // The server is told of readiness first, and its answer awaited, before the choice goes out.
    // The time is taken between the two, so what is measured from chosenAt leaves out the first
    // request.
    co_await player.Ask(ReadyForBattleMove{battleId});
    chosenAt = std::chrono::steady_clock::now();
    co_await player.Ask(std::move(move));
}

// ---- Following

CrowdFighter::Task<void> CrowdFighter::HearResult() {
    const auto result = Wire::As<BattleTurnResultResponse>(co_await player.Hear(ES_BATTLE_TURN_RESULT));
    ++turns;
    outcome = result.outcome;
    wasAbandoned = result.battle_abandoned;
    acts = result.turn_datas;
    // The faint is looked for after each act has been applied, on whichever two are fighting by
    // then. A switch may follow a faint, and the faint may come with the last act; another act
    // that leaves a fainted one in place with more to come is noted as odd.
    for (const auto& act : acts) {
        Apply(*act);
        const bool hasFaint = self.GetKibboData(current)->isFainted() || enemy.GetKibboData(currentEnemy)->isFainted();
        if (hasFaint && act->type != eMPBattleActType::SWITCH && act != acts.back())
            oddities += "a turn goes on after a faint\n";
    }
    won = MPBattleTurnOpponentData(result.player_datas.player, eRewardSource::BATTLE);
    // Emptied first, so that an item which the result no longer lists doesn't stay in the picture.
    self.items.clear();
    self.items.Take(won.itemsArr);
    for (const MPKibboXpData& xp : won.kibboXpDatas) self.kibboies.Take(xp.kibboDatasDicts);
    for (const MPKibboXpData& xp : MPBattleTurnOpponentData(result.player_datas.opponent, {}).kibboXpDatas)
        enemy.kibboies.Take(xp.kibboDatasDicts);
}

void CrowdFighter::Apply(const MPBattleActData& act) {
    // Acts speak of attacker and defender, the picture of self and enemy. Whose act it is decides
    // which side each dictionary goes to; the references make the rest the same for both.
    const bool isOwn = act.attackerNetId == player.playerId;
    MPUserData &attacker = isOwn ? self : enemy, &defender = isOwn ? enemy : self;
    const auto take = [&](const auto& told) {
        attacker.kibboies.Take(told.attackerKibboDataDicts);
        defender.kibboies.Take(told.defenderKibboDataDicts);
    };
    take(act);
    // An attack can carry effects with dictionaries of their own. They are taken after those of
    // the act itself, in the order told.
    if (const auto* attack = dynamic_cast<const MPBattleActAttackData*>(&act))
        for (const auto& effect : attack->effectDatas) take(effect);
    if (const auto* change = dynamic_cast<const MPBattleActSwitchData*>(&act))
        (isOwn ? current : currentEnemy) = change->kibboNetId;
}

// Compares this player's own side with the enemy side that the opponent pictures, matched by
// netId. One that the opponent doesn't know counts as different. It looks in one direction, so a
// full check calls it for both fighters.
std::string CrowdFighter::DifferencesFrom(const CrowdFighter& opponent) const {
    std::string differences;
    for (const auto& kibbo : self.kibboies) {
        const auto seen = opponent.enemy.GetKibboData(kibbo->netId);
        const auto look = [](const MPOpponentKibboData& one) {
            return std::tuple(one.hp, one.level, one.isPoisoned, one.isParalysed);
        };
        if (!seen || look(*seen) != look(*kibbo)) differences += kibbo->id + " looks different to the opponent\n";
    }
    if (opponent.currentEnemy != current) differences += "the opponent sees another one fight\n";
    return differences;
}

CrowdFighter::Task<std::string> CrowdFighter::Mistakes() {
    const MPUserData books(co_await player.Ask(GetPlayerDetails{{"kibboies", "attacks", "items", "currency"}}));
    // After a loss or a draw, except in PVF, the books should show full hit points. One that ended
    // with 0 of 40 is then expected at 40, and its uses aren't compared.
    const bool isHealed = (outcome == LOSE || outcome == DRAW) && battleType != BattleTypes::kBattleTypePVF;
    std::string mistakes = oddities;
    const auto compare = [&](const std::string& what, int pictured, int kept) {
        if (pictured != kept)
            mistakes += what + " is " + std::to_string(kept) + ", pictured as " + std::to_string(pictured) + "\n";
    };
    for (const auto& kibbo : self.kibboies) {
        const auto kept = books.GetKibboData(kibbo->netId);
        if (!kept) {
            mistakes += kibbo->id + " is gone\n";
            continue;
        }
        compare(kibbo->id + "'s level", kibbo->level, kept->level);
        compare(kibbo->id + "'s experience", kibbo->xp, kept->xp);
        compare(kibbo->id + "'s strength", kibbo->attackStat, kept->attackStat);
        // For PVF, level, experience and strength are compared, but hit points, uses and the bag
        // are not.
        if (battleType == BattleTypes::kBattleTypePVF) continue;
        compare(kibbo->id + "'s hit points", isHealed ? kibbo->hpStat : kibbo->hp, kept->hp);
        if (!isHealed) compare(kibbo->id + "'s uses", kibbo->GetTotalRemainingPP(), kept->GetTotalRemainingPP());
    }
    if (battleType != BattleTypes::kBattleTypePVF && books.items != self.items) mistakes += "the bag is another one\n";
    co_return mistakes;
}
