/*
 * Books what players receive into their records and reports how much of each reward arrived and
 * what total that makes. Give changes the purse, bag, avatars or dimensions by the reward's type
 * and hands Kibbos on to GiveKibbo. Where the bag or storage is full, or an avatar is owned
 * already, Substitute pays coins and attaches them as a nested reward. Recall takes a reward as it
 * was once written and refreshes its totals, without giving anything.
 */
#include "server/accounts/Rewards.h"

#include "content/KibboDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"

static const Service<Rewards> rewardsService;

static constexpr int kMostCurrency = 99'999'999;
static constexpr int kKibboWorthPerDivision = 50, kCouponWorth = 400;  // coins

// Fills the purse up to the cap: with 99,999,990 in it and 50 offered, 9 arrive and newQuantity is
// 99,999,999. A negative offer counts as 0. The purse must not be above the cap beforehand, as
// std::clamp needs a lower bound no greater than the upper.
static void Add(int& purse, MPRewardData& reward) {
    reward.amountReceived = std::clamp(reward.amountOffered, 0, kMostCurrency - purse);
    reward.newQuantity = purse += reward.amountReceived;
}

MPRewardData Rewards::Give(const std::string& playerId, MPRewardData reward) {
    PlayerRecord& player = _players.records.Change(playerId);
    const std::string id = reward.id.value_or("");
    // Stands for types without a limit, such as STREAK. Add overwrites it, GiveItem only for items
    // that have a bag limit.
    reward.amountReceived = reward.amountOffered;
    switch (reward.type) {
        case eRewardType::COIN: Add(player.coins, reward); break;
        case eRewardType::COUPON: Add(player.coupons, reward); break;
        case eRewardType::PERMIT: Add(player.permits, reward); break;
        // Replaces the streak instead of adding to it.
        case eRewardType::STREAK: player.streak = reward.amountOffered; break;
        case eRewardType::ITEM: GiveItem(player, reward); break;
        case eRewardType::KIBBO: {
            const auto data = KibboDefs::GetNewKibboData(id, reward.level, eIVSetUp::RANDOM, eEVSetUp::NONE);
            if (!data) throw std::logic_error("no such species: " + id);
            // GiveKibbo builds a new reward, so only the id, level, source and variant of this one
            // carry over.
            return GiveKibbo(playerId, reward.source, {.data = *data, .variant = reward.variant});
        }
        case eRewardType::AVATAR:
            if (std::ranges::find(player.avatars, id) == player.avatars.end()) {
                _players.AddAvatars(playerId, {id});
            } else {
                reward.amountReceived = 0;
                Substitute(player, reward, MPPlayerAvatarDefs::kWorthIfOwned);
            }
            break;
        case eRewardType::DIMENSION:
            if (const int number = std::atoi(id.c_str()); std::ranges::find(player.dimensions, number) == player.dimensions.end())
                player.dimensions.push_back(number);
            break;
        default: break;
    }
    return reward;
}

std::vector<Wire::Value> Rewards::Give(const std::string& playerId, const RewardList& rewards) {
    std::vector<Wire::Value> given;
    // In order, so each reward finds the room that those before it have left. The cast throws
    // std::bad_cast for an entry of another type.
    for (const auto& reward : rewards)
        given.push_back(Give(playerId, dynamic_cast<const MPRewardData&>(*reward)).Give());
    return given;
}

Wire::Value Rewards::Recall(const std::string& playerId, const Wire::Value& given) {
    const PlayerRecord& player = *_players.records.Find(playerId);
    Wire::Value told = given;
    const auto type = FromName<eRewardType>(given.value("type", ""));
    if (type == eRewardType::COIN) told["quantity"] = player.coins;
    if (type == eRewardType::COUPON) told["quantity"] = player.coupons;
    if (type == eRewardType::PERMIT) told["quantity"] = player.permits;
    if (type == eRewardType::ITEM)
        told["quantity"] = MPItemDefs::ItemsIndividualCount(player.items, given.value("item_id", ""));
    // A Kibbo may have grown since, or gone.
    if (const auto kibbo = told.find("owned_kibbo"); kibbo != told.end()) {
        const std::string id = kibbo->value("owned_kibbo_id", "");
        if (_players.Owns(playerId, id)) *kibbo = Wire::Write(*_players.kibbos.Find(id)->Told(id));
        else told.erase("owned_kibbo");
    }
    // A substitute is a written reward too, so coins paid in place of an item also show the purse
    // as it is now.
    if (given.contains("substitute")) told["substitute"] = Recall(playerId, given["substitute"]);
    return told;
}

std::vector<Wire::Value> Rewards::Recall(const std::string& playerId, const std::vector<Wire::Value>& given) {
    std::vector<Wire::Value> told;
    for (const Wire::Value& reward : given) told.push_back(Recall(playerId, reward));
    return told;
}

void Rewards::GiveItem(PlayerRecord& player, MPRewardData& reward) {
    const std::string& id = *reward.id;
    const int held = MPItemDefs::ItemsIndividualCount(player.items, id), limit = MPItemDefs::GetBagLimit(id);
    // With a limit of 10, 8 held and 5 offered, 2 arrive and 3 are missing. Without a positive
    // limit everything offered arrives.
    if (limit > 0) reward.amountReceived = std::clamp(limit - held, 0, reward.amountOffered);
    reward.newQuantity = held + reward.amountReceived;
    // An item of which the player holds none gets no entry with a count of zero.
    if (reward.newQuantity > 0) player.items.insert_or_assign(id, reward.newQuantity);
    const int missing = reward.amountOffered - reward.amountReceived;
    const int worth = MPItemDefs::Cost(id) + kCouponWorth * MPItemDefs::MPPremiumCost(id);
    // Pays half the worth, halved last to lose less in rounding: 3 missing at 25 coins bring 75 /
    // 2 = 37, not 3 * 12 = 36.
    if (missing > 0) Substitute(player, reward, missing * worth / 2);
}

MPRewardData Rewards::GiveKibbo(const std::string& playerId, eRewardSource source, OwnedKibbo kibbo) {
    MPRewardData reward(source, eRewardType::KIBBO, 1, kibbo.data.id);
    reward.level = kibbo.data.level;
    reward.variant = kibbo.variant;
    if (std::ssize(_players.kibbos.Of(playerId)) >= MPPlayerData::kKibboSlots) {
        reward.isStorageFull = true;
        reward.amountReceived = 0;
        Substitute(_players.records.Change(playerId), reward, kKibboWorthPerDivision * KibboDefs::Division(kibbo.data.id));
        return reward;
    }
    // Moves the Kibbo away, so what the reward tells of it had to be copied before.
    const std::string id = _players.GiveKibbo(playerId, std::move(kibbo));
    const PlayerRecord& player = *_players.records.Find(playerId);
    const auto& deck = player.decks[static_cast<std::size_t>(player.activeDeck)];
    reward.isAddedToDeck = std::ranges::find(deck, id) != deck.end();
    reward.ownedKibboDict = Wire::Write(*_players.kibbos.Find(id)->Told(id));
    return reward;
}

// Leaves the reward's own amounts to the caller. The coins pass through Add, so the cap holds for
// them as well.
void Rewards::Substitute(PlayerRecord& player, MPRewardData& reward, int coins) {
    const auto instead = std::make_shared<MPRewardData>(reward.source, eRewardType::COIN, coins);
    Add(player.coins, *instead);
    reward.substitute = instead;
}
