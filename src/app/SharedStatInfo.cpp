/*
 * Fills in the records that screens pass to each other, mostly from the player's profile, and
 * empties the shared slots when the game mode changes. The profile has to be there first, because
 * a new WorldInfo reads its last world from it.
 */
#include "app/SharedStatInfo.h"

#include "content/WorldDefs.h"
#include "engine/core/Split.h"
#include "profile/PlayerDefs.h"

WorldInfo::WorldInfo()
    : worldID(PlayerDefs::lastNormalWorldID()), entranceID(PlayerDefs::lastNormalWorldEntranceID()) {}

RewardInfo::RewardInfo(RewardList rewards, bool isSubstitutable, eStateOrigin origin, std::string gachaProductId,
                       eCampaignLocationType locationOverride)
    : StateInfo(origin), rewards(std::move(rewards)), isSubstitutable(isSubstitutable),
      gachaProductId(std::move(gachaProductId)),
      location(locationOverride != eCampaignLocationType::NONE ? locationOverride : PlayerDefs::GetCurrentLocation()) {}

// An event id reads "Tournament_Name_3...": its third part is the event's number.
TournamentSetUpInfo::TournamentSetUpInfo(std::string tournament, std::string event)
    : tournamentID(std::move(tournament)), eventID(std::move(event)), shortEventID("unknown") {
    const auto parts = Split(eventID, "_");
    // "Tournament_Cup_3_x" gives "Event_3"; "Tournament_Cup" has only two parts and stays
    // "unknown".
    if (parts.size() > 2) shortEventID = "Event_" + std::string(parts[2]);
}

bool SharedStatInfo::IsInHub() { return worldInfo && worldInfo->worldID == WorldDefs::kZenholdID; }

void SharedStatInfo::SetUp() {
    // An existing record is kept, so what it asks of the main menu survives ResetAll, while the
    // world record is always made anew.
    if (!mainMenuInfo) mainMenuInfo = std::make_shared<MainMenuInfo>();
    worldInfo = std::make_shared<WorldInfo>();
}

// A slot that isn't named here or in SetUp keeps its record across the change.
void SharedStatInfo::ResetAll() {
    SetUp();
    consentInfo.reset();
    assetBundleInfo.reset();
    tutorialInfo.reset();
    videoRewardGlimmetInfo.reset();
    battleInfo.reset();
    partyInfo.reset();
    kibboStatsInfo.reset();
    kibbodexEntryInfo.reset();
    storageDecksInfo.reset();
    storageBootcampInfo.reset();
    bagInfo.reset();
    rewardInfo.reset();
    labsInfo.reset();
    tournamentSetUpInfo.reset();
}
