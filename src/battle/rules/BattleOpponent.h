#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/rules/BattleMove.h"
#include "content/ItemCounts.h"
#include "content/eBattleOpponentSide.h"

enum class eBattleOpponentType {
    NONE = 0,
    PLAYER = 1,
    AI_TRAINER = 2,
    AI_WILD_KIBBO = 3,
    AI_RAID_BOSS = 4,
};

// One side of a battle: who fights, with which creatures and items, and what it does this turn.
class BattleOpponent {
public:
    // The bag is used as it is, not copied; a side may have none.
    BattleOpponent(eBattleOpponentType type, eBattleOpponentSide side, std::string assetID, std::string name,
                   KibboList kibboDatas, ItemCounts* items);
    virtual ~BattleOpponent() = default;

    eBattleOpponentType type;
    eBattleOpponentSide side;
    std::string assetID;  // the trainer's picture; empty for a wild Kibbo
    std::string name;     // the trainer's
    std::string pronounYou, pronounYours;  // "you" and "your" of this side

    KibboList kibboDatas;
    ItemCounts* items;
    std::shared_ptr<KibboData> currentKibboData;  // on the field
    KibboList kibboiesToRewardXP;                 // those that have fought the opponent's present creature
    std::unique_ptr<BattleMove> move;

    bool isPlayer() const { return type == eBattleOpponentType::PLAYER; }
    bool isWild() const { return type == eBattleOpponentType::AI_WILD_KIBBO; }
    bool isTrainer() const { return type == eBattleOpponentType::AI_TRAINER; }
    bool hasMove(eBattleMoveType wanted) const { return move && move->type == wanted; }
    // Who could fight next: the first that stands, other than `except`. None if all have fainted.
    std::shared_ptr<KibboData> FirstAble(const KibboData* except = nullptr) const;

    // The other side has sent out a creature.
    virtual void SetEnemyKibbo(const std::shared_ptr<KibboData>&) {}

private:
    void SetPronoun();
};
