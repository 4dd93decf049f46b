#pragma once

#include "app/PlainState.h"

class MPTradeCell;
class MPTradeOfferBrowseUI;

// The offers for one of the player's trades. When none is left there is nothing to see.
class MPTradeOfferBrowseState : public PlainState {
public:
    std::string tradeID;  // put it in place before the screen opens

    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void SetAsCurrentComplete() override { LeaveIfEmpty(); }

private:
    MPTradeOfferBrowseUI* tradeUI() const;

    void LeaveIfEmpty();
    void OnTradeOffersUpdated();
    void UISelectHandler(const MPTradeCell& cell);
    void UIBackHandler();
};
