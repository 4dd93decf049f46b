/*
 * Makes a new opponent from the profile or the tournament at each call. The player's bag is passed
 * as a pointer, so the battle works on the profile's own items.
 */
#include "campaign/battle/Opponents.h"

#include "profile/PlayerDefs.h"
#include "profile/TournamentDefs.h"

std::shared_ptr<BattleOpponent> Opponents::Player() {
    return std::make_shared<BattleOpponent>(eBattleOpponentType::PLAYER, eBattleOpponentSide::LEFT,
                                            PlayerDefs::AssetID(), "", PlayerDefs::CurrentParty(),
                                            &PlayerDefs::CurrentItems(eCampaignLocationType::NONE));
}

std::shared_ptr<BattleOpponentAI> Opponents::TournamentTrainer(std::shared_ptr<TrainerData> trainer) {
    // Copied first: the arguments below may be evaluated in any order, and trainer is empty once
    // it has been moved.
    const std::string id = trainer->id;
    return std::make_shared<BattleOpponentAI>(std::move(trainer), TournamentDefs::TrainerAssetID(id),
                                              TournamentDefs::TrainerName(id).value_or(""),
                                              TournamentDefs::TrainerIntelligence(id));
}
