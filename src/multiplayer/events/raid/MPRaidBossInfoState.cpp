/*
 * Drives the raid screen in one of two modes: the room's first boss while a raid runs, or a
 * finished raid's pending result with rewards to claim. Activate picks the mode, and
 * ShowRunningRaid switches to the second when the boss is at its reward stage and results are
 * there. Network events refresh the view, the score reply fills the ranking and starts the music,
 * and ManualUpdate keeps the clock and the dialogue moving. A beaten boss is presented as still
 * standing until ShowFall has played for it.
 */
#include "multiplayer/events/raid/MPRaidBossInfoState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/multiplayer/MPRewardData.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRaidAPI.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"

REGISTER_COMPONENT(MPRaidBossInfoState);

using enum eRaidBossState;

void MPRaidBossInfoState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPRaidBossInfo/MPRaidBossInfo";
}

void MPRaidBossInfoState::Activate(SceneObject& container, Transition transInInfo) {
    MPRaidBossInfo& info = MPSharedStateInfo::raidBossInfo;
    // The exchange stands left of the &&, so the request is used up even when there are no results
    // to show.
    _showPendingResults = std::exchange(info.showPendingResults, false) && !App::net->raid->pendingResults.empty();
    _openedPostBattle = std::exchange(info.openedPostBattle, false);
    _activeDialogueDisplayTime = 0;
    _lastHint.reset();
    PlainState::Activate(container, std::move(transInInfo));
    // SetUp hides the collect button and ShowCollect brings it back, so this must come before the
    // mode is shown.
    raidUI().SetUp();
    _showPendingResults ? ShowPendingResult() : ShowRunningRaid();
}

// Much may have happened meanwhile.
void MPRaidBossInfoState::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    if (!_showPendingResults) ShowRunningRaid();
}

void MPRaidBossInfoState::AddEvents() {
    if (ui()) {
        Listen(raidUI().CollectEvent, &MPRaidBossInfoState::UICollectHandler);
        Listen(raidUI().BackEvent, &MPRaidBossInfoState::UIBackHandler);
    }
    Listen(App::net->room->RaidBossAddedEvent, &MPRaidBossInfoState::RaidBossChangedHandler);
    Listen(App::net->room->RaidBossStateChangedEvent, &MPRaidBossInfoState::RaidBossChangedHandler);
    Listen(App::net->room->RaidBossRemovedEvent, &MPRaidBossInfoState::RaidBossRemovedHandler);
    Listen(App::net->raid->PendingResultsAvailableEvent, &MPRaidBossInfoState::ResultsHandler);
}

void MPRaidBossInfoState::Deactivate(Transition transOutInfo) {
    App::sound->StopSoundtrack(transOutInfo ? transOutInfo->duration : .5f);
    PlainState::Deactivate(std::move(transOutInfo));
}

// ---- What it shows

void MPRaidBossInfoState::ShowPendingResult() {
    const MPRaidBossPendingResult& result = App::net->raid->pendingResults.front();
    // A copy of its own, so the raid on show no longer depends on the room's boss, which may be
    // removed meanwhile.
    _boss = std::make_shared<MPRaidBossData>(result.boss);
    _eventId = result.eventId;
    raidUI().ShowCollect();
    raidUI().PopulateBossInfo(*_boss, true);
    raidUI().UpdateRewards(result.rewardBrackets);
    raidUI().UpdateLeaderboard(result.highscores);
    raidUI().SetDialogueText(ToText(TextDefs::RAID_REWARDS_LIST_REWARDS_INFO()));
    // Has to follow PopulateBossInfo, which sets the picture's asset and puts up the victory
    // banner that is taken down here.
    if (IsFallDue()) raidUI().HideFall();
    PlayMusic();
}

void MPRaidBossInfoState::ShowRunningRaid() {
    const auto& bosses = App::net->room->raidBosses;
    _boss = bosses.empty() ? nullptr : bosses.front();
    // The view keeps what it had; TransitionInComplete leaves the screen when it finds no boss.
    if (!_boss) return;
    _lastBossState = _boss->bossState;
    // Whoever has waited here for the rewards takes them here, whichever is told first: that it is time, or what there is.
    _showPendingResults = _boss->bossState == REWARD && !App::net->raid->pendingResults.empty();
    if (_showPendingResults) return ShowPendingResult();
    raidUI().PopulateBossInfo(*_boss, false);
    if (IsFallDue()) raidUI().HideFall();
    raidUI().UpdateRewards(App::net->raid->rewardTiers);
    raidUI().SetDialogueText(MenuText());
    // The music waits for this reply too, because the choice of track depends on the player's
    // score.
    App::net->raid->RequestScores({&raidUI(), [this](auto leaderboard) { ScoresHandler(std::move(leaderboard)); }});
}

// Pads by count: three entries get blank rows ranked 4 to 7, and seven or more get none. A reply
// that arrives after the switch to a pending result is dropped, since that result brings its own
// ranking.
void MPRaidBossInfoState::ScoresHandler(std::vector<MPRaidBossLeaderboardEntry> leaderboard) {
    if (_showPendingResults) return;
    // Places that nobody has taken yet.
    for (auto rank = std::ssize(leaderboard) + 1; rank <= kMinLeaderboardEntries; ++rank)
        leaderboard.emplace_back().ranking = static_cast<int>(rank);
    raidUI().UpdateLeaderboard(leaderboard);
    PlayMusic();
}

std::string MPRaidBossInfoState::MenuText() {
    // While the fall is still to be shown, a dead boss gets the active text, so that the dialogue
    // doesn't give the ending away.
    switch (IsFallDue() ? ACTIVE : _boss->bossState) {
        case BUILD_UP:
            return Format(TextDefs::RAID_REWARDS_LIST_BUILDUP_INFO(),
                          MPDimensionsDefs::GetTitleForWorld(std::to_string(_boss->worldId)));
        case ACTIVE:
        case GRACE:
            // Each call here moves to the other text. The index starts at 1, so the first call
            // makes it 0 and gives INFO_1, the next makes it 1 and gives INFO_2.
            _activeDialogueCycleIndex = (_activeDialogueCycleIndex + 1) % 2;
            if (_activeDialogueCycleIndex == 0) return ToText(TextDefs::RAID_REWARDS_LIST_ACTIVE_INFO_1());
            return Format(TextDefs::RAID_REWARDS_LIST_ACTIVE_INFO_2(), TextDefs::RAID_CURRENCY_PLURAL());
        case CLEANUP:
        case BOSS_DEAD: return ToText(TextDefs::RAID_REWARDS_LIST_CLEANUP_INFO());
        case REWARD: return ToText(TextDefs::RAID_REWARDS_LIST_REWARDS_INFO());
        case INACTIVE: break;
    }
    return "";
}

void MPRaidBossInfoState::PlayMusic() const {
    // Silent before and during the fall; ShowFall calls this again once it is over.
    if (!_boss || IsFallDue() || _falling) return;
    // playerScore() comes from the last UpdateLeaderboard, so the ranking must be filled in before
    // this is asked. An active raid in which the player has scored nothing still counts as
    // waiting.
    const bool isWaiting = _boss->bossState == BUILD_UP || (_boss->bossState == ACTIVE && raidUI().playerScore() == 0);
    const auto play = [](const std::string& track, bool isLoop) { App::sound->PlaySoundtrack(track, 1, 0, isLoop); };
    if (isWaiting) play(AudioDefs::ST_RAID_BOSS_WAITING, true);
    else if (_boss->bossState == CLEANUP) play(AudioDefs::ST_RAID_BOSS_ESCAPED, false);
    else if (_boss->bossState == BOSS_DEAD) play(AudioDefs::ST_RAID_BOSS_VICTORY, true);
    else play(AudioDefs::ST_RAID_BOSS_MENU, true);
}

void MPRaidBossInfoState::ManualUpdate(float deltaTime) {
    PlainState::ManualUpdate(deltaTime);
    // SetBossStateTime would switch the clock back on, which HideFall has hidden, so nothing is
    // updated until the fall is done.
    if (!ui() || !_boss || _showPendingResults || IsFallDue() || _falling) return;
    raidUI().SetBossStateTime(*_boss);
    if (!_boss->isDisplayingAsActive()) return;
    _activeDialogueDisplayTime += deltaTime;
    if (_activeDialogueDisplayTime < kActiveDialogueCycleTime) return;
    _activeDialogueDisplayTime = 0;
    raidUI().SetDialogueText(MenuText());
}

// ---- While it is open

void MPRaidBossInfoState::RaidBossChangedHandler(const std::shared_ptr<MPRaidBossData>& boss) {
    if (!ui() || _showPendingResults || !_boss) return;
    // Remembers the new state and stops if it is the one already shown, so a repeated event
    // neither rebuilds the lists nor requests the scores again.
    if (std::exchange(_lastBossState, boss->bossState) == boss->bossState) return;
    ShowRunningRaid();
    // Under a popup or in mid-transition only the view is refreshed; TransitionInComplete makes
    // the same two calls later.
    if (App::states->currentState() != this || IsTransitioning()) return;
    TryShowFall();
    ShowHints();
}

void MPRaidBossInfoState::ResultsHandler() {
    // Covers results that arrive after the boss has reached REWARD. In the opposite order,
    // RaidBossChangedHandler gets there through ShowRunningRaid.
    if (ui() && !_showPendingResults && _boss && _boss->bossState == REWARD) ShowRunningRaid();
}

void MPRaidBossInfoState::RaidBossRemovedHandler(const std::shared_ptr<MPRaidBossData>&) {
    if (!ui() || _showPendingResults) return;
    // Cleared even when the screen can't be left now: ShowFall and ManualUpdate check for null,
    // and TransitionInComplete then goes back.
    _boss = nullptr;
    if (App::states->currentState() == this && !IsTransitioning()) UIBackHandler();
}

bool MPRaidBossInfoState::IsFallDue() const {
    // Only the last boss seen falling is remembered, by its netId, so the next boss gets its own
    // fall.
    return _boss && _boss->bossState == BOSS_DEAD && MPSharedStateInfo::raidBossInfo.seenFall != _boss->netId;
}

void MPRaidBossInfoState::TryShowFall() {
    if (IsFallDue()) _falling = raidUI().Start(ShowFall());
}

Steps MPRaidBossInfoState::ShowFall() {
    // Marked as seen at the start, so a fall that is cut short isn't played again. From here on
    // IsFallDue() is false and _falling alone keeps the music and the clock back.
    MPSharedStateInfo::raidBossInfo.seenFall = _boss->netId;
    co_await raidUI().BossFalls();
    // Must be cleared before PlayMusic, which does nothing while it is set.
    _falling = {};
    if (!_boss) co_return;  // the raid has ended, below a popup
    if (!_showPendingResults) raidUI().SetDialogueText(MenuText());
    PlayMusic();
}

void MPRaidBossInfoState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    if (!_boss) return UIBackHandler();
    TryShowFall();
    ShowHints();
}

// One after the other, each once its popup has closed.
void MPRaidBossInfoState::ShowHints() {
    if (_showPendingResults) return;
    using enum eRaidBossFTUE;
    // Taking the value out also clears it, so the permits are presented once, on the first call
    // after their hint.
    if (std::exchange(_lastHint, {}) == INITIAL_PERMITS) return ShowFirstPermits();
    // The order is the priority: the first step that can be displayed ends the call, and the rest
    // wait for the next one.
    for (const eRaidBossFTUE step : {EVENT_ALERT, POST_BATTLE, INITIAL_PERMITS, MORE_PERMITS}) {
        if ((step == POST_BATTLE && !_openedPostBattle) || !RaidFtue::CanDisplay(step, *_boss)) continue;
        _lastHint = step;
        _firstPermits = RaidFtue::FirstPermits(*_boss);
        return RaidFtue::Display(step, *_boss);
    }
}

// The server has given them already.
void MPRaidBossInfoState::ShowFirstPermits() {
    auto permits = std::make_shared<MPRewardData>(eRewardSource::RAID_BOSS, eRewardType::PERMIT, _firstPermits);
    MPSharedStateInfo::rewardInfo = std::make_shared<MPRewardInfo>(eStateOrigin::RAID_BOSS_FTUE, RewardList{permits}, "",
                                                                   eMPRewardConfirmation::SUCCESS);
    App::states->Set("MPRewardState", WhiteFade(.05f), WhiteFade(.2f), true, eStateAction::ADD_CURRENT_TO_CACHE);
}

// ---- Collecting and leaving

void MPRaidBossInfoState::UICollectHandler() {
    // Input stays off until the answer comes, so a second press can't claim twice. Only a failed
    // claim turns it back on, as success moves to the reward screen.
    ActivateInput(false);
    App::net->raid->ClaimRewards(_eventId, {&raidUI(), [this](RewardList rewards, eSocialRewardsError error) {
                                                ClaimedHandler(std::move(rewards), error);
                                            }});
}

void MPRaidBossInfoState::ClaimedHandler(RewardList rewards, eSocialRewardsError error) {
    // An empty list is what counts as failure; the error code only chooses the message.
    if (rewards.empty()) {
        ActivateInput(true);
        const auto text = error == eSocialRewardsError::NOT_ENOUGH_SPACE
                              ? TextDefs::WARNING_CANNOT_COLLECT_KIBBO_LIST_FULL()
                              : TextDefs::RAID_ERROR_CANT_CLAIM_GENERAL();
        return App::states->Get<GenericPopupState>()->Ask(ToText(text), {ToText(TextDefs::LANGUAGE_SELECT_BTN_OK())},
                                                          false, {});
    }
    App::braze->LogCustomEvent(BrazeDefs::kRaidRewardsCollectedKey);
    MPSharedStateInfo::rewardInfo = std::make_shared<MPRewardInfo>(eStateOrigin::RAID_BOSS_INFO, std::move(rewards), "",
                                                                   eMPRewardConfirmation::SUCCESS);
    App::states->Set("MPRewardState", WhiteFade(.05f), WhiteFade(.2f), false, eStateAction::DEACTIVATE_CURRENT);
    App::net->player->GetDetails(ePlayerDataParams::POST_BATTLE);
}

// Whoever comes from a lost battle is carried to the healer's.
void MPRaidBossInfoState::UIBackHandler() {
    const auto& world = MPSharedStateInfo::worldInfo;
    // The flag is cleared as it is read, so the detour happens once and the next press of back
    // really goes back.
    if (world && std::exchange(world->lostToRaidBoss, false)) return App::states->OpenAbove("MPBlackedOutState");
    App::states->GoBack();
}
