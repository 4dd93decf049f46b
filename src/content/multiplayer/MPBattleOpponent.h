#pragma once

#include "content/eBattleOpponentSide.h"
#include "content/multiplayer/MPOpponentData.h"

// One side of an online battle: who fights, and with which Kibbo at the moment.
class MPBattleOpponent {
public:
    MPBattleOpponent(std::shared_ptr<MPOpponentData> opponentData, eBattleOpponentSide side);

    std::shared_ptr<MPOpponentData> opponentData;
    std::string pronounYou, pronounYours;  // "you" and "your" of this side
    eBattleOpponentSide side;
    std::shared_ptr<MPOpponentKibboData> currentKibboData;  // on the field

    bool isPlayer() const { return side == eBattleOpponentSide::LEFT; }
    // Whoever isn't a creature by itself.
    bool IsTrainer() const { return !IsWildKibbo() && !IsRaidBoss() && !IsMovingKibbo(); }
    bool IsWildKibbo() const { return opponentData->type == eMPOpponentType::WILD_KIBBO; }
    bool IsRaidBoss() const { return opponentData->type == eMPOpponentType::RAID_BOSS; }
    bool IsQuenna() const { return opponentData->type == eMPOpponentType::ZORA_SALE_QUENNA; }
    bool IsMovingKibbo() const { return opponentData->type == eMPOpponentType::MOVING_KIBBO; }
    bool IsCustomBattle() const { return opponentData->type == eMPOpponentType::CUSTOM_BATTLE; }

    std::shared_ptr<MPOpponentKibboData> GetKibboData(std::string_view ownedId) const {
        return opponentData->GetKibboData(ownedId);
    }
    // A boss has a name of its own, and so may any other Kibbo.
    std::string KibboName(const MPOpponentKibboData& kibboData) const;
    std::string GetCurrentKibboName() const { return KibboName(*currentKibboData); }
    std::string KibboAssetID(std::string_view kibboId) const;
};
