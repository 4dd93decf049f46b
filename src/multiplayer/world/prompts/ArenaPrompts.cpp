/*
 * Leads the player to the arena and opens its screen when a season's rewards wait. Arena events
 * from the network come in through the handlers: a new arena may bring up the compass, a change of
 * phase may hide it or request rewards, and rewards that arrive may open the screen. Each way to
 * the screen goes through Open, which hides the compass and fills the shared arenaInfo before the
 * state opens. _isCompassShown tells this compass from one that somebody else has put up.
 */
#include "multiplayer/world/prompts/ArenaPrompts.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/DimensionFTUEInfos.h"
#include "app/StateController.h"
#include "content/Surroundings.h"
#include "content/text/MPArenaModeDefs.h"
#include "engine/core/Engine.h"
#include "multiplayer/hints/ArenaFtue.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/prompts/PromptPace.h"
#include "net/NetworkArenaAPI.h"
#include "net/NetworkController.h"
#include "profile/SaveDataController.h"

static constexpr const char* kArenaModelName = "MPArenaKiosk";

void ArenaPrompts::OnStart() {
    App::net->arena->OnArenaAdded.Add(this, &ArenaPrompts::ArenaAddedHandler);
    App::net->arena->OnArenaChanged.Add(this, &ArenaPrompts::ArenaChangedHandler);
    App::net->arena->OnPendingRewardsRetrieved.Add(this, &ArenaPrompts::PendingRewardsHandler);
}

void ArenaPrompts::Open(eAmplitudeArenaModeOpenSource source, bool cameFromBattle) {
    HideCompass();
    MPSharedStateInfo::arenaInfo = std::make_shared<MPArenaInfo>(source, cameFromBattle);
    App::states->OpenAbove("MPArenaModeInfoState");
}

void ArenaPrompts::OpenAfterBattle() { Open(eAmplitudeArenaModeOpenSource::NONE, true); }

// ---- From the campaign

bool ArenaPrompts::IsOpeningFromCampaign() const { return MPArenaModeDefs::isSPtoArenaMode; }

// The flag is cleared only after the wait, so IsOpeningFromCampaign stays true until then. If the
// compass can't be shown, the screen opens instead.
Steps ArenaPrompts::OpenFromCampaign() {
    co_await Until([this] {
        return App::net->arena->hasHasReceivedArenaResponce && world().isInputActive;
    });
    MPArenaModeDefs::isSPtoArenaMode = false;
    if (!ShowCompass()) Open(eAmplitudeArenaModeOpenSource::KIBBO_PAD);
}

// ---- Where the arena is

// Whoever began it in this season goes on with it.
void ArenaPrompts::ResetUnfinishedIntroduction() {
    const NetworkArenaAPI& arena = *App::net->arena;
    // While rewards are owed, the introduction is left as it is.
    if (!arena.pendingRewards.empty()) return;
    const MultiplayerSaveData& saved = SaveDataController::Get().multiplayer;
    // An introduction that has begun is kept in an ACTIVE season, and in GRACE_NO_NEW_BATTLES if
    // the tutorial battle is done. In other cases ArenaFtue decides about the reset.
    if (ArenaFtue::HasBegun()) {
        const eArenaPhase phase = arena.activeArenas.front()->phase;
        if (phase == eArenaPhase::ACTIVE) return;
        if (phase == eArenaPhase::GRACE_NO_NEW_BATTLES && saved.hasCompletedTutorialBattleFtue) return;
    }
    ArenaFtue::ResetIfFailedToComplete();
}

// Whose story isn't over needs the arrow.
bool ArenaPrompts::IsArrowTaken() const {
    return ui().IsQuestCompassShown() || Surroundings::Get().IsStoryUntold(controller().worldId()) ||
           MPGutterGladeFTUEInfo::IsPlayerInGutterGladeAndHasNotCompletedFTUE() ||
           MPBramblevoxFTUEInfo::IsPlayerInBramblevoxAndHasNotCompletedFTUE();
}

// Answers false, and changes nothing, if the arrow is already up, the world is covered or takes no
// input, a dialogue runs, somebody else needs the arrow, or the hint may not be displayed.
bool ArenaPrompts::ShowCompass() {
    if (_isCompassShown || !IsWorldOnTop() || !world().isInputActive || ui().IsDialogueActive() || IsArrowTaken() ||
        !ArenaFtue::CanDisplay(eArenaModeFTUE::NAVIGATION_COMPASS))
        return false;
    // Must be set for HideCompass to take the arrow away later.
    _isCompassShown = true;
    ui().SetCustomQuestCompassByTarget(App::assetBundle->LoadSprite("UI_Arena_MapIcon", eSpriteAssetType::NONE),
                                       Engine::Get().Find(kArenaModelName), true, true);
    if (!ArenaFtue::HasBegun()) ArenaFtue::Display(eArenaModeFTUE::NAVIGATION_COMPASS);  // then the arrow says enough
    return true;
}

void ArenaPrompts::HideCompass() {
    // Hides the arrow only if it was put up here, so that a quest's compass survives. A second
    // call does nothing.
    if (std::exchange(_isCompassShown, false)) ui().HideQuestCompass(true);
}

void ArenaPrompts::ArenaAddedHandler(const Arena&) {
    // A compass counts as a hint that has been read, so the next one waits for its distance.
    if (world().pace().IsTimeForHints() && ShowCompass()) world().pace().Rest();
}

// ---- The end of a season

void ArenaPrompts::ArenaChangedHandler(const Arena& arena) {
    if (arena->phase != eArenaPhase::ACTIVE) HideCompass();
    if (arena->phase == eArenaPhase::COOLDOWN) App::net->arena->RequestPendingRewards();
}

void ArenaPrompts::PendingRewardsHandler() {
    // If the player is busy now, the rewards stay in pendingRewards for a later call of
    // TryPushArenaRewardsState.
    if (IsPlayerFree()) TryPushArenaRewardsState();
}

bool ArenaPrompts::TryPushArenaRewardsState() {
    const auto& owed = App::net->arena->pendingRewards;
    // Compares the newest season owed with the last one told, and remembers it in the same step.
    // With "a" owed, the first call opens the screen and the second answers false, until another
    // id is last in the list. The empty check must come first, as back() needs an element.
    // _lastTold is static, so a new world's prompts don't tell it again.
    if (owed.empty() || std::exchange(_lastTold, owed.back().id) == owed.back().id) return false;
    Open(eAmplitudeArenaModeOpenSource::NONE);
    return true;
}
