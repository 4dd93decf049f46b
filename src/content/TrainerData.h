#pragma once

#include "content/ItemCounts.h"
#include "content/KibboData.h"

enum class eTrainerType { NONE = 0, DEFAULT = 1, GYM_LEADER = 2, COUNCIL_MEMBER = 3 };

// A trainer in the world with its creatures in fighting order and its items.
struct TrainerData : NodeData {
    eTrainerType type = eTrainerType::NONE;
    KibboList kibboies;
    ItemCounts items;
    bool isDefeated = false;

    TrainerData() = default;
    // With the creatures and items that the trainer always has, or new ones that suit the player's progress.
    explicit TrainerData(std::string id);
};
