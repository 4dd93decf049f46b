/*
 * Fills the shared `slots` from a single row of a definition table. The table is set up first,
 * because the four numbers are read from it right away.
 */
#include "content/KibboSlotsDefs.h"

#include "content/DefinitionTable.h"

static DefinitionTable kibboSlots("KibboSlotsDataInfo");

void KibboSlotsDefs::SetUp() {
    constexpr std::string_view kConfigID = "SP";
    kibboSlots.SetUp();
    slots = {
        .id = std::string(kConfigID),
        .startingKibboSlots = kibboSlots.Int(kConfigID, "starting_kibbo_slots"),
        .maxKibboSlots = kibboSlots.Int(kConfigID, "max_kibbo_slots"),
        .costOfSlotBundle = kibboSlots.Int(kConfigID, "cost_additional_slot"),
        .numberKibboPerSlotBundle = kibboSlots.Int(kConfigID, "increment_slot_count"),
    };
}

void KibboSlotsDefs::Remove() { kibboSlots.Remove(); }
