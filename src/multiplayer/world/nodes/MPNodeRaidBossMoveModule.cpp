/*
 * Shows a raid's place in the state that SetState is given. The state is stored first, then
 * ShowScenery switches the objects on or off by it, either at once or when the base class's smoke
 * is thick. Under smoke, SmokeClears follows and lets an ACTIVE boss drop, after which Lands adds
 * dust, sound and shaking.
 */
#include "multiplayer/world/nodes/MPNodeRaidBossMoveModule.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/Particles.h"
#include "world/WorldCamera.h"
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
    // A repeated state plays nothing again, and a new object counts as INACTIVE.
    if (before == state) return;
    const WorldScreen* screen = WorldScreen::Current();
    const bool isWatched = screen && screen->IsActiveAndNotTransitioning();
    // ACTIVE and GRACE have the same scenery, so smoke between them would hide no change.
    isWatched && !(before == ACTIVE && state == GRACE) ? ChangeInSmoke() : ShowScenery();
}

void MPNodeRaidBossMoveModule::SmokeClears() {
    if (_displayingBossState != eRaidBossState::ACTIVE) return;
    SceneObject& boss = *object().Find(kBossPath);
    const glm::vec3 ground = boss.transform().localPosition();
    boss.transform().SetLocalPosition(ground + glm::vec3(0, kDropHeight, 0));
    // The fall takes .25 of the .5 seconds in which the smoke clears, so the boss lands before it
    // has gone.
    MoveLocalTo(boss, ground, kDropSeconds).SetEase(Ease::InQuad).OnComplete({this, &MPNodeRaidBossMoveModule::Lands});
}

void MPNodeRaidBossMoveModule::Lands() {
    PunchScale(*object().Find(kBossPath), {.12f, -.18f, 0}, .6f, 4);
    object().Find(kDustPath)->Get<Particles>()->Play();
    App::sound->PlaySFX(AudioDefs::SFX_RAID_BOSS_ATTACK_POWER);
    if (auto* camera = Camera::main()->object().Get<WorldCamera>()) camera->ShakeFrom(object().transform().position());
}

void MPNodeRaidBossMoveModule::ShowScenery() {
    using enum eRaidBossState;
    const eRaidBossState state = _displayingBossState;
    const bool isOver = state == CLEANUP || state == BOSS_DEAD, isThere = state == ACTIVE || state == GRACE;
    // The cracks and colliders come before the boss and outlast it, from BUILD_UP to the two
    // states of isOver.
    const bool isPlaceMarked = state == BUILD_UP || isThere || isOver;
    _buildUp->SetActive(state == BUILD_UP);
    _cleanUp->SetActive(isOver);
    // The goop lies under States/CleanUp, so it shows only because BOSS_DEAD counts as isOver too.
    _victoryGoop->SetActive(state == BOSS_DEAD);
    _shipDebris->SetActive(isThere || isOver);
    _cracks->SetActive(isPlaceMarked);
    _bossHUD->SetActive(isThere);
    ShowSprite(isThere);
    EnableColliders(isPlaceMarked);
    // The ratio turns the animator's usual kFrameSeconds into .75 seconds a frame.
    _moveAnimatorModule->SetAnimationSpeed(NodeMoveAnimatorModule::kFrameSeconds / kFrameLength);
    _moveAnimatorModule->SetMoving(isThere);
}
