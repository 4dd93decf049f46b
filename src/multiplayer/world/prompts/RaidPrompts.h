#pragma once

#include "content/multiplayer/MPRaidBossData.h"
#include "multiplayer/world/prompts/EventPrompts.h"

// The raid boss: it comes and goes while the player walks about, newcomers are told what to do, and nobody misses its fall
// or the rewards.
class RaidPrompts : public EventPrompts {
public:
    // After a battle against it.
    void OpenAfterBattle();
    // What messaging has not heard while another screen was open.
    void TrySendBrazeRaidUpdateEvent();
    // Answers whether something waits to be seen and the screen opens.
    bool TryPushRaidRewardsState();

    void OnCreate() override;
    void OnUpdate() override;

private:
    using Boss = std::shared_ptr<MPRaidBossData>;

    void RaidBossChangedHandler(const Boss& boss);
    void RaidBossRemovedHandler(const Boss& boss);
    void PendingResultsHandler() { _isNewsDue = true; }
    void Open(bool showPendingResults, bool isPostBattle);
    void ShowRaidBossFTUE(const MPRaidBossData& boss);
    // Leaves nothing to press but the alert.
    void ForceUserToClickRaidBossIcon();

    Boss _raidBossDataToLog;
    eRaidBossState _loggedState = eRaidBossState::INACTIVE;
    bool _isNewsDue = true;  // to be told as soon as the player is free
    bool _isAlertNext = false;  // the player has just been told to press it
};
