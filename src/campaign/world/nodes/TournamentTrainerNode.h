/*
 * Declares the arena opponent, whose status refresh does nothing beyond the inherited
 * RefreshKibboies.
 */
#pragma once

#include "campaign/world/nodes/OpponentNode.h"
#include "profile/TournamentTrainerData.h"

// An opponent in the tournament's arena.
class TournamentTrainerNode : public OpponentNode {
public:
    void RefreshAssetID() override;
    void AddKibboies(const std::string& resource);
    void RefreshStatus() { RefreshKibboies(); }
};
