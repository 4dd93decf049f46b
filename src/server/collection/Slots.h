#pragma once

#include "server/core/GameServer.h"

// How many decks and Kibbos a player can have, and what more of them cost.
class Slots {
public:
    explicit Slots(GameServer& server);

private:
    SlotConfigResponse OnGetDeckSlots(const HttpRequest&, const GetDeckSlotConfig&);
    SlotConfigResponse OnGetKibboSlots(const HttpRequest&, const GetKibboSlotConfig&);
};
