/*
 * Loads one season of the arena, shows it and keeps it up to date from the server's events.
 * ShowWhatIsOn picks the season and the mode; Load drops the old progress, sends the requests and
 * starts a time limit. The answers may come in any order: their handlers set the three loaded
 * flags and call TryCompleteLoading, which goes on only when all are set. _eventData can be null
 * only in EMPTY mode, so a handler that has ruled that mode out may read it.
 */
#include "multiplayer/events/arena/MPArenaModeInfoState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/ServerTimeController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/text/MPArenaModeDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/hints/ArenaFtue.h"
#include "net/NetworkArenaAPI.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"

REGISTER_COMPONENT(MPArenaModeInfoState);

void MPArenaModeInfoState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPArenaMode/MPArenaModeInfo";
}

void MPArenaModeInfoState::Activate(SceneObject& container, Transition transInInfo) {
    // Taken out of the shared place, so that opening the screen again without new info doesn't
    // repeat the old source or the return from a battle.
    const auto info = std::exchange(MPSharedStateInfo::arenaInfo, nullptr);
    source = info ? info->source : eAmplitudeArenaModeOpenSource::NONE;
    _cameFromBattle = info && info->cameFromBattle;
    _isBeingTold = false;
    currentEnergyLevels.reset();
    PlainState::Activate(container, std::move(transInInfo));
    arenaUI().SetUp(App::net->player->data);
    PlayMusic();
    auto& saved = SaveDataController::Get();
    // The exchange hands back the old value, so the save is written only the first time.
    if (!std::exchange(saved.multiplayer.hasCompletedArenaBuildingNavigationFtue, true))
        saved.Save(eSaveDataType::MULTIPLAYER);
    // The answer comes through OnPendingRewardsRetrieved. Until then ShowWhatIsOn works with the
    // rewards and seasons already known.
    App::net->arena->RequestPendingRewards();
    ShowWhatIsOn();

    const auto& world = MPSharedStateInfo::worldInfo;
    if (!world || world->lastBattleOutcome != eBattleOutcomeType::FORCE_END) return;
    // Reset so that the notice appears once. WhatWasBefore then also finds no outcome and adds no
    // fame for the broken-off battle.
    world->lastBattleOutcome = eBattleOutcomeType::NONE;
    // While this is set, TryCompleteLoading holds back the initial state; the popup's callback
    // clears it and tries again.
    _isBeingTold = true;
    App::states->Get<GenericPopupState>()->Ask(MPArenaModeDefs::Text("ARENA_GRACE_NOT_REGISTERED_INFO_1"), {}, true,
                                               {this, &MPArenaModeInfoState::PlayerForceKickedConfirmCallback});
}

void MPArenaModeInfoState::PlayerForceKickedConfirmCallback(int) {
    _isBeingTold = false;
    TryCompleteLoading();
}

void MPArenaModeInfoState::PlayMusic() { App::sound->PlaySoundtrack(AudioDefs::ST_ARENA, AudioDefs::ST_ARENA_V); }

void MPArenaModeInfoState::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    PlayMusic();
    arenaUI().UpdateTeamPanel();
    arenaUI().ActivateUI();
    // A load under way has sent its own requests, and a celebration shouldn't have its ranking
    // replaced. Otherwise the figures may have aged while another state lay above, so they are
    // asked for again.
    if (_mode != Mode::SEASON || arenaUI().isLoadingScreenActive() || arenaUI().isCelebrating()) return;
    App::net->arena->RequestLeaderboard(_eventData, false);
    if (_eventData->phase == eArenaPhase::ACTIVE) App::net->arena->RequestEnergyLevels(_eventData);
    TryShowFTUE();
}

void MPArenaModeInfoState::Deactivate(Transition transOutInfo) {
    // Read before the transition is moved into the base class, after which it can't be relied on.
    const float seconds = transOutInfo ? transOutInfo->duration : .5f;
    PlainState::Deactivate(std::move(transOutInfo));
    App::sound->StopSoundtrack(seconds);
}

void MPArenaModeInfoState::AddEvents() {
    // arenaUI() dereferences ui(), so the screen's events can be joined only when there is one.
    // The server's events don't depend on it.
    if (ui()) {
        MPArenaModeInfoUI& screen = arenaUI();
        Listen(screen.BackEvent, &MPArenaModeInfoState::UIBackHandler);
        Listen(screen.BattleEvent, &MPArenaModeInfoState::UIBattleHandler);
        Listen(screen.CollectRewards, &MPArenaModeInfoState::UICollectRewardHandler);
        Listen(screen.EditTeam, &MPArenaModeInfoState::UIEditTeamHandler);
        Listen(screen.ActivityUpdateCeremonyComplete, &MPArenaModeInfoState::CeremonyCompleteHandler);
    }
    NetworkArenaAPI& arena = *App::net->arena;
    Listen(arena.OnPendingRewardsRetrieved, &MPArenaModeInfoState::UpdateToPendingRewardsMode);
    Listen(arena.OnFailedToClaimReward, &MPArenaModeInfoState::RewardClaimFailedHandler);
    Listen(arena.OnClaimReward, &MPArenaModeInfoState::RewardClaimCompleteHandler);
    Listen(arena.OnArenaLeaderboardReceived, &MPArenaModeInfoState::UILeaderboardHandler);
    Listen(arena.OnArenaUnregisteredPlayer, &MPArenaModeInfoState::UIUnregisteredHandler);
    Listen(arena.OnArenaEnergyReceived, &MPArenaModeInfoState::UIEnergyHandler);
    Listen(arena.OnArenaChanged, &MPArenaModeInfoState::UpdateArenaState);
    Listen(arena.OnArenaAdded, &MPArenaModeInfoState::ArenaAddedHandler);
    Listen(App::net->battle->StartEvent, &MPArenaModeInfoState::BattleStartHandler);
}

// ---- Seasons

// What a finished season owes comes first, then the one that runs.
void MPArenaModeInfoState::ShowWhatIsOn() {
    const NetworkArenaAPI& arena = *App::net->arena;
    // Rewards without season data are passed over, because Load needs the season in this mode.
    const auto owed =
        std::ranges::find_if(arena.pendingRewards, [](const auto& season) { return season.eventData != nullptr; });
    if (owed != arena.pendingRewards.end()) return Load(Mode::PENDING_RESULTS, owed->eventData);
    // Relies on the order of eArenaPhase: the phases from NOT_STARTED to GRACE_KICKOUT count as a
    // season that runs.
    const auto running = std::ranges::find_if(arena.activeArenas, [](const Season& season) {
        return season->phase >= eArenaPhase::NOT_STARTED && season->phase <= eArenaPhase::GRACE_KICKOUT;
    });
    if (running != arena.activeArenas.end()) return Load(Mode::SEASON, *running);
    // With no season known at all the empty view gets null. This is the one way for _eventData to
    // become null.
    Load(Mode::EMPTY, arena.activeArenas.empty() ? nullptr : arena.activeArenas.front());
}

void MPArenaModeInfoState::Load(Mode mode, Season season) {
    _mode = mode;
    _eventData = std::move(season);
    // Answers for the season before must not count for this one, so the flags go down before
    // anything is requested.
    _hasLoadedRewards = _hasLoadedEnergy = _hasLoadedUserData = false;
    _search.Stop();
    _loadWatch.Stop();
    arenaUI().SetLoadingActive();
    NetworkArenaAPI& arena = *App::net->arena;
    if (mode == Mode::EMPTY) {
        ArenaFtue::ResetIfFailedToComplete();
        arenaUI().SetUpEmptyView(_eventData);
        // The empty view waits for no answer, so everything counts as loaded and the loading ends
        // at once.
        _hasLoadedRewards = _hasLoadedEnergy = _hasLoadedUserData = true;
        return TryCompleteLoading();
    }
    // Started before the requests, so that it is already running when the first answer can stop
    // it.
    _loadWatch = Start(FailToLoadChecker());
    arenaUI().SetUpArenaInfo(_eventData);
    if (mode == Mode::PENDING_RESULTS) arenaUI().SetUpClaimRewardsView();
    arena.RequestLeaderboard(_eventData, mode == Mode::PENDING_RESULTS);
    // Energy is asked for only in an active season. Elsewhere it has to count as loaded, or
    // TryCompleteLoading would wait until the time limit strikes.
    if (mode == Mode::SEASON && _eventData->phase == eArenaPhase::ACTIVE) arena.RequestEnergyLevels(_eventData);
    else _hasLoadedEnergy = true;
    // The id is copied into the callback, because _eventData may be another season when the answer
    // comes; UpdateRewardBrackets compares the two.
    arena.RequestRewardBrackets(_eventData, {this, [this, id = _eventData->id](std::vector<ArenaRewardTier> tiers) {
                                                 UpdateRewardBrackets(id, std::move(tiers));
                                             }});
}

Steps MPArenaModeInfoState::FailToLoadChecker() {
    // TryCompleteLoading stops this wait as soon as all answers are in, so the popup appears only
    // after 15 s without them.
    co_await Seconds(kMaxLoadingTimeBeforeFailInSeconds);
    const std::string text =
        Format(MPArenaModeDefs::Text("FAILED_TO_CONNECT_TO_FEATURE"), MPArenaModeDefs::Text("ARENA_NAME_2"));
    App::states->Get<GenericPopupState>()->Ask(text, {}, true, {this, [this](int) { Start(WaitToLeaveState()); }});
}

Steps MPArenaModeInfoState::WaitToLeaveState() {
    co_await Seconds(kDelayBeforeClosingMenuOnFailedToLoad);
    // Another state may have come to the front during the wait, and GoBack would then act on that
    // one.
    if (App::states->currentState() == this) App::states->GoBack();
}

void MPArenaModeInfoState::TryCompleteLoading() {
    // Later refreshes call this too. With the loading screen gone they end here, so the initial
    // state isn't set a second time.
    if (!_hasLoadedRewards || !_hasLoadedEnergy || !_hasLoadedUserData || !arenaUI().isLoadingScreenActive()) return;
    // Stopped before the test for the notice, so that the time a player takes to read it doesn't
    // count as failed loading.
    _loadWatch.Stop();
    if (_isBeingTold) return;
    // The id is remembered, so a season's end is celebrated once even if its results are loaded
    // again.
    const bool isSeasonOver = _mode == Mode::PENDING_RESULTS && _celebratedSeason != _eventData->id;
    if (isSeasonOver) _celebratedSeason = _eventData->id;
    arenaUI().SetInitialState(WhatWasBefore(), isSeasonOver);
    if (source != eAmplitudeArenaModeOpenSource::NONE) StoreScore(&MultiplayerSaveData::eloWhenLastOpenedArena);
}

// Tells the screen where the player stood, so that it can show the change. With a saved fame of
// 1200, rank 8 and a battle won for 25, it gives 1200, 8 and 25. If another season was saved, the
// fame is the score the battle began with and the rank stays unset. With neither a fitting save
// nor a battle it gives nothing.
std::optional<MPArenaModeInfoUI::Before> MPArenaModeInfoState::WhatWasBefore() const {
    const MultiplayerSaveData& saved = SaveDataController::Get().multiplayer;
    const auto* battle = dynamic_cast<const MPArenaBattleMetaData*>(App::net->battle->meta.get());
    if (!_eventData) return {};
    const bool isKnown = saved.arenaId == _eventData->id, isFromBattle = _cameFromBattle && battle;
    if (!isKnown && !isFromBattle) return {};
    MPArenaModeInfoUI::Before before;
    before.fame = std::max(0, isKnown ? saved.arenaFame : battle->attackerScore);
    if (isKnown) before.rank = saved.arenaRank;
    if (!isFromBattle) return before;
    switch (MPSharedStateInfo::worldInfo->lastBattleOutcome) {
        using enum eBattleOutcomeType;
        case PLAYER_WON: before.battleFame = battle->attackerWinDelta; break;
        case NONE:
        case FORCE_END: break;
        // Every outcome other than those above counts as a loss.
        default: before.battleFame = battle->attackerLoseDelta;
    }
    return before;
}

// ---- What the server tells of them. Late answers may speak of another season.

void MPArenaModeInfoState::UILeaderboardHandler(const ArenaLeaderboardResponse& ranking) {
    // An answer without an id is taken as meant for the season shown; one with a different id is
    // dropped.
    if (!_eventData || _mode == Mode::EMPTY || (!ranking.id.empty() && ranking.id != _eventData->id)) return;
    std::vector<MPArenaLeaderboardEntry> rows;
    for (const Wire::Value& told : ranking.results) {
        // A row that can't be read costs only itself. It is added after it was read in full, so no
        // half-filled row gets into the ranking.
        try {
            MPArenaLeaderboardEntry row;
            row.SetFromDict(told);
            rows.push_back(std::move(row));
        } catch (const Wire::Mismatch& fault) {
            Log::Info("a row of the arena's ranking is left out: " + std::string(fault.what()));
        }
    }
    // The saved rank means something only within its own season; for another one -1 is handed
    // over.
    const MultiplayerSaveData& saved = SaveDataController::Get().multiplayer;
    _hasLoadedUserData = true;
    arenaUI().SetUpLeaderboard(std::move(rows), ranking.promotion_trophy_amount, ranking.relegation_trophy_amount,
                               saved.arenaId == _eventData->id ? saved.arenaRank : -1);
    TryCompleteLoading();
}

void MPArenaModeInfoState::UIUnregisteredHandler() {
    if (_mode == Mode::EMPTY) return;
    // No ranking comes for a player who isn't registered, so this answer takes its place and lets
    // the loading finish.
    _hasLoadedUserData = true;
    if (_mode == Mode::SEASON) arenaUI().SetUpUnregistered();
    TryCompleteLoading();
}

void MPArenaModeInfoState::UIEnergyHandler(const ArenaEnergyResponse& energy) {
    if (_mode != Mode::SEASON) return;
    // Set even if the season has left its active phase since the request, or the loading would
    // wait for energy that is no longer shown.
    _hasLoadedEnergy = true;
    if (_eventData->phase == eArenaPhase::ACTIVE) {
        currentEnergyLevels = energy;
        arenaUI().SetEnergyValues(energy.energy_amount, energy.energy_time.seconds);
    }
    TryCompleteLoading();
}

// Energy comes back while one waits; the server counts the same.
void MPArenaModeInfoState::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    if (_mode != Mode::SEASON || _eventData->phase != eArenaPhase::ACTIVE || !currentEnergyLevels) return;
    const double refill = _eventData->energyRefilTimeMinutes * 60.0, now = App::serverTime->now();
    ArenaEnergyResponse& energy = *currentEnergyLevels;
    const bool isFull = energy.energy_amount >= _eventData->maxEnergy;
    // With 20 minutes to a unit and the last refill at 5000 s, nothing is added before 6200 s.
    // Without the test for a refill time of zero, a unit would be added on each call until the
    // energy is full.
    if (refill <= 0 || isFull || energy.energy_time.seconds + refill > now) return;
    ++energy.energy_amount;
    energy.energy_time.seconds = now;
    arenaUI().SetEnergyValues(energy.energy_amount, now);
}

void MPArenaModeInfoState::UpdateRewardBrackets(const std::string& seasonId, std::vector<ArenaRewardTier> tiers) {
    // The tiers may arrive after another season was loaded. The mode is tested first, because
    // _eventData may be null in EMPTY.
    if (_mode == Mode::EMPTY || _eventData->id != seasonId) return;
    _hasLoadedRewards = true;
    arenaUI().UpdateRewards(std::move(tiers));
    TryCompleteLoading();
}

// ---- Seasons pass while one looks at them

void MPArenaModeInfoState::UpdateArenaState(const Season& changed) {
    if (!_eventData || changed->id != _eventData->id) return;
    const eArenaPhase phase = changed->phase;
    const bool isTutorialOver = SaveDataController::Get().multiplayer.hasCompletedTutorialBattleFtue;
    // Hints stay in the active phase, and in GRACE_NO_NEW_BATTLES once the tutorial battle is
    // done. In any other phase the arrow goes.
    if (phase != eArenaPhase::ACTIVE && !(phase == eArenaPhase::GRACE_NO_NEW_BATTLES && isTutorialOver)) {
        ArenaFtue::ResetIfFailedToComplete();
        arenaUI().DestoryArrow();
    }
    if (phase == eArenaPhase::COOLDOWN) App::net->arena->RequestPendingRewards();
    // Whoever has won something hears of it in a moment.
    const bool isOver = phase >= eArenaPhase::COOLDOWN || phase == eArenaPhase::NONE;
    // Only a running season gives way to the empty view. In PENDING_RESULTS the season is over
    // anyway, and its rewards must stay on the screen.
    if (isOver && _mode == Mode::SEASON) Load(Mode::EMPTY, changed);
    else if (_mode == Mode::SEASON) arenaUI().UpdateDialogPanel();
}

void MPArenaModeInfoState::ArenaAddedHandler(const Season&) {
    // A new season doesn't push aside one that is being looked at, nor rewards that wait.
    if (_mode == Mode::EMPTY) ShowWhatIsOn();
}

void MPArenaModeInfoState::UpdateToPendingRewardsMode() {
    const auto& owed = App::net->arena->pendingRewards;
    // Loading the same results again would bring back the loading screen over them, so the choice
    // is made anew only if the first season owed is another one.
    const bool isShown = _mode == Mode::PENDING_RESULTS && !owed.empty() && owed.front().id == _eventData->id;
    if (!isShown) ShowWhatIsOn();
}

// ---- Rewards

void MPArenaModeInfoState::UICollectRewardHandler() {
    // Locked so that a claim isn't sent twice. The handlers for success and failure have to unlock
    // it.
    ActivateInput(false);
    App::net->arena->RequestClaimRewards(_eventData);
}

void MPArenaModeInfoState::ForgetOwed(const std::string& seasonId) const {
    std::erase_if(App::net->arena->pendingRewards, [&](const auto& owed) { return owed.id == seasonId; });
}

void MPArenaModeInfoState::RewardClaimCompleteHandler(const Season& season, const std::vector<Wire::Value>& results) {
    // Comes first, because ShowWhatIsOn would otherwise pick the same season again, and the test
    // for further rewards below would count it.
    ForgetOwed(season->id);
    ActivateInput(true);
    const RewardList rewards = MPRewardData::GetRewardDatasForDictArray(eRewardSource::ARENA, results);
    // With nothing to show, the screen goes straight on to the next season.
    if (rewards.empty()) return ShowWhatIsOn();
    App::braze->LogCustomEvent(BrazeDefs::kArenaRewardsCollectedKey);
    App::net->player->data->ApplyRewardDatas(rewards);
    // Those of an older season may wait, too.
    GameDefs::ShowRewards(
        std::make_shared<MPRewardInfo>(eStateOrigin::ARENA_INFO, rewards, "", eMPRewardConfirmation::SUCCESS),
        !App::net->arena->pendingRewards.empty());
    App::net->player->GetDetails(ePlayerDataParams::POST_BATTLE);
}

void MPArenaModeInfoState::RewardClaimFailedHandler(eSocialRewardsError error) {
    const bool isFull = error == eSocialRewardsError::NOT_ENOUGH_SPACE;
    const bool isGone =
        error == eSocialRewardsError::ALREADY_CLAIMED || error == eSocialRewardsError::NO_REWARDS_PENDING;
    // Rewards that no longer exist are forgotten. After other errors, such as a lack of space,
    // they stay owed and can be claimed again.
    if (isGone) ForgetOwed(_eventData->id);
    App::states->Get<GenericPopupState>()->Ask(
        ToText(isFull ? TextDefs::WARNING_CANNOT_COLLECT_KIBBO_LIST_FULL() : TextDefs::RAID_ERROR_CANT_CLAIM_GENERAL()),
        {ToText(TextDefs::LANGUAGE_SELECT_BTN_OK())}, false, {this, [this, isGone](int) {
             ActivateInput(true);
             if (isGone) ShowWhatIsOn();
         }});
}

// ---- Team and leaving

void MPArenaModeInfoState::UIEditTeamHandler() {
    arenaUI().DestoryArrow();
    App::states->OpenAbove("MPStorageDecksState");
}

// The member pointer chooses which saved score is written, for opening or for closing. A player
// without a row in the ranking is saved with 0.
void MPArenaModeInfoState::StoreScore(int MultiplayerSaveData::*member) const {
    const MPArenaLeaderboardEntry* row = arenaUI().playerRow();
    auto& saved = SaveDataController::Get();
    saved.multiplayer.*member = row ? row->score : 0;
    saved.Save(eSaveDataType::MULTIPLAYER);
}

void MPArenaModeInfoState::UIBackHandler() {
    // The score is read from the screen's own row, so it is stored before the screen is left.
    StoreScore(&MultiplayerSaveData::eloWhenLastClosedArena);
    App::states->GoBack();
}
