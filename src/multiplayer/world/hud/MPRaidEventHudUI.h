#pragma once

#include "multiplayer/world/hud/MPRaidAlertUI.h"
#include "multiplayer/world/hud/MPRaidCurrencyUI.h"

// What a world's screen shows of the shard's raid: the alert, and the permits while the boss can be fought.
class MPRaidEventHudUI : public Component {
public:
    Event<> RaidBossAlertBtnPressedEvent;

    void SetUp();
    void TweenIn();
    void TweenOut();
    void SetupAlertFtueArrow() { _raidAlertUI->SetUpFtueArrow(); }
    void DestroyAlertFtueArrow() { _raidAlertUI->DestroyFtueArrow(); }

    void OnCreate() override;

private:
    void RaidStateChanged(const std::shared_ptr<MPRaidBossData>& raidBossData);
    void RaidCurrencyChangedHandler(int amount) { _raidCurrencyUI->SetCurrency(amount); }
    void AlertPressed() { RaidBossAlertBtnPressedEvent(); }

    Ref<MPRaidAlertUI> _raidAlertUI;
    Ref<MPRaidCurrencyUI> _raidCurrencyUI;
};
