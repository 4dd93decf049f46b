/*
 * Changes the multiplayer record in memory: raid counters, version updates, and groups of hint
 * flags that are put back to the values they have in a new record. Each reset touches its own
 * group and leaves the others alone. No method here saves the record itself, so the caller has to
 * see to that.
 */
#include "profile/MultiplayerSaveData.h"

#include "content/KibboSlotsDefs.h"

bool MultiplayerSaveData::PlayerInMovingKibbosEvent(const std::optional<std::string>& activeEventId) const {
    // An empty activeEventId equals no string, so without an active event the answer is false,
    // even while the shard is known.
    return MovingKibbosShardId != "UNKNOWN" && activeEventId == MovingKibbosEventId;
}

void MultiplayerSaveData::BeginRaid(const std::string& eventId, const std::string& shardId) {
    RaidBossShardId = shardId;
    // exchange stores the new id and hands back the old one. Joining the same raid again thus
    // changes only the shard: 3 battles fought stay 3, whereas a new id starts from 0 with no
    // tier.
    if (std::exchange(raidEventId, eventId) == eventId) return;
    raidBattleCount = raidBattleDamage = 0;
    RaidBossTierId = -1;
}

void MultiplayerSaveData::UpdateToVersion(int version) {
    // Only version 12 has something to do; the others leave the record as it is.
    if (version == 12) ResetSeenChallenges();
}

void MultiplayerSaveData::SetDefaultArenaFtue() {
    ftueArenaId.reset();
    hasCompletedArenaBuildingNavigationFtue = hasCompletedAFirstEnterArenaFtue = hasCompletedArenaEditTeamFtue =
        hasCompletedArenaStartBattleFtue = hasCompletedNotFullTeamBattleFtue = hasCompletedKibboPadFtue =
            hasCompletedTutorialBattleFtue = hasCompletedAfterBattleFtue = false;
}

void MultiplayerSaveData::SetDefaultRaidBossFtue() {
    hasCompletedRaidBossPostBattleFtue = hasCompletedRaidBossEventAlertFtue = hasCompletedRaidBossBattleFtue =
        hasCompletedRaidBossDimensionFtue = hasCompletedRaidBossInitialPermitFtue =
            hasCompletedRaidBossMorePermitsFtue = false;
}

void MultiplayerSaveData::ResetTradeFTUE() {
    hasPlayerCompletedTradingFtue = hasPlayerCompletedEnterTradeFTUE = hasPlayerCompletedTradeScreenPart1 =
        hasPlayerCompletedTradeScreenPart2 = hasPlayerCompletedEnterBrowseFTUE = hasPlayerCompletedBrowseScreenFTUE =
            hasPlayerCompletedNoTradeableKibboiesFTUE = hasPlayerCompletedTradeScreenPipFTUE = false;
}

// Leaves zoraSaleLastSeenPopup as it was.
void MultiplayerSaveData::ResetZoraSaleFTUE() {
    hasPlayerCompletedZoraSaleBuildupFTUE = hasPlayerCompletedZoraSaleActiveFTUE = hasPlayerStartedZoraSaleActiveFTUE =
        hasPlayerCompletedZoraSaleActiveButtonFTUE = hasPlayerCompletedZoraSaleButtonPopupFTUE =
            hasPlayerCompletedZoraSaleShopBattleFTUE = hasPlayerStartedZoraSaleBuildupFTUE = false;
}

void MultiplayerSaveData::SetDefaultMovingKibbosFTUE() {
    hasPlayerSeenMovingKibbosMPBPopup = hasPlayerSeenPrePurchaseMovingKibbosFTUE =
        hasPlayerSeenPostPurchaseMovingKibbosFTUE = false;
}

void MultiplayerSaveData::ResetStorageFTUE() {
    // True is what a new record has here, unlike the other hints. KibboSlotsDefs is told after the
    // flags are set, so that it can find the new values.
    hasPlayerFirstSeenStorageUpgradeFTUE = hasPlayerReceivedQuestStorageUpgradeFTUE =
        hasPlayerCompletedStorageUpgradeFTUE = true;
    KibboSlotsDefs::OnFTUEUpdate();
}

void MultiplayerSaveData::ResetGeneralDimensionFTUE() {
    hasPlayerSeenNotInDudadavidPopup_DimensionsFTUE1 = hasPlayerSeenDudadavidPopup_DimensionsFTUE2 =
        hasPlayerSpokenToDimensionsZorv_DimensionsFTUE3 = hasPlayerSeenDimensionSelectMenuFTUE_DimensionsFTUE4 = false;
}

void MultiplayerSaveData::ResetAnimeFTUE() {
    hasCompletedAnimeFTUEPart1 = hasCompletedAnimeFTUEPart2 = hasCompletedAnimeFTUEPart3 = hasCompletedAnimeFTUEPart4 =
        hasCompletedAnimeFTUEPart5 = hasCompletedAnimeFTUEPart6 = hasCompletedAnimeFTUEPart7 = false;
}

void MultiplayerSaveData::ResetGutterGladeFTUE() {
    hasCompletedGutterGladeFTUEPart3 = hasCompletedGutterGladeFTUEPart6 = hasCompletedGutterGladeFTUEPart9 = false;
}

void MultiplayerSaveData::ResetBramblevoxFTUE() {
    hasCompletedBramblevoxFTUEPart1 = hasCompletedBramblevoxFTUEPart2 = hasCompletedBramblevoxFTUEPart3 =
        hasCompletedBramblevoxFTUEPart4 = false;
    // Built by the same call as the field's initial value, so both agree.
    areBramblevoxPOIsInteractedWith = MPBramblevoxFTUEDefs::GetDefaultPOICompletedLUT();
}
