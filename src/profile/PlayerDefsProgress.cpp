// The player's money, avatars, badges, quests and the first-time hints.
#include <cmath>

#include "content/ItemDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/QuestDefs.h"
#include "content/RecipeDefs.h"
#include "content/SocialDefs.h"
#include "content/StoryDefs.h"
#include "content/Surroundings.h"
#include "content/TrainerDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "profile/PlayerDefs.h"
#include "profile/PlayerRecord.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"

namespace {

// Adds as much as the limit allows, unless the balance is beyond it already.
int AddUpTo(int limit, int& balance, int amount) {
    // The room left is never negative. With a limit of 100, adding 10 to 95 gives 5, and adding 10
    // to 120 gives 0 and leaves the 120 alone instead of cutting it down.
    const int added = std::min(amount, std::max(limit, balance) - balance);
    balance += added;
    return added;
}

// Taking 50 from 30 leaves 0 and reports nothing, so a caller that needs the full price has to
// compare the balance first.
void Take(int& balance, int amount) { balance = std::max(0, balance - amount); }

// Reports a percentage of each achievement's own target: 5 reached is 50 for a target of 10 and 25
// for a target of 20. Beyond the target the value goes over 100, as it isn't capped here.
void SubmitProgress(std::initializer_list<std::string_view> achievements, int reached) {
    for (const auto id : achievements) {
        Surroundings::Get().SubmitAchievement(id,
                                              static_cast<float>(reached) / SocialDefs::GetAchievementTarget(id) * 100);
    }
}

// Keeps the last five ids with the oldest in front. The trimming comes before the insertion and
// leaves four at most, and being a loop it also shortens a list that was longer to begin with.
// Repeats are kept.
void Remember(std::vector<std::string>& history, std::string_view id) {
    constexpr std::size_t kRecycleCount = 5;
    while (history.size() >= kRecycleCount) history.erase(history.begin());
    history.emplace_back(id);
}

}  // namespace

// NONE stands for wherever the player is now. The result is a reference, so items taken from it
// leave the tournament's bag or the player's own.
ItemCounts& PlayerDefs::CurrentItems(eCampaignLocationType locationOverride) {
    const auto location = locationOverride == eCampaignLocationType::NONE ? GetCurrentLocation() : locationOverride;
    return location == eCampaignLocationType::TOURNAMENT_ARENA ? TournamentDefs::currentItems : playerItems();
}

ItemCounts& PlayerDefs::playerItems() { return Player().items; }

int PlayerDefs::CoinCount() { return Player().coins; }
int PlayerDefs::CouponCount() { return Player().coupons; }

// Returns what was really added, which is less than the amount near the limit. The event is raised
// even if that is zero. The balance changes in memory only; this doesn't call Save itself.
int PlayerDefs::AddCoin(int amount) {
    const int added = AddUpTo(kMaxCoins, Player().coins, amount);
    CoinCountChangedEvent(CoinCount());
    return added;
}

int PlayerDefs::AddCoupon(int amount) {
    const int added = AddUpTo(kMaxCoupons, Player().coupons, amount);
    CouponCountChangedEvent(CouponCount());
    return added;
}

void PlayerDefs::RemoveCoin(int amount) {
    Take(Player().coins, amount);
    CoinCountChangedEvent(CoinCount());
}

void PlayerDefs::RemoveCoupon(int amount) {
    Take(Player().coupons, amount);
    CouponCountChangedEvent(CouponCount());
}

std::string PlayerDefs::AvatarID() { return Player().playerAvatarID; }
void PlayerDefs::SetAvatarID(std::string_view avatarID) { Player().playerAvatarID = avatarID; }
std::string PlayerDefs::AssetID() { return PlayerAvatarDefs::AssetID(AvatarID()); }
std::string PlayerDefs::AvatarCategory() { return PlayerAvatarDefs::Category(AvatarID()); }

bool PlayerDefs::IsAvatarOwned(std::string_view avatarID) {
    if (Contains(Player().boughtPlayerAvatarIDs, avatarID)) return true;
    // An avatar can also be owned without being bought, through council wins: a requirement of 2
    // is met from the second win on. A negative requirement rules this way out.
    const int requirement = PlayerAvatarDefs::CouncilRequirement(avatarID);
    return PlayerAvatarDefs::ContainsAvatarID(avatarID) && requirement >= 0 && DefeatedCouncilMembers() >= requirement;
}

// False means that it was owned already, be it bought or earned through the council. In that case
// nothing is written, so the bought list gets no repeats.
bool PlayerDefs::SetAvatarOwned(std::string_view avatarID) {
    if (IsAvatarOwned(avatarID)) return false;
    Player().boughtPlayerAvatarIDs.emplace_back(avatarID);
    return true;
}

// Shrinks the caller's list to the avatars that are really new, and returns whether any are left.
// The condition does the granting as it goes, so an id listed twice is kept once. Unknown ids drop
// out before they can be granted.
bool PlayerDefs::AddAvatarsOwned(std::vector<std::string>& mpAvatars) {
    std::erase_if(mpAvatars,
                  [](const std::string& id) { return !PlayerAvatarDefs::ContainsAvatarID(id) || !SetAvatarOwned(id); });
    return !mpAvatars.empty();
}

// Refuses avatars priced in permits, with no text. It neither checks nor takes any money, and
// returns true for an avatar that was owned before.
bool PlayerDefs::PurchaseAvatar(std::string_view avatarID, std::optional<std::string>& resultText) {
    resultText.reset();
    if (PlayerAvatarDefs::CurrencyType(avatarID) == eCurrencyType::PERMIT) return false;
    SetAvatarOwned(avatarID);
    resultText = Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_BOUGHT(), PlayerAvatarDefs::Name(avatarID));
    return true;
}

int PlayerDefs::BadgeCount() { return static_cast<int>(Player().badges.size()); }

// Gives 0 for an index out of range.
int PlayerDefs::GetBadgeID(int index) {
    return index >= 0 && index < BadgeCount() ? Player().badges[static_cast<std::size_t>(index)] : 0;
}

// The same id may be added again and counts again, because progress goes by the number of badges.
// It is reported even when the limit keeps the badge out.
void PlayerDefs::AddBadge(int id) {
    constexpr int kMaxBadges = 99'999'999;
    if (BadgeCount() < kMaxBadges) Player().badges.push_back(id);
    SubmitProgress({SocialDefs::ACH_EARN_BADGES_10, SocialDefs::ACH_EARN_BADGES_20, SocialDefs::ACH_EARN_BADGES_30},
                   BadgeCount());
}

int PlayerDefs::DefeatedTrainers() { return Player().trainersDefeated; }

void PlayerDefs::AddTrainersDefeated(int amount) {
    if (DefeatedTrainers() < kMaxTrainersDefeated) Player().trainersDefeated += amount;
    SubmitProgress({SocialDefs::ACH_DEFEAT_TRAINERS_50, SocialDefs::ACH_DEFEAT_TRAINERS_100,
                    SocialDefs::ACH_DEFEAT_TRAINERS_200},
                   DefeatedTrainers());
}

// Looks the trainer up with find, since the index operator would add an entry for each trainer
// merely asked about. AddBeaten relies on just that to start a new trainer at zero.
int PlayerDefs::TimesBeaten(const std::string& trainerID) {
    const auto beaten = Player().trainersBeaten.find(trainerID);
    return beaten == Player().trainersBeaten.end() ? 0 : beaten->second;
}
void PlayerDefs::AddBeaten(const std::string& trainerID) { ++Player().trainersBeaten[trainerID]; }

int PlayerDefs::DefeatedCouncilMembers() { return Player().councilMembersDefeated; }
int PlayerDefs::NextCouncilMember() { return DefeatedCouncilMembers() + 1; }
std::string PlayerDefs::NextCouncilMemberID() { return Format(TrainerDefs::kCouncilMemberID, NextCouncilMember()); }

int PlayerDefs::NextCouncilMemberBadgeRequirement() {
    return TrainerDefs::GetCouncilMemberBadgeRequirement(NextCouncilMember());
}

// Badges aren't used up, so the whole collection counts towards each member. With 8 required and
// 10 held this gives -2; zero or less means ready.
int PlayerDefs::CurrentBadgesRequired() { return NextCouncilMemberBadgeRequirement() - BadgeCount(); }

bool PlayerDefs::IsNextCouncilMemberReadyToBattle() {
    // The number of the next member goes on to one past the last when the story is complete, so
    // the upper bound is needed here.
    return NextCouncilMember() <= kMaxCouncilMembers && CurrentBadgesRequired() < 1;
}

bool PlayerDefs::IsCouncilStoryComplete() { return DefeatedCouncilMembers() >= kMaxCouncilMembers; }
// True between the last council win and the moment when the final scene is marked as seen.
bool PlayerDefs::IsEndingDue() {
    return IsCouncilStoryComplete() && !GetStorySeen(StoryDefs::kIDCouncilChambersFinalBattle);
}

// Sets the count to the given number instead of adding one, so a lower number would take progress
// back.
void PlayerDefs::SetCouncilMemberDefeated(int number) {
    Player().councilMembersDefeated = number;
    Surroundings::Get().CouncilMemberDefeated();
    for (const auto id : {SocialDefs::ACH_DEFEAT_COUNCIL_1, SocialDefs::ACH_DEFEAT_COUNCIL_2,
                          SocialDefs::ACH_DEFEAT_COUNCIL_3, SocialDefs::ACH_DEFEAT_COUNCIL_4,
                          SocialDefs::ACH_DEFEAT_COUNCIL_5, SocialDefs::ACH_DEFEAT_COUNCIL_6}) {
        // Goes through all targets up to the number, not just the newest. At number 3 an
        // achievement with a target of 2 is sent again, which makes up for one that was missed
        // earlier.
        if (SocialDefs::GetAchievementTarget(id) <= static_cast<float>(number)) {
            Surroundings::Get().SubmitAchievement(id, 100);
        }
    }
}

int PlayerDefs::TrophyCount() { return static_cast<int>(Player().trophies.size()); }
void PlayerDefs::AddTrophy(std::string_view id) { Player().trophies.emplace_back(id); }

// An index out of range gives an empty result, unlike the quest getters below, which throw.
std::optional<std::string> PlayerDefs::GetTrophyID(int index) {
    if (index < 0 || index >= TrophyCount()) return {};
    return Player().trophies[static_cast<std::size_t>(index)];
}

int PlayerDefs::GetActiveQuestCount() { return static_cast<int>(Player().activeQuests.size()); }
int PlayerDefs::GetCompleteQuestCount() { return static_cast<int>(Player().completedQuests.size()); }

// The index must be valid: at() throws std::out_of_range otherwise. A negative index becomes a
// huge one in the cast and throws as well.
std::string PlayerDefs::GetActiveQuestForIndex(int index) {
    return Player().activeQuests.at(static_cast<std::size_t>(index));
}
std::string PlayerDefs::GetCompleteQuestForIndex(int index) {
    return Player().completedQuests.at(static_cast<std::size_t>(index)).id;
}
std::string PlayerDefs::GetCompleteQuestSolutionForIndex(int index) {
    return Player().completedQuests.at(static_cast<std::size_t>(index)).solutionID;
}

void PlayerDefs::SetQuestActive(std::string_view id) {
    if (!IsQuestActive(id)) Player().activeQuests.emplace_back(id);
}

// Moves the quest from active to completed. Completing it again keeps the first solution, and a
// quest that was never active can be completed too.
void PlayerDefs::SetQuestComplete(std::string_view id, std::string_view solutionID) {
    std::erase(Player().activeQuests, id);
    if (!IsQuestComplete(id)) Player().completedQuests.push_back({std::string(id), std::string(solutionID)});
}

bool PlayerDefs::IsQuestActive(std::string_view id) { return Contains(Player().activeQuests, id); }

bool PlayerDefs::IsQuestComplete(std::string_view id) {
    const auto& completed = Player().completedQuests;
    return std::any_of(completed.begin(), completed.end(),
                       [id](const QuestCompleteData& quest) { return quest.id == id; });
}

// Looks only at active quests, so an item for a completed or merely available quest isn't sought.
bool PlayerDefs::IsSoughtForQuest(std::string_view itemID) {
    return std::ranges::any_of(Player().activeQuests, [itemID](const std::string& quest) {
        return Contains(QuestDefs::SolutionIDs(quest), itemID);
    });
}

// Starts with the active quests and fills up with others in the order of QuestDefs until the limit
// is reached. With a limit of 3 and two active, only the first one that qualifies is added. It
// works on a copy, so nothing becomes active here.
std::vector<std::string> PlayerDefs::GetAvailableQuestIDs() {
    auto available = Player().activeQuests;
    for (int index = 0; index < QuestDefs::Count() && static_cast<int>(available.size()) < kMaxActiveQuests; ++index) {
        const std::string id = *QuestDefs::GetID(index);
        const std::string before = QuestDefs::CompleteRequirement(id);
        if (IsQuestComplete(id) || Contains(available, id) || QuestDefs::BadgeRequirement(id) > BadgeCount()) continue;
        // A quest with a forerunner has to wait until that one is complete.
        if (before.empty() || IsQuestComplete(before)) available.push_back(id);
    }
    return available;
}

bool PlayerDefs::RequiresQuestKibboReimbursement() {
    return RequiresSpecificQuestKibboReimbursement("KibboEgg") ||
           RequiresSpecificQuestKibboReimbursement("KibboMascot");
}

// A creature is owed if its quest is complete but it was never caught. The debt ends once
// SetKibboCaught has recorded the species, even if the creature is later released. Other ids are
// never owed.
bool PlayerDefs::RequiresSpecificQuestKibboReimbursement(std::string_view kibboID) {
    const bool isOwed = (kibboID == "KibboEgg" && IsQuestComplete(QuestDefs::kQuestEggKibboID)) ||
                        (kibboID == "KibboMascot" && IsQuestComplete(QuestDefs::kQuestPlushSuitKibboID));
    return isOwed && !HasCaughtKibbo(kibboID);
}

const std::vector<std::string>& PlayerDefs::lastGymLeaderIDs() { return Player().lastGymLeaderIDs; }
void PlayerDefs::SetLastGymLeaderID(std::string_view id) { Remember(Player().lastGymLeaderIDs, id); }
const std::vector<std::string>& PlayerDefs::lastSegmentedWorldIDs() { return Player().lastSegmentedWorldIDs; }
void PlayerDefs::SetLastSegmentWorldID(std::string_view id) { Remember(Player().lastSegmentedWorldIDs, id); }

eCampaignLocationType PlayerDefs::GetCurrentLocation() {
    return TournamentDefs::IsRunning() ? eCampaignLocationType::TOURNAMENT_ARENA : eCampaignLocationType::DEFAULT;
}

std::string PlayerDefs::lastNormalWorldID() { return Player().lastNormalWorldID; }
std::string PlayerDefs::lastNormalWorldEntranceID() { return Player().lastNormalWorldEntranceID; }

// World and entrance belong together and are replaced in one go, so that the entrance doesn't
// point into another world.
void PlayerDefs::SetNormalWorldLocation(std::string_view worldID, std::string_view entranceID) {
    Player().lastNormalWorldID = worldID;
    Player().lastNormalWorldEntranceID = entranceID;
}

int PlayerDefs::DimensionCount() { return Player().dimensionCount; }
void PlayerDefs::SetDimensionCount(int count) { Player().dimensionCount = count; }

void PlayerDefs::SetStorySeen(std::string_view id) {
    if (!GetStorySeen(id)) Player().storiesSeen.emplace_back(id);
}

bool PlayerDefs::GetStorySeen(std::string_view id) { return Contains(Player().storiesSeen, id); }

// Needs the completed flag of the first switch to be unset, while the return dialogue below needs
// it set. The two can't be due at the same time.
bool PlayerDefs::CanShowModeTransferFtue() {
    const PlayerSaveData& player = Player();
    return player.hasPlayerSeenFinalGatchaMenuFTUE && player.hasPlayerKibboChipsRewaredFTUE &&
           player.hasPlayerKibboChipsCompleteFTUE && !player.hasPlayerCompletedSPModeSwitchFtue &&
           player.councilMembersDefeated >= kModeTransferFtueCouncilRequirement;
}

bool PlayerDefs::CanShowModeTransferReturnToSPDialogue() {
    const PlayerSaveData& player = Player();
    return player.hasPlayerCompletedSPModeSwitchFtue && player.hasPlayerKibboChipsRewaredFTUE &&
           !player.hasPlayerCompletedMPModeSwitchFtue && Surroundings::Get().HasSeenMultiplayerIntro() &&
           Surroundings::Get().CameFromMultiplayer();
}

bool PlayerDefs::CanShowFastShoesFtue() { return !Player().hasPlayerCompletedFastShoesFtue; }

bool PlayerDefs::CanShowExitDimensionFtue() {
    constexpr float kHalfPartyHealthPercentage = 0.5f;
    // The health is a fraction, hence 0.5 for one half. At 30 of 60 hit points the hint stays
    // away, at 29 it may show. An empty party counts as healthy and brings up no hint.
    return !Player().hasPlayerCompletedExitDimensionFtue && Player().hasPlayerCompletedSPFtue &&
           RemainingPartyHealthPercentage() < kHalfPartyHealthPercentage;
}

bool PlayerDefs::IsShowingExitDimensionFtue() { return Surroundings::Get().HasStartedExitDimensionFtue(); }

// The player has been promised a Postwick.
void PlayerDefs::SetExitDimensionFtueComplete() {
    // There is no check of the completed flag, so each call hands out an item. Call it once.
    ItemDefs::ObtainItem(ItemDefs::kPostwickID, 1, eCampaignLocationType::NONE);
    Surroundings::Get().EndExitDimensionFtue();
    Player().hasPlayerCompletedExitDimensionFtue = true;
    // Comes last so that the flag is in the record when it is written, and the hint isn't due
    // again after loading.
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

// The hint shows only if the bag can still take the crafted item: with a limit of 5 it shows at 4
// held and not at 5. An item without an entry counts as 0. The player's own bag is read, not the
// tournament's.
bool PlayerDefs::CanShowCraftingFTUE() {
    const std::string result = RecipeDefs::ResultID(RecipeDefs::kCraftFtueRecipeID);
    const auto held = playerItems().find(result);
    return Player().doesPlayerRequireCraftingFtue &&
           (held == playerItems().end() ? 0 : held->second) < ItemDefs::BagLimit(result);
}

// Saves at once, so that the hint doesn't return after a restart.
void PlayerDefs::SetCraftingFtueComplete() {
    Player().doesPlayerRequireCraftingFtue = false;
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}
