/*
 * Turns a receipt into rewards, once for each order number, and tells the game what is on display,
 * which promotions run and how long receipts stay. OnValidate() goes through its refusals first;
 * then the order is recorded under its buyer and the rewards are given. Orders outlive the buyer's
 * account: PlayerRemoved() notes a date for whoever has any, and DropOldReceipts() deletes them
 * once it has passed.
 */
#include "server/shops/Purchases.h"

#include "content/IAPDefs.h"
#include "server/shops/Contents.h"

static const Service<Purchases> purchasesService;

static constexpr std::string_view kTrialSignature = "trial";
static constexpr const char* kAllLeavers = "all";
static constexpr std::size_t kLongestOrder = 64;  // the number that a store gives it
static constexpr double kMonth = 30 * Schedule::kDay;

Purchases::Purchases(GameServer& server)
    : _server(server),
      _accounts(server.Get<Accounts>()),
      _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _allowsTrials(server.Config("store").As<bool>("/trial_purchases")),
      _receiptMonths(server.Config("store").As<int>("/receipt_months")),
      _orders(server.store, "purchase"),
      _leavers(server.store, "leaver") {
    IAPDefs::SetUp();
    // Kept in two forms: as configured, which the game is told, and parsed, by which the server
    // decides.
    for (const Wire::Value& promotion : server.Config("store").As<std::vector<Wire::Value>>("/promotions"))
        _promotions.push_back({promotion, LimitedTimePromoData::Parse(promotion)});
    _players.OnRemoved([this](const std::string& playerId) { PlayerRemoved(playerId); });
    _dropping = server.schedule.Every(3600, [this] { DropOldReceipts(); });
    server.Answer(this, &Purchases::OnValidate);
    server.Answer(this, &Purchases::OnGetDisplayed);
    server.Answer(this, &Purchases::OnGetPromotions);
    server.Answer(this, &Purchases::OnGetStorageTime);
}

// The table's products come before the promotions, so they win where both have the same name at
// the store. What isn't for multiplayer counts as not found.
Purchases::Sold Purchases::Find(const std::string& productId) const {
    for (const IAPProduct& product : IAPDefs::tableProducts())
        if (product->GetPlatformId() == productId && product->mode == eGameMode::MULTIPLAYER && product->isDisplayed)
            return {product->id, product->contents};
    for (const auto& [told, promotion] : _promotions)
        if (promotion.androidId == productId && promotion.gameMode == eGameMode::MULTIPLAYER)
            return {promotion.id, promotion.contents};
    throw Refusal{"IAP_PRODUCT_NOT_FOUND"};
}

ValidateCouponPurchaseResponse Purchases::OnValidate(const HttpRequest&, const ValidatePurchase& request) {
    const auto playerId = _accounts.PlayerOf(request.secret);
    if (!playerId) throw Refusal{"SECRET_INVALID"};
    if (request.platform != "google") throw Refusal{"PLATFORM_INVALID"};
    const Wire::Value& data = request.receipt.data;
    if (!data.is_object() || request.transaction_id.empty() || request.transaction_id.size() > kLongestOrder)
        throw Refusal{"RECEIPT_INVALID"};
    // No store has given this server a key to check its signatures with.
    if (request.receipt.signature != kTrialSignature || !_allowsTrials) throw Refusal{"IAP_RECEIPT_INVALID"};
    std::string order, productId;
    Json::Read(data, "orderId", order);
    Json::Read(data, "productId", productId);
    // Being equal, the order isn't empty and has at most 64 characters either, as the
    // transaction's number was checked above.
    if (order != request.transaction_id) throw Refusal{"RECEIPT_INVALID"};
    if (_orders.Find(order)) throw Refusal{"IAP_TRANSACTION_ALREADY_APPLIED"};
    const auto [id, contents] = Find(productId);
    // Taken after the other refusals, so that a bad receipt uses up no allowance, and before the
    // order is recorded, or the next try would be told that it was applied already.
    if (!_hurry.Take(*playerId)) throw Refusal{"IAP_SERVICE_UNAVAILABLE"};  // the game asks again later
    _orders.Add(order, {*playerId, id}, *playerId);
    const PlayerRecord& player = *_players.records.Find(*playerId);
    return {_rewards.Give(*playerId, DrawContents(eRewardSource::PURCHASE, contents, player))};
}

IAPDisplayList Purchases::OnGetDisplayed(const HttpRequest&, const GetDisplayedProducts&) {
    IAPDisplayList list;
    // Without trials OnValidate() refuses all receipts, so multiplayer products aren't shown.
    for (const IAPProduct& product : IAPDefs::tableProducts())
        if (product->isDisplayed && (_allowsTrials || product->mode != eGameMode::MULTIPLAYER))
            list.products.push_back({product->id, product->featured, product->onSale});
    return list;
}

Wire::Value Purchases::OnGetPromotions(const HttpRequest&, const GetPromotions&) {
    const double now = _server.schedule.Now();
    Wire::Value current = Wire::Value::object();
    // Both ends of the time count as within it. Each mode has one place: of two running promotions
    // for the same mode, the later in the settings is told.
    for (const auto& [told, promotion] : _promotions)
        if (promotion.active && promotion.startTime <= now && now <= promotion.endTime)
            current[promotion.gameMode == eGameMode::MULTIPLAYER ? "MP" : "SP"] = {{"result", told}};
    return current;
}

// ---- What stays of somebody who has left

AmountOfTimeDataCanBeStoredForResponse Purchases::OnGetStorageTime(const HttpRequest&, const GetDataStorageTime&) {
    return {_receiptMonths};
}

void Purchases::PlayerRemoved(const std::string& playerId) {
    // With 6 months in the settings the date is 6 * 30 = 180 days ahead. Whoever bought nothing
    // needs no entry.
    if (!_orders.Of(playerId).empty())
        _leavers.Add(playerId, {_server.schedule.Now() + _receiptMonths * kMonth}, kAllLeavers);
}

void Purchases::DropOldReceipts() {
    // Walks a copy of the list, because Remove() changes the table during the loop.
    for (const std::string& playerId : std::vector(_leavers.Of(kAllLeavers))) {
        if (_leavers.Find(playerId)->time > _server.schedule.Now()) continue;
        _orders.RemoveAllOf(playerId);
        _leavers.Remove(playerId);
    }
}
