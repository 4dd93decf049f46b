/*
 * Turns the contents of a capsule or a pack into definite rewards for one player. DrawContents
 * passes entries that are already definite on whole, and draws open items and Kibbos piece by
 * piece with DrawItem and DrawKibbo. For a capsule the chances decide on division, species and
 * level, and the promotion is applied to the finished list; a pack goes by the guarantee and the
 * player's level.
 */
#include "server/shops/Contents.h"

#include "content/KibboDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPRewardData.h"
#include "engine/core/Choice.h"

using Parameters = ProductContentParametersData;

// One that the player could buy, too, and has room for.
static std::string DrawItem(const PlayerRecord& player, const ItemCounts& drawn) {
    std::vector<std::string> all, fitting;
    for (const auto& [order, id] : MPItemDefs::GetPurchaseableItems(player.Level())) {
        all.push_back(id);
        // What was drawn so far is not in the bag yet, so it is added here. Otherwise one capsule
        // could draw an item beyond its limit.
        const int held =
            MPItemDefs::ItemsIndividualCount(player.items, id) + MPItemDefs::ItemsIndividualCount(drawn, id);
        if (held < MPItemDefs::kMaxIndividualItemCountInBag) fitting.push_back(id);
    }
    // With no room for any of them, one is still drawn from all.
    return PickRandom(fitting.empty() ? all : fitting);
}

static std::string DrawKibbo(const Parameters& parameters, const CapsuleChances* chances) {
    int division = parameters.divisionGuarantee;
    // The better of guarantee and luck. The index starts at 0 and divisions at 1: index 2 is
    // division 3, which beats a guarantee of 2.
    if (chances) division = std::max(division, RandomIndexFromContentSum(chances->params.dropRates) + 1);
    KibboIDListParams params{.isGacha = true, .divisionLock = Range(std::max(1, division))};
    if (chances) {
        // The rarest live nowhere in the first worlds, but natives grow into them.
        constexpr int kForms = 3;
        std::vector<std::string> ids = chances->natives;
        // Tries the natives as they are, then grown once, then grown twice, until one fits the
        // division. Those that do not evolve stay in the list unchanged.
        for (int form = 0; form < kForms; ++form) {
            params.overrideStartingIds = ids;
            if (const auto id = KibboDefs::GetRandomID(params, false)) return *id;
            for (std::string& native : ids) {
                const std::string grown = KibboDefs::Evolution(native);
                if (!grown.empty()) native = grown;
            }
        }
        // None of the three forms fitted, so the draw below is no longer bound to the natives.
        params.overrideStartingIds.reset();
    }
    return KibboDefs::GetRandomID(params, false).value_or("");
}

RewardList DrawContents(eRewardSource source, const std::vector<ProductContentData>& contents,
                        const PlayerRecord& player, const CapsuleChances* chances) {
    RewardList rewards;
    ItemCounts items;
    for (const ProductContentData& content : contents) {
        const Parameters parameters = content.parameters.value_or(Parameters());
        // Several of one item are one reward.
        const bool isThisItem = content.rewardType == eRewardType::ITEM && parameters.ids && parameters.ids->size() == 1;
        const bool isDrawn =
            !isThisItem && (content.rewardType == eRewardType::ITEM || content.rewardType == eRewardType::KIBBO);
        if (!isDrawn) {
            rewards.push_back(
                std::make_shared<MPRewardData>(source, content.rewardType, content.quantity, content.FirstId()));
            continue;
        }
        for (int piece = 0; piece < content.quantity; ++piece) {
            const bool isItem = content.rewardType == eRewardType::ITEM;
            const std::string id = parameters.ids ? PickRandom(*parameters.ids)
                                   : isItem       ? DrawItem(player, items)
                                                  : DrawKibbo(parameters, chances);
            // Nothing was found for this piece, so there can be fewer rewards than the quantity
            // says.
            if (id.empty()) continue;
            if (isItem) ++items[id];
            rewards.push_back(std::make_shared<MPRewardData>(source, content.rewardType, 1, id));
            if (!isItem) {
                // Without a machine it is the player's own level, but at least 5: level 2 gets 5.
                // A level set in the contents goes before either.
                const Range<int> level = chances ? chances->level : Range(std::max(5, player.Level()));
                rewards.back()->level =
                    parameters.level > 0 ? parameters.level : Random::Int(level.Minimum, level.Maximum + 1);
            }
        }
    }
    if (!chances) return rewards;
    return RewardsDefs::ApplyGachaPromotionToRewards(std::move(rewards), chances->params.promotionData,
                                                     chances->params.promotionChance);
}
