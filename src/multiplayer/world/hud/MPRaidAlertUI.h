/*
 * Splits the raid alert in two: MPRaidAlertUI decides whether it is on screen and passes each
 * unfinished state to RaidBossAlertUI, which picks the picture.
 */
#pragma once

#include "content/multiplayer/MPRaidBossData.h"
#include "multiplayer/world/hud/AlertIconUI.h"
#include "multiplayer/world/hud/AlertUI.h"

class RaidBossAlertUI : public AlertIconUI {
public:
    void OnChangeAlertState(const MPRaidBossData& raidBossData);

protected:
    void SetUp() override;
    bool IsShownIn(int state) const override;
    void SetAlertSprites(int state) override;
    int& LastClickedState() override { return sLastClickedStateType; }

private:
    // Static, so the last press still counts for an alert created later in the same run.
    static inline int sLastClickedStateType = 0;
};

// Tells of the shard's raid boss, in whatever world it is.
class MPRaidAlertUI : public AlertUI {
public:
    void OnRaidStateChanged(const MPRaidBossData& raidBossData);
    void TweenIn(const MPRaidBossData& raidBossData);
};
