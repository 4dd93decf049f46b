/*
 * Turns the raid boss's state into an icon and slides the alert in or out with it.
 * OnRaidStateChanged updates the icon unless the raid is finished, then brings the alert in, and
 * last removes a tip arrow that has served its purpose.
 */
#include "multiplayer/world/hud/MPRaidAlertUI.h"

#include "app/App.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/hints/RaidFtue.h"
#include "multiplayer/world/MPWorldUI.h"
#include "net/NetworkController.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(RaidBossAlertUI);
REGISTER_COMPONENT(MPRaidAlertUI);

void RaidBossAlertUI::SetUp() {
    AlertIconUI::SetUp();
    if (const auto& bosses = App::net->room->raidBosses; !bosses.empty()) OnChangeAlertState(*bosses.front());
}

void RaidBossAlertUI::OnChangeAlertState(const MPRaidBossData& raidBossData) {
    // Has to be read before ChangeState moves on. ACTIVE and GRACE share one picture, so a step
    // from the first to the second is passed on as looking the same.
    const bool wasActive = _stateAnimatingTowards == static_cast<int>(eRaidBossState::ACTIVE);
    ChangeState(static_cast<int>(raidBossData.bossState), raidBossData.nextStateTimestamp.seconds,
                wasActive && raidBossData.bossState == eRaidBossState::GRACE);
}

bool RaidBossAlertUI::IsShownIn(int state) const {
    return state >= static_cast<int>(eRaidBossState::BUILD_UP) && state <= static_cast<int>(eRaidBossState::BOSS_DEAD);
}

void RaidBossAlertUI::SetAlertSprites(int state) {
    std::string path = "Sprites/Shared/RaidEvent/AlertIcons/Icon_Alert_";
    switch (static_cast<eRaidBossState>(state)) {
        case eRaidBossState::BUILD_UP: path += "Build"; break;
        case eRaidBossState::ACTIVE:
        case eRaidBossState::GRACE: path += "Active"; break;
        // BOSS_DEAD ends up here, with Icon_Alert_Clean and, while pressed,
        // Icon_Alert_Clean_OnPress.
        default: path += "Clean";
    }
    ShowSprites(path, path + "_OnPress");
}

void MPRaidAlertUI::OnRaidStateChanged(const MPRaidBossData& raidBossData) {
    if (raidBossData.isInFinishedState()) TweenOut();
    else static_cast<RaidBossAlertUI&>(*_button).OnChangeAlertState(raidBossData);
    TweenIn(raidBossData);
    // The arrow stays as long as the info panel's hint is unseen and this boss can still show it.
    if (!hasFtueArrow() || (!RaidFtue::HasSeenInfoPanelFtue() && raidBossData.canDisplayFtue())) return;
    DestroyFtueArrow();
    // It was the only thing to press.
    if (_worldUI && _worldUI->object().isActive() && !_worldUI->isTweenedIn && !_worldUI->IsDialogueActive())
        _worldUI->TweenInStandard();
}

void MPRaidAlertUI::TweenIn(const MPRaidBossData& raidBossData) {
    if (!raidBossData.isInFinishedState()) AlertUI::TweenIn();
}
