#pragma once

#include "battle/rules/BattleOpponentAI.h"

// The sides of a campaign battle that only the player's profile knows.
namespace Opponents {

// The player with the avatar, party and bag in use.
std::shared_ptr<BattleOpponent> Player();
// A trainer of the tournament that is being played.
std::shared_ptr<BattleOpponentAI> TournamentTrainer(std::shared_ptr<TrainerData> trainer);

}  // namespace Opponents
