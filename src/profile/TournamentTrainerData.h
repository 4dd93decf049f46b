#pragma once

#include "content/TrainerData.h"

// A trainer of a tournament, with creatures from the tournament's table and no items.
struct TournamentTrainerData : TrainerData {
    TournamentTrainerData() = default;
    explicit TournamentTrainerData(std::string id);
};
