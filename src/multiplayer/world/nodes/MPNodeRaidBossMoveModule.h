#pragma once

#include "content/multiplayer/MPRaidBossData.h"
#include "multiplayer/world/nodes/MPNodeEventMoveModule.h"

// The place of a raid: cracks in the ground, the boss who breathes above everybody, and what is left afterwards.
class MPNodeRaidBossMoveModule : public MPNodeEventMoveModule {
public:
    void OnCreate() override;
    // Behind smoke, if somebody looks.
    void SetState(eRaidBossState state);

protected:
    void ShowScenery() override;
    // Who arrives drops from above, and the ground shakes.
    void SmokeClears() override;

private:
    void Lands();

    static constexpr float kDropHeight = 6, kDropSeconds = .25f;  // cells
    static constexpr float kFrameLength = .75f;  // seconds
    static constexpr const char *kBuildUpPath = "States/BuildUp", *kCleanUpPath = "States/CleanUp",
                                *kVictoryGoopPath = "States/CleanUp/Goop", *kShipDebrisPath = "ShipDebris",
                                *kCrackPath = "Cracks", *kBossHUDPath = "Icons", *kBossPath = "Sprite",
                                *kDustPath = "Dust";

    Ref<SceneObject> _buildUp, _cleanUp, _victoryGoop, _shipDebris, _cracks, _bossHUD;
    eRaidBossState _displayingBossState = eRaidBossState::INACTIVE;
};
