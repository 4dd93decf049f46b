#pragma once

#include "app/PlainState.h"
#include "content/multiplayer/MPRaidBossData.h"
#include "multiplayer/events/raid/MPRaidBossInfoUI.h"
#include "multiplayer/hints/RaidFtue.h"

enum class eSocialRewardsError;
struct RewardData;

// A raid: the one that runs, or one that is over and whose rewards the player hasn't collected.
class MPRaidBossInfoState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void AddEvents() override;
    void TransitionInComplete() override;
    void Deactivate(Transition transOutInfo) override;
    void ManualUpdate(float deltaTime) override;
    bool IsSilenceMeant() const override { return IsFallDue() || _falling; }

private:
    MPRaidBossInfoUI& raidUI() const { return static_cast<MPRaidBossInfoUI&>(*ui()); }
    void ShowPendingResult();
    void ShowRunningRaid();
    void ScoresHandler(std::vector<MPRaidBossLeaderboardEntry> leaderboard);
    void RaidBossChangedHandler(const std::shared_ptr<MPRaidBossData>& boss);
    void ResultsHandler();
    void RaidBossRemovedHandler(const std::shared_ptr<MPRaidBossData>& boss);
    std::string MenuText();
    void PlayMusic() const;
    // Everybody sees it once.
    bool IsFallDue() const;
    void TryShowFall();
    Steps ShowFall();

    void ShowHints();
    void ShowFirstPermits();

    void UICollectHandler();
    void ClaimedHandler(std::vector<std::shared_ptr<RewardData>> rewards, eSocialRewardsError error);
    void UIBackHandler();

    static constexpr int kMinLeaderboardEntries = 7;
    static constexpr float kActiveDialogueCycleTime = 4;

    std::shared_ptr<MPRaidBossData> _boss;  // null: there is none any more
    eRaidBossState _lastBossState = eRaidBossState::INACTIVE;
    bool _showPendingResults = false, _openedPostBattle = false;
    Running _falling;
    std::string _eventId;  // to claim
    int _activeDialogueCycleIndex = 1;
    float _activeDialogueDisplayTime = 0;
    std::optional<eRaidBossFTUE> _lastHint;
    int _firstPermits = 0;  // as the last hint tells them: more may come while one reads it
};
