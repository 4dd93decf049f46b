/*
 * Declares the view half of the raid screen, which holds no raid logic: it is handed boss data,
 * tiers and rankings and draws them. It keeps copies of the tiers, the asset id and the player's
 * rank and score, because later calls combine them. BackEvent and CollectEvent are its way of
 * reporting presses.
 */
#pragma once

#include "app/UIBase.h"
#include "content/multiplayer/MPLeaderboardEntry.h"
#include "content/multiplayer/MPRaidBossData.h"
#include "content/multiplayer/MPRewardTiers.h"
#include "ui/kibbo/KibboImage.h"

class MenuBase;
class MenuDialogue;
class MPRaidBossRewardsCell;
class Particles;
class ScrollMenu;

// The boss on its stage, and beside it who has hurt it most and what that is worth.
class MPRaidBossInfoUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> BackEvent, CollectEvent;

    void SetUp();
    void ShowCollect();
    void PopulateBossInfo(const MPRaidBossData& boss, bool isPendingRewards);
    void SetBossStateTime(const MPRaidBossData& boss);
    void UpdateRewards(std::vector<RaidRewardTier> tiers);
    void UpdateLeaderboard(const std::vector<MPRaidBossLeaderboardEntry>& entries);
    void SetDialogueText(const std::string& text);
    // The boss has been beaten: everybody should see it go down. Nothing tells of it before.
    void HideFall();
    // A coroutine: whoever starts it can await its end before restoring text and music.
    Steps BossFalls();

    // Zero until UpdateLeaderboard has met the local player's entry.
    int playerScore() const { return _playerScore; }

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    enum class eTab { Rewards, Leaderboard };

    void SetTab(eTab tab);
    void ToggleTabHandler() { SetTab(_currentTab == eTab::Rewards ? eTab::Leaderboard : eTab::Rewards); }
    void ToggleInfoHandler();
    void MainMenuBtnPressedHandler(int index);
    void ShowResult(eRaidBossState state);
    void ShowRewardKibbo();
    void ShowVictoryBonus();
    void ShowPlayer();
    void HighlightBracket();

    eTab _currentTab = eTab::Rewards;
    // A rank of -1 means that the player has no place in the ranking.
    int _playerRank = -1, _playerScore = 0;
    std::vector<RaidRewardTier> _rewardsDataCache;
    // Entry i belongs to tier i in _rewardsDataCache.
    std::vector<Ref<MPRaidBossRewardsCell>> _rewardsCells;
    std::string _assetId;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _rewardsMainMenu, _leaderboardMainMenu;
    Ref<KibboImage> _mainBossImage;
    std::vector<Ref<Particles>> _confetti;
};
