#pragma once

#include "content/GachaData.h"
#include "content/KibboData.h"
#include "content/ProductContentData.h"
#include "engine/core/Range.h"

// What a gacha pull draws by.
struct GachaParams {
    const GachaPromotionData* promotionData = nullptr;
    std::vector<int> dropRates;  // a weight for each creature division
    float promotionChance = 0;
};

// Turns wins, crates and products into rewards. Giving them to the player is the profile's work.
class RewardsDefs {
public:
    static RewardList GetWildKibboReward(const KibboData& defeatedKibboData);
    // `defeatedLevel` is that of the trainer's last creature.
    static RewardList GetTrainerReward(std::string_view trainerID, int defeatedLevel);
    static RewardList GetItemCrateReward();

    // What the contents come to; what finds no candidate is left out. Gacha pulls have parameters, nothing else does.
    static RewardList GetProductRewardDatas(eRewardSource source,
                                            const std::vector<ProductContentData>& productContents,
                                            const GachaParams* gachaParams);
    // Ten of an item are one reward to look at, not ten.
    static RewardList Bundled(const RewardList& rewards);
    // Swaps some of the creatures for those of a promotion, which come first then.
    static RewardList ApplyGachaPromotionToRewards(RewardList rewards, const GachaPromotionData* promotionData,
                                                   float promotionChance);

    static RewardList SortRewardDatasWorstFirst(RewardList rewards);
    static RewardList SortRewardDatasBestFirst(RewardList rewards);
};
