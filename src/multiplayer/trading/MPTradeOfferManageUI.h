#pragma once

#include "multiplayer/trading/TradePairUI.h"

// A friend's offer beside the Kibbo that it is for.
class MPTradeOfferManageUI : public TradePairUI {
public:
    Event<> AcceptEvent, DeclineEvent, CancelEvent;

    void SetUp(const Kibbo& yours, const Kibbo& theirs, bool isPaid);

    void SetLabels() override;

private:
    void MenuBtnPressedHandler(int index) override;
};
