#pragma once

#include <optional>

#include "multiplayer/trading/SwapShopState.h"
#include "net/NetworkFriendAPI.h"

class TradeDraftUI;

// The player's offer for a friend's Kibbo, or the one that stands and can be taken back.
class MPTradeOfferCreateState : public SwapShopState {
public:
    // To be called before the screen opens.
    void SetTrade(const MPTradeData& wanted) {
        _trade = wanted;
        _offeredKibbo.reset();
    }

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void Uncache(Transition transInInfo) override;
    void SetAsCurrentComplete() override;

private:
    TradeDraftUI* tradeUI() const;
    void Show();
    void TradesUpdatedHandler();

    void UIStatsHandler(const MPTradeKibboData& kibbo);
    void UISelectHandler(bool ofOwn);
    void UIConfirmHandler();
    void UICancelHandler();
    void Leave() override;

    MPTradeData _trade;
    std::optional<MPTradeOfferData> _offer;  // that stands
    std::optional<MPTradeKibboData> _offeredKibbo;
    bool _isChoosing = false;  // the picker is open above
};
