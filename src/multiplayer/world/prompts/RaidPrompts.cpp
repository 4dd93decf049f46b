/*
 * Keeps the raid boss's node in step with the room and tells the player and messaging what has
 * changed. Room events update the node and, on a new state, set _isNewsDue; OnUpdate holds that
 * news until the player is free. Rewards or a fall come first, then the hints for newcomers, which
 * keep to PromptPace. Opening the screen goes through Open, which sets the shared raidBossInfo
 * beforehand.
 */
#include "multiplayer/world/prompts/RaidPrompts.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "multiplayer/hints/RaidFtue.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/prompts/PromptPace.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkRaidAPI.h"
#include "net/NetworkSessionAPI.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"

void RaidPrompts::OnCreate() {
    NetworkRoomAPI& room = *App::net->room;
    room.RaidBossAddedEvent.Add(this, &RaidPrompts::RaidBossChangedHandler);
    room.RaidBossStateChangedEvent.Add(this, &RaidPrompts::RaidBossChangedHandler);
    room.RaidBossRemovedEvent.Add(this, &RaidPrompts::RaidBossRemovedHandler);
    App::net->raid->PendingResultsAvailableEvent.Add(this, &RaidPrompts::PendingResultsHandler);
}

// ---- What the room tells

void RaidPrompts::RaidBossChangedHandler(const Boss& boss) {
    // Both the added and the changed event end here, so a boss that already has a node is
    // refreshed and not created twice.
    if (controller().FindNetNode(boss->netId)) controller().RefreshOpponentNodeStateWithData(*boss);
    else controller().CreateRaidBossNode(boss);
    // Going on only when the state differs from the last one keeps mere changes of health from
    // being logged or told as news.
    if (std::exchange(_loggedState, boss->bossState) == boss->bossState) return;
    _isNewsDue = true;
    _raidBossDataToLog = boss;
    // With another screen on top the boss stays in _raidBossDataToLog until
    // TrySendBrazeRaidUpdateEvent is called. A newer state replaces it, so only the latest is
    // sent.
    if (IsWorldOnTop()) TrySendBrazeRaidUpdateEvent();
    if (boss->bossState == eRaidBossState::REWARD) App::net->raid->RequestPendingResults();
}

void RaidPrompts::RaidBossRemovedHandler(const Boss& boss) {
    controller().RemoveNetNode(boss->netId);
}

void RaidPrompts::TrySendBrazeRaidUpdateEvent() {
    // Taking the boss out of the field means that one update is sent once; a further call finds
    // null and returns.
    const Boss boss = std::exchange(_raidBossDataToLog, nullptr);
    if (!boss) return;
    App::braze->LogCustomEvent(BrazeDefs::kRaidUpdateEventKey, {{"raidBossID", boss->boss_id},
                                                                {"raidBossCurrentHealth", boss->currentHealth},
                                                                {"raidBossState", static_cast<int>(boss->bossState)}});
}

// ---- What the player is told

void RaidPrompts::OnUpdate() {
    if (!_isNewsDue || !IsPlayerFree() || world().pace().IsPlayerOnTheWay()) return;
    // Rewards and a fall don't wait for the distance between hints, only for a free player who
    // isn't on the way somewhere.
    if (TryPushRaidRewardsState()) return void(_isNewsDue = false);
    // Right after the DIMENSION hint the alert may skip the distance, once. Otherwise this returns
    // with _isNewsDue still set, and the next frame tries again.
    if (!std::exchange(_isAlertNext, false) && !world().pace().IsTimeForHints()) return;
    // Cleared before the loop, because ShowRaidBossFTUE may set it again.
    _isNewsDue = false;
    const std::string& lastBattle = MPSharedStateInfo::worldInfo->lastBattleType;
    // Hints are for the boss of this very world, and are left out if the last battle was a PVA
    // one.
    for (const Boss& boss : App::net->room->raidBosses)
        if (std::to_string(boss->worldId) == controller().worldId() && lastBattle != NetworkBattleAPI::kBattleTypePVA)
            ShowRaidBossFTUE(*boss);
}

void RaidPrompts::Open(bool showPendingResults, bool isPostBattle) {
    MPSharedStateInfo::raidBossInfo.showPendingResults = showPendingResults;
    MPSharedStateInfo::raidBossInfo.openedPostBattle = isPostBattle;
    App::states->OpenAbove("MPRaidBossInfoState");
}

void RaidPrompts::OpenAfterBattle() { Open(false, true); }

// Results that wait come before a fall. If both are there, the results open first, and a later
// call can still open the screen for the fall.
bool RaidPrompts::TryPushRaidRewardsState() {
    static std::string pushed;  // in which session, and for which raid
    if (const auto& results = App::net->raid->pendingResults; !results.empty()) {
        // Session and event together make the key: the same results open once in a session, and
        // again after a new one begins.
        const std::string now = App::net->session->sessionID.value_or("") + results.front().eventId;
        if (std::exchange(pushed, now) != now) return Open(true, false), true;
    }
    const auto& bosses = App::net->room->raidBosses;
    // Counts a dead boss within reach until seenFall holds its netId.
    const bool hasFallen = !bosses.empty() && bosses.front()->bossState == eRaidBossState::BOSS_DEAD &&
                           RaidFtue::IsWithinReach(*bosses.front()) &&
                           MPSharedStateInfo::raidBossInfo.seenFall != bosses.front()->netId;
    if (hasFallen) Open(false, false);
    return hasFallen;
}

// Two steps: DIMENSION is displayed and both flags are set, so a later OnUpdate comes back here
// without waiting for the distance. If DIMENSION can then no longer be displayed, the alert gets
// its turn.
void RaidPrompts::ShowRaidBossFTUE(const MPRaidBossData& boss) {
    using enum eRaidBossFTUE;
    if (RaidFtue::CanDisplay(DIMENSION, boss)) {
        RaidFtue::Display(DIMENSION, boss);
        world().pace().Rest();
        _isNewsDue = _isAlertNext = true;
    } else if (RaidFtue::CanDisplay(EVENT_ALERT, boss) || RaidFtue::CanDisplay(INITIAL_PERMITS, boss)) {
        ForceUserToClickRaidBossIcon();
    }
}

void RaidPrompts::ForceUserToClickRaidBossIcon() {
    ui().TweenOutStandard();
    ui().SetUpRaidBossAlertArrow();
    // Counts as something read, so other hints keep their distance from the alert.
    world().pace().Rest();
}
