/*
 * Turns wild wins, trainer wins, crates and products into lists of shared reward records. A draw
 * that finds no candidate gives nullptr, and the builders erase those entries, so the lists they
 * return can be dereferenced without a check. Trainer rewards are product contents as well and
 * take the same path through GetProductRewardDatas. With gacha parameters that path goes one step
 * further and hands the finished list to the promotion swap. Sorting and bundling work on finished
 * lists and expect no null entries.
 */
#include "content/RewardsDefs.h"

#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/Surroundings.h"
#include "content/TrainerDefs.h"
#include "content/WorldDefs.h"
#include "engine/core/Choice.h"
#include "engine/core/Parse.h"

namespace {

using Reward = std::shared_ptr<RewardData>;
using Parameters = ProductContentParametersData;

// Used for wild creatures and for trainers whose coin content names no quantity.
constexpr int kCoinsPerLevel = 15;

Reward Make(eRewardSource source, eRewardType type, int amount, std::optional<std::string> id = {}) {
    return std::make_shared<RewardData>(source, type, amount, std::move(id));
}

// One of a thing, if a candidate was found.
Reward MakeDrawn(eRewardSource source, eRewardType type, std::optional<std::string> id) {
    return id ? Make(source, type, 1, std::move(id)) : nullptr;
}

// The empty check comes first, so PickRandom is asked only when there is something to pick from.
std::optional<std::string> Pick(const std::vector<std::string>& ids) {
    return ids.empty() ? std::nullopt : std::optional(PickRandom(ids));
}

Reward DrawItem(eRewardSource source, const Parameters& parameters) {
    // A product that names its own ids is taken at its word: the badge lock and the rarity check
    // apply only when the choice is left open.
    return MakeDrawn(source, eRewardType::ITEM,
                     Pick(ItemDefs::GetIDs({.overrideStartingIds = parameters.ids,
                                            .definedType = parameters.itemType,
                                            .rewardBadgeLock = !parameters.ids,
                                            .rarityCheck = !parameters.ids})));
}

// One of the given items, or of all.
Reward DrawUnlockedItem(eRewardSource source, eItemType type, bool rarityCheck,
                        const std::vector<std::string>& ids = {}) {
    ItemIDListParams params{.definedType = type, .rewardBadgeLock = true, .rarityCheck = rarityCheck};
    // An empty list leaves the override unset, so the draw runs over all items of the type instead
    // of over none.
    if (!ids.empty()) params.overrideStartingIds = ids;
    return MakeDrawn(source, eRewardType::ITEM, ItemDefs::GetRandomID(params));
}

// The division that a drawn creature must have, if any.
std::optional<Range<int>> DivisionRange(const Parameters& parameters, const GachaParams* gachaParams) {
    if (gachaParams) {
        // The weighted index starts at 0 and divisions at 1, hence the + 1. The guarantee is a
        // floor for the roll: with a guarantee of 3, index 0 (division 1) still gives 3, while
        // index 3 gives 4.
        return Range(std::max(parameters.divisionGuarantee, RandomIndexFromContentSum(gachaParams->dropRates) + 1));
    }
    // Outside a gacha nothing is rolled. A guarantee below 1 means that no division is asked for,
    // so no lock is set.
    if (parameters.divisionGuarantee < 1) return {};
    return Range(parameters.divisionGuarantee);
}

Reward DrawKibbo(eRewardSource source, const Parameters& parameters, const GachaParams* gachaParams) {
    const auto division = DivisionRange(parameters, gachaParams);
    const auto reward = MakeDrawn(source, eRewardType::KIBBO,
                                  Pick(KibboDefs::GetIDs({.overrideStartingIds = parameters.ids,
                                                          .isGacha = gachaParams != nullptr,
                                                          .divisionLock = division})));
    // The draw may have found nobody, so the level is set only on a real reward. A level of 0 or
    // less in the parameters stands for one that suits the player's progress.
    if (reward) {
        reward->level = parameters.level > 0 ? parameters.level
                                             : KibboDefs::GetBalancedKibboLevel(eBalanceType::REWARD, false, true);
    }
    return reward;
}

Reward DrawAvatar(eRewardSource source, const Parameters& parameters) {
    return MakeDrawn(source, eRewardType::AVATAR,
                     Pick(PlayerAvatarDefs::GetIDs({.overrideStartingIds = parameters.ids})));
}

// One piece of the content; the kinds that are counted in one record don't come here.
Reward DrawPiece(eRewardSource source, eRewardType type, const Parameters& parameters, const GachaParams* gachaParams) {
    switch (type) {
        case eRewardType::ITEM: return DrawItem(source, parameters);
        case eRewardType::KIBBO: return DrawKibbo(source, parameters, gachaParams);
        case eRewardType::AVATAR: return DrawAvatar(source, parameters);
        case eRewardType::BADGE: {
            const auto badge = Make(source, type, 1);
            // A badge is told by its number in intId and has no text id, unlike the drawn items
            // and creatures.
            badge->intId = TrainerDefs::GetRandomGymLeaderBadgeID();
            return badge;
        }
        case eRewardType::COUNCIL_BADGE: {
            const auto badge = Make(source, type, 1);
            const auto number = Pick(parameters.ids.value_or(std::vector<std::string>()));
            // The ids of a council badge are numbers written as text. With no ids, or with text
            // that can't be read as a number, the badge is still given, with intId 0.
            badge->intId = ParseNumber<int>(number.value_or("")).value_or(0);
            return badge;
        }
        case eRewardType::TROPHY:
        case eRewardType::TOURNAMENT_TICKET:
            // These have no table to fall back on here: without ids in the parameters the result
            // is nullptr and the piece is dropped.
            return MakeDrawn(source, type, Pick(parameters.ids.value_or(std::vector<std::string>())));
        case eRewardType::PORTAL_DEVICE: return Make(source, type, 1);
        default: return nullptr;
    }
}

// Kinds other than creatures count as 0, so the division decides only between creatures in Worth.
int DivisionOf(const RewardData& reward) {
    return reward.type == eRewardType::KIBBO ? KibboDefs::Division(reward.id.value_or("")) : 0;
}

int RarityOf(const RewardData& reward) {
    return reward.type == eRewardType::ITEM ? ItemDefs::Rarity(reward.id.value_or("")) : 0;
}

// Grows with the worth of a reward: common items have a high rarity number.
auto Worth(const Reward& reward) {
    // Compared from left to right: first the type, then the division, then the rarity. The minus
    // turns the rarity round: an item of rarity 100 gives -100 and one of rarity 5 gives -5, so
    // the rarer one is worth more.
    return std::tuple(reward->type, DivisionOf(*reward), -RarityOf(*reward));
}

}  // namespace

RewardList RewardsDefs::GetWildKibboReward(const KibboData& defeatedKibboData) {
    // A creature of level 12 brings 15 * 12 = 180 coins, and a part if one is unlocked.
    RewardList rewards{Make(eRewardSource::BATTLE, eRewardType::COIN, kCoinsPerLevel * defeatedKibboData.level),
                       DrawUnlockedItem(eRewardSource::BATTLE, eItemType::PART, false)};
    std::erase(rewards, nullptr);
    return rewards;
}

RewardList RewardsDefs::GetTrainerReward(std::string_view trainerID, int defeatedLevel) {
    auto contents = TrainerDefs::RewardProducts(trainerID);
    for (ProductContentData& content : contents) {
        // A coin content without a quantity is filled in from the level; one that has a quantity
        // keeps it. This must happen before the contents are turned into rewards, since a coin
        // record takes its amount as it stands.
        if (content.rewardType == eRewardType::COIN && content.quantity < 1) {
            content.quantity = kCoinsPerLevel * defeatedLevel;
        }
    }
    return GetProductRewardDatas(eRewardSource::BATTLE, contents, nullptr);
}

RewardList RewardsDefs::GetItemCrateReward() {
    constexpr auto kCrate = eRewardSource::CRATE;
    // The tutorial crate holds one fixed item, with no coins and no chance involved.
    if (Surroundings::Get().WorldID() == WorldDefs::kTutorialID) {
        return {Make(kCrate, eRewardType::ITEM, 1, std::string(ItemDefs::kKibboChipID))};
    }
    // With 7 badges this is 100 + 10 * 7 = 170 coins.
    RewardList rewards{Make(kCrate, eRewardType::COIN, 100 + 10 * PlayerView::Get().BadgeCount())};
    const auto finds = WorldDefs::Finds(Surroundings::Get().WorldID());
    // A world without finds of its own gives an empty list, which opens the draw to all parts.
    rewards.push_back(DrawUnlockedItem(kCrate, eItemType::PART, true, finds));
    // The third place is either a coupon or an item, never both.
    rewards.push_back(Random::Float(0, 1) <= ItemDefs::kCouponChance ? Make(kCrate, eRewardType::COUPON, 1)
                                                                     : DrawUnlockedItem(kCrate, eItemType::ITEM, true));
    std::erase(rewards, nullptr);
    return rewards;
}

RewardList RewardsDefs::GetProductRewardDatas(eRewardSource source,
                                              const std::vector<ProductContentData>& productContents,
                                              const GachaParams* gachaParams) {
    RewardList rewards;
    for (const auto& [quantity, type, parameters] : productContents) {
        // These kinds are amounts: 50 coins make one record of 50, where 3 items make three
        // records, each with a draw of its own.
        if (type == eRewardType::COIN || type == eRewardType::COUPON || type == eRewardType::PERMIT) {
            rewards.push_back(Make(source, type, quantity));
            continue;
        }
        // A quantity of 0 or less gives no pieces.
        for (int piece = 0; piece < quantity; ++piece) {
            rewards.push_back(DrawPiece(source, type, parameters.value_or(Parameters()), gachaParams));
        }
    }
    // The empty draws must go before the promotion, which looks into every entry.
    std::erase(rewards, nullptr);
    if (!gachaParams) return rewards;
    return ApplyGachaPromotionToRewards(std::move(rewards), gachaParams->promotionData, gachaParams->promotionChance);
}

RewardList RewardsDefs::ApplyGachaPromotionToRewards(RewardList rewards, const GachaPromotionData* promotionData,
                                                     float promotionChance) {
    std::vector<std::string> featured;
    if (promotionData) {
        for (const auto& content : promotionData->kibboies) featured.push_back(content.id);
    }
    std::vector<std::string> chosen;
    for (const Reward& reward : rewards) {
        if (!promotionData || reward->type != eRewardType::KIBBO) continue;
        // Each creature gets one roll and so brings in one promoted id at most. A failed roll uses
        // up nothing from the featured list.
        if (Random::Float(0, 1) > promotionChance || featured.empty()) continue;
        const auto pick = featured.begin() + Random::Int(0, static_cast<int>(featured.size()));
        // The promotion may list an id twice; it is chosen only once all the same.
        if (std::find(chosen.begin(), chosen.end(), *pick) == chosen.end()) chosen.push_back(*pick);
        // The entry is gone for the later rolls, so they can only bring in others.
        featured.erase(pick);
    }

    RewardList result;
    for (const std::string& id : chosen) {
        // Only a creature of the same or a lower division gives way, so the swap never costs the
        // player a division. With divisions 4, 2 and 3 in the list, a promoted creature of
        // division 3 takes the place of the 2. If all are higher, the promoted id is dropped.
        const auto replaced = std::find_if(rewards.begin(), rewards.end(), [&](const Reward& reward) {
            return reward->type == eRewardType::KIBBO && DivisionOf(*reward) <= KibboDefs::Division(id);
        });
        if (replaced == rewards.end()) continue;
        (*replaced)->id = id;
        // The record keeps its level and changes only its id. It leaves the remaining list, so the
        // next promoted id can't overwrite it.
        result.push_back(*replaced);
        rewards.erase(replaced);
    }
    result.insert(result.end(), rewards.begin(), rewards.end());
    return result;
}

RewardList RewardsDefs::SortRewardDatasWorstFirst(RewardList rewards) {
    std::stable_sort(rewards.begin(), rewards.end(), [](const Reward& a, const Reward& b) {
        // The ids are crossed over on purpose: worth rises, but among equals the ids run
        // backwards. That makes this order the mirror of best first: equal rewards "a" and "b"
        // come as "b", "a" here and as "a", "b" there.
        return std::pair(Worth(a), b->id) < std::pair(Worth(b), a->id);
    });
    return rewards;
}

RewardList RewardsDefs::SortRewardDatasBestFirst(RewardList rewards) {
    std::stable_sort(rewards.begin(), rewards.end(), [](const Reward& a, const Reward& b) {
        return std::pair(Worth(b), a->id) < std::pair(Worth(a), b->id);
    });
    return rewards;
}

RewardList RewardsDefs::Bundled(const RewardList& rewards) {
    RewardList bundles;
    for (const auto& reward : rewards) {
        // Only items with the same id are put together; two equal creatures stay two entries,
        // since each has a level of its own. A bundle stands where the first of its items stood.
        const auto same = std::ranges::find_if(bundles, [&](const Reward& bundle) {
            return reward->type == eRewardType::ITEM && bundle->type == reward->type && bundle->id == reward->id;
        });
        if (same == bundles.end()) bundles.push_back(reward);
        else **same = RewardData(reward->source, reward->type, (*same)->amountOffered + reward->amountOffered, reward->id);
    }
    return bundles;
}
