/*
 * Puts the outcome of a reward into words for the reward screen. The type picks the family of
 * texts, and then the received amount, the storage flags and the substitute pick the one that
 * fits. It must therefore run after the reward was given, when those fields hold what really
 * happened.
 */
#include "content/RewardData.h"

#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"

std::optional<std::string> RewardData::GetResultMessage() const {
    const std::string thing = id.value_or("");
    // Zero means either no substitute or one without coins, so cases that must tell these apart
    // test the pointer itself.
    const int coins = substitute ? substitute->amountReceived : 0;
    switch (type) {
        case eRewardType::COIN:
            // Receiving less than was offered, say 200 of 500, selects the MAX text.
            return Format(
                amountReceived < amountOffered ? TextDefs::REWARD_TYPE_COIN_MAX() : TextDefs::REWARD_TYPE_COIN(),
                amountOffered);
        case eRewardType::COUPON:
            return Format(
                amountReceived < amountOffered ? TextDefs::REWARD_TYPE_COUPON_MAX() : TextDefs::REWARD_TYPE_COUPON(),
                amountOffered);
        case eRewardType::ITEM:
            // The plain text needs at least one item received and no substitute. Otherwise a
            // substitute of 50 coins leads to the text that names the 50.
            if (!substitute && amountReceived > 0) {
                return Format(TextDefs::REWARD_TYPE_ITEM(), ItemDefs::Name(thing), amountReceived);
            }
            if (coins == 0) return Format(TextDefs::REWARD_TYPE_ITEM_MAX(), ItemDefs::Name(thing));
            return Format(TextDefs::REWARD_TYPE_ITEM_MAX_COINS(), ItemDefs::Name(thing), coins);
        case eRewardType::KIBBO:
            // Full storage is tested before isAddedToDeck, so it decides the text whatever that
            // flag says.
            if (isStorageFull && coins >= 1) {
                return Format(TextDefs::REWARD_TYPE_KIBBO_PARTY_AND_STORAGE_FULL_COINS(), coins);
            }
            if (isStorageFull) {
                return Format(TextDefs::REWARD_TYPE_KIBBO_PARTY_AND_STORAGE_FULL(), KibboDefs::Name(thing));
            }
            return Format((isAddedToDeck ? TextDefs::REWARD_TYPE_KIBBO : TextDefs::REWARD_TYPE_KIBBO_STORAGE).Varied(),
                          KibboDefs::Name(thing));
        case eRewardType::AVATAR:
            // Any substitute marks the avatar as already owned, even one worth no coins.
            if (!substitute) return Format(TextDefs::REWARD_TYPE_AVATAR(), PlayerAvatarDefs::Name(thing));
            if (coins == 0) return Format(TextDefs::REWARD_TYPE_AVATAR_ALREADY_OWNED(), PlayerAvatarDefs::Name(thing));
            return Format(TextDefs::REWARD_TYPE_AVATAR_ALREADY_OWNED_COINS(), PlayerAvatarDefs::Name(thing), coins);
        case eRewardType::BADGE: return TextDefs::REWARD_TYPE_BADGE.Varied();
        case eRewardType::COUNCIL_BADGE: return TextDefs::REWARD_TYPE_COUNCIL_BADGE();
        case eRewardType::TROPHY:
            return Format(TextDefs::REWARD_TYPE_TROPHY(),
                          LocalizationDefs::GetLocalizedString(eGooglePage::Tournament, thing, "name"));
        case eRewardType::TOURNAMENT_TICKET: return TextDefs::REWARD_TYPE_TOURNAMENT_TICKET();
        case eRewardType::PORTAL_DEVICE: return TextDefs::REWARD_TYPE_PORTAL_DEVICE();
        // Types without a case, such as STREAK or HEAL, have no message.
        default: return {};
    }
}
