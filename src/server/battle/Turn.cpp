/*
 * Plays out a turn from the moves that both sides have already chosen and lists the acts in the
 * order in which they happen. Run sorts the sides, carries out their moves and then lets poison
 * work; between these steps isOver tells whether somebody has run, been caught or fainted, which
 * stops the rest. The sort swaps the two pointers in the turn, so the opponent is found by address
 * and not by a fixed place.
 */
#include "server/battle/Turn.h"

#include "battle/rules/AttackRun.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "engine/core/Random.h"

bool Turn::isOver() const {
    return runner || isCaught || _sides[0]->current().isFainted() || _sides[1]->current().isFainted();
}

void Turn::Run() {
    // Who comes out for a fainted Kibbo isn't attacked at once.
    const bool isChangeOnly = isOver();
    // Whether this turn is only a change was settled above, before any move: once the new Kibbo is
    // out, isOver would no longer show it.
    DecideOrder();
    for (Side* side : _sides)
        if (side->team->move && (isChangeOnly || !isOver())) Do(*side);
    // Coming out for a fainted Kibbo costs nobody any health by poison.
    if (isChangeOnly) return;
    // Asked again for each side: if poison fells the first, the second is spared this time.
    for (Side* side : _sides)
        if (!isOver() && side->current().isPoisoned) SufferPoison(*side);
}

void Turn::TellWhoFell() {
    // If both have fainted, two acts are told, each naming the opposite side as the attacker.
    for (const Side* side : _sides) {
        if (!side->current().isFainted()) continue;
        const auto act = std::make_shared<MPBattleActData>();
        act->defenderKibboDataDicts.push_back(Snapshot::Health(side->current()));
        Add(act, Other(*side));
    }
}

// Whoever takes over for a fainted Kibbo comes first. Running, items and switches come before attacks; else the faster
// one does.
void Turn::DecideOrder() {
    // A side without a move ranks with the attacks.
    const auto rank = [](const Side& side) {
        switch (side.team->move ? side.team->move->type : eBattleMoveType::NONE) {
            case eBattleMoveType::RUN: return 0;
            case eBattleMoveType::ITEM: return 1;
            case eBattleMoveType::SWITCH: return 2;
            default: return 3;
        }
    };
    // Compared from left to right, the smaller goes first. False sorts before true, which puts the
    // fainted one in front, and speed is negated: 80 against 50 becomes -80 against -50, so the
    // faster one leads.
    const auto order = [&](const Side& side) {
        return std::tuple(!side.current().isFainted(), rank(side), -side.current().speed());
    };
    const auto first = order(*_sides[0]), second = order(*_sides[1]);
    // A full tie is left to chance; otherwise the side handed in first would always act first.
    if (second < first || (second == first && Random::Int(0, 2) == 0)) std::swap(_sides[0], _sides[1]);
}

void Turn::Do(Side& side) {
    Side& other = Other(side);
    const eBattleMoveType type = side.team->move->type;
    // Counts the move even if the Kibbo then disobeys or can't start. The cast needs both enums to
    // keep the same values.
    ++side.movesMade[static_cast<eMPBattleMoveType>(type)];
    switch (type) {
        case eBattleMoveType::ATTACK: Attack(side, other); break;
        case eBattleMoveType::ITEM: UseItem(side, other); break;
        case eBattleMoveType::SWITCH: Switch(side, other); break;
        case eBattleMoveType::RUN:
            // Running ranks before the other moves, so from here on isOver keeps the opponent from
            // acting.
            runner = &side;
            Add(std::make_shared<MPBattleActData>(eMPBattleActType::RUN), side);
            break;
        case eBattleMoveType::NONE: break;
    }
}

void Turn::Add(std::shared_ptr<MPBattleActData> act, const Side& attacker) {
    act->attackerNetId = attacker.netId;
    act->defenderNetId = Other(attacker).netId;
    acts.push_back(std::move(act));
}

// ---- Attacks

void Turn::Attack(Side& attacker, Side& defender) {
    KibboData& kibbo = attacker.current();
    // With a limit of 30 and `disobeys` at 0.25, a Kibbo of level 40 refuses on a draw of 0.1 and
    // listens on 0.6. At the default of 0 no draw is small enough, so everybody listens.
    if (kibbo.level > attacker.obedientUpTo && Random::Float(0, 1) < attacker.disobeys)
        return Add(std::make_shared<MPBattleActData>(eMPBattleActType::DISOBEY), attacker);
    const AttackData& attack = *attacker.team->move->attackData;
    AttackRun run(kibbo, defender.current(), attack);
    if (!run.TryStart()) {
        const auto act = std::make_shared<MPBattleActParalysedData>();
        act->attackId = attack.id;
        return Add(act, attacker);
    }
    const auto act = std::make_shared<MPBattleActAttackData>();
    act->id = attack.id;
    act->elementModifier = run.elementModifier();
    act->attackerKibboDataDicts.push_back(Snapshot::Uses(kibbo));
    // Health and uses are written down within each step, so that the games can show a change after
    // every effect and not just the final state.
    while (const auto outcome = run.Next()) {
        // Done before the snapshot below, so the games never see a poison that doesn't hold.
        if (defender.isPoisonProof) defender.current().isPoisoned = false;
        MPBattleActAttackEffectData& effect = act->effectDatas.emplace_back();
        effect.type = static_cast<eMPBattleActAttackEffectType>(outcome->type);
        effect.toSelf = outcome->toSelf;
        effect.isAccurate = outcome->isAccurate;
        effect.isCritical = outcome->isCritical;
        effect.damage = outcome->damage;
        effect.stat = outcome->stat;
        effect.amount = outcome->amount;
        effect.isAtLimit = outcome->isAtLimit;
        if (outcome->changesAttacker()) {
            effect.attackerKibboDataDicts.push_back(Snapshot::Health(kibbo));
            effect.attackerKibboDataDicts.push_back(Snapshot::Uses(kibbo));
        }
        if (outcome->changesDefender()) effect.defenderKibboDataDicts.push_back(Snapshot::Health(defender.current()));
    }
    Add(act, attacker);
}

void Turn::SufferPoison(Side& side) {
    // The damage comes first, as the snapshot has to show the health after it.
    KibboDefs::ApplyPoisonDamage(side.current());
    const auto act = std::make_shared<MPBattleActData>(eMPBattleActType::POISONED);
    act->defenderKibboDataDicts.push_back(Snapshot::Health(side.current()));
    Add(act, Other(side));
}

// ---- Items and switches

void Turn::UseItem(Side& side, Side& other) {
    const BattleMove& move = *side.team->move;
    // The target comes from the move, so it needn't be the Kibbo that is out.
    KibboData& target = *move.kibboData;
    const ItemOutcome outcome = ItemDefs::ApplyItemToKibbo(move.id, *side.team->items, target, &other.current());
    const auto act = std::make_shared<MPBattleActItemData>();
    act->id = move.id;
    act->kibboNetId = target.guid;
    act->isSuccess = outcome.isSuccess;
    act->effectValue = outcome.value;
    act->attackerKibboDataDicts.push_back(Snapshot::Health(target));
    act->attackerKibboDataDicts.push_back(Snapshot::Uses(target));
    act->defenderKibboDataDicts.push_back(Snapshot::Health(other.current()));
    Add(act, side);
    // A failed capture leaves this false, and the opponent still gets to act. A successful one
    // ends the turn through isOver.
    isCaught = outcome.isCapture() && outcome.isSuccess;
}

void Turn::Switch(Side& side, Side& other) {
    const auto act = std::make_shared<MPBattleActSwitchData>();
    act->kibboNetId = side.team->move->kibboData->guid;
    // An attack that follows in this turn hits the newcomer, because Attack asks for the
    // defender's current Kibbo only when it is carried out.
    side.SendOut(side.team->move->kibboData, other);
    Add(act, side);
}
