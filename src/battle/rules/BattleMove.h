#pragma once

#include <memory>
#include <string>
#include <utility>

#include "content/AttackData.h"
#include "content/KibboData.h"

enum class eBattleMoveType { NONE = 0, ATTACK = 1, ITEM = 2, SWITCH = 3, RUN = 4 };

// What one side does in the current turn.
struct BattleMove {
    explicit BattleMove(eBattleMoveType type) : type(type) {}

    eBattleMoveType type;
    const AttackData* attackData = nullptr;  // of an ATTACK
    std::string id;                          // the item of an ITEM
    std::shared_ptr<KibboData> kibboData;    // whom the item is for, or who comes out
};

struct BattleAttackMove : BattleMove {
    explicit BattleAttackMove(const AttackData* data) : BattleMove(eBattleMoveType::ATTACK) { attackData = data; }
};

struct BattleItemMove : BattleMove {
    BattleItemMove(std::string itemID, std::shared_ptr<KibboData> target) : BattleMove(eBattleMoveType::ITEM) {
        id = std::move(itemID);
        kibboData = std::move(target);
    }
};

struct BattleSwitchMove : BattleMove {
    explicit BattleSwitchMove(std::shared_ptr<KibboData> incoming) : BattleMove(eBattleMoveType::SWITCH) {
        kibboData = std::move(incoming);
    }
};
