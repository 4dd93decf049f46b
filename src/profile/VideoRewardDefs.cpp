/*
 * Decides whether a video may be offered for a reward and what it pays, using numbers from a table
 * and the player's saved coins and cooldowns. The check after a battle builds on the general
 * cooldown check, which can itself change the player's record.
 */
#include "profile/VideoRewardDefs.h"

#include <cmath>

#include "content/AdvertOffers.h"
#include "content/DefinitionTable.h"
#include "content/Surroundings.h"
#include "profile/SaveDataController.h"

static DefinitionTable table("SPAdsConfigInfo");

bool VideoRewardData::CanRewardsBeDisplayed() const {
    // The test for an empty list must come first, as the others read the first reward.
    return !rewards.empty() && rewards[0]->type != eRewardType::HEAL && rewards[0]->type != eRewardType::STREAK;
}

void VideoRewardDefs::SetUp() { table.SetUp(); }
void VideoRewardDefs::Remove() { table.Remove(); }

double VideoRewardDefs::AcceptCooldown(std::string_view id) { return table.Float(id, "acceptcooldownseconds"); }
double VideoRewardDefs::RejectCooldown(std::string_view id) { return table.Float(id, "rejectcooldownseconds"); }
float VideoRewardDefs::RewardPecentage(std::string_view id) { return table.Float(id, "rewardpercentage"); }
int VideoRewardDefs::MinimumHandout(std::string_view id) { return table.Int(id, "minCoinHandout"); }

bool VideoRewardDefs::IsPostBattleRewardPossible(std::string_view id) {
    const Surroundings& game = Surroundings::Get();
    const eTrainerType opponent = game.OpponentType();
    // The cooldown check stands last, so it touches the record only when the other conditions
    // hold.
    return game.IsAdvertReady() && (opponent == eTrainerType::DEFAULT || opponent == eTrainerType::GYM_LEADER) &&
           SaveDataController::Get().player.hasPlayerCompletedSPFtue && CanShowInsentiveAd(id);
}

bool VideoRewardDefs::CanShowInsentiveAd(std::string_view id) {
    auto& cooldowns = SaveDataController::Get().player.adInsentiveCooldown;
    const auto cooldown = cooldowns.find(id);
    if (cooldown != cooldowns.end()) {
        // Later than that it only ends if the device's clock was ahead when it began.
        const double now = Surroundings::Get().ServerTime();
        // With cooldowns of 300 and 60 seconds, an end of 9000 seen at 1000 is cut to 1300.
        cooldown->second = std::min(cooldown->second, now + std::max(AcceptCooldown(id), RejectCooldown(id)));
        return now > cooldown->second;
    }
    // An end of -1 already lies in the past, so a new offer is available at once.
    cooldowns.emplace(id, -1);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    return true;
}

RewardList VideoRewardDefs::RewardsForInsentive(std::string_view id) {
    if (id == AdvertOffers::kBattleLost) {
        return {std::make_shared<RewardData>(eRewardSource::VIDEO, eRewardType::HEAL, 1)};
    }
    // The table value is used as a fraction: 0.25 of 50 coins is 12.5, which rounds to 12.
    const float share = RewardPecentage(id) * static_cast<float>(SaveDataController::Get().player.coins);
    const int coins = static_cast<int>(std::nearbyint(share));  // halves to the even number
    // The maximum is applied last, so it wins if the minimum is larger.
    return {std::make_shared<RewardData>(eRewardSource::VIDEO, eRewardType::COIN,
                                         std::min(std::max(coins, MinimumHandout(id)), MaximumHandout(id)))};
}
