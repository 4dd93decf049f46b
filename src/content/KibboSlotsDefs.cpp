#include "content/KibboSlotsDefs.h"

#include "content/DefinitionTable.h"

static DefinitionTable table("KibboSlotsDataInfo");

void KibboSlotsDefs::SetUp() {
    constexpr std::string_view kConfigID = "SP";
    table.SetUp();
    slots = {
        .id = std::string(kConfigID),
        .startingKibboSlots = table.Int(kConfigID, "starting_kibbo_slots"),
        .maxKibboSlots = table.Int(kConfigID, "max_kibbo_slots"),
        .costOfSlotBundle = table.Int(kConfigID, "cost_additional_slot"),
        .numberKibboPerSlotBundle = table.Int(kConfigID, "increment_slot_count"),
    };
}

void KibboSlotsDefs::Remove() { table.Remove(); }
