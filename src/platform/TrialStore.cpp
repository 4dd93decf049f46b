/*
 * Plays a store by queueing its answers in _answers and running them in Update(), so that handlers
 * are never called from within the game's own request. A purchase goes from Purchase(), maybe by
 * way of the player's decision, to Finish(), which adds it to _open and saves it before it is
 * reported. Consume() takes it out again in the same manner. If the file can't be written, the
 * change in _open is undone and the failure handler is called.
 */
#include "platform/TrialStore.h"

#include <algorithm>
#include <cstdio>
#include <nlohmann/json.hpp>
#include <random>

#include "platform/FileWriting.h"

using Json = nlohmann::ordered_json;

static StorePurchase Receipt(const std::string& order, const std::string& productId, int state) {
    return {order, productId, state, order, "trial", Json{{"orderId", order}, {"productId", productId}}.dump()};
}

TrialStore::TrialStore(std::filesystem::path file) : _file(std::move(file)) {
    // A missing file counts as an empty list. Broken JSON gives a discarded value, which is no
    // array, so the store starts without purchases.
    const Json stored = Json::parse(ReadFile(_file).value_or("[]"), nullptr, false);
    if (!stored.is_array()) return;
    for (const Json& entry : stored) {
        try {
            const std::string order = entry.at("orderId"), product = entry.at("productId");
            const int state = entry.at("state");
            _open.push_back(Receipt(order, product, state));
        } catch (const Json::exception&) {  // somebody has written into the file: what makes sense stays
        }
    }
}

bool TrialStore::Save() const {
    Json entries = Json::array();
    for (const StorePurchase& purchase : _open) {
        entries.push_back(
            {{"orderId", purchase.orderId}, {"productId", purchase.productId}, {"state", purchase.state}});
    }
    return ReplaceFile(_file, entries.dump(1));
}

void TrialStore::Connect(const std::string&) {
    _answers.push_back([this] { handlers.connected(isSupported); });
}

StoreProductDetails TrialStore::Details(const std::string& productId) const {
    // 499 cents become "$4.99" and 4,990,000 micros. Without a price function everything costs 0,
    // and QueryInventory() leaves such products out.
    const std::int64_t cents = priceInCents ? priceInCents(productId) : 0;
    char price[32];
    std::snprintf(price, sizeof price, "$%d.%02d", static_cast<int>(cents / 100), static_cast<int>(cents % 100));
    return {productId, price, "USD", cents * 10'000};
}

void TrialStore::QueryInventory(const std::vector<std::string>& productIds) {
    _answers.push_back([this, productIds] {
        if (inventoryFails) return handlers.inventoryFailed("the store is closed");
        std::vector<StoreProductDetails> details;
        for (const std::string& id : productIds) {
            if (Details(id).priceMicros > 0) details.push_back(Details(id));
        }
        const auto open = _open;  // the handler may change it
        handlers.inventoryReceived(open, details);
    });
}

void TrialStore::Purchase(const std::string& productId) {
    _answers.push_back([this, productId] {
        // Checked when the request's turn comes, not when it is made: of two equal requests in the
        // queue with the answer BOUGHT, the second finds the purchase of the first.
        if (std::ranges::find(_open, productId, &StorePurchase::productId) != _open.end()) {
            return handlers.purchaseFailed("already bought and not consumed", 7);
        }
        if (answer != Answer::ASK_PLAYER) return Finish(productId, answer);
        askPlayer(Details(productId), [this, productId](bool isWanted) {
            // Queued even if askPlayer answers at once, so that the outcome is handled in a later
            // Update().
            _answers.push_back([=, this] { Finish(productId, isWanted ? Answer::BOUGHT : Answer::CANCELLED); });
        });
    });
}

void TrialStore::Finish(const std::string& productId, Answer outcome) {
    if (outcome == Answer::CANCELLED) return handlers.purchaseFailed("cancelled", kCancelled);
    if (outcome == Answer::FAILED) return handlers.purchaseFailed("the payment failed", 6);
    std::random_device random;
    char order[40];
    std::snprintf(order, sizeof order, "TRIAL-%08x-%08x", random(), random());
    const int state = outcome == Answer::PENDING ? 2 : StorePurchase::kPurchased;
    const StorePurchase purchase = Receipt(order, productId, state);
    _open.push_back(purchase);
    if (!Save()) {  // nobody would know of it after the game's end
        _open.pop_back();
        return handlers.purchaseFailed("the purchase can't be written down", 6);
    }
    // The purchase is already in the file here. If the game ends before this answer runs, the next
    // inventory still lists it.
    _answers.push_back([=, this] { handlers.purchased(purchase); });
}

// Calls no handler: the game learns of the new state when it asks for the inventory again.
void TrialStore::CompletePending() {
    for (StorePurchase& purchase : _open) purchase.state = StorePurchase::kPurchased;
    Save();
}

void TrialStore::Consume(const std::string& productId) {
    _answers.push_back([this, productId] {
        const auto found = std::ranges::find(_open, productId, &StorePurchase::productId);
        if (consumeFails || found == _open.end()) return handlers.consumeFailed("nothing to consume");
        // A copy, because erasing makes the iterator invalid, and both the handler and the way
        // back need the purchase.
        const StorePurchase purchase = *found;
        _open.erase(found);
        if (Save()) return handlers.consumed(purchase);
        _open.push_back(purchase);
        handlers.consumeFailed("the purchase can't be crossed out");
    });
}

// With the answer BOUGHT, the first call after Purchase() writes the purchase down and the second
// one reports it.
void TrialStore::Update() {
    // What an answer leads to is answered the next time.
    for (std::size_t count = _answers.size(); count > 0; --count) {
        // Taken out of the queue before it runs, as it may add answers itself.
        const auto next = std::move(_answers.front());
        _answers.pop_front();
        next();
    }
}
