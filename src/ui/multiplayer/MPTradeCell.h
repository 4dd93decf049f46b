#pragma once

#include "content/MPTradeOfferData.h"
#include "content/multiplayer/MPOpponentData.h"
#include "content/multiplayer/MPTradeData.h"
#include "ui/lists/CellBase.h"

// A trade with its two Kibbos, an offer for one, or a place for a new trade of the player's own. One free trade comes
// back after a while; others cost coupons.
class MPTradeCell : public CellBase {
public:
    static void Describe(ComponentType& type);

    // A trade of `friendData`, perhaps with an offer for it.
    void SetUp(const std::optional<MPFriendData>& friendData, const std::optional<MPTradeData>& trade,
               const std::optional<MPTradeKibboData>& kibbo, const std::optional<MPTradeOfferData>& offer,
               int offerCount, bool isFreeTrade);
    // The player's own trade, or a place for one.
    void SetUp(const std::optional<MPTradeData>& trade, const std::optional<MPTradeKibboData>& kibbo, int offerCount,
               bool isFreeTrade);
    void SetUp(const MPTradeOfferData& data);
    void SetUsed(bool value) override;

    bool Empty() const { return !_trade; }
    const std::optional<MPTradeData>& trade() const { return _trade; }
    const std::optional<MPTradeOfferData>& offer() const { return _offer; }
    int offerCount() const;
    bool isFreeTrade() const { return _isFreeTrade; }

    void OnUpdate() override;

private:
    void ShowTrade();
    void ShowCooldown(bool isCoolingDown);

    std::shared_ptr<const Sprite> freeTradeCell, freeTradeSelectedCell, paidTradeCell, paidTradeSelectedCell;
    bool _isFreeTrade = false;
    bool _isCoolingDown = false;
    std::optional<MPFriendData> _friend;
    std::optional<MPTradeKibboData> _kibbo;
    std::optional<MPTradeData> _trade;
    std::optional<MPTradeOfferData> _offer;
};
