/*
 * Takes prices out of a player's purse and puts bought items into the bag, reporting both as
 * deeds. Each method checks before it changes the purse or bag, so its refusal leaves them as they
 * were.
 */
#include "server/accounts/Till.h"

#include "content/multiplayer/MPItemDefs.h"

using enum eChallengeTagType;

static const Service<Till> tillService;

void Till::Take(const std::string& playerId, eCurrencyType currency, int price, const char* refusal) {
    int& purse = _players.records.Change(playerId).PurseOf(currency);
    if (purse < price) throw Refusal{refusal};
    purse -= price;
    if (currency == eCurrencyType::COIN) _deeds.Did(playerId, SpendGrind, price);
    if (currency == eCurrencyType::COUPON) _deeds.Did(playerId, SpendPremium, price);
}

int Till::HandOver(const std::string& playerId, const std::string& itemId) {
    MPItemCounts& items = _players.records.Change(playerId).items;
    const int held = MPItemDefs::ItemsIndividualCount(items, itemId);
    // Gives no money back: what Take took before stays taken.
    if (held >= MPItemDefs::kMaxIndividualItemCountInBag) throw Refusal{"ITEM_LIMIT"};
    items.insert_or_assign(itemId, held + 1);
    _deeds.Did(playerId, PurchaseItemNumber);
    _deeds.Did(playerId, PurchaseItemName, 1, itemId);
    return held + 1;
}
