#pragma once

#include "multiplayer/trading/TradePairUI.h"

// A trade or an offer that the player puts together, or one that stands and can only be taken back.
class TradeDraftUI : public TradePairUI {
public:
    struct Draft {
        Kibbo yours, theirs;
        bool isMade = false;          // the server knows it
        bool isPaid = false;          // with coupons, which nobody gets back
        bool canChooseTheirs = true;
        int cost = 0;                 // coupons
    };

    Event<bool> SelectEvent;  // for the player's own side, or for the other
    Event<> ConfirmEvent, CancelEvent;

    void SetUp(const Draft& draft);
    // Asks whether the player wants to pay. `pay` follows a yes.
    void OfferPurchase(Callback<> pay);

    void SetLabels() override;

private:
    void MenuBtnPressedHandler(int index) override;
    void SideSelected() override;
    void PurchaseFinishedHandler();

    void PlacePair(float height, float scale);

    static constexpr int kSelectButton = 1, kConfirmButton = 2, kCancelButton = 3, kBackButton = 4;
    // Where the two Kibbos are, from the middle of the screen: above a speech with its buttons they must be smaller.
    static constexpr float kOnCounter = -40, kAboveOffer = 180, kSmall = .7f;

    Draft _draft;
    bool _isPurchaseAccepted = false;
    Callback<> _pay;
};
