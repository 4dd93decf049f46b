/*
 * Swaps the scenery of an event's wagon as its phase changes, and destroys the owning object once
 * the phase is ENDED. SetPhase stores the phase, then leaves the change to ChangeInSmoke while an
 * active screen looks on, or else calls ShowScenery and SmokeHasGone itself.
 */
#include "multiplayer/world/nodes/MPNodeZoraSaleMoveModule.h"

#include "engine/templates/ComponentType.h"
#include "world/WorldScreen.h"

REGISTER_COMPONENT(MPNodeZoraSaleMoveModule);

void MPNodeZoraSaleMoveModule::OnCreate() {
    MPNodeEventMoveModule::OnCreate();
    _buildUpGO = object().Find(kBuildUpPath);
    _activeGO = object().Find(kActivePath);
    ShowScenery();
}

void MPNodeZoraSaleMoveModule::SetPhase(eLTEPhase phase) {
    // The exchange stores the new phase and yields the old one, so a repeated phase changes
    // nothing.
    if (std::exchange(_phase, phase) == phase) return;
    const WorldScreen* screen = WorldScreen::Current();
    if (screen && screen->IsActiveAndNotTransitioning()) return ChangeInSmoke();
    ShowScenery();
    SmokeHasGone();
}

void MPNodeZoraSaleMoveModule::ShowScenery() {
    using enum eLTEPhase;
    const bool isClosing = _phase == GRACE_NO_NEW_BATTLES || _phase == GRACE_KICKOUT;
    _buildUpGO->SetActive(_phase == BUILD_UP || isClosing);
    _activeGO->SetActive(_phase == ACTIVE);
    EnableColliders(_phase == BUILD_UP || _phase == ACTIVE || isClosing);
}

void MPNodeZoraSaleMoveModule::SmokeHasGone() {
    if (_phase == eLTEPhase::ENDED) object().Destroy();
}
