#include "content/DeckSlotDefs.h"

#include "content/DefinitionTable.h"

static DefinitionTable table("DeckSlotsConfigsInfo");

void DeckSlotDefs::SetUp() {
    table.SetUp();
    slots = {
        .id = table.Text(kConfigID, "id"),
        .startingDeckSlots = table.Int(kConfigID, "startingdeckslots"),
        .maxDeckSlots = table.Int(kConfigID, "maxdeckslots"),
        .costOfSlotBundle = table.Int(kConfigID, "costadditionalslot"),
    };
}

void DeckSlotDefs::Remove() { table.Remove(); }
