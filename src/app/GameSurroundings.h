/*
 * Ties the rules' access to the running game to the lifetime of one object: its constructor passes
 * itself to Set, and its destructor passes null. Keep a single one, as the end of a second would
 * pass null too.
 */
#pragma once

#include "content/Surroundings.h"

// Answers the rules' questions about the running game.
class GameSurroundings : public Surroundings {
public:
    GameSurroundings() { Set(this); }
    ~GameSurroundings() override { Set(nullptr); }

    bool IsTutorialBattle() const override;
    eTrainerType OpponentType() const override;
    eBattleOutcomeType BattleOutcome() const override;
    bool IsWorldActive() const override;
    std::string WorldID() const override;
    bool HasStartedExitDimensionFtue() const override;
    void EndExitDimensionFtue() override;
    bool CameFromMultiplayer() const override;
    bool IsStoryUntold(std::string_view worldId) const override;
    double ServerTime() const override;
    double CorrectedDeviceTime() const override;
};
