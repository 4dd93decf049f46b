/*
 * Ties the arena's screen to its seasons, battles, rewards and hints. They all work on one set of
 * private fields: the mode, its season, the loaded flags and the energy last told. Many of the
 * methods are handlers registered in AddEvents, so they run in whatever order the server and the
 * player bring about and have to check the mode or the season themselves.
 */
#pragma once

#include "app/MPSharedStateInfo.h"
#include "app/PlainState.h"
#include "multiplayer/events/arena/MPArenaModeInfoUI.h"
#include "net/wire/Arena.h"
#include "profile/MultiplayerSaveData.h"

// A scoped enum declared ahead has int beneath it, so it can be passed by value here without its
// header.
enum class eSendInviteError;
enum class eSocialRewardsError;
struct MPOpponentData;

// The arena: climbing the ranking of the season that runs, or the rewards of one that is over. It opens with what
// MPSharedStateInfo::arenaInfo says, and follows the seasons while it is open.
class MPArenaModeInfoState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void AddEvents() override;
    void ManualUpdate(float deltaTime) override;

private:
    using Season = MPArenaModeInfoUI::Season;
    // SEASON is for one that runs, from before its start to its grace phases, PENDING_RESULTS for
    // one that still owes rewards, and EMPTY for everything else.
    enum class Mode { SEASON, PENDING_RESULTS, EMPTY };

    // Needs an existing screen of exactly this type; the cast checks neither.
    MPArenaModeInfoUI& arenaUI() const { return static_cast<MPArenaModeInfoUI&>(*ui()); }
    void PlayMusic();
    void PlayerForceKickedConfirmCallback(int);

    // ---- Seasons, and what the server tells of them

    void ShowWhatIsOn();
    // The season may be null only with Mode::EMPTY.
    void Load(Mode mode, Season season);
    Steps FailToLoadChecker();
    Steps WaitToLeaveState();
    void TryCompleteLoading();
    std::optional<MPArenaModeInfoUI::Before> WhatWasBefore() const;
    void UILeaderboardHandler(const ArenaLeaderboardResponse& ranking);
    void UIUnregisteredHandler();
    void UIEnergyHandler(const ArenaEnergyResponse& energy);
    void UpdateRewardBrackets(const std::string& seasonId, std::vector<ArenaRewardTier> tiers);
    void UpdateArenaState(const Season& changed);
    void ArenaAddedHandler(const Season& added);
    void UpdateToPendingRewardsMode();

    // ---- Battles (MPArenaModeInfoStateBattle.cpp)

    bool HasEnergy() const;
    void UIBattleHandler();
    Steps SearchForMatch();
    void FailedToConnectPlayerCallback(eSendInviteError error);
    void FailedConnectingPlayerConfirmCallback(int = 0);
    void OpenCouponsShop(int buttonNum);
    void BattleStartHandler(std::string battleType, std::shared_ptr<MPOpponentData> enemy);

    // ---- Rewards, team and leaving

    void UICollectRewardHandler();
    void RewardClaimCompleteHandler(const Season& season, const std::vector<Wire::Value>& results);
    void RewardClaimFailedHandler(eSocialRewardsError error);
    void ForgetOwed(const std::string& seasonId) const;
    void UIEditTeamHandler();
    void UIBackHandler();
    void StoreScore(int MultiplayerSaveData::*member) const;

    // ---- Hints (MPArenaModeInfoStateHints.cpp)

    void CeremonyCompleteHandler();
    void TryShowFTUE();
    void ShowPostMatchFtue();
    void TellOfShortTeam();
    void HostSays(std::vector<std::string> pages, void (MPArenaModeInfoState::*then)());
    void FirstEnterTold();
    void EditTeamTold();
    void StartBattleTold();
    void PostMatchTold();
    void ShortTeamTold();

    static constexpr float kMinimumSearchTimeInSeconds = 1.5f, kDelayBeforeClosingMenuOnFailedToLoad = 1,
                           kMaxLoadingTimeBeforeFailInSeconds = 15;

    eAmplitudeArenaModeOpenSource source{};
    Mode _mode = Mode::EMPTY;
    Season _eventData;
    // Empty until the server has told, and emptied again by Activate. ManualUpdate counts it up
    // between the answers.
    std::optional<ArenaEnergyResponse> currentEnergyLevels;
    // All three have to be set before the loading ends; what a mode doesn't need is set by Load
    // itself.
    bool _hasLoadedRewards = false, _hasLoadedEnergy = false, _hasLoadedUserData = false;
    // Lets WhatWasBefore add what the last battle won or lost.
    bool _cameFromBattle = false;
    bool _isBeingTold = false;  // that the season ended their battle; the rest comes after it
    std::string _celebratedSeason;  // its end has been
    // The first runs FailToLoadChecker, the second SearchForMatch. Load stops both, so neither
    // outlives its season.
    Running _loadWatch, _search;
};
