/*
 * Decides which raid explanation a player still needs, words it and shows it as a tutorial popup.
 * CanDisplay() asks the raid data and the saved flags; Display() marks the step and those it makes
 * needless, saves, and hands the text to MPTutorialPopupState. Display() itself checks nothing, so
 * the question has to come first.
 */
#include "multiplayer/hints/RaidFtue.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "multiplayer/hints/MPTutorialPopupState.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"

using enum eRaidBossFTUE;

// Returns a reference into the save record, so the same function reads a flag and, in Display(),
// sets it.
static bool& IsTold(eRaidBossFTUE step) {
    MultiplayerSaveData& saved = SaveDataController::Get().multiplayer;
    switch (step) {
        case POST_BATTLE: return saved.hasCompletedRaidBossPostBattleFtue;
        case EVENT_ALERT: return saved.hasCompletedRaidBossEventAlertFtue;
        case BATTLE: return saved.hasCompletedRaidBossBattleFtue;
        case DIMENSION: return saved.hasCompletedRaidBossDimensionFtue;
        case INITIAL_PERMITS: return saved.hasCompletedRaidBossInitialPermitFtue;
        case MORE_PERMITS: break;
    }
    // MORE_PERMITS leaves the switch to land here, so that every step has a flag to refer to.
    return saved.hasCompletedRaidBossMorePermitsFtue;
}

bool RaidFtue::IsWithinReach(const MPRaidBossData& boss) {
    return App::net->player->data->level >= MPWorldDefs::MinimumLevel(std::to_string(boss.worldId));
}

bool RaidFtue::HasSeenInfoPanelFtue() { return IsTold(EVENT_ALERT) && IsTold(INITIAL_PERMITS); }

bool RaidFtue::CanDisplay(eRaidBossFTUE step, const MPRaidBossData& boss) {
    if (!boss.canDisplayFtue() || IsTold(step)) return false;
    if (step == INITIAL_PERMITS) return boss.isDisplayingAsActive();
    if (step != MORE_PERMITS) return true;
    // Needs an ACTIVE boss and the world's lostToRaidBoss flag; without world info the answer is
    // no.
    const auto& world = MPSharedStateInfo::worldInfo;
    return boss.bossState == eRaidBossState::ACTIVE && world && world->lostToRaidBoss;
}

int RaidFtue::FirstPermits(const MPRaidBossData& boss) {
    // The larger number counts, not the sum: with a start of 3, a player holding 5 begins with 5
    // and one holding 1 with 3.
    return std::max(boss.permitStart, App::net->player->data->permits);
}

static std::string TextOf(eRaidBossFTUE step, const MPRaidBossData& boss) {
    const std::string one = ToText(TextDefs::RAID_CURRENCY()), several = ToText(TextDefs::RAID_CURRENCY_PLURAL());
    switch (step) {
        // The same text as for MORE_PERMITS, with the singular in place of the plural.
        case POST_BATTLE: return Format(TextDefs::RAID_TUTORIAL_06(), one);
        case EVENT_ALERT:
            if (boss.bossState == eRaidBossState::BUILD_UP) return ToText(TextDefs::RAID_TUTORIAL_01_BUILDUP());
            return Format(TextDefs::RAID_TUTORIAL_01_ACTIVE(),
                          MPDimensionsDefs::GetTitleForWorld(std::to_string(boss.worldId)));
        case BATTLE: return ToText(TextDefs::RAID_TUTORIAL_05());
        case DIMENSION: return ToText(TextDefs::RAID_TUTORIAL_03());
        case INITIAL_PERMITS: {
            const int permits = RaidFtue::FirstPermits(boss);
            // 0 and 1 both take the singular.
            return Format(TextDefs::RAID_TUTORIAL_04(), permits, permits < 2 ? one : several);
        }
        case MORE_PERMITS: break;
    }
    return Format(TextDefs::RAID_TUTORIAL_06(), several);
}

void RaidFtue::Display(eRaidBossFTUE step, const MPRaidBossData& boss) {
    // All flags are set before the one save, so a step and those it settles are recorded together.
    IsTold(step) = true;
    if (step == BATTLE) IsTold(INITIAL_PERMITS) = true;  // who fights has found the permits
    if (step == EVENT_ALERT) IsTold(DIMENSION) = true;  // who looks at the giant's page has found it
    if (step == POST_BATTLE) IsTold(MORE_PERMITS) = true;  // in the same words
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    App::states->Get<MPTutorialPopupState>()->Show(TextOf(step, boss));
}
