#pragma once

#include "content/MPTradeOfferData.h"
#include "multiplayer/trading/SwapShopState.h"
#include "net/NetworkFriendAPI.h"

class MPTradeOfferManageUI;

// The player's answer to an offer.
class MPTradeOfferManageState : public SwapShopState {
public:
    // Put them in place before the screen opens.
    MPTradeData trade;
    MPTradeOfferData tradeOffer;

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void SetAsCurrentComplete() override { OnTradeOffersUpdated(); }

private:
    MPTradeOfferManageUI* tradeUI() const;

    void OnTradeOffersUpdated();
    void UIStatsHandler(const MPTradeKibboData& kibbo);
    void UIAcceptHandler() { Answer(true); }
    void UIDeclineHandler() { Answer(false); }
    void UICancelHandler();
    void Answer(bool isAccepted);
    void OnAnswerResult(bool isAccepted, eTradeOfferResponseError error);
    std::string Success() const;
    void Leave() override;

    bool _isAnswering = false;  // what changes now is the answer's doing
};
