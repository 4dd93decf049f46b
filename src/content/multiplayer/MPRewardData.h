#pragma once

#include "content/RewardData.h"
#include "content/Wire.h"

// A reward that the server gave. Its `newQuantity` is what the player has of it now, not what is added.
struct MPRewardData : RewardData {
    Wire::Value ownedKibboDict;  // of a Kibbo: the new one, as the server tells it

    using RewardData::RewardData;
    MPRewardData() = default;
    MPRewardData(eRewardSource source, const Wire::Value& dict) { Cast(source, dict); }

    template <class Self, class Visit>
    static void Fields(Self& self, Visit&& visit) {
        visit("type", self.type);
        visit("amount", self.amountOffered);
        visit("amount_received", self.amountReceived);
        visit("quantity", self.newQuantity);
        visit("item_id", self.id);
        visit("kibbo_id", self.id);
        visit("player_avatar_id", self.id);
        visit("level", self.level);
        visit("variant", self.variant);
        visit("owned_kibbo", self.ownedKibboDict);
        visit("added_to_active_deck", self.isAddedToDeck);
        visit("owned_kibbo_limit_reached", self.isStorageFull);
    }
    // The keys that this reward's kind has.
    Wire::Value Give() const;

    std::optional<std::string> GetResultMessage() const override;

    // One for each object; the substitutes come from the same source.
    static RewardList GetRewardDatasForDictArray(eRewardSource source, const Wire::Value& array);

private:
    void Cast(eRewardSource from, const Wire::Value& dict);
};

Wire::Value GiveRewards(const RewardList& rewards);

// An advert that can be watched for rewards.
struct MPVideoRewardData {
    std::string insentiveId;
    std::string token;  // goes along with the advert
    RewardList rewards;

    MPVideoRewardData() = default;
    explicit MPVideoRewardData(const Wire::Value& dict);
    Wire::Value Give() const;

    bool DoRewardsResetWinStreak() const;
    bool CanRewardsBeDisplayed() const { return !rewards.empty() && !DoRewardsResetWinStreak(); }
};
