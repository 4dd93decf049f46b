#pragma once

#include <deque>
#include <filesystem>

#include "platform/StoreService.h"

// Stands in for a store where there is none: the player can try all purchases, and nothing costs money. Open purchases
// lie in a file, so that they outlast the game like those of a real store.
class TrialStore : public StoreService {
public:
    enum class Answer { ASK_PLAYER, BOUGHT, CANCELLED, FAILED, PENDING };

    explicit TrialStore(std::filesystem::path file);

    std::function<std::int64_t(const std::string& productId)> priceInCents;  // 0 for what the store doesn't have
    // Shows the player what they are about to try, and answers whether they want it.
    std::function<void(const StoreProductDetails&, std::function<void(bool)>)> askPlayer;

    // What a test wants to happen.
    Answer answer = Answer::ASK_PLAYER;
    bool isSupported = true;
    bool inventoryFails = false, consumeFails = false;
    void CompletePending();  // the payments of pending purchases come through

    const std::vector<StorePurchase>& open() const { return _open; }

    void Connect(const std::string& publicKey) override;
    void QueryInventory(const std::vector<std::string>& productIds) override;
    void Purchase(const std::string& productId) override;
    void Consume(const std::string& productId) override;
    void Update() override;

private:
    StoreProductDetails Details(const std::string& productId) const;
    void Finish(const std::string& productId, Answer answer);
    bool Save() const;  // false if the disk takes nothing

    std::filesystem::path _file;
    std::vector<StorePurchase> _open;
    std::deque<std::function<void()>> _answers;
};
