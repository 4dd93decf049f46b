#include "server/shops/Purchases.h"

#include "content/IAPDefs.h"
#include "server/shops/Contents.h"

static const Service<Purchases> service;

static constexpr std::string_view kTrialSignature = "trial";

Purchases::Purchases(GameServer& server)
    : _accounts(server.Get<Accounts>()),
      _players(server.Get<Players>()),
      _rewards(server.Get<Rewards>()),
      _promotions(server.Config("store").at("promotions")),
      _allowsTrials(server.Config("store").at("trial_purchases")),
      _orders(server.store, "purchase") {
    IAPDefs::SetUp();
    server.Answer(this, &Purchases::OnValidate);
    server.Answer(this, &Purchases::OnGetDisplayed);
    server.Answer(this, &Purchases::OnGetPromotions);
}

ValidateCouponPurchaseResponse Purchases::OnValidate(const HttpRequest&, const ValidatePurchase& request) {
    const auto playerId = _accounts.PlayerOf(request.secret);
    if (!playerId) throw Refusal{"SECRET_INVALID"};
    if (request.platform != "google") throw Refusal{"PLATFORM_INVALID"};
    const Wire::Value& data = request.receipt.data;
    if (!data.is_object() || request.transaction_id.empty()) throw Refusal{"RECEIPT_INVALID"};
    // No store has given this server a key to check its signatures with.
    if (request.receipt.signature != kTrialSignature || !_allowsTrials) throw Refusal{"IAP_RECEIPT_INVALID"};
    std::string order, productId;
    Json::Read(data, "orderId", order);
    Json::Read(data, "productId", productId);
    if (order != request.transaction_id) throw Refusal{"RECEIPT_INVALID"};
    if (_orders.Find(order)) throw Refusal{"IAP_TRANSACTION_ALREADY_APPLIED"};
    const auto& products = IAPDefs::tableProducts();
    const auto product =
        std::ranges::find(products, productId, [](const IAPProduct& each) { return each->GetPlatformId(); });
    if (product == products.end() || (*product)->mode != eGameMode::MULTIPLAYER || !(*product)->isDisplayed)
        throw Refusal{"IAP_PRODUCT_NOT_FOUND"};
    _orders.Add(order, {*playerId, (*product)->id});
    const PlayerRecord& player = *_players.records.Find(*playerId);
    return {_rewards.Give(*playerId, DrawContents(eRewardSource::PURCHASE, (*product)->contents, player))};
}

IAPDisplayList Purchases::OnGetDisplayed(const HttpRequest&, const GetDisplayedProducts&) {
    IAPDisplayList list;
    for (const IAPProduct& product : IAPDefs::tableProducts())
        if (product->isDisplayed && (_allowsTrials || product->mode != eGameMode::MULTIPLAYER))
            list.products.push_back({product->id, product->featured, product->onSale});
    return list;
}

Wire::Value Purchases::OnGetPromotions(const HttpRequest&, const GetPromotions&) { return _promotions; }
