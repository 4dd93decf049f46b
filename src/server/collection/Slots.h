#pragma once

#include "net/wire/Collection.h"
#include "server/accounts/Till.h"

// How many decks and Kibbos a player can have, and what more of them cost. Room for more Kibbos isn't for sale: everybody
// has all there is.
class Slots {
public:
    explicit Slots(GameServer& server);

private:
    SlotConfigResponse OnGetDeckSlots(const HttpRequest&, const GetDeckSlotConfig&);
    SlotConfigResponse OnGetKibboSlots(const HttpRequest&, const GetKibboSlotConfig&);
    PlayerPurchaseDeckResponse OnBuyDeckSlot(Session& session, const BuyDeckSlot&);
    KibboSlotsFTUEResponse OnCompleteKibboSlotFTUE(Session& session, const CompleteKibboSlotFTUE&);

    Players& _players;
    Till& _till;
};
