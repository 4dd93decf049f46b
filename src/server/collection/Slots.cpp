#include "server/collection/Slots.h"

#include "content/multiplayer/MPSlotsData.h"

static const Service<Slots> service;

Slots::Slots(GameServer& server) {
    server.Answer(this, &Slots::OnGetDeckSlots);
    server.Answer(this, &Slots::OnGetKibboSlots);
}

SlotConfigResponse Slots::OnGetDeckSlots(const HttpRequest&, const GetDeckSlotConfig&) {
    return {Wire::Write(MPDeckSlotData{})};
}

SlotConfigResponse Slots::OnGetKibboSlots(const HttpRequest&, const GetKibboSlotConfig&) {
    return {Wire::Write(MPKibboSlotsData{})};
}
