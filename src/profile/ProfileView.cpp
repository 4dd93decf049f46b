/*
 * Answers the questions of PlayerView by passing them on to PlayerDefs or, for the bought avatars
 * and the generated world, to SaveDataController. No answer is kept here, so each call shows the
 * profile as it is at that moment.
 */
#include "profile/ProfileView.h"

#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

int ProfileView::BadgeCount() const { return PlayerDefs::BadgeCount(); }
int ProfileView::CoinCount() const { return PlayerDefs::CoinCount(); }
void ProfileView::RemoveCoin(int amount) { PlayerDefs::RemoveCoin(amount); }
bool ProfileView::IsCouncilStoryComplete() const { return PlayerDefs::IsCouncilStoryComplete(); }
bool ProfileView::HasCaughtKibbo(std::string_view id) const { return PlayerDefs::HasCaughtKibbo(id); }
int ProfileView::TimesBeaten(const std::string& trainerID) const { return PlayerDefs::TimesBeaten(trainerID); }
int ProfileView::CurrentTotalKibboCount() const { return PlayerDefs::CurrentTotalKibboCount(); }
const KibboList& ProfileView::CurrentParty() const { return PlayerDefs::CurrentParty(); }
// The reference is passed through, so what the caller changes is the very ItemCounts that
// PlayerDefs chose for the location.
ItemCounts& ProfileView::CurrentItems(eCampaignLocationType location) { return PlayerDefs::CurrentItems(location); }
bool ProfileView::IsSoughtForQuest(std::string_view itemID) const { return PlayerDefs::IsSoughtForQuest(itemID); }
std::string ProfileView::AvatarID() const { return PlayerDefs::AvatarID(); }
std::vector<std::string> ProfileView::BoughtAvatarIDs() const {
    return SaveDataController::Get().player.boughtPlayerAvatarIDs;
}
void ProfileView::DeleteGeneratedWorld() { SaveDataController::Get().Delete(eSaveDataType::SEGMENTED_WORLD); }
