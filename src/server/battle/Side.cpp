/*
 * Builds a side of a battle for a player or for the server, and carries its choice through a turn.
 * BeginChoice clears what the last choice left behind; after that Take stores a move, or
 * ChooseItself finds one, and both mark the side as having chosen. The functions at the end turn
 * the present state of a Kibbo into the values that the games are told.
 */
#include "server/battle/Side.h"

#include "content/AttackDefs.h"

Side Side::OfPlayer(const std::string& playerId, KibboList kibboies) {
    Side side;
    side.netId = playerId;
    side.team = std::make_unique<BattleOpponent>(eBattleOpponentType::PLAYER, eBattleOpponentSide::LEFT, "", "",
                                                 std::move(kibboies), nullptr);
    return side;
}

Side Side::OfServer(std::string netId, std::unique_ptr<BattleOpponentAI> ai) {
    Side side;
    side.netId = std::move(netId);
    // Has to come before the move below, which empties `ai`. The team owns the object; this
    // pointer only looks at it.
    side.ai = ai.get();
    side.team = std::move(ai);
    return side;
}

Side Side::OfServer(std::string netId, const std::string& name, KibboList kibboies, const ItemCounts& items,
                    float intelligence) {
    const auto trainer = std::make_shared<TrainerData>();
    trainer->kibboies = std::move(kibboies);
    trainer->items = items;
    return OfServer(std::move(netId), std::make_unique<BattleOpponentAI>(trainer, "", name, intelligence));
}

int Side::HighestLevel() const {
    // An empty team counts as level 1.
    int level = 1;
    for (const auto& kibbo : team->kibboDatas) level = std::max(level, kibbo->level);
    return level;
}

std::shared_ptr<KibboData> Side::Find(std::string_view kibboId) const {
    // An id that nobody in the team has gives null.
    const auto found = std::ranges::find(team->kibboDatas, kibboId, [](const auto& kibbo) { return kibbo->guid; });
    return found == team->kibboDatas.end() ? nullptr : *found;
}

void Side::Take(std::unique_ptr<BattleMove> move) {
    team->move = std::move(move);
    hasChosen = true;
}

void Side::BeginChoice(eChoice next) {
    choice = next;
    isReady = hasChosen = false;
    // A side that may switch but doesn't keeps no move at all, so an old one left here would be
    // carried out again.
    team->move.reset();
    xpOfTurn.clear();
}

void Side::SendOut(const std::shared_ptr<KibboData>& kibbo, Side& other) {
    team->currentKibboData = kibbo;
    other.team->SetEnemyKibbo(kibbo);
}

// The first attack that has uses left.
static std::unique_ptr<BattleMove> AnyAttack(const KibboData& kibbo) {
    // Empty slots are passed over, and uses are found at the same index as their attack. With 0, 0
    // and 5 uses left the third attack is taken; with none left anywhere it is Struggle.
    for (std::size_t i = 0; i < kibbo.attackIDs.size(); ++i)
        if (kibbo.attackIDs[i] && kibbo.attackPPs[i] > 0)
            return std::make_unique<BattleAttackMove>(AttackDefs::GetData(*kibbo.attackIDs[i]));
    return std::make_unique<BattleAttackMove>(AttackDefs::GetData(AttackDefs::kAttackIDStruggle));
}

void Side::ChooseItself() {
    hasChosen = true;
    // Leaving the move empty means staying with the Kibbo that is out.
    if (choice == eChoice::MAY_SWITCH) return;
    if (ai) {
        if (choice == eChoice::MUST_SWITCH) ai->RefreshSwitchMove(true);
        else ai->RefreshMove();
    } else if (choice == eChoice::MUST_SWITCH) {
        team->move = std::make_unique<BattleSwitchMove>(team->FirstAble());
    } else {
        team->move = AnyAttack(current());
    }
}

// ---- What the games are told

Wire::Value Snapshot::Health(const KibboData& kibbo) {
    return {{"owned_kibbo_id", kibbo.guid},
            {"hp", kibbo.hp},
            {"is_poisoned", kibbo.isPoisoned},
            {"is_paralysed", kibbo.isParalysed}};
}

Wire::Value Snapshot::Uses(const KibboData& kibbo) {
    Wire::Value attacks = Wire::Value::array();
    // The position is the slot itself, so empty slots leave gaps: with slots 0 and 2 filled, the
    // positions told are 0 and 2.
    for (std::size_t i = 0; i < kibbo.attackIDs.size(); ++i)
        if (kibbo.attackIDs[i])
            attacks.push_back({{"position", i}, {"attack_id", *kibbo.attackIDs[i]}, {"pp", kibbo.attackPPs[i]}});
    return {{"owned_kibbo_id", kibbo.guid}, {"owned_attacks", attacks}};
}

Wire::Value Snapshot::Growth(const KibboData& kibbo) {
    // The two bounds enclose the present level: at level 5 they are the targets of levels 5 and 6.
    return {{"owned_kibbo_id", kibbo.guid},
            {"xp", kibbo.xp},
            {"level", kibbo.level},
            {"xp_lower", KibboDefs::GetXPTarget(kibbo.level)},
            {"xp_upper", KibboDefs::GetXPTarget(kibbo.level + 1)},
            {"hp", kibbo.hp},
            {"hp_stat", kibbo.hpStat},
            {"attack_stat", kibbo.attackStat},
            {"defence_stat", kibbo.defenceStat},
            {"speed_stat", kibbo.speedStat}};
}
