/*
 * Turns the server's flat list of reward lines into tiers, one for each bracket start, for arenas
 * and raids alike. Both parsers read all lines first, look for the tier whose `bracketMin` equals
 * the line's start, append one if there is none, and put the line's reward into it. The tiers are
 * sorted last, so the lines of a tier needn't stand together.
 */
#include "content/multiplayer/MPRewardTiers.h"

#include "content/multiplayer/MPItemDefs.h"

struct ArenaRewardLine {
    struct Parameters {
        std::vector<std::string> ids;
        WIRE_FIELDS(ids)
    };
    std::string rewards_name, base_type;
    int bracket_start = 0, bracket_end = 0, base_quantity = 0, sort_order = 0;
    Parameters base_parameters;
    WIRE_FIELDS(rewards_name, base_type, bracket_start, bracket_end, base_quantity, sort_order, base_parameters)
};

std::vector<ArenaRewardTier> ArenaRewardTier::Parse(const Wire::Value& lines) {
    std::vector<ArenaRewardLine> all;
    Wire::Take(lines, all);
    std::vector<ArenaRewardTier> tiers;
    for (const ArenaRewardLine& line : all) {
        // The first line names the table; a single line of another one discards the tiers gathered
        // so far.
        if (line.rewards_name != all.front().rewards_name) return {};
        auto tier = std::ranges::find(tiers, line.bracket_start, &ArenaRewardTier::bracketMin);
        // The end of the bracket comes from the line that opens the tier; later lines with the
        // same start don't change it.
        if (tier == tiers.end()) tier = tiers.insert(tier, {line.bracket_start, line.bracket_end, {}});
        const auto& ids = line.base_parameters.ids;
        const std::string id = ids.empty() ? "" : ids.front();
        // Coins of 100 and 50 for the same start make 150. Each item line gets an entry of its
        // own, while a later Kibbo replaces an earlier one.
        if (line.base_type == "COUPON") tier->rewards.numCoupons += line.base_quantity;
        if (line.base_type == "COIN") tier->rewards.numCoins += line.base_quantity;
        if (line.base_type == "KIBBO") tier->rewards.kibboId = id;
        if (line.base_type == "ITEM")
            tier->rewards.itemData.push_back({line.base_quantity, MPItemDefs::AssetID(id), line.sort_order});
    }
    std::ranges::sort(tiers, {}, &ArenaRewardTier::bracketMin);
    return tiers;
}

// Serves base and bonus alike. A type not listed here changes nothing, and neither does a Kibbo
// without ids.
static void Add(RaidRewardTier::Rewards& rewards, const std::string& type, int quantity,
                const RaidRewardLine::Parameters& parameters) {
    if (type == "COUPON") rewards.numCoupons += quantity;
    if (type == "COIN") rewards.numCoins += quantity;
    if (type == "ITEM") rewards.numItems += quantity;
    if (type == "KIBBO" && !parameters.ids.empty()) rewards.kibboId = parameters.ids.front();
}

std::vector<RaidRewardTier> RaidRewardTier::Parse(const Wire::Value& lines) {
    std::vector<RaidRewardLine> all;
    Wire::Take(lines, all);
    std::vector<RaidRewardTier> tiers;
    for (const RaidRewardLine& line : all) {
        // Unlike in the arena, lines of another raid are skipped and the rest still counts.
        if (line.raid_event_id != all.front().raid_event_id) continue;
        auto tier = std::ranges::find(tiers, line.reward_bracket_start, &RaidRewardTier::bracketMin);
        if (tier == tiers.end())
            tier = tiers.insert(tier, {line.reward_bracket_start, line.reward_bracket_end, {}, {}});
        Add(tier->baseRewards, line.base_type, line.base_quantity, line.base_parameters);
        Add(tier->bonusRewards, line.bonus_type, line.bonus_quantity, line.bonus_parameters);
    }
    std::ranges::sort(tiers, {}, &RaidRewardTier::bracketMin);
    return tiers;
}
