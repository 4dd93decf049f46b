#pragma once

#include <optional>

#include "content/multiplayer/MPTradeData.h"
#include "multiplayer/trading/SwapShopState.h"
#include "net/NetworkFriendAPI.h"

class TradeDraftUI;

// Puts one of the player's Kibbos up for another. A trade that nobody has made an offer for can be taken back here.
class MPTradeRequestCreateState : public SwapShopState {
public:
    // Put them in place before the screen opens.
    std::optional<MPTradeData> trade;  // none: a new one
    bool isFreeTrade = false;

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void Destroy() override;
    void AddEvents() override;
    void Uncache(Transition transInInfo) override;
    void TransitionInComplete() override;

private:
    TradeDraftUI* tradeUI() const;
    int Cost() const;
    void Show();
    void ExplainLackOfKibbos();

    void UIStatsHandler(const MPTradeKibboData& kibbo);
    void UISelectHandler(bool ofOwn);
    void UIConfirmHandler();
    void UICancelHandler();
    void Pay();
    void SubmitRequest();
    void Leave() override;

    std::optional<MPTradeKibboData> _yourKibbo, _theirKibbo;
    bool _isAtStore = false;
};
