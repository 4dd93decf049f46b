/*
 * Leads a newcomer through the arena one speech at a time and keeps the progress in the
 * multiplayer save. TryShowFTUE picks the first step that can be shown, HostSays joins its pages
 * into one dialogue, and the callback handed over with it saves a flag, points an arrow at a
 * button, or does both. The chain starts once the celebration is over and the player's standing
 * has been saved.
 */
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "multiplayer/events/arena/MPArenaModeInfoState.h"
#include "multiplayer/hints/ArenaFtue.h"
#include "profile/SaveDataController.h"

// What the arena's host explains to newcomers. Arrows show the way; nothing is taken away from whoever knows it.

static void Remember(bool MultiplayerSaveData::*step) {
    auto& saved = SaveDataController::Get();
    saved.multiplayer.*step = true;
    saved.Save(eSaveDataType::MULTIPLAYER);
}

// `then` travels with the dialogue as its callback, so a step's flag is set there and not when the
// speech is opened.
void MPArenaModeInfoState::HostSays(std::vector<std::string> pages, void (MPArenaModeInfoState::*then)()) {
    auto& saved = SaveDataController::Get();
    saved.multiplayer.ftueArenaId = _eventData->id;
    saved.Save(eSaveDataType::MULTIPLAYER);
    std::string text;
    for (const std::string& page : pages) {
        // The separator goes in front of a page once there is text before it: three pages get two
        // separators, with none at either end.
        if (!text.empty()) text += TextDefs::DIALOGUE_SEPARATOR;
        text += page;
    }
    arenaUI().DisplaySpeach(
        DialogueData(text, MPPlayerAvatarDefs::Name("AvatarScaldrin"), "CharacterScaldrin", eDirection::LEFT),
        {this, then});
}

// The celebration is over: from now on, this is how the player stands.
void MPArenaModeInfoState::CeremonyCompleteHandler() {
    const MPArenaLeaderboardEntry* row = arenaUI().playerRow();
    auto& saved = SaveDataController::Get();
    // Without a row in the ranking, fame and rank become -1 and the arena id is emptied, so no old
    // standing is left in the save.
    saved.multiplayer.arenaFame = row ? row->scoreClamped() : -1;
    saved.multiplayer.arenaRank = row ? row->ranking : -1;
    saved.multiplayer.arenaId = row ? std::optional(_eventData->id) : std::nullopt;
    saved.Save(eSaveDataType::MULTIPLAYER);
    // A season that ends before all is told tells it with its results.
    if (_mode != Mode::EMPTY) _cameFromBattle = false;
    TryShowFTUE();
}

// The order of the checks is the order of the lessons, and one call opens one speech at most.
void MPArenaModeInfoState::TryShowFTUE() {
    using enum eArenaModeFTUE;
    if (_mode != Mode::SEASON) return;
    if (ArenaFtue::CanDisplay(FIRST_ENTER))
        HostSays({Say("ARENA_FIRST_SCREEN_BODY"), Say("ARENA_REWARDS_SCREEN_BODY"), Say("ARENA_EDIT_TEAM_BODY")},
                 &MPArenaModeInfoState::FirstEnterTold);
    else if (ArenaFtue::CanDisplay(EDIT_TEAM))
        HostSays({Say("ARENA_EDIT_TEAM_BODY_2")}, &MPArenaModeInfoState::EditTeamTold);
    else if (ArenaFtue::CanDisplay(START_BATTLE))
        HostSays({Say("ARENA_LEADRERBOARD_SCREEN_BODY_2")}, &MPArenaModeInfoState::StartBattleTold);
    else if (ArenaFtue::CanDisplay(POST_BATTLE)) ShowPostMatchFtue();
}

void MPArenaModeInfoState::FirstEnterTold() {
    Remember(&MultiplayerSaveData::hasCompletedAFirstEnterArenaFtue);
    arenaUI().PointAtEditTeam();
}

void MPArenaModeInfoState::EditTeamTold() {
    Remember(&MultiplayerSaveData::hasCompletedArenaEditTeamFtue);
    // The flag is set before the checks run again, so the next lesson can follow at once.
    TryShowFTUE();
}

void MPArenaModeInfoState::StartBattleTold() { arenaUI().PointAtBattle(); }

void MPArenaModeInfoState::ShowPostMatchFtue() {
    // Any outcome other than PLAYER_WON gets the text for a loss.
    const bool isWon = MPSharedStateInfo::worldInfo->lastBattleOutcome == eBattleOutcomeType::PLAYER_WON;
    HostSays({Format(Say(isWon ? "ARENA_BATTLE_OUTCOME_BODY_1_WIN" : "ARENA_BATTLE_OUTCOME_BODY_1_LOSE"),
                     Say("ARENA_TROPHIES")),
              Say("ARENA_BATTLE_OUTCOME_BODY_2"), Say("ARENA_BATTLE_OUTCOME_BODY_3"),
              Format(Say("ARENA_BATTLE_OUTCOME_BODY_4"), Say("ARENA_ENERGY"), MPTextDefs::MP_COUPON_TITLE_FULL_COLOR()),
              Say("ARENA_BATTLE_OUTCOME_BODY_5"), Say("ARENA_BATTLE_OUTCOME_BODY_6")},
             &MPArenaModeInfoState::PostMatchTold);
}

void MPArenaModeInfoState::PostMatchTold() { Remember(&MultiplayerSaveData::hasCompletedAfterBattleFtue); }

void MPArenaModeInfoState::TellOfShortTeam() {
    HostSays({Say("ARENA_NOT_ENOUGH_KIBBOS")}, &MPArenaModeInfoState::ShortTeamTold);
    // MainMenuBtnPressedHandler locks the battle and team buttons before it raises BattleEvent;
    // this frees them again.
    arenaUI().ActivateUI();
}

void MPArenaModeInfoState::ShortTeamTold() { Remember(&MultiplayerSaveData::hasCompletedNotFullTeamBattleFtue); }
