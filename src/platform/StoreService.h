#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

// Something that was bought for real money. Whoever has its token and signature can prove it: never log them.
struct StorePurchase {
    static constexpr int kPurchased = 1;  // all other states: the payment isn't through yet

    std::string orderId, productId;
    int state = 0;
    std::string token, signature;
    std::string data;  // the JSON text that the store signed
};

struct StoreProductDetails {
    std::string productId;
    std::string price;  // with its currency, as the store words it
    std::string currencyCode;
    std::int64_t priceMicros = 0;
};

// The platform's store. One thing at a time; answers come through the handlers, within Update(). What was bought stays
// the player's open purchase until the game consumes it, also after the game or the device has stopped in between.
class StoreService {
public:
    static constexpr int kCancelled = 1;

    struct Handlers {
        std::function<void(bool isSupported)> connected;
        std::function<void(const std::vector<StorePurchase>& open, const std::vector<StoreProductDetails>&)>
            inventoryReceived;
        std::function<void(const std::string& error)> inventoryFailed;
        std::function<void(const StorePurchase&)> purchased;
        std::function<void(const std::string& error, int responseCode)> purchaseFailed;
        std::function<void(const StorePurchase&)> consumed;
        std::function<void(const std::string& error)> consumeFailed;
    } handlers;

    virtual ~StoreService() = default;
    virtual void Connect(const std::string& publicKey) = 0;
    virtual void QueryInventory(const std::vector<std::string>& productIds) = 0;
    virtual void Purchase(const std::string& productId) = 0;
    virtual void Consume(const std::string& productId) = 0;
    virtual void Update() = 0;
};
