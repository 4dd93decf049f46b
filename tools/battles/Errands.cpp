/*
 * Spends and books what a career brings in: rewards go into the player's profile, and from there
 * into quests, capsules, combined creatures, the party and items. Rewards pass through Receive,
 * which alone adds to the coins and coupons earned; spending is not taken off them. Run goes
 * through its errands in a fixed order, and the other public methods stand on their own. Between
 * calls the object keeps its books, the time of the last capsule, the catalogue and the item being
 * saved for.
 */
#include "tools/battles/Errands.h"

#include <algorithm>

#include "content/DefinitionTable.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/QuestDefs.h"
#include "content/RewardsDefs.h"
#include "engine/core/Choice.h"
#include "profile/InvestmentDefs.h"
#include "profile/PlayerDefs.h"

static constexpr auto kAnywhere = eCampaignLocationType::NONE;
static constexpr int kFinds = 3, kBadgesToInvest = 2;
static constexpr double kBetweenCapsules = 25 * 60;

Errands::Errands() {
    const auto catalogue = DefinitionTable::Source("GachaDefault", "appdata");
    if (const auto data = GachaData::LoadFromJsonStr(catalogue.value_or(""))) _catalogue = *data;
    // PullCapsules relies on this order: the front is the cheapest, the back the dearest.
    std::ranges::sort(_catalogue.productDatas, {}, &GachaProductData::cost);
}

void Errands::Receive(const RewardList& rewards) {
    // The balances before and after are compared, so whatever kind of reward it is, only coins and
    // coupons that really arrived are booked.
    const int coins = PlayerDefs::CoinCount(), coupons = PlayerDefs::CouponCount();
    PlayerDefs::GiveRewards(rewards, true, kAnywhere);
    _books.coinsEarned += PlayerDefs::CoinCount() - coins;
    _books.couponsEarned += PlayerDefs::CouponCount() - coupons;
}

void Errands::CollectFinds() {
    Receive(RewardsDefs::GetItemCrateReward());
    for (int i = 0; i < kFinds; ++i) {
        ItemIDListParams parts{.definedType = eItemType::PART, .rewardBadgeLock = true};
        if (const auto part = ItemDefs::GetRandomID(parts)) ItemDefs::ObtainItem(*part, 1, kAnywhere);
    }
}

void Errands::CollectInvestments() {
    if (PlayerDefs::BadgeCount() < kBadgesToInvest) return;
    // Only the growth is paid out: a deposit of 100 that returns 120 adds 20. No deposit is taken
    // from the coins here.
    int profit = 0;
    for (int i = 0; i < InvestmentDefs::kMaxInvestments; ++i) {
        profit += InvestmentDefs::GetInvestmentReturn(i) - InvestmentDefs::GetInvestmentDeposit(i);
    }
    Receive({std::make_shared<RewardData>(eRewardSource::NONE, eRewardType::COIN, profit)});
}

void Errands::Run(double secondsPlayed) {
    // Each step can use what came before: coupons from quests count towards capsules, and the
    // party is chosen last, from what combining has left.
    SolveQuests();
    PullCapsules(secondsPlayed);
    Combine();
    ChooseParty();
}

void Errands::StockUp(const std::string& itemID, int count) {
    // PurchaseItem returns something that tests true when nothing was bought, which ends the loop.
    while (ItemDefs::ItemsIndividualCount(itemID, kAnywhere) < count && !ItemDefs::PurchaseItem(itemID, kAnywhere)) {
    }
}

void Errands::SolveQuests() {
    for (const std::string& quest : PlayerDefs::GetAvailableQuestIDs()) {
        for (const std::string& item : QuestDefs::SolutionIDs(quest)) {
            if (ItemDefs::ItemsIndividualCount(item, kAnywhere) < 1) continue;
            Receive(PlayerDefs::SolveQuest(quest, item));
            // One solution is enough, so a quest is handed the first one that the bag holds.
            break;
        }
    }
}

// The cheapest one now and then, and the dearest as soon as the coupons are there.
void Errands::PullCapsules(double secondsPlayed) {
    if (_catalogue.productDatas.empty()) return;
    // With 23 coupons and a cost of 10 this pulls twice, if the capsules hold no coupons. Each
    // pull also restarts the wait for a cheap one.
    while (Pull(_catalogue.productDatas.back())) {
        ++_books.greatCapsules;
        _lastPull = secondsPlayed;
    }
    if (secondsPlayed - _lastPull >= kBetweenCapsules && Pull(_catalogue.productDatas.front())) _lastPull = secondsPlayed;
}

bool Errands::Pull(const GachaProductData& product) {
    if (PlayerDefs::CouponCount() < product.cost) return false;
    // Paid before Receive takes its first balance, so the price does not lessen the coupons booked
    // as earned.
    PlayerDefs::RemoveCoupon(product.cost);
    const GachaParams chances{.dropRates = _catalogue.DivisionWeights()};
    Receive(RewardsDefs::GetProductRewardDatas(eRewardSource::GACHA, product.contents, &chances));
    ++_books.capsules;
    return true;
}

void Errands::Combine() {
    KibboList all = PlayerDefs::GetAllPlayerKibboies();
    // From the highest level down, so that each is paired with the next highest of its kind. Of
    // levels 30, 20 and 12, 30 tries 20; if that is refused, 20 tries 12.
    std::ranges::sort(all, std::greater(), &KibboData::level);
    for (std::size_t i = 0; i < all.size(); ++i) {
        const auto other = std::find_if(all.begin() + static_cast<long>(i) + 1, all.end(),
                                        [&](const auto& kibboData) { return kibboData->id == all[i]->id; });
        if (other == all.end()) continue;
        PlayerDefs::Refusal refusal;
        if (!PlayerDefs::CombineKibboies(all[i], *other, refusal)) continue;
        ++_books.evolutions;
        // The list is out of date after a success, so the search starts again with a fresh one.
        return Combine();
    }
}

void Errands::ChooseParty() {
    const auto strength = [](const auto& kibboData) {
        return kibboData->hpStat + kibboData->attackStat + kibboData->defenceStat + kibboData->speedStat;
    };
    const int deck = PlayerDefs::CurrentDeckIndex();
    for (;;) {
        KibboList all = PlayerDefs::GetAllPlayerKibboies();
        const KibboList party = PlayerDefs::CurrentParty();
        std::erase_if(all, [&](const auto& kibboData) { return PlayerDefs::IsKibboInParty(kibboData.get()); });
        if (all.empty()) return;
        const auto best = *std::ranges::max_element(all, {}, strength);
        if (std::ssize(party) >= PlayerDefs::kMaxKibboiesInParty) {
            const auto weakest = *std::ranges::min_element(party, {}, strength);
            // Equals stay where they are. Swapping them would go on forever, as the one taken out
            // would be the best outside in the next round.
            if (strength(weakest) >= strength(best)) return;
            PlayerDefs::RemoveKibboFromDeck(weakest, deck);
        }
        if (PlayerDefs::AddKibboToDeck(best, deck)) return;
    }
}

void Errands::FulfilWish() {
    std::vector<std::string> growth = ItemDefs::GetIDs({.purchaseBadgeLock = true});
    std::erase_if(growth, [](const auto& id) { return ItemDefs::EffectType(id) != ItemDefs::kEffectTypeStatIncrease; });
    if (growth.empty()) return;
    for (;;) {
        // A wish that cannot be paid yet is kept for the next call, so the coins add up for one
        // item instead of a new one each time.
        if (_wish.empty()) _wish = PickRandom(growth);
        if (ItemDefs::PurchaseItem(_wish, kAnywhere)) return;
        ItemDefs::ApplyItemToKibbo(_wish, PlayerDefs::playerItems(), *PickRandom(PlayerDefs::CurrentParty()), nullptr);
        _wish.clear();
        ++_books.wishes;
    }
}
