#pragma once

#include <cstdint>

#include "content/Surroundings.h"
#include "content/TrainerData.h"
#include "engine/core/Engine.h"
#include "profile/SaveDataController.h"

// Plays whole campaign battles by the game's own rules and tables, without showing them. The definition tables must be
// there already.
class Simulation {
public:
    struct Result {
        eBattleOutcomeType outcome = eBattleOutcomeType::NONE;
        int turns = 0;
        float secondsOfText = 0;
    };

    // A battle as the campaign offers it to somebody with so many badges: against a wild Kibbo (NONE), a trainer or a
    // gym leader. The team is what such a player would have; everything follows from the seed.
    // Throws when the battle breaks a rule or doesn't end.
    Result Fight(int badges, eTrainerType opponent, std::uint32_t seed);
    // The same against a certain trainer.
    Result Fight(int badges, const char* trainerID, std::uint32_t seed);

    struct Outing {
        int fought = 0, won = 0;
    };
    // Into a new world and through it without healing: wild Kibbos and trainers by turns, at last the gym leader. A
    // lost battle ends it.
    Outing GoOut(int badges, std::uint32_t seed);

    // Replaces the player by one with so many badges and a party that fits them.
    static void MakeTeam(int badges);

private:
    Result Fight(eTrainerType opponent);
    Result Fight(std::shared_ptr<class BattleOpponentAI> enemy);

    static constexpr int _kMostTurns = 500;

    Engine _engine;
    SaveDataController _save;
};
