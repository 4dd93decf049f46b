#include "multiplayer/world/nodes/MPNodeRaidBossMoveModule.h"

#include "engine/templates/ComponentType.h"
#include "world/WorldScreen.h"
#include "world/walking/NodeMoveAnimatorModule.h"

REGISTER_COMPONENT(MPNodeRaidBossMoveModule);

void MPNodeRaidBossMoveModule::OnCreate() {
    MPNodeEventMoveModule::OnCreate();
    _buildUp = object().Find(kBuildUpPath);
    _cleanUp = object().Find(kCleanUpPath);
    _victoryGoop = object().Find(kVictoryGoopPath);
    _shipDebris = object().Find(kShipDebrisPath);
    _cracks = object().Find(kCrackPath);
    _bossHUD = object().Find(kBossHUDPath);
}

void MPNodeRaidBossMoveModule::SetState(eRaidBossState state) {
    using enum eRaidBossState;
    const eRaidBossState before = std::exchange(_displayingBossState, state);
    if (before == state) return;
    const WorldScreen* screen = WorldScreen::Current();
    const bool isWatched = screen && screen->IsActiveAndNotTransitioning();
    isWatched && !(before == ACTIVE && state == GRACE) ? ChangeInSmoke() : ShowScenery();
}

void MPNodeRaidBossMoveModule::ShowScenery() {
    using enum eRaidBossState;
    const eRaidBossState state = _displayingBossState;
    const bool isOver = state == CLEANUP || state == BOSS_DEAD, isThere = state == ACTIVE || state == GRACE;
    const bool isPlaceMarked = state == BUILD_UP || isThere || isOver;
    _buildUp->SetActive(state == BUILD_UP);
    _cleanUp->SetActive(isOver);
    _victoryGoop->SetActive(state == BOSS_DEAD);
    _shipDebris->SetActive(isThere || isOver);
    _cracks->SetActive(isPlaceMarked);
    _bossHUD->SetActive(isThere);
    ShowSprite(isThere);
    EnableColliders(isPlaceMarked);
    _moveAnimatorModule->SetAnimationSpeed(NodeMoveAnimatorModule::kFrameSeconds / kFrameLength);
    _moveAnimatorModule->SetMoving(isThere);
}
