/*
 * Turns rewards from the wire into objects and back, and words the message about what came of one.
 * Lists go through GetRewardDatasForDictArray and GiveRewards, which video offers use too. A
 * reward may carry a `substitute`, itself a reward, which Cast and Give handle by nesting.
 * GetResultMessage chooses its text by type, by the amounts offered and received, and by that
 * substitute.
 */
#include "content/multiplayer/MPRewardData.h"

#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"

void MPRewardData::Cast(eRewardSource from, const Wire::Value& dict) {
    source = from;
    Wire::Read(dict, *this);
    // A null substitute counts as none. A real one takes over the source of the reward that it
    // belongs to.
    if (const auto other = dict.find("substitute"); dict.is_object() && other != dict.end() && !other->is_null())
        substitute = std::make_shared<MPRewardData>(from, *other);
}

Wire::Value MPRewardData::Give() const {
    Wire::Value dict = Wire::Write(*this, {"type", "amount", "amount_received", "quantity"});
    if (id) {
        // The key follows the type, and every type other than Kibbo and avatar shares item_id.
        const char* key = type == eRewardType::KIBBO    ? "kibbo_id"
                          : type == eRewardType::AVATAR ? "player_avatar_id"
                                                        : "item_id";
        dict[key] = *id;
    }
    if (type == eRewardType::KIBBO) {
        dict.update(Wire::Write(*this, {"level", "variant", "added_to_active_deck", "owned_kibbo_limit_reached"}));
        if (!ownedKibboDict.is_null()) dict["owned_kibbo"] = ownedKibboDict;
    }
    // The cast gives null both without a substitute and for one of another class, and neither is
    // written.
    if (const auto other = std::dynamic_pointer_cast<MPRewardData>(substitute)) dict["substitute"] = other->Give();
    return dict;
}

RewardList MPRewardData::GetRewardDatasForDictArray(eRewardSource source, const Wire::Value& array) {
    // Null passes as an empty list. An object is refused, since the loop would take its values for
    // rewards.
    if (!array.is_array() && !array.is_null()) throw Wire::Mismatch("not a list of rewards");
    RewardList rewards;
    for (const Wire::Value& dict : array) rewards.push_back(std::make_shared<MPRewardData>(source, dict));
    return rewards;
}

Wire::Value GiveRewards(const RewardList& rewards) {
    Wire::Value list = Wire::Value::array();
    // A cast to a reference throws std::bad_cast for a reward of another class, where the pointer
    // cast in Give just leaves it out.
    for (const auto& reward : rewards) list.push_back(dynamic_cast<const MPRewardData&>(*reward).Give());
    return list;
}

std::optional<std::string> MPRewardData::GetResultMessage() const {
    // Falls back to the key itself, so a missing text shows as its key and not as an empty
    // message.
    const auto text = [](std::string_view key) { return LocalizedText{key}.Varied().value_or(std::string(key)); };
    const std::string thing = id.value_or("");
    // 0 means either no substitute or one that brought nothing; cases that must tell them apart
    // ask `substitute` as well.
    const int instead = substitute ? substitute->amountReceived : 0;
    // With 100 offered and 60 received the reward is cut, and the coin and coupon texts still name
    // the 100.
    const bool isCut = amountReceived < amountOffered;
    switch (type) {
        case eRewardType::COIN: return Format(text(isCut ? "MP_REWARD_TYPE_COIN_MAX" : "MP_REWARD_TYPE_COIN"), amountOffered);
        case eRewardType::COUPON:
            return Format(text(isCut ? "MP_REWARD_TYPE_COUPON_MAX" : "MP_REWARD_TYPE_COUPON"), amountOffered);
        case eRewardType::ITEM:
            if (instead != 0) return Format(text("MP_REWARD_TYPE_ITEM_MAX_COINS"), MPItemDefs::Name(thing), instead);
            // A substitute that paid something has returned above, so one that gets here brought
            // nothing. An offer of 0 doesn't count as a full store.
            if (substitute || (amountReceived == 0 && amountOffered > 0))
                return Format(text("REWARD_TYPE_ITEM_MAX"), MPItemDefs::Name(thing));
            return Format(text("REWARD_TYPE_ITEM_MULTIPLE_2"), MPItemDefs::Name(thing), amountReceived);
        case eRewardType::KIBBO:
            if (isStorageFull && instead > 0) return Format(text("MP_REWARD_TYPE_KIBBO_PARTY_AND_STORAGE_FULL_COINS"), instead);
            // Full storage outranks isAddedToDeck, so it decides the text if both are set.
            return Format(text(isStorageFull   ? "REWARD_TYPE_KIBBO_PARTY_AND_STORAGE_FULL"
                               : isAddedToDeck ? "REWARD_TYPE_KIBBO"
                                               : "REWARD_TYPE_KIBBO_STORAGE"),
                          MPKibboDefs::Name(thing));
        case eRewardType::AVATAR:
            if (!substitute) return Format(text("REWARD_TYPE_AVATAR"), MPPlayerAvatarDefs::Name(thing));
            if (instead == 0) return Format(text("REWARD_TYPE_AVATAR_ALREADY_OWNED"), MPPlayerAvatarDefs::Name(thing));
            return Format(text("MP_REWARD_TYPE_AVATAR_ALREADY_OWNED_COINS"), MPPlayerAvatarDefs::Name(thing), instead);
        case eRewardType::PERMIT: {
            // Amounts of 0 and 1 both take the singular word.
            const std::string word = text(amountOffered <= 1 ? "RAID_CURRENCY" : "RAID_CURRENCY_PLURAL");
            if (isCut) return Format(text("REWARD_TYPE_PERMIT_MAX"), amountOffered, word, text("RAID_CURRENCY_PLURAL"));
            return Format(text("REWARD_TYPE_PERMIT"), amountOffered, word);
        }
        case eRewardType::DIMENSION: return MPDimensionsDefs::MP_DIMENSION_IAP_REWARD_DIALOGUE(thing);
        default: return {};
    }
}

MPVideoRewardData::MPVideoRewardData(const Wire::Value& dict) {
    if (!dict.is_object()) throw Wire::Mismatch("not an offer");
    Json::Read(dict, "incentive_id", insentiveId);
    Json::Read(dict, "token", token);
    // Without "rewards" the list stays empty, and DoRewardsResetWinStreak answers false.
    if (dict.contains("rewards")) rewards = MPRewardData::GetRewardDatasForDictArray(eRewardSource::VIDEO, dict["rewards"]);
}

Wire::Value MPVideoRewardData::Give() const {
    return {{"incentive_id", insentiveId}, {"token", token}, {"rewards", GiveRewards(rewards)}};
}

bool MPVideoRewardData::DoRewardsResetWinStreak() const {
    // Only the first reward counts. The check for an empty list has to come before front(), which
    // needs an element.
    return !rewards.empty() && rewards.front()->type == eRewardType::STREAK;
}
