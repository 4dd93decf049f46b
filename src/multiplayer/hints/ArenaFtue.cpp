/*
 * Decides which steps of the arena introduction may show, shows their texts and keeps track of
 * progress. CanDisplay only reads the state of the season, the player and the saved flags. Display
 * notes the season in the saved record before it opens the popup, and HasBegun compares that note
 * with the current season. Only the first of the active arenas counts throughout.
 */
#include "multiplayer/hints/ArenaFtue.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/text/MPArenaModeDefs.h"
#include "engine/core/Format.h"
#include "multiplayer/hints/MPTutorialPopupState.h"
#include "net/NetworkArenaAPI.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"

static constexpr int kFullTeam = 5;

bool ArenaFtue::CanDisplay(eArenaModeFTUE step) {
    const NetworkArenaAPI& arena = *App::net->arena;
    // Has to come first, as front() needs at least one arena. Rewards still to be collected hold
    // back every step.
    if (arena.activeArenas.empty() || !arena.pendingRewards.empty()) return false;
    const MPArenaEventData& season = *arena.activeArenas.front();
    const bool isActive = season.phase == eArenaPhase::ACTIVE;
    // Wider than isActive: when no new battles may start, the steps during and after a battle can
    // still show.
    const bool isFighting = isActive || season.phase == eArenaPhase::GRACE_NO_NEW_BATTLES;
    const auto& player = App::net->player->data;
    const auto& world = MPSharedStateInfo::worldInfo;
    // The check for the player also protects the deck count read below.
    if (season.maintenancePending || !player) return false;

    const MultiplayerSaveData& saved = SaveDataController::Get().multiplayer;
    switch (step) {
        using enum eArenaModeFTUE;
        case NAVIGATION_COMPASS: return isActive && !saved.hasCompletedArenaBuildingNavigationFtue;
        case KIBBO_PAD: return isActive && !saved.hasCompletedKibboPadFtue;
        case FIRST_ENTER: return isActive && !saved.hasCompletedAFirstEnterArenaFtue;
        case EDIT_TEAM: return isActive && !saved.hasCompletedArenaEditTeamFtue;
        case START_BATTLE: return isActive && !saved.hasCompletedArenaStartBattleFtue;
        // A team of 4 gets the hint, a full one of 5 doesn't.
        case NOT_FULL_TEAM:
            return isActive && !saved.hasCompletedNotFullTeamBattleFtue && player->GetActiveDeckCount() != kFullTeam;
        case FIRST_BATTLE: return isFighting && !saved.hasCompletedTutorialBattleFtue;
        // Needs the shared world info, since only that tells whether the last battle was of the
        // arena type.
        case POST_BATTLE:
            return isFighting && !saved.hasCompletedAfterBattleFtue && world &&
                   world->lastBattleType == NetworkBattleAPI::kBattleTypePVA;
    }
    return false;
}

bool ArenaFtue::HasBegun() {
    const auto& seasons = App::net->arena->activeArenas;
    // False before anything has been shown, as an empty id equals no season, and false again once
    // a season with another id comes first.
    return !seasons.empty() && seasons.front()->id == SaveDataController::Get().multiplayer.ftueArenaId;
}

void ArenaFtue::Display(eArenaModeFTUE step) {
    using enum eArenaModeFTUE;
    const auto& seasons = App::net->arena->activeArenas;
    SaveDataController& saveData = SaveDataController::Get();
    saveData.multiplayer.ftueArenaId = seasons.empty() ? std::nullopt : std::optional(seasons.front()->id);
    // The one flag that is set here, and before Save, so that it is written together with the
    // season's id.
    if (step == FIRST_BATTLE) saveData.multiplayer.hasCompletedTutorialBattleFtue = true;
    saveData.Save(eSaveDataType::MULTIPLAYER);
    // Steps other than these two share the battle text.
    const char* text = step == NAVIGATION_COMPASS ? "ARENA_COMPASS_BODY"
                       : step == KIBBO_PAD        ? "ARENA_KIBBOPAD_BODY"
                                                  : "ARENA_BATTLE";
    App::states->Get<MPTutorialPopupState>()->Show(
        Format(MPArenaModeDefs::Text(text), MPArenaModeDefs::ARENA_TROPHIES()));
}

void ArenaFtue::ResetIfFailedToComplete() {
    MultiplayerSaveData& saved = SaveDataController::Get().multiplayer;
    // The flags for KIBBO_PAD and NOT_FULL_TEAM aren't asked for, so missing either of those hints
    // doesn't make the introduction unfinished.
    if (saved.hasCompletedArenaStartBattleFtue && saved.hasCompletedAFirstEnterArenaFtue &&
        saved.hasCompletedArenaBuildingNavigationFtue && saved.hasCompletedArenaEditTeamFtue &&
        saved.hasCompletedAfterBattleFtue && saved.hasCompletedTutorialBattleFtue)
        return;
    // Carried over the reset, so whoever has had the hint about a short team isn't given it again
    // with the rest.
    const bool isShortTeamKnown = saved.hasCompletedNotFullTeamBattleFtue;
    saved.SetDefaultArenaFtue();
    saved.hasCompletedNotFullTeamBattleFtue = isShortTeamKnown;
}
