/*
 * Tells slot settings, sells deck slots and settles a one-time exchange of items for a tag. The
 * constructor binds each handler to its request: two answer with default settings and need no
 * session, two change the record of the session's player. Those two refuse by throwing, which
 * undoes the whole request.
 */
#include "server/collection/Slots.h"

#include "content/KibboSlotsDefs.h"
#include "content/StorageSlots.h"

static const Service<Slots> slotsService;

static constexpr const char* kUpgradeTag = "storage-upgrade";  // of a player who has brought the batteries

Slots::Slots(GameServer& server) : _players(server.Get<Players>()), _till(server.Get<Till>()) {
    server.Answer(this, &Slots::OnGetDeckSlots);
    server.Answer(this, &Slots::OnGetKibboSlots);
    server.Answer(this, &Slots::OnBuyDeckSlot);
    server.Answer(this, &Slots::OnCompleteKibboSlotFTUE);
}

SlotConfigResponse Slots::OnGetDeckSlots(const HttpRequest&, const GetDeckSlotConfig&) {
    return {Wire::Write(DeckSlots{})};
}

SlotConfigResponse Slots::OnGetKibboSlots(const HttpRequest&, const GetKibboSlotConfig&) {
    return {Wire::Write(KibboSlots{})};
}

PlayerPurchaseDeckResponse Slots::OnBuyDeckSlot(Session& session, const BuyDeckSlot&) {
    const DeckSlots config;
    PlayerRecord& player = _players.records.Change(session.playerId);
    // Checked before the payment, so nobody pays for a slot that can't be added. One deck below
    // the maximum still passes, and ends exactly at it.
    if (std::ssize(player.decks) >= config.maxDeckSlots) throw Refusal{"MAX_DECK_SLOTS"};
    _till.Take(session.playerId, eCurrencyType::COUPON, config.costOfSlotBundle, "NOT_ENOUGH_COUPONS");
    player.decks.emplace_back();
    return {static_cast<int>(player.decks.size()), player.coupons};
}

KibboSlotsFTUEResponse Slots::OnCompleteKibboSlotFTUE(Session& session, const CompleteKibboSlotFTUE&) {
    PlayerRecord& player = _players.records.Change(session.playerId);
    if (std::ranges::find(player.tags, kUpgradeTag) != player.tags.end()) throw Refusal{"ALREADY_COMPLETED_FTUE"};
    static constexpr int kPrice = KibboSlotsDefs::kRequiredItemsCountToUnlockFreeSlots;
    const auto batteries = player.items.find(std::string(KibboSlotsDefs::kRequiredItemsToUnlockFreeSlots));
    if (batteries == player.items.end() || batteries->second < kPrice) throw Refusal{"NOT_ENOUGH_ITEMS"};
    batteries->second -= kPrice;
    // No entry stays with a count of zero: at a price of 3, somebody with 5 keeps 2, and somebody
    // with 3 loses the entry.
    if (batteries->second == 0) player.items.erase(batteries);
    // The first check looks for this tag, so the price is taken only once.
    player.tags.push_back(kUpgradeTag);
    return {player.kibboSlots};
}
