#pragma once

#include <string_view>

#include "content/RewardData.h"

// An offer to watch an advert for a reward.
struct VideoRewardData {
    std::string insentiveId;
    std::string token;
    RewardList rewards;

    VideoRewardData() = default;
    VideoRewardData(std::string insentiveId, RewardList rewards)
        : insentiveId(std::move(insentiveId)), rewards(std::move(rewards)) {}

    // A heal needs no reward screen.
    bool CanRewardsBeDisplayed() const;
};

// When adverts are offered and what they pay.
class VideoRewardDefs {
public:
    static constexpr std::string_view kGlimmetAssetId = "CharacterVideoRewardGlimmet";

    static void SetUp();
    static void Remove();

    // Seconds until the next offer, after the player watched or declined.
    static double AcceptCooldown(std::string_view id);
    static double RejectCooldown(std::string_view id);
    // The share of the player's coins that is paid, within limits.
    static float RewardPecentage(std::string_view id);
    static int MinimumHandout(std::string_view id);
    static int MaximumHandout(std::string_view id) { return 2000; }

    static bool IsPostBattleRewardPossible(std::string_view id);
    // Saves an offer that is seen for the first time.
    static bool CanShowInsentiveAd(std::string_view id);
    static RewardList RewardsForInsentive(std::string_view id);
};
