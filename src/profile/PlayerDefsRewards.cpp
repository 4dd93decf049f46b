// Rewards on their way into the player's hands.
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/RewardsDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

namespace {

// Flat compensation for one creature that isn't taken, whatever its species or level, where items
// are paid by their cost.
constexpr int kKibboCoinValue = 5000;
constexpr std::string_view kCouponInfo = "InfoCouponKey";

// Pays coins in place of what the player can't take.
void Substitute(RewardData& data, int coins, eCampaignLocationType location) {
    // The coins are kept in data.substitute before they are given, so GiveReward writes their
    // amountReceived and newQuantity where the holder of data finds them. The COIN case has no
    // substitute of its own, so the recursion ends after one step.
    data.substitute = std::make_shared<RewardData>(data.source, eRewardType::COIN, coins);
    PlayerDefs::GiveReward(*data.substitute, false, location);
}

}  // namespace

void PlayerDefs::GiveRewards(const RewardList& datas, bool isSubstitutable, eCampaignLocationType location) {
    for (const auto& data : RewardsDefs::SortRewardDatasBestFirst(datas)) GiveReward(*data, isSubstitutable, location);
}

// Writes the outcome into data: what came in, the new total for coins, coupons and items, and a
// substitute if one was paid. The cases for badges, trophies and tickets leave amountReceived as
// it was.
void PlayerDefs::GiveReward(RewardData& data, bool isSubstitutable, eCampaignLocationType location) {
    const std::string id = data.id.value_or("");
    const auto repeat = [&data](auto give) {
        for (int time = 0; time < data.amountOffered; ++time) give();
    };
    switch (data.type) {
        case eRewardType::COIN:
            data.amountReceived = AddCoin(data.amountOffered);
            data.newQuantity = CoinCount();
            break;
        case eRewardType::COUPON:
            DisplayNotification(eNotificationType::INFO, kCouponInfo);
            data.amountReceived = AddCoupon(data.amountOffered);
            data.newQuantity = CouponCount();
            break;
        case eRewardType::ITEM: {
            data.amountReceived = ItemDefs::ObtainItem(id, data.amountOffered, location);
            data.newQuantity = ItemDefs::ItemsIndividualCount(id, location);
            // Only the refused part is paid. Of 5 offered with 3 obtained, 2 are missing; at a
            // cost of 40 each that makes 80 coins.
            const int missing = data.amountOffered - data.amountReceived;
            if (missing > 0 && isSubstitutable) Substitute(data, ItemDefs::Cost(id) * missing, location);
            break;
        }
        case eRewardType::KIBBO: {
            // Asked before SetKibboCaught, while the record still shows the time before this
            // reward.
            data.isNew = !HasCaughtKibbo(id);
            const auto kibboData = KibboDefs::GetNewKibboData(id, data.level, eIVSetUp::RANDOM, eEVSetUp::NONE);
            // A missing kibboData and a refused catch end alike: nothing received, and coins
            // instead if allowed.
            if (kibboData && SetKibboCaught(kibboData, true, data.isStorageFull, data.isAddedToDeck)) break;
            data.amountReceived = 0;
            if (isSubstitutable) Substitute(data, kKibboCoinValue, location);
            break;
        }
        case eRewardType::AVATAR:
            if (SetAvatarOwned(id)) break;
            data.amountReceived = 0;
            if (isSubstitutable) Substitute(data, PlayerAvatarDefs::kWorthIfOwned, location);
            break;
        case eRewardType::BADGE: repeat([&] { AddBadge(data.intId); }); break;
        case eRewardType::COUNCIL_BADGE: repeat([&] { SetCouncilMemberDefeated(data.intId); }); break;
        case eRewardType::TROPHY: repeat([&] { AddTrophy(id); }); break;
        case eRewardType::TOURNAMENT_TICKET:
            // One entry per ticket, so 3 offered tickets put the same id in the list three times.
            repeat([&] { SaveDataController::Get().tournament.ownedTickets.push_back(id); });
            break;
        default: break;
    }
}
