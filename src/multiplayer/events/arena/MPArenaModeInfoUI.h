#pragma once

#include "app/UIBase.h"
#include "content/multiplayer/MPArenaEventData.h"
#include "content/multiplayer/MPLeaderboardEntry.h"
#include "content/text/MPArenaModeDefs.h"
#include "engine/core/Event.h"
#include "engine/core/Tween.h"
#include "ui/dialogue/DialogueData.h"

class ArenaCurtain;
class ArenaPodium;
class ArenaPurse;
class ComponentType;
class DialogueUI;
class Label;
class MenuBase;
class MenuDialogue;
class MPArenaModeLeaderboardCell;
class MPArenaModeRewardsCell;
class ScrollMenu;
class TutorialTipArrowUI;
struct MPPlayerData;

inline std::string Say(std::string_view key) { return MPArenaModeDefs::Text(key); }

// A season of the arena: the ranking, what its places win, the player's standing and team, and the way into battle.
// When the player has been away or in a battle, it celebrates what has changed.
class MPArenaModeInfoUI : public UIBase {
public:
    enum class ViewMode {
        ACTIVE,
        UNREGISTERED,  // the season runs, but the player isn't in its ranking yet
        CLAIM_REWARDS,
        EMPTY,  // between two seasons
    };
    enum class eTab { Rewards, Leaderboard, Activity };
    using Season = std::shared_ptr<MPArenaEventData>;

    // How the player stood when they last saw this season.
    struct Before {
        int fame = 0;
        int rank = -1;       // below 1: not known
        int battleFame = 0;  // what the player's own last battle has changed
    };

    static void Describe(ComponentType& type);

    Event<> BackEvent, BattleEvent, CollectRewards, EditTeam;
    Event<> ActivityUpdateCeremonyComplete;  // also when there was nothing to celebrate

    void SetUp(const std::shared_ptr<MPPlayerData>& player);
    void ActivateUI();

    // ---- What the screen shows (of the views, after a season)

    void SetUpArenaInfo(Season season);
    void SetUpEmptyView(Season coolingDown);
    void SetUpClaimRewardsView();
    void SetUpUnregistered();
    // `lastRank` is the player's when they last saw this season, or -1.
    void SetUpLeaderboard(std::vector<MPArenaLeaderboardEntry> rows, int promotionTrophyAmount,
                          int relegationTrophyAmount, int lastRank);
    void UpdateRewards(std::vector<ArenaRewardTier> tiers);
    void SetEnergyValues(int energy, double energyTime);
    void UpdateTeamPanel();
    void UpdateDialogPanel();
    void SetDialogueText(const std::string& text);
    void SetTab(eTab tab);

    const MPArenaLeaderboardEntry* playerRow() const;
    // The first that has this place; -1 for none. The best is 0.
    static int GetPlayerRewardBracketIndex(int rank, const std::vector<ArenaRewardTier>& tiers);
    // How much of the way from the lower to the better bracket is done.
    static float ProgressToNextTier(int score, int relegation, int promotion);

    // ---- Waiting

    void SetLoadingActive();
    // Everything has come: what has changed since then? At the end of a season the podium follows.
    void SetInitialState(std::optional<Before> before, bool isSeasonOver);
    bool isLoadingScreenActive() const;
    bool isCelebrating() const { return static_cast<bool>(_celebration); }
    Steps BattleTransition();
    void CancelBattleTransition();

    // ---- Hints

    void DisplaySpeach(DialogueData speech, Callback<> callback);
    void PointAtEditTeam();
    void PointAtBattle();
    void DestoryArrow();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    struct Board {
        Ref<SceneObject> object, empty;
        Ref<ScrollMenu> list;
    };
    Board FindBoard(const char* name) const;
    void ClearBoard(Board& board, const std::string& emptyText, const char* picture);
    bool IsActive() const;  // the season that shows
    const char* WhyNotListed() const;
    void ShowStanding(bool isShown);
    void ShowScore(int score);
    void ShowTab(const char* name, bool isChosen);
    void ShowTimeLeft();
    void SetupBattleButton();
    void SetupClaimButton();
    void UpdatePlayerRewardsBracket(int rank, bool center);
    void UpdatePlayerProgressToNextTier();
    void SetInteractable(bool isInteractable);

    void MainMenuBtnPressedHandler(int index);
    void EditTeamBtnPressedHandler();
    void OnTabButtonPressed(eTab tab);
    void PointAt(SceneObject& widget, eDirection from);

    // ---- Ceremonies (MPArenaModeInfoUICeremonies.cpp)

    Steps OpenCurtainAndCelebrate(std::optional<Before> before, bool isSeasonOver);
    Steps PlayFameChangedCeremony(Before before);
    Steps PlayRewardTierChangedCeremony(Before before);
    Steps PlayLeaderboardUpdateCeremony(Before before);
    Steps PlayPodium(const char* heading, const char* info, int placeBefore);
    // Above the list and its window, at the same place on the screen.
    template <class Cell>
    Cell& Copy(const Cell& cell, const char* resource, Board& board);

    ViewMode _viewMode = ViewMode::EMPTY;
    eTab _currentTab = eTab::Leaderboard;
    Season _eventData;
    std::shared_ptr<MPPlayerData> _player;
    std::vector<MPArenaLeaderboardEntry> _rows;
    std::vector<ArenaRewardTier> _rewardsDataCache;  // the best first
    std::vector<Ref<MPArenaModeRewardsCell>> _rewardsCells;
    std::vector<Ref<MPArenaModeLeaderboardCell>> _leaderboardCells;
    int _playerLeaderboardCellIndex = -1;
    int _promotionTrophyAmount = 0, _relegationTrophyAmount = 0;

    Running _celebration;

    Board _leaderboard, _rewards;
    Ref<ArenaCurtain> _curtain;
    Ref<ArenaPodium> _podium;
    Ref<ArenaPurse> _purse;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<DialogueUI> _dialoguePopup;
    Ref<TutorialTipArrowUI> _FtueArrow;
};
